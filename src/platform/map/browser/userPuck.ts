import { useEffect, useMemo, useState } from 'react'
import { Theme } from '../../../utils/theme'
import { deviceLocation } from '../../location'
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
    const stop = deviceLocation.watch(
      STEP,
      ({ latitude, longitude }) => setPlace([longitude, latitude]),
      () => {},
    )
    return () => {
      stop()
      setPlace(undefined)
    }
  }, [isShown])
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
