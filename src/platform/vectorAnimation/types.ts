import type { StyleProp, ViewStyle } from 'react-native'

/** A drawing in the Lottie format. */
export interface VectorDrawing {
  /** Frames per second, first frame and last frame. */
  fr: number
  ip: number
  op: number
  w: number
  h: number
  layers: { shapes: object[]; ks: object }[]
}

export interface VectorAnimationProps {
  drawing: VectorDrawing
  /** Plays the whole drawing once in this time. Without it the first frame stands still. */
  milliseconds?: number
  style?: StyleProp<ViewStyle>
}

/** How much faster than drawn it has to run. */
export const speedOf = ({ fr, ip, op }: VectorDrawing, milliseconds: number): number =>
  (((op - ip) / fr) * 1000) / milliseconds
