/*
 * Checks which round length is named at a zoom and latitude, and how wide its bar is.
 */
import { expect, test } from 'vitest'
import { Theme } from '../../utils/theme'
import { getScaleBarInfoFromZoomLevel, zoomForWidth } from './scaleBar'

test.each([
  [22, 0, '5m'],
  [18, 0, '50m'],
  [18, 60, '20m'],
  [16, 0, '200m'],
  [4, 0, '500km'],
  [4, 60, '200km'],
  [1, 0, '2000km'],
])('at zoom %d and latitude %d the scale says %s', (zoom, latitude, text) => {
  expect(getScaleBarInfoFromZoomLevel(zoom, latitude)).toMatchObject({ text })
})

test('the bar is as long as the map draws what it names', () => {
  // The window spans 5000 m here, and 45% of that is 2250 m, so 2 km fits and 5 km does not.
  const { text, width } = getScaleBarInfoFromZoomLevel(zoomForWidth(5000, 55), 55)
  expect(text).toBe('2km')
  expect(width).toBeCloseTo((Theme.windowWidth * 2) / 5)
})
