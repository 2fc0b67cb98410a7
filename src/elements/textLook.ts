import { Platform, StyleSheet, type TextStyle } from 'react-native'
import { Theme } from '../utils/theme'

const fonts = {
  text: Theme.fontFamilyRegular,
  button: Theme.fontFamilyButton,
  title: Theme.fontFamilyBold,
}

/** A browser shows what a font lacks in one with serifs, unless it is told otherwise. */
const fallback = Platform.OS === 'web' ? ', sans-serif' : ''

/** It also lets a long word run out of whatever does not stretch its texts. */
const withinParent = Platform.OS === 'web' && { maxWidth: '100%' as const }

/** Sizes are in design units. */
export interface TextLook {
  font?: keyof typeof fonts
  size?: number
  weight?: TextStyle['fontWeight']
  lineHeight?: number
  color?: string
}

const looks = new Map<string, TextStyle>()

/** The style of a text. Equal looks share one, as written styles do. */
export const textLook = ({
  font = 'text',
  size = 14,
  weight,
  lineHeight,
  color = Theme.mainDark,
}: TextLook = {}): TextStyle => {
  const key = [font, size, weight, lineHeight, color].join()
  const known = looks.get(key)
  if (known) return known
  const { look } = StyleSheet.create({
    look: {
      fontFamily: fonts[font] + fallback,
      fontSize: Theme.pt * size,
      ...(weight && { fontWeight: weight }),
      ...(lineHeight && { lineHeight: Theme.aligned(lineHeight) }),
      color,
      ...withinParent,
    },
  })
  looks.set(key, look)
  return look
}
