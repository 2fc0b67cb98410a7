import type { PropsWithChildren } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { type GradientAppearance, linearGradient } from '../utils/gradients'

interface GradientOverlayProps {
  appearance?: GradientAppearance
  /** Degrees, clockwise; at 0 the first colour lies at the bottom. Without an angle it lies at the top. */
  angle?: number
  /** Where each colour stands, from 0 to 1. */
  locations?: number[]
  style?: StyleProp<ViewStyle>
}

export const GradientOverlay = (props: PropsWithChildren<GradientOverlayProps>) => {
  const { appearance, angle, locations, style, children } = props
  const backgroundImage = linearGradient(appearance, angle, locations)
  return <View style={[{ backgroundImage }, style]}>{children}</View>
}
