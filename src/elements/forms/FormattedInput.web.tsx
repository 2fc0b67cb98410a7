import { useId, useRef } from 'react'
import {
  type HostInstance,
  type Insets,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  Text,
  TextInput,
  type TextStyle,
  View,
} from 'react-native'
import { keepsFocus } from '../../platform/keyboard'
import { elementOf } from '../../utils/elementOf'
import { Theme } from '../../utils/theme'
import type { FormattedInputProps } from './FormattedInput'

/** A browser's input shows plain text only, so the formatted one lies under an input whose own text is clear. */
export const FormattedInput = ({ inputRef, displayText, style, hitSlop, ...rest }: FormattedInputProps) => {
  const layer = useRef<HostInstance>(null)
  const id = useId()
  if (displayText === undefined)
    return (
      <>
        {rest.pointerEvents !== 'none' && <TouchArea of={id} {...(hitSlop as Insets)} />}
        <TextInput id={id} ref={inputRef} style={[sized, style]} {...rest} />
      </>
    )
  const follow = ({ target }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { scrollTop } = target as unknown as HTMLTextAreaElement
    elementOf(layer).scrollTop = scrollTop
  }
  return (
    <View>
      <View ref={layer} aria-hidden style={styles.layer}>
        <Text style={[bothWays.aligned, style, styles.text, bothWays.read]}>{displayText}</Text>
      </View>
      <TextInput ref={inputRef} style={[sized, style, clear]} onScroll={follow} {...rest} />
    </View>
  )
}

/** A browser's input has no touch area beyond its edge, but its label passes every press on to it. */
const TouchArea = ({ of, top = 0, bottom = 0 }: Insets & { of: string }) => (
  // biome-ignore lint/a11y/noLabelWithoutControl: the input has a name of its own
  <label
    htmlFor={of}
    {...keepsFocus}
    style={{ position: 'absolute', zIndex: -1, inset: `${-top}px 0 ${-bottom}px` }}
  />
)

/** As tall as its text, as on a phone. */
const sized = { fieldSizing: 'content', textOverflow: 'ellipsis', outlineStyle: 'none' } as object
const clear = {
  zIndex: 1,
  position: 'relative',
  color: 'transparent',
  backgroundColor: 'transparent',
  caretColor: Theme.mainDark,
} as object

/** Each paragraph begins where its own language does, as in the input. */
const bothWays = {
  aligned: { textAlign: 'inherit' },
  read: { unicodeBidi: 'plaintext' },
} as object as Record<'aligned' | 'read', TextStyle>

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  text: { height: 'auto', maxHeight: 'none' as unknown as number, borderColor: 'transparent' },
})
