import { Text } from 'react-native'
import { isRTL } from '../../translations'

/** What phones do with texts by themselves, and a browser does not. */
export const arrangeTexts = (): void => {
  // Only now are the toolkit's rules for texts in the page.
  void Text
  const toolkit = document.querySelector<HTMLStyleElement>('#react-native-stylesheet')
  for (const rule of toolkit?.sheet?.cssRules ?? []) {
    if (!(rule instanceof CSSStyleRule)) continue
    const { style } = rule
    // Each text would begin on the side of its own script, and a foreign name stand apart from its neighbours.
    if (style.textAlign === 'start') style.textAlign = isRTL ? 'right' : 'left'
    // Lines are as high as Latin letters need: what may be shortened would lose the tails of Arabic letters.
    if (style.textOverflow === 'ellipsis') {
      style.setProperty('overflow', 'clip', 'important')
      style.setProperty('overflow-clip-margin', '0.15em')
      style.minWidth = '0'
    }
    // Below the last of several lines so much room would show the heads of the next one.
    if (style.display === '-webkit-box') style.setProperty('overflow-clip-margin', '0.03em', 'important')
  }
  // The first letter would decide for all lines, and put the dots of those in another script on the wrong side.
  const paragraphs = document.createElement('style')
  paragraphs.textContent = '[dir=auto] { unicode-bidi: plaintext }'
  // An empty input counts as left to right, which puts the dots at the end of its placeholder in front.
  if (isRTL) paragraphs.textContent += '::placeholder { unicode-bidi: plaintext }'
  document.head.append(paragraphs)
}
