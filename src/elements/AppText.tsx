import type { ComponentProps } from 'react'
import { Platform, Text, type TextStyle } from 'react-native'
import { Theme } from '../utils/theme'
import { withNameCut } from './nameCut'
import { type TextLook, textLook } from './textLook'

/** How far texts follow the text size that the user has set. */
export const LARGEST_TEXT = 1.5

/** How much larger this phone draws texts, for what has to grow with them. */
export const textScale = (): number => Math.min(Theme.fontScale, LARGEST_TEXT)

const inBrowser = Platform.OS === 'web'

type NativeTextProps = ComponentProps<typeof Text>

export interface AppTextProps extends NativeTextProps, TextLook {}

/** Every text of the application, in its font and 14 units high unless it says otherwise. */
export const AppText = ({
  font,
  size,
  weight,
  lineHeight,
  color,
  maxFontSizeMultiplier = LARGEST_TEXT,
  style,
  children,
  ...rest
}: AppTextProps) => (
  <Text
    maxFontSizeMultiplier={maxFontSizeMultiplier}
    {...rest}
    style={[textLook({ font, size, weight, lineHeight, color }), style]}
  >
    {inBrowser && rest.numberOfLines === 1 && typeof children === 'string' ? withNameCut(children) : children}
  </Text>
)

interface TextPartProps extends NativeTextProps, Pick<TextLook, 'size' | 'weight' | 'color'> {}

/** Words inside an `AppText` that differ from it only in what is said here. */
export const TextPart = ({ size, weight, color, style, ...rest }: TextPartProps) => {
  const difference: TextStyle = { fontSize: size && Theme.pt * size, fontWeight: weight, color }
  return <Text {...rest} style={[difference, style]} />
}
