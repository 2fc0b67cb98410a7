import { useLayoutEffect, useReducer, useRef, useState } from 'react'
import { type HostInstance, Platform, StyleSheet } from 'react-native'
import { elementOf } from '../utils/elementOf'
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
  const [, measureAgain] = useReducer((times: number) => times + 1, 0)
  useLayoutEffect(() => {
    if (!inBrowser) return
    // A phone does this by itself.
    const view = elementOf(text)
    const room = { width: view.getBoundingClientRect().width, height: heightFor(view) }
    const content = document.createRange()
    content.selectNodeContents(view)
    const needed = content.getBoundingClientRect()
    // A letter's width does not follow its size to the last hair, and a hair too much cuts off the end.
    const fits = Math.min(
      needed.width > room.width + 0.05 ? (room.width - 0.5) / needed.width : 1,
      // Smaller words also need fewer lines, so half the way may be enough.
      needed.height > room.height + 0.05 ? Math.sqrt(room.height / needed.height) : 1,
    )
    if (fits < 1) setScale(Math.max(smallest, scale * fits))
    // Letters of another alphabet come with the first text that has some.
    if (document.fonts.status === 'loading') void document.fonts.ready.then(measureAgain)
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

/** What its surroundings leave it. */
const heightFor = (view: HTMLElement): number => {
  const parent = view.parentElement as HTMLElement
  const { marginTop, marginBottom } = getComputedStyle(view)
  const { paddingTop, paddingBottom } = getComputedStyle(parent)
  const taken = [marginTop, marginBottom, paddingTop, paddingBottom].map(Number.parseFloat)
  return taken.reduce((left, edge) => left - edge, parent.clientHeight)
}

const styles = StyleSheet.create({ text: { flexShrink: 1, wordWrap: 'normal' } as object })
