import { getLocales } from 'expo-localization'
import { I18nManager } from 'react-native'

/** The language tags that the user prefers, the best first. */
export const preferredLanguages = (): string[] => getLocales().map(({ languageTag }) => languageTag)

/**
 * Phones tell screen readers the language themselves. The direction is ours, though: Android mirrors what it shows
 * in every language that is written from right to left, also when the application speaks none of them. Libraries
 * ask the toolkit.
 */
export const setPageLanguage = (_language: string, isRTL: boolean): void => {
  for (const known of [I18nManager, I18nManager.getConstants()]) Object.assign(known, { isRTL })
}
