/*
 * Hands the drawing to Lottie's player and adapts the speed: 60 frames at 30 per second within
 * 1000 milliseconds run at 2.
 */
import LottieView, { type AnimationObject } from 'lottie-react-native'
import { speedOf, type VectorAnimationProps } from './types'

export const VectorAnimation = ({ drawing, milliseconds, style }: VectorAnimationProps) => (
  <LottieView
    source={drawing as AnimationObject}
    autoPlay={milliseconds !== undefined}
    loop={false}
    speed={milliseconds ? speedOf(drawing, milliseconds) : 1}
    style={[{ aspectRatio: drawing.w / drawing.h }, style]}
  />
)
