/** The language tags that the user prefers, the best first. */
export const preferredLanguages = (): string[] => [...navigator.languages]

/** Tells the browser how to read and lay out the page, also what opens above the application's own views. */
export const setPageLanguage = (language: string, isRTL: boolean): void => {
  if (typeof document === 'undefined') return
  document.documentElement.lang = language
  document.documentElement.dir = isRTL ? 'rtl' : 'ltr'
  if (isRTL) setArabicText()
}

/** What phones do by themselves for Arabic texts, and a browser does not. */
const setArabicText = (): void => {
  const toolkit = document.querySelector<HTMLStyleElement>('#react-native-stylesheet')
  for (const rule of toolkit?.sheet?.cssRules ?? []) {
    if (!(rule instanceof CSSStyleRule)) continue
    // Each text would begin on the side of its own script, and a Latin name stand apart from its neighbours.
    if (rule.style.textAlign === 'start') rule.style.textAlign = 'right'
    // Lines are as high as Latin letters need: what may be shortened would lose the tails of its letters.
    if (rule.style.textOverflow === 'ellipsis') {
      rule.style.setProperty('overflow', 'clip', 'important')
      rule.style.setProperty('overflow-clip-margin', '0.25em')
      rule.style.minWidth = '0'
    }
  }
  // An empty input counts as left to right, which puts the dots at the end of its placeholder in front.
  const placeholders = document.createElement('style')
  placeholders.textContent = '::placeholder { unicode-bidi: plaintext }'
  document.head.append(placeholders)
}
