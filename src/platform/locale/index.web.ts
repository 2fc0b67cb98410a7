/** The language tags that the user prefers, the best first. */
export const preferredLanguages = (): string[] => [...navigator.languages]

/** Tells the browser how to read and lay out the page, also what opens above the application's own views. */
export const setPageLanguage = (language: string, isRTL: boolean): void => {
  if (typeof document === 'undefined') return
  document.documentElement.lang = language
  document.documentElement.dir = isRTL ? 'rtl' : 'ltr'
}
