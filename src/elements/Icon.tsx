/*
 * Turns a glyph name into one character of the icon font and draws it as text. With `onPress` a
 * touchable goes around it and takes over the `aria-label`, falling back to `iconLabel`. Without
 * `onPress` the text stands alone, hidden from screen readers unless it has a label.
 */
import { StyleSheet, Text, type TextProps } from 'react-native'
import { isRTL } from '../translations'
import { type GlyphName, glyphNames } from '../utils/glyphs'
import { iconLabel } from './iconLabel'
import { hitSlopAround, Touchable } from './Touchable'

const FIRST_GLYPH = 0xf000

/**
 * The place in `glyphNames` decides the character: the first name gets 0xf000, the third 0xf002. A
 * name put in the middle shifts all that follow, so the list must keep the order of the font.
 */
const characters: Record<string, string> = Object.fromEntries(
  glyphNames.map((name, at) => [name, String.fromCharCode(FIRST_GLYPH + at)]),
)

/** Glyphs that point along the line of reading. */
const directed = new Set<GlyphName>(['back', 'next', 'send', 'login', 'logOut', 'arrow_swipe'])

export interface IconProps extends Omit<TextProps, 'children' | 'onPress'> {
  name: GlyphName
  size?: number
  color?: string
  /** Makes the glyph a button. */
  onPress?: () => unknown
}

/** A glyph says nothing to a screen reader, unless it is named or takes presses itself. */
export const Icon = ({ onPress, ...glyph }: IconProps) =>
  onPress ? (
    <Touchable
      aria-label={glyph['aria-label'] ?? iconLabel(glyph.name)}
      hitSlop={hitSlopAround(glyph.size)}
      onPress={onPress}
    >
      <Glyph {...glyph} aria-label={undefined} />
    </Touchable>
  ) : (
    <Glyph {...glyph} />
  )

/**
 * `color` and the font come after `style`, so they win over it. A transform in `style` replaces
 * the mirroring.
 */
const Glyph = ({ name, size, color, style, ...rest }: IconProps) => (
  <Text
    allowFontScaling={false}
    aria-hidden={!(rest.accessibilityLabel || rest['aria-label'])}
    {...rest}
    style={[
      { fontSize: size },
      isRTL && directed.has(name) && styles.mirrored,
      style,
      color !== undefined && { color },
      styles.font,
    ]}
  >
    {characters[name] ?? '?'}
  </Text>
)

const styles = StyleSheet.create({
  font: { fontFamily: 'appicons', fontWeight: 'normal' },
  mirrored: { transform: [{ scaleX: -1 }] },
})
