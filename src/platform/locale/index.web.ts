/** The language tags that the user prefers, the best first. */
export const preferredLanguages = (): string[] => [...navigator.languages]

/** Tells the browser how to read and lay out the page, also what opens above the application's own views. */
export const setPageLanguage = (language: string, isRTL: boolean): void => {
  if (typeof document === 'undefined') return
  document.documentElement.lang = language
  document.documentElement.dir = isRTL ? 'rtl' : 'ltr'
  if (isRTL) alignTextToTheRight()
}

/**
 * A browser lets each text begin on the side of its own script, so that a Latin name would stand apart from
 * the Arabic texts around it. Phones keep all texts on one side.
 */
const alignTextToTheRight = (): void => {
  const toolkit = document.querySelector<HTMLStyleElement>('#react-native-stylesheet')
  for (const rule of toolkit?.sheet?.cssRules ?? [])
    if (rule instanceof CSSStyleRule && rule.style.textAlign === 'start') rule.style.textAlign = 'right'
}
