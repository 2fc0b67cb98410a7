import { useLayoutEffect, useRef, useState } from 'react'
import { type HostInstance, Platform, StyleSheet, Text, type TextProps } from 'react-native'
import { Theme } from '../utils/theme'

const inBrowser = Platform.OS === 'web'

/** Of its size in the design. Smaller than this nobody can read it, and its end is cut off. */
const SMALLEST = 0.65

/** How far texts follow the text size that the user has set. */
const LARGEST = 1.5

interface FittedTextProps extends Omit<TextProps, 'children'> {
  children: string
}

/** The text of a control. It shrinks to its room, and never breaks a word in two. */
export const FittedText = (props: FittedTextProps) => <Fitted key={props.children} {...props} />

const Fitted = ({ children, style, maxFontSizeMultiplier, ...rest }: FittedTextProps) => {
  const largest = maxFontSizeMultiplier ?? LARGEST
  const smallest = Math.min(1, SMALLEST / Math.min(Theme.fontScale, largest))
  const text = useRef<HostInstance>(null)
  const [scale, setScale] = useState(1)
  useLayoutEffect(() => {
    if (!inBrowser) return
    // A phone does this by itself.
    const view = text.current as unknown as HTMLElement
    const room = view.getBoundingClientRect().width
    const content = document.createRange()
    content.selectNodeContents(view)
    const needed = content.getBoundingClientRect().width
    if (needed > room + 0.5) setScale(Math.max(smallest, (scale * room) / needed))
  })
  const { fontSize = 14 } = StyleSheet.flatten(style) ?? {}
  return (
    <Text
      ref={text}
      adjustsFontSizeToFit
      minimumFontScale={smallest}
      numberOfLines={children.trim().includes(' ') ? 2 : 1}
      maxFontSizeMultiplier={largest}
      {...rest}
      style={[styles.text, style, scale < 1 && { fontSize: fontSize * scale }]}
    >
      {children}
    </Text>
  )
}

const styles = StyleSheet.create({ text: { flexShrink: 1, wordWrap: 'normal' } as object })
