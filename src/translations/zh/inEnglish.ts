import { en } from '../en'
import type { Texts } from '../Texts'

/** The texts of these keys, which Chinese shares with English. */
export const inEnglish = (keys: string[]): Texts => Object.fromEntries(keys.map(key => [key, en[key] ?? key]))
