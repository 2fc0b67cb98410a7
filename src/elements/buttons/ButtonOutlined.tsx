/*
 * Draws a button with a border on a light ground, in the shape shared through wideButton. One
 * mark, either the spinner or the icon, is built first and then placed before or after the text. A
 * counter lies over the end of the button and takes no room in the row, so equal spacers on both
 * sides keep the text clear of it and centred. Warning colours the text, icon and border, while
 * disabled and loading change the border and block the press.
 */
import { observer } from 'mobx-react-lite'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { GlyphName } from '../../utils/glyphs'
import { withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { FittedText } from '../FittedText'
import { Icon } from '../Icon'
import { Spinner } from '../Spinner'
import { Touchable } from '../Touchable'
import { wideButton } from './wideButton'

const { aligned } = Theme

export interface ButtonOutlinedProps {
  text: string
  onPress?: () => unknown
  icon?: GlyphName
  isRightIcon?: boolean
  iconSize?: number
  /**
   * Shown only when truthy: the number 0 hides the badge and its spacers, but the string '0' would
   * show them.
   */
  counter?: number | string
  /** The action destroys something. */
  warning?: boolean
  loading?: boolean
  disabled?: boolean
  withShadow?: boolean
  idBold?: boolean
  /** For a low button, whose text rather shrinks than breaks. */
  numberOfLines?: number
  /** For buttons inside sheets and lists that follow a finger. */
  useGestureHandler?: boolean
  style?: StyleProp<ViewStyle>
}

export const ButtonOutlined = observer((props: ButtonOutlinedProps) => {
  const { text, icon, isRightIcon, iconSize = 20, counter, warning, loading, disabled, style } = props
  const color = warning ? Theme.errorTextColor : Theme.tintColor
  // The gap lies on the side that faces the text. Start and end follow the reading direction, so
  // right-to-left layouts need no case of their own.
  const side = isRightIcon ? { marginStart: Theme.space8 } : { marginEnd: Theme.space8 }
  // While loading, the spinner takes the icon's place and its side, so with isRightIcon it stands
  // behind the text. It appears even when no icon was given.
  const mark = loading ? (
    <Spinner aria-hidden style={side} />
  ) : (
    icon && <Icon name={icon} size={iconSize} color={color} style={side} />
  )
  /** On both sides, so that the text stays in the middle. */
  const badgeRoom = Boolean(counter) && <View style={styles.badgeRoom} />
  // Later borders win: warning over loading over disabled. A disabled warning button therefore
  // keeps its red border, and a button both disabled and loading keeps the accent colour.
  return (
    <Touchable
      useGestureHandler={props.useGestureHandler}
      disabled={Boolean(disabled || loading)}
      aria-busy={Boolean(loading)}
      onPress={props.onPress}
      style={[
        props.withShadow ? withShadow(styles.button, { color: Theme.lightGrayColor }) : styles.button,
        style,
        disabled && { borderColor: Theme.grayIconColor },
        loading && { borderColor: Theme.tintColor },
        warning && { borderColor: Theme.errorTextColor },
      ]}
    >
      {badgeRoom}
      {!isRightIcon && mark}
      <FittedText
        numberOfLines={props.numberOfLines}
        font="button"
        weight={props.idBold ? '600' : '500'}
        color={color}
        style={wideButton.text}
      >
        {text}
      </FittedText>
      {isRightIcon && mark}
      {badgeRoom}
      {Boolean(counter) && (
        <View style={styles.counter}>
          <AppText numberOfLines={1} allowFontScaling={false} size={13} color={Theme.bgColor}>
            {counter}
          </AppText>
        </View>
      )}
    </Touchable>
  )
})

const styles = StyleSheet.create({
  button: {
    ...wideButton.shape,
    borderWidth: Theme.pt,
    borderColor: Theme.tintColor,
    backgroundColor: Theme.bgColor,
  },
  badgeRoom: { width: aligned(30) },
  counter: {
    position: 'absolute',
    end: aligned(6),
    minWidth: Theme.space18,
    minHeight: Theme.space18,
    borderRadius: Theme.space30,
    paddingHorizontal: aligned(5),
    backgroundColor: Theme.tintColor,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
