import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { capitalizeFirstLetter } from '../../utils/capitalizeFirstLetter'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** How many lines a title may take. */
const lines = { singleLine: 1, dualLine: 2, multiLine: undefined }
export type TitleAppearance = keyof typeof lines

interface TitleProps {
  title: string | string[]
  titleStyle?: StyleProp<TextStyle>
  subTitle?: ReactNode
  centered?: boolean
  titleAppearance?: TitleAppearance
}

export const DefaultTitleRenderer = (props: TitleProps) => {
  const { title, titleStyle, subTitle, centered, titleAppearance = 'singleLine' } = props
  if (Array.isArray(title))
    return (
      <View style={styles.column}>
        {title.map((line, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two lines may be alike, and none ever moves
          <Text key={at} numberOfLines={1} maxFontSizeMultiplier={1.5} style={[styles.title, titleStyle]}>
            {line}
          </Text>
        ))}
      </View>
    )
  const text = (
    <Text
      accessibilityRole="header"
      numberOfLines={lines[titleAppearance]}
      maxFontSizeMultiplier={1.5}
      style={[styles.title, centered && styles.centeredTitle, titleStyle]}
    >
      {capitalizeFirstLetter(title.trim())}
    </Text>
  )
  if (!subTitle) return text
  return (
    <View style={styles.titles}>
      {text}
      <SubTitleRenderer subTitle={subTitle} centered={centered} />
    </View>
  )
}

interface SubTitleProps {
  subTitle: ReactNode
  appearance?: 'bold' | 'light'
  centered?: boolean
}

export const SubTitleRenderer = ({ subTitle, appearance = 'bold', centered }: SubTitleProps) =>
  typeof subTitle === 'string' ? (
    <Text maxFontSizeMultiplier={1.5} style={[styles[appearance], centered && styles.centered]}>
      {subTitle}
    </Text>
  ) : (
    <View style={styles.subTitle}>{subTitle}</View>
  )

const subTitle = { marginTop: aligned(3) }

const styles = StyleSheet.create({
  column: { flex: 1 },
  titles: { maxWidth: '100%' },
  title: {
    flexShrink: 1,
    marginEnd: aligned(8),
    color: Theme.mainDark,
    fontFamily: Theme.fontFamilyInter,
    fontSize: Theme.fontSize16,
    fontWeight: 'bold',
  },
  centered: { textAlign: 'center' },
  centeredTitle: { textAlign: 'center', marginStart: aligned(8) },
  subTitle,
  bold: {
    ...subTitle,
    color: Theme.mainDark,
    fontFamily: Theme.fontFamilyInter,
    fontSize: Theme.fontSize14,
    fontWeight: 'bold',
  },
  light: {
    ...subTitle,
    color: Theme.grayIconColor,
    fontFamily: Theme.fontFamilyInter,
    fontSize: Theme.fontSize12,
    lineHeight: aligned(15),
  },
})
