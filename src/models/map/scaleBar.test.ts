import { expect, test } from 'vitest'
import { getScaleBarInfoFromZoomLevel } from './scaleBar'

test.each([
  [22, 0, '5m'],
  [18, 0, '50m'],
  [18, 60, '20m'],
  [16, 0, '200m'],
  [4, 0, '500km'],
  [4, 60, '200km'],
  [1, 0, '2000km'],
])('at zoom %d and latitude %d the scale says %s', (zoom, latitude, text) => {
  expect(getScaleBarInfoFromZoomLevel(zoom, latitude)).toBe(text)
})
