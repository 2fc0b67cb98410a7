/*
 * Turns the device's position into a map source that holds one point, drawn as a small rimmed disc
 * over a wide faint one. While the puck is shown, a single reading and a continuing watch both
 * feed the same state. The collection is empty until one of them answers, and again once the puck
 * is hidden.
 */
import { useEffect, useMemo, useState } from 'react'
import { Theme } from '../../../utils/theme'
import { deviceLocation } from '../../location'
import type { Position } from '../../location/types'
import type { LngLat, MapLayer, MapSource } from '../types'

/** So many metres away the puck follows. */
const STEP = 3

const layers: MapLayer[] = [
  {
    id: 'userSurroundings',
    type: 'circle',
    paint: { 'circle-radius': 18, 'circle-color': Theme.tintColor, 'circle-opacity': 0.18 },
  },
  {
    id: 'user',
    type: 'circle',
    paint: {
      'circle-radius': 7,
      'circle-color': Theme.tintColor,
      'circle-stroke-width': 3,
      'circle-stroke-color': Theme.bgColor,
    },
  },
]

/** The user's own place. A browser does not know where they look. */
export const useUserPuck = (isShown = false): MapSource => {
  const [place, setPlace] = useState<LngLat>()
  useEffect(() => {
    if (!isShown) return
    // The cleanup does not cancel the single reading, so an answer that comes late is dropped by
    // this flag. Without it the point would return after it was hidden.
    let isFollowed = true
    const follow = ({ latitude, longitude }: Position) => {
      if (isFollowed) setPlace([longitude, latitude])
    }
    // Who stands still is not reported by every browser.
    deviceLocation.currentPosition().then(follow, () => {})
    const stop = deviceLocation.watch(STEP, follow, () => {})
    return () => {
      isFollowed = false
      stop()
      setPlace(undefined)
    }
  }, [isShown])
  // The same object is kept until the place changes, as MapProps asks of its sources.
  return useMemo(
    () => ({
      id: 'user',
      layers,
      data: {
        type: 'FeatureCollection',
        features: place
          ? [{ type: 'Feature', properties: {}, geometry: { type: 'Point', coordinates: place } }]
          : [],
      },
    }),
    [place],
  )
}
