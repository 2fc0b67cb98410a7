import { Easing, FadeIn, FadeOut, Keyframe } from 'react-native-reanimated'

/** Short enough never to make anybody wait. The system's wish for less motion switches all of it off. */
const IN = 220
const OUT = 180

export const fadeIn = FadeIn.duration(IN)
export const fadeOut = FadeOut.duration(OUT)

const movedBy = (distance: number) => ({ transform: [{ translateY: distance }] })

/** `distance` takes the view out of sight. It slows down in steps, since a browser can only speed up here. */
export const riseFrom = (distance: number) =>
  new Keyframe({
    0: movedBy(distance),
    25: movedBy(distance * 0.42),
    50: movedBy(distance * 0.125),
    75: movedBy(distance * 0.016),
    100: movedBy(0),
  }).duration(IN)

export const sinkBy = (distance: number) =>
  new Keyframe({ 0: movedBy(0), 100: { ...movedBy(distance), easing: Easing.quad } }).duration(OUT)
