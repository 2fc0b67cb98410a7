/*
 * Draws a wide button with a text, an optional icon and an optional shadow. Loading and disabled
 * both make it idle, which turns presses off and the background grey. Loading alone also marks it
 * busy and puts an indicator in place of the icon; the text stays.
 */
import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import type { GlyphName } from '../../utils/glyphs'
import { ShadowType, withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'
import { FittedText } from '../FittedText'
import { Icon } from '../Icon'
import { Touchable } from '../Touchable'

const { aligned } = Theme

export interface ButtonProps {
  text: string
  onPress?: () => unknown
  icon?: GlyphName
  loading?: boolean
  disabled?: boolean
  /**
   * Renamed to `raised` inside the component, where the name would otherwise hide the imported
   * `withShadow` function.
   */
  withShadow?: boolean
  style?: StyleProp<ViewStyle>
}

/** The main action of a screen or sheet. */
export const Button = ({
  text,
  onPress,
  icon,
  loading,
  disabled,
  withShadow: raised,
  style,
}: ButtonProps) => {
  const idle = Boolean(disabled || loading)
  const shadow = { shadowType: ShadowType.ButtonShadow, color: idle ? Theme.grayIconColor : Theme.tintColor }
  // The order of styles decides: the caller's `style` wins over the button's own, and the grey of
  // `idle` comes last, so it wins over a background set by the caller.
  return (
    <Touchable
      disabled={idle}
      aria-busy={Boolean(loading)}
      onPress={onPress}
      style={[raised ? withShadow(styles.button, shadow) : styles.button, style, idle && styles.idle]}
    >
      {loading ? (
        <ActivityIndicator size="small" color={Theme.bgColor} style={styles.indicator} />
      ) : (
        icon && <Icon name={icon} size={20} color={Theme.bgColor} style={styles.icon} />
      )}
      <FittedText style={styles.text}>{text}</FittedText>
    </Touchable>
  )
}

/**
 * `marginEnd` keeps the gap between icon and text in right-to-left layouts too.
 */
const styles = StyleSheet.create({
  button: {
    width: '100%',
    height: aligned(50),
    borderRadius: aligned(15),
    paddingHorizontal: Theme.space8,
    backgroundColor: Theme.tintColor,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  idle: { backgroundColor: Theme.textSecondaryGray },
  indicator: { marginEnd: aligned(10) },
  icon: { marginEnd: aligned(8) },
  text: {
    color: Theme.bgColor,
    fontFamily: Theme.fontFamilyButton,
    fontSize: Theme.fontSize14,
    fontWeight: '600',
    textAlign: 'center',
  },
})
