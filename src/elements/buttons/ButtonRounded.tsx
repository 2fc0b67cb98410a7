import { StyleSheet } from 'react-native'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'
import { Icon } from '../Icon'
import { iconLabel } from '../iconLabel'
import { Touchable } from '../Touchable'

const { aligned } = Theme

interface ButtonRoundedProps {
  icon: GlyphName
  onPress: () => unknown
  /** A line around a light ground, in place of a ground in the accent colour. */
  outlined?: boolean
  /** What a screen reader says, where the glyph alone does not tell it. */
  label?: string
}

/** An action that stands in a row of avatars. */
export const ButtonRounded = ({ icon, onPress, outlined, label = iconLabel(icon) }: ButtonRoundedProps) => (
  <Touchable aria-label={label} onPress={onPress} style={[styles.button, outlined && styles.outlined]}>
    <Icon name={icon} size={aligned(20)} color={outlined ? Theme.tintColor : Theme.bgColor} />
  </Touchable>
)

const styles = StyleSheet.create({
  button: {
    width: aligned(60),
    height: aligned(60),
    borderRadius: aligned(30),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Theme.tintColor,
  },
  outlined: { backgroundColor: Theme.bgColor, borderWidth: aligned(1), borderColor: Theme.tintColor },
})
