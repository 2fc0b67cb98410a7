/*
 * Draws a glyph filled with a gradient: the gradient lies behind transparent text and is clipped
 * to its shape.
 */
import { ANGLE_ORANGE_GRADIENT, linearGradient } from '../utils/gradients'
import { Icon, type IconProps } from './Icon'

export const GradientIcon = (glyph: Pick<IconProps, 'name' | 'size'>) => {
  const backgroundImage = linearGradient('dualColorsViolet', ANGLE_ORANGE_GRADIENT)
  return <Icon {...glyph} color="transparent" style={{ backgroundImage, backgroundClip: 'text' } as object} />
}
