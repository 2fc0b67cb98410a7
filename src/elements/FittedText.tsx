import { useLayoutEffect, useRef, useState } from 'react'
import { type HostInstance, Platform, StyleSheet } from 'react-native'
import { Theme } from '../utils/theme'
import { AppText, type AppTextProps, LARGEST_TEXT } from './AppText'

const inBrowser = Platform.OS === 'web'

interface FittedTextProps extends Omit<AppTextProps, 'children'> {
  children: string
  /** Of its size in the design. Smaller than this nobody can read it, and its end is cut off. */
  smallest?: number
}

/** The text of a control. It shrinks to its room, and never breaks a word in two. */
export const FittedText = (props: FittedTextProps) => <Fitted key={props.children} {...props} />

const Fitted = (props: FittedTextProps) => {
  const { children, size = 14, smallest: least = 0.65, style, ...rest } = props
  const { maxFontSizeMultiplier: largest = LARGEST_TEXT } = props
  const { numberOfLines = children.trim().includes(' ') ? 2 : 1 } = props
  const smallest = Math.min(1, least / Math.min(Theme.fontScale, largest))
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
    // A letter's width does not follow its size to the last hair, and a hair too much cuts off the end.
    if (needed > room + 0.05) setScale(Math.max(smallest, (scale * (room - 0.5)) / needed))
  })
  const { fontSize = Theme.pt * size } = StyleSheet.flatten(style) ?? {}
  return (
    <AppText
      ref={text}
      size={size}
      adjustsFontSizeToFit
      minimumFontScale={smallest}
      maxFontSizeMultiplier={largest}
      {...rest}
      numberOfLines={numberOfLines}
      style={[styles.text, style, scale < 1 && { fontSize: fontSize * scale }]}
    >
      {children}
    </AppText>
  )
}

const styles = StyleSheet.create({ text: { flexShrink: 1, wordWrap: 'normal' } as object })
