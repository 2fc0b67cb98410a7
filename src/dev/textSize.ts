import { createContext, createElement, type ReactNode, type Ref, use } from 'react'
import { StyleSheet, Text, TextInput, type TextProps } from 'react-native'
import { Theme } from '../utils/theme'

type Draw = (props: TextProps, ref: Ref<unknown>) => ReactNode

/** How far the text around a text may grow; absent around the outermost. */
const Cap = createContext<number | undefined>(undefined)

/** A browser knows no text size of the system, so from now on every text is drawn as a phone with that size would. */
export const setTextSize = (size: number): void => {
  Object.assign(Theme, { fontScale: size })
  for (const kind of [Text, TextInput] as unknown as { render: Draw }[]) {
    const draw = kind.render
    kind.render = (props, ref) => {
      const around = use(Cap)
      const cap = props.allowFontScaling === false ? 1 : (props.maxFontSizeMultiplier ?? around ?? size)
      const times = Math.min(size, cap)
      const {
        fontSize = around ? undefined : 14,
        lineHeight,
        letterSpacing,
      } = StyleSheet.flatten(props.style) ?? {}
      const grown = Object.entries({ fontSize, lineHeight, letterSpacing })
        .filter(([, points]) => points !== undefined)
        .map(([name, points]) => [name, Number(points) * times])
      const style = [props.style, Object.fromEntries(grown)]
      return createElement(Cap, { value: cap }, draw({ ...props, style }, ref))
    }
  }
}
