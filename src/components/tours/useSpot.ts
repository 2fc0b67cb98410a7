import { type RefObject, useLayoutEffect, useState } from 'react'
import type { HostInstance } from 'react-native'
import type { SpotlightTourController } from '../../models/tours/SpotlightTourController'
import { isRTL } from '../../translations'

/** Where the tour's layer lets through what it points at, in points from where reading starts and from the top. */
export interface Spot {
  start: number
  top: number
  width: number
  height: number
  layer: { width: number; height: number }
}

const measure = (view: HostInstance, layer: HostInstance): Spot | undefined => {
  const target = view.getBoundingClientRect()
  const around = layer.getBoundingClientRect()
  const { width, height } = target
  const start = isRTL ? around.right - target.right : target.left - around.left
  const top = target.top - around.top
  const middle = { x: start + width / 2, y: top + height / 2 }
  const isInSight = middle.x > 0 && middle.x < around.width && middle.y > 0 && middle.y < around.height
  if (!width || !height || !isInSight) return undefined
  return { start, top, width, height, layer: { width: around.width, height: around.height } }
}

/**
 * Follows the view that the current step points at, frame by frame: it may come late, slide in with its screen, grow
 * with its texts or go away.
 */
export const useSpot = (tour: SpotlightTourController, layer: RefObject<HostInstance | null>) => {
  const [spot, setSpot] = useState<Spot>()
  // Before anybody sees the step without it.
  useLayoutEffect(() => {
    let known: string | undefined
    let frame = 0
    const follow = () => {
      const view = tour.findSpotlightView()
      const now = view && layer.current ? measure(view, layer.current) : undefined
      const text = JSON.stringify(now)
      if (text !== known) setSpot(now)
      known = text
      frame = requestAnimationFrame(follow)
    }
    follow()
    return () => cancelAnimationFrame(frame)
  }, [tour, layer])
  return spot
}
