/*
 * Maps each kind of form value to props for a React Native text input.
 */
import type { TextInputProps } from 'react-native'

/**
 * Keeps the keyboard from changing what was typed, which would spoil addresses and passwords.
 */
const asTyped = { autoCapitalize: 'none', autoCorrect: false, spellCheck: false } as const

/** What the platform's input is told for each kind of value. */
export const inputTypes = {
  email: { ...asTyped, keyboardType: 'email-address' },
  password: { ...asTyped, secureTextEntry: true },
  number: { ...asTyped, keyboardType: 'numeric' },
  pincode: { ...asTyped, keyboardType: 'numeric', maxFontSizeMultiplier: 1.2 },
  time: { ...asTyped, keyboardType: 'numeric' },
  phone: { ...asTyped, keyboardType: 'phone-pad' },
  date: { editable: false },
  text: asTyped,
  search: asTyped,
  textarea: { ...asTyped, multiline: true },
} satisfies Record<string, TextInputProps>
/**
 * Derived from the table, so a kind added there is allowed here too.
 */
export type InputType = keyof typeof inputTypes
