import { getLocales } from 'expo-localization'

/** The language tags that the user prefers, the best first. */
export const preferredLanguages = (): string[] => getLocales().map(({ languageTag }) => languageTag)
