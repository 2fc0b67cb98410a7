/*
 * Names the square sizes of avatars, each edge passed through `Theme.aligned`.
 */
import { StyleSheet } from 'react-native'
import { Theme } from './theme'

const square = (edge: number) => ({ width: Theme.aligned(edge), height: Theme.aligned(edge) })

/**
 * Mind the names: `middle` (28) is smaller than `default` (32).
 */
export const AvatarSize = StyleSheet.create({
  small: square(18),
  default: square(32),
  middle: square(28),
  medium: square(44),
  large: square(60),
  huge: square(80),
})
export type AvatarSizeKey = keyof typeof AvatarSize
