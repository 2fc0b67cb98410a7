/*
 * Renders a text input whose value, focus, error and refs live in a ProxyField. Typing writes to
 * the field, and the observer draws the result. Focus runs both ways: the input's events set
 * field.focused, and a reaction blurs the input when the field loses focus from elsewhere. Losing
 * focus marks the field dirty, which lets its error show. With onPress the same layout becomes a
 * button and the input inside is only a picture of the value.
 */
import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect } from 'react'
import {
  Platform,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import type { ProxyField } from '../../models/kit/ProxyField'
import { afterPress, focusInput, keepsFocus } from '../../platform/keyboard'
import { isRTL } from '../../translations'
import { animateNextLayout } from '../../utils/animateNextLayout'
import { dateToString } from '../../utils/dates'
import { cleanStringWithNumberVal } from '../../utils/format'
import { Theme } from '../../utils/theme'
import { AppText, LARGEST_TEXT } from '../AppText'
import { Icon } from '../Icon'
import { hitSlopAround, Touchable } from '../Touchable'
import { textLook } from '../textLook'
import { CancelHintBlock } from './CancelHintBlock'
import { FormattedInput } from './FormattedInput'
import { type InputType, inputTypes } from './inputTypes'

const inBrowser = Platform.OS === 'web'

type FieldValue = string | number | null | undefined

export interface FormInputBlockProps
  extends Pick<
    TextInputProps,
    | 'placeholder'
    | 'maxLength'
    | 'autoCapitalize'
    | 'autoCorrect'
    | 'autoComplete'
    | 'selection'
    | 'onSelectionChange'
  > {
  field: ProxyField<FieldValue>
  /**
   * Selects the preset from inputTypes and also several styles and special cases below.
   */
  type: InputType
  /** What a screen reader says, where neither the field has a title nor the input a placeholder. */
  label?: string
  autofocus?: boolean
  disabled?: boolean
  secureTextEntry?: boolean
  /** A value that shows as empty while the input has no focus. */
  defaultValue?: string
  /** The value with its parts highlighted. */
  displayText?: ReactNode
  /** Makes the whole input a button. */
  onPress?: () => void
  /** The keyboard's own key goes on from here, and the keyboard stays. */
  onSubmit?: () => void
  /** The user cancelled the search. */
  onHitBocksClick?: () => void
  /**
   * Stops only the animation on a change of focus.
   */
  disableAnimation?: boolean
  textarea?: Pick<TextInputProps, 'multiline' | 'numberOfLines' | 'scrollEnabled'>
  /** Of an input with several lines, in points. */
  minHeight?: number
  /** A control over the end of the box. */
  renderIconBlock?: () => ReactNode
  wrapperStyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
}

/** The one text input of every form. What it shows and remembers lies in its field. */
export const FormInputBlock = observer((props: FormInputBlockProps) => {
  const { field, type, autofocus, onPress } = props
  const { value, focused, error } = field
  const isSearch = type === 'search'
  const isArea = type === 'textarea'

  // Lets any code close the input by calling field.setFocused(false). The reaction doesn't run for
  // the first value, so mounting blurs nothing.
  useEffect(() => {
    const unfocus = () => field.inputRef.current?.blur()
    const stop = reaction(
      () => field.focused,
      isFocused => isFocused || unfocus(),
    )
    return () => {
      // Stopped first, so that the reset below doesn't reach for the input while it goes away. The
      // field may outlive this block and must not stay focused.
      stop()
      field.setFocused(false)
    }
  }, [field])

  useEffect(() => {
    // A browser gets its focus here, after mounting; elsewhere the autoFocus prop of the input
    // does it.
    if (autofocus && inBrowser) focusInput(field.inputRef)
  }, [autofocus, field])

  const setFocused = (isFocused: boolean) => {
    // Asked for before the field changes, because those changes cause the layout that is to be
    // animated.
    if (!props.disableAnimation) animateNextLayout()
    // Clean while the user types, dirty on leaving: a validator's error disappears on focus and
    // comes back on blur.
    if (isFocused) field.markAsClean()
    else field.markAsDirty()
    field.setFocused(isFocused)
  }
  const onBlur = () =>
    afterPress(() => {
      // The press that took the focus may have given it back by now, and then nothing has changed.
      // A missing input counts as not focused.
      if (!field.inputRef.current?.isFocused()) setFocused(false)
    })
  // The owner is told while the field still holds the search text. Dropping the focus then blurs
  // the input through the reaction above, and the text is emptied last.
  const cancel = () => {
    props.onHitBocksClick?.()
    field.setFocused(false)
    field.setValue('')
  }
  const setContentHeight = (height: number) => {
    // Measures the area only while it is empty. iOS updates the height each time; other platforms
    // keep the first one that isn't zero.
    if (!value && (Platform.OS === 'ios' || !field.textHeight)) field.setTextHeight(height)
  }

  // Later entries win: the preset of the type overrides textarea, and a disabled or pressable
  // input is never editable, whatever the preset says. The result is spread over most props of the
  // input below, so it also overrides those.
  const settings: TextInputProps = {
    secureTextEntry: props.secureTextEntry,
    maxFontSizeMultiplier: LARGEST_TEXT,
    ...props.textarea,
    ...inputTypes[type],
    ...((type === 'text' || isArea) && { autoCapitalize: props.autoCapitalize ?? 'none' }),
    ...(isArea && {
      autoCorrect: props.autoCorrect ?? false,
      spellCheck: props.autoCorrect ?? false,
      onContentSizeChange: event => setContentHeight(event.nativeEvent.contentSize.height),
    }),
    // No digit fits behind a complete time, so the next ones take its place.
    ...(type === 'time' && { selectTextOnFocus: Boolean(value) }),
    ...((props.disabled || onPress) && { editable: false }),
    ...(props.onSubmit && {
      returnKeyType: 'next',
      blurOnSubmit: false,
      onSubmitEditing: props.onSubmit,
    }),
    // The whole block is then the control, and a browser must not find another one inside.
    ...(onPress && { pointerEvents: 'none', 'aria-hidden': true, focusable: false, inert: true }),
  }
  // With a defaultValue of '@', a field holding '@' shows its placeholder until it is focused, and
  // then the '@' appears. The comparison is strict, so the number 0 doesn't match '0'.
  const text = !focused && value === props.defaultValue ? '' : textOf(type, value)
  const name = props.label || field.title || props.placeholder
  // What the server has refused stays so until it changes; anything else the user may first finish typing.
  const failed = error !== undefined && (field.isDirty || error === field.customError)
  // The order matters: a failed border covers the focused one, and the caller's inputStyle covers
  // everything. An empty error string still colours the border, although Line then draws nothing.
  const look: StyleProp<TextStyle> = [
    styles.input,
    isRTL && styles.rightToLeft,
    type === 'phone' && styles.phone,
    type === 'pincode' && styles.pincode,
    type === 'time' && styles.time,
    isSearch && styles.search,
    settings.multiline && [styles.multiline, { minHeight: props.minHeight ?? Theme.aligned(120) }],
    focused && !isSearch && styles.focused,
    failed && !isArea && styles.failed,
    props.inputStyle,
  ]
  // As a button, the outer view takes field.placeRef and the input gets no ref. Switching onPress
  // on or off later changes the element type, so React mounts the input anew.
  const Area = onPress ? Touchable : View
  return (
    <View ref={onPress && field.placeRef} style={[styles.block, props.wrapperStyle]}>
      <View style={styles.row}>
        <Area
          style={styles.area}
          onPress={onPress}
          aria-label={onPress && [name, text].filter(Boolean).join(', ')}
        >
          <FormattedInput
            aria-label={name}
            inputRef={onPress ? null : field.inputRef}
            value={text}
            displayText={props.displayText}
            maxLength={props.maxLength}
            autoFocus={autofocus && !inBrowser}
            autoComplete={props.autoComplete}
            placeholder={props.placeholder}
            placeholderTextColor={Theme.grayIconColor}
            underlineColorAndroid="transparent"
            {...settings}
            selection={props.selection}
            onSelectionChange={props.onSelectionChange}
            onChangeText={typed =>
              field.setValue(type === 'number' ? cleanStringWithNumberVal(typed) : typed)
            }
            onFocus={() => setFocused(true)}
            onBlur={onBlur}
            hitSlop={hitSlopAround(undefined, StyleSheet.flatten(look)?.height)}
            style={look}
          />
          {isSearch && (
            <View pointerEvents="none" style={styles.searchIcon}>
              <Icon name="search" size={Theme.fontSize16} color={Theme.grayIconColor} />
            </View>
          )}
          {props.renderIconBlock && (!isSearch || (focused && text !== '')) && (
            <View {...keepsFocus} style={styles.iconBlock}>
              {props.renderIconBlock()}
            </View>
          )}
        </Area>
        {isSearch && focused && <CancelHintBlock onPress={cancel} />}
      </View>
      {failed && !isArea && type !== 'time' && <Line error={error} />}
    </View>
  )
})

const textOf = (type: InputType, value: FieldValue): string => {
  // Zero is a value and shows as '0'. Empty dates must leave here, as Number('') and Number(null)
  // are 0 and would be formatted as a date.
  if (value === undefined || value === null || value === '') return ''
  return type === 'date' ? dateToString(Number(value)) : String(value)
}

/** What is wrong stands under the box. */
const Line = ({ error }: { error: string }) =>
  error ? (
    <AppText role="alert" size={13} color={Theme.errorTextColor} style={styles.line}>
      {error}
    </AppText>
  ) : null

const { aligned } = Theme

/**
 * The border keeps its width in every state and changes only its colour, so focus and errors don't
 * move the text. The control at the end hangs from the bottom and stays there when an input of
 * several lines grows.
 */
const styles = StyleSheet.create({
  block: { alignSelf: 'stretch' },
  row: { flexDirection: 'row', alignItems: 'center' },
  area: { flex: 1 },
  input: {
    height: aligned(50),
    paddingHorizontal: Theme.space16,
    paddingVertical: 0,
    borderWidth: 1,
    borderColor: Theme.borderGreyColor,
    borderRadius: Theme.inputBorderRadius,
    backgroundColor: Theme.bgColor,
    ...textLook({ size: 16 }),
  },
  rightToLeft: { textAlign: 'right' },
  /** Digits run from left to right in every language. */
  phone: { writingDirection: 'ltr' },
  pincode: { textAlign: 'center' },
  time: { height: aligned(40) },
  search: { paddingStart: aligned(38), paddingEnd: aligned(34) },
  multiline: {
    height: 'auto',
    paddingVertical: Theme.space14,
    lineHeight: Theme.fontSize18,
    textAlignVertical: 'top',
  },
  focused: { borderColor: Theme.tintColor },
  failed: { borderColor: Theme.mapClusterColor },
  searchIcon: { position: 'absolute', top: 0, bottom: 0, start: aligned(14), justifyContent: 'center' },
  iconBlock: { position: 'absolute', end: aligned(8), bottom: aligned(8) },
  line: { marginTop: aligned(6), marginHorizontal: aligned(4) },
})
