/*
 * Checks which zoom wins: a level above 1, else the span, where 360 / 2 ** 11 degrees gives 11,
 * else the default.
 */
import { expect, test } from 'vitest'
import { previewCamera } from './previewCamera'

test.each([
  [{ lng: 12, lat: 55, zoomLevel: 16, longitudeDelta: 1 }, [12, 55], 16],
  [{ lng: 12, lat: 55, longitudeDelta: 360 / 2 ** 11 }, [12, 55], 11],
  [{ lng: 12, lat: 55, zoomLevel: 1 }, [12, 55], 14],
  [{ value: 'Somewhere' }, [0, 0], 14],
])('the small map of %j looks at %j from a zoom of %d', (location, center, zoom) => {
  expect(previewCamera(location)).toEqual({ center, zoom })
})
