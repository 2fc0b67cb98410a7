/*
 * Draws a header's title in one of two ways. An array becomes a column with one single-line text
 * for each entry. A string becomes one fitted text, its lines limited by the chosen appearance,
 * with an optional subtitle below.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { capitalizeFirstLetter } from '../../utils/capitalizeFirstLetter'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { FittedText } from '../FittedText'

const { aligned } = Theme

/** How many lines a title may take; 0 stands for as many as it needs. */
const lines = { singleLine: 1, dualLine: 2, multiLine: 0 }
export type TitleAppearance = keyof typeof lines

interface TitleProps {
  title: string | string[]
  subTitle?: ReactNode
  centered?: boolean
  titleAppearance?: TitleAppearance
}

export const DefaultTitleRenderer = (props: TitleProps) => {
  const { title, subTitle, centered, titleAppearance = 'singleLine' } = props
  // This branch uses neither the subtitle, the centring nor the appearance. Only the first entry
  // is a heading to a screen reader.
  if (Array.isArray(title))
    return (
      <View style={styles.column}>
        {title.map((line, at) => (
          <AppText
            // biome-ignore lint/suspicious/noArrayIndexKey: two lines may be alike, and none ever moves
            key={at}
            accessibilityRole={at ? undefined : 'header'}
            numberOfLines={1}
            // Two lines stand in the room of one.
            maxFontSizeMultiplier={1}
            weight="700"
            style={styles.title}
          >
            {line}
          </AppText>
        ))}
      </View>
    )
  // An empty title gets no header role, so no blank heading is announced. Trimming comes first, so
  // that the capital falls on the first visible character.
  const text = (
    <FittedText
      accessibilityRole={title ? 'header' : undefined}
      numberOfLines={lines[titleAppearance]}
      smallest={1}
      size={16}
      weight="700"
      style={[styles.title, centered && styles.centeredTitle]}
    >
      {capitalizeFirstLetter(title.trim())}
    </FittedText>
  )
  if (!subTitle) return text
  return (
    <View style={styles.titles}>
      {text}
      <SubTitle subTitle={subTitle} centered={centered} />
    </View>
  )
}

interface SubTitleProps {
  subTitle: ReactNode
  centered?: boolean
}

/**
 * A string gets the bold text style. Another node gets only the top margin, and has to style and
 * centre itself.
 */
const SubTitle = ({ subTitle, centered }: SubTitleProps) =>
  typeof subTitle === 'string' ? (
    <AppText weight="700" style={[styles.subTitle, centered && styles.centered]}>
      {subTitle}
    </AppText>
  ) : (
    <View style={styles.subTitle}>{subTitle}</View>
  )

/**
 * A centred title has a start margin equal to its end margin, or it would sit off the middle.
 */
const styles = StyleSheet.create({
  column: { flex: 1 },
  titles: { maxWidth: '100%' },
  title: { flexShrink: 1, marginEnd: aligned(8) },
  centered: { textAlign: 'center' },
  centeredTitle: { textAlign: 'center', marginStart: aligned(8) },
  subTitle: { marginTop: aligned(3) },
})
