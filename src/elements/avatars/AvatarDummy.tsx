/*
 * Centres a glyph on a coloured box: `size` sets the box and the glyph, `variant` picks both
 * colours, and the icon decides the rounding.
 */
import { PixelRatio, View } from 'react-native'
import { avatarDummyColors } from '../../utils/avatarDummies'
import { AvatarSize, type AvatarSizeKey } from '../../utils/avatarSizes'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'
import { Icon } from '../Icon'

/**
 * Sizes before `aligned`. The `Record` type demands an entry for each `AvatarSizeKey`, so a new
 * size does not compile until it has one here.
 */
const glyphSizes: Record<AvatarSizeKey, number> = {
  small: 10,
  default: 16,
  middle: 18,
  medium: 28,
  large: 40,
  huge: 60,
}

interface AvatarDummyProps {
  size: AvatarSizeKey
  icon: GlyphName
  /** Its place in `avatarDummyColors`. */
  variant?: number
}

/** Stands for a missing picture: people in a circle, places in a rounded square. */
export const AvatarDummy = ({ size, icon, variant = 0 }: AvatarDummyProps) => {
  // An index outside the list gives undefined; the box and glyph are then drawn without a colour
  // from here instead of throwing.
  const colors = avatarDummyColors[variant]
  const box = AvatarSize[size]
  // A share of the width: a box 90 wide gets a radius of 45, a full circle if it is square, or 18
  // for the logo.
  const roundness = icon === 'borvanite_logo' ? 0.2 : 0.5
  return (
    <View
      style={{
        ...box,
        borderRadius: PixelRatio.roundToNearestPixel(box.width * roundness),
        backgroundColor: colors?.background,
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      <Icon name={icon} size={Theme.aligned(glyphSizes[size])} color={colors?.glyph} />
    </View>
  )
}
