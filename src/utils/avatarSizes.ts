import { Theme } from './theme'
import { withMemberNames } from './withMemberNames'

const { aligned } = Theme

/** The edge lengths of avatars. */
export const AvatarSizeValue = withMemberNames({
  SmallSize: aligned(18),
  Default: aligned(32),
  MiddleSize: aligned(28),
  MediumSize: aligned(44),
  LargeSize: aligned(60),
  HugeSize: aligned(80),
})

const square = (edge: number) => ({ width: edge, height: edge })

export const AvatarSize = {
  small: square(AvatarSizeValue.SmallSize),
  default: square(AvatarSizeValue.Default),
  middle: square(AvatarSizeValue.MiddleSize),
  medium: square(AvatarSizeValue.MediumSize),
  large: square(AvatarSizeValue.LargeSize),
  huge: square(AvatarSizeValue.HugeSize),
} as const
export type AvatarSizeKey = keyof typeof AvatarSize

/** The looks of an avatar without a picture. */
export const AvatarDummyVariant = withMemberNames({
  Variant0: 0,
  Variant1: 1,
  Variant2: 2,
  Variant3: 3,
  Variant4: 4,
  Variant5: 5,
  Variant6: 6,
  Variant7: 7,
  Variant8: 8,
  Variant9: 9,
  Variant10: 10,
  Variant11: 11,
  Variant12: 12,
  Variant13: 13,
  Variant14: 14,
  Variant15: 15,
  Variant16: 16,
})
/** A whole number from 0 to 16. */
export type AvatarDummyVariant = number
