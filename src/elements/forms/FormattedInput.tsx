import type { ReactNode, Ref } from 'react'
import { TextInput, type TextInputInstance, type TextInputProps } from 'react-native'

export interface FormattedInputProps extends Omit<TextInputProps, 'children'> {
  inputRef: Ref<TextInputInstance>
  /** The value with its parts formatted. */
  displayText?: ReactNode
}

/** A text input that can show its value formatted. */
export const FormattedInput = ({ inputRef, displayText, value, ...rest }: FormattedInputProps) =>
  displayText === undefined ? (
    <TextInput ref={inputRef} value={value} {...rest} />
  ) : (
    <TextInput ref={inputRef} {...rest}>
      {displayText}
    </TextInput>
  )
