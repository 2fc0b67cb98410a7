/*
 * Builds the pieces of HTML that pictures are joined from, as plain strings with inline styles.
 * The `/node_modules` addresses and the `appicons` font work only on a page of the Studio. A
 * glyph's character is 0xf000 plus its index in glyphNames, so that list must keep the order of
 * the font.
 */
import { type GlyphName, glyphNames } from '../../src/utils/glyphs.ts'

/** The colours of the pictures, all taken from the theme or lighter shades of it. */
export const ink = {
  violet: '#7134F3',
  blue: '#4F34F3',
  lilac: '#9C76EF',
  pale: '#EDEAFF',
  orange: '#FF814A',
  peach: '#FFA077',
  dark: '#161318',
  text: '#454246',
  grey: '#99969B',
  line: '#E6E3F0',
} as const

interface Place {
  x?: number
  y?: number
  turn?: number
  style?: string
}

/**
 * Turns a centre into left and top: 88px at x 84 starts at 40. Without `x` the element stays in
 * the normal flow and `y` is ignored.
 */
const place = (size: number, { x, y, turn = 0, style = '' }: Place): string =>
  `${x === undefined ? '' : `position:absolute;left:${x - size / 2}px;top:${(y ?? 0) - size / 2}px;`}transform:rotate(${turn}deg);${style}`

/** A 3D emoji by its code points; `x` and `y` are its centre. */
export const emoji = (code: string, size: number, at: Place = {}): string =>
  `<img src="/node_modules/@lobehub/fluent-emoji-3d/assets/${code}.webp" width="${size}" height="${size}" style="display:block;${place(size, at)}">`

/** A glyph of the icon font. */
export const glyph = (name: GlyphName, size: number, color: string, at: Place = {}): string =>
  `<span style="font:${size}px/1 appicons;display:block;color:${color};${place(size, at)}">&#x${(0xf000 + glyphNames.indexOf(name)).toString(16)};</span>`

export const box = (
  [x, y, width, height]: readonly [number, number, number, number],
  style: string,
  content = '',
): string =>
  `<div style="position:absolute;left:${x}px;top:${y}px;width:${width}px;height:${height}px;${style}">${content}</div>`

export const dot = (x: number, y: number, size: number, color: string): string =>
  box([x - size / 2, y - size / 2, size, size], `border-radius:50%;background:${color}`)

/**
 * `size` is the outer diameter, because the Studio's `border-box` counts the border in.
 */
export const ring = (x: number, y: number, size: number, color: string, width = 2.5): string =>
  box([x - size / 2, y - size / 2, size, size], `border-radius:50%;border:${width}px solid ${color}`)

/**
 * Has no closing semicolon, so a caller adds one before further styles.
 */
export const shadow = (depth = 1): string =>
  `filter:drop-shadow(0 ${5 * depth}px ${6 * depth}px rgba(72,40,160,.24))`
