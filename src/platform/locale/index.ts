import { getLocales } from 'expo-localization'

/** The language tags that the user prefers, the best first. */
export const preferredLanguages = (): string[] => getLocales().map(({ languageTag }) => languageTag)

/** Phones tell screen readers and views the language themselves. */
export const setPageLanguage = (_language: string, _isRTL: boolean): void => {}
