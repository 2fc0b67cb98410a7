/*
 * Draws a filled button on the shared shape from wideButton, with a spinner or an icon before its
 * text. Loading and disabled fold into one idle flag, which disables the press, greys the ground
 * and picks the shadow colour. The caller's style comes after the base look but before the idle
 * ground, so it can change the size yet not the grey of an idle button.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import type { GlyphName } from '../../utils/glyphs'
import { ShadowType, withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'
import { FittedText } from '../FittedText'
import { Icon } from '../Icon'
import { Spinner } from '../Spinner'
import { Touchable } from '../Touchable'
import { wideButton } from './wideButton'

const { aligned } = Theme

export interface ButtonProps {
  text: string
  onPress?: () => unknown
  icon?: GlyphName
  loading?: boolean
  disabled?: boolean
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
  // Loading counts as disabled too, so no second press is taken while the work runs. Only
  // aria-busy and the spinner tell the two apart.
  const idle = Boolean(disabled || loading)
  const shadow = { shadowType: ShadowType.ButtonShadow, color: idle ? Theme.grayIconColor : Theme.tintColor }
  return (
    <Touchable
      disabled={idle}
      aria-busy={Boolean(loading)}
      onPress={onPress}
      style={[raised ? withShadow(styles.button, shadow) : styles.button, style, idle && styles.idle]}
    >
      {loading ? (
        <Spinner aria-hidden color={Theme.bgColor} style={styles.indicator} />
      ) : (
        icon && <Icon name={icon} size={20} color={Theme.bgColor} style={styles.icon} />
      )}
      <FittedText font="button" weight="600" color={Theme.bgColor} style={wideButton.text}>
        {text}
      </FittedText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: { ...wideButton.shape, backgroundColor: Theme.tintColor },
  idle: { backgroundColor: Theme.textSecondaryGray },
  indicator: { marginEnd: aligned(10) },
  icon: { marginEnd: aligned(8) },
})
