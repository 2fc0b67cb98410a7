import type { TextStyle } from 'react-native'
import { locale } from '../translations'

/**
 * Writes a name that others have given in capitals. A Turkish capital i has a dot, that of other languages has none,
 * and nobody knows the language of a name: Turkish readers see it as it was written.
 */
export const nameCapitals = (textTransform: 'capitalize' | 'uppercase'): TextStyle =>
  locale === 'tr' ? {} : { textTransform }
