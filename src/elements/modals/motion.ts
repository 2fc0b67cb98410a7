import { useEffect } from 'react'
import { Easing, FadeIn, FadeOut, Keyframe, useSharedValue, withTiming } from 'react-native-reanimated'

/** Short enough never to make anybody wait. The system's wish for less motion switches all of it off. */
const IN = 220
const OUT = 180

export const fadeIn = FadeIn.duration(IN)
export const fadeOut = FadeOut.duration(OUT)

/**
 * How much of its way a modal still has to go while it comes in, from 1 to 0. It darkens the screen as fast as the
 * modal before it, which fades out, lightens it. `entering` would not do: in a browser it pins a view where it has
 * arrived, and now and then leaves it hidden.
 */
export const useArrival = () => {
  const left = useSharedValue(1)
  useEffect(() => {
    left.value = withTiming(0, { duration: IN, easing: Easing.out(Easing.quad) })
  }, [left])
  return left
}

/** `distance` takes the content of a view that fills the screen out of sight. */
export const sinkBy = (distance: number) =>
  new Keyframe({
    0: { transform: [{ translateY: 0 }] },
    100: { transform: [{ translateY: distance }], easing: Easing.quad },
  }).duration(OUT)

/** Keeps what a modal consists of on the screen while each part goes in its own way. */
export const linger = sinkBy(0)
