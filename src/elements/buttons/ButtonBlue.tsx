/*
 * Draws a low button with an optional icon before one line of text and a Counter after it. It sets
 * a height but no width, so content and parent decide how wide it gets, unlike the buttons built
 * on wideButton. The caller's style is applied last and can replace any part of the look.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'
import { Counter } from '../Counter'
import { FittedText } from '../FittedText'
import { Icon } from '../Icon'
import { Touchable } from '../Touchable'

const { aligned } = Theme

interface ButtonBlueProps {
  text: string
  onPress?: () => unknown
  icon?: GlyphName
  /**
   * Handed to Counter as it is, even when undefined; what an absent value looks like is decided
   * there.
   */
  badge?: number
  style?: StyleProp<ViewStyle>
}

export const ButtonBlue = ({ text, onPress, icon, badge, style }: ButtonBlueProps) => (
  <Touchable onPress={onPress} style={[styles.button, style]}>
    {icon && <Icon name={icon} size={Theme.fontSize16} color={Theme.blueH800Color} style={styles.icon} />}
    <FittedText numberOfLines={1} size={16} weight="600" lineHeight={18} color={Theme.blueH800Color}>
      {text}
    </FittedText>
    <Counter value={badge} style={styles.badge} />
  </Touchable>
)

const styles = StyleSheet.create({
  button: {
    height: aligned(36),
    borderRadius: Theme.space10,
    paddingHorizontal: Theme.space16,
    backgroundColor: Theme.blueH400Color,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { marginEnd: aligned(4) },
  badge: {
    marginStart: aligned(4),
    minWidth: Theme.space18,
    height: Theme.space18,
    borderRadius: Theme.space18,
    backgroundColor: Theme.tintH900Color,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
