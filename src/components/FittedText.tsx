import { useLayoutEffect, useRef, useState } from 'react'
import { type HostInstance, Platform, StyleSheet, Text, type TextProps } from 'react-native'

const inBrowser = Platform.OS === 'web'

/** Smaller than this nobody can read it, and its end is cut off. */
const SMALLEST = 0.65

interface FittedTextProps extends Omit<TextProps, 'children'> {
  children: string
}

/** The text of a control. It shrinks to its room, and never breaks a word in two. */
export const FittedText = (props: FittedTextProps) => <Fitted key={props.children} {...props} />

const Fitted = ({ children, style, ...rest }: FittedTextProps) => {
  const text = useRef<HostInstance>(null)
  const [scale, setScale] = useState(1)
  useLayoutEffect(() => {
    if (!inBrowser) return
    // A phone does this by itself. Widths are rounded, hence the one point to spare.
    const { clientWidth, scrollWidth } = text.current as unknown as HTMLElement
    if (scrollWidth > clientWidth) setScale(Math.max(SMALLEST, (scale * (clientWidth - 1)) / scrollWidth))
  })
  const { fontSize = 14 } = StyleSheet.flatten(style) ?? {}
  return (
    <Text
      ref={text}
      adjustsFontSizeToFit
      minimumFontScale={SMALLEST}
      numberOfLines={children.trim().includes(' ') ? 2 : 1}
      maxFontSizeMultiplier={1.5}
      {...rest}
      style={[styles.text, style, scale < 1 && { fontSize: fontSize * scale }]}
    >
      {children}
    </Text>
  )
}

const styles = StyleSheet.create({ text: { flexShrink: 1, wordWrap: 'normal' } as object })
