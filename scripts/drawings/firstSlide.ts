/*
 * Writes the first onboarding slide as two JSON files: the street as a still Lottie animation, and
 * for each language a layer with its signs and glyphs. `street` lists its shapes from back to
 * front, `toLottie` turns each path into curves and `layer` reverses the list. `at` decides where
 * a shape goes: shapes with it make the lettering, the rest make the street. Since the street is
 * drawn once, from 'en', whatever differs by language must carry `at`.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import type { GlyphName } from '../../src/utils/glyphs.ts'
import { curves, fill, group, still } from './lottie.ts'
import { ink } from './scenery.ts'
import { signs } from './signs.ts'

const WIDTH = 375
const HEIGHT = 347
/** The drawing's own units span three quarters of the canvas. */
const UNIT = 0.75

interface Shape {
  path: string
  color: string
  /**
   * In percent; `toLottie` takes 100 when it is left out.
   */
  opacity?: number
  /** Words and glyphs keep their direction when the street is mirrored: they only move. */
  at?: { x: number; y: number; width: number; scale: number }
}

const shape = (color: string, path: string, opacity = 100): Shape => ({ path, color, opacity })

/**
 * Goes clockwise from the upper left. Without a radius it must leave the arcs out: an arc between
 * two equal points makes `arc` in lottie.ts divide zero by zero. A radius of half the height gives
 * a pill, as 6.5 does for the clouds' 13.
 */
const rect = (x: number, y: number, w: number, h: number, r = 0): string =>
  r
    ? `M${x + r} ${y}L${x + w - r} ${y}A${r} ${r} 0 0 1 ${x + w} ${y + r}L${x + w} ${y + h - r}A${r} ${r} 0 0 1 ${x + w - r} ${y + h}L${x + r} ${y + h}A${r} ${r} 0 0 1 ${x} ${y + h - r}L${x} ${y + r}A${r} ${r} 0 0 1 ${x + r} ${y}Z`
    : `M${x} ${y}L${x + w} ${y}L${x + w} ${y + h}L${x} ${y + h}Z`

/**
 * Two half circles, because one arc that ends where it starts defines no circle.
 */
const disc = (x: number, y: number, r: number): string =>
  `M${x} ${y - r}A${r} ${r} 0 0 1 ${x} ${y + r}A${r} ${r} 0 0 1 ${x} ${y - r}Z`

/**
 * Centres the 24 grid on x and y: `place` takes half the width off x, and y is moved up by half
 * the size here. Only the first path of the drawing is used.
 */
const icon = (name: GlyphName, color: string, x: number, y: number, size: number): Shape => ({
  path: /d="([^"]+)"/.exec(readFileSync(`assets/icons/${name}.svg`, 'utf8'))?.[1] ?? '',
  color,
  at: { x, y: y - size / 2, width: 24, scale: size / 24 },
})

/**
 * Fills row by row, 13 apart across and 17 down: with 3 columns, n = 4 is the second window of the
 * second row.
 */
const windows = (x: number, y: number, columns: number, rows: number, color: string): Shape =>
  shape(
    color,
    Array.from({ length: columns * rows }, (_, n) =>
      rect(x + (n % columns) * 13, y + Math.floor(n / columns) * 17, 7, 10, 2),
    ).join(''),
  )

/**
 * y is the foot of the trunk. At size 30 the trunk rises 21 and the crown reaches down to 14.4
 * above the foot, so the two overlap without a gap.
 */
const tree = (x: number, y: number, size: number): Shape[] => [
  shape('#9A7FE0', rect(x - 1.5, y - size * 0.7, 3, size * 0.7, 1)),
  shape('#7FD6A3', disc(x, y - size, size * 0.52)),
  shape('#A5E6BF', disc(x - size * 0.14, y - size * 1.12, size * 0.3)),
]

const GROUND = 268

const shop = (
  x: number,
  sign: { width: number; path: string },
  [main, stripe, board]: readonly [string, string, string],
): Shape[] => {
  const width = 82
  const top = GROUND - 80
  // Six strips of 14.34 make 86.04, so the awning juts out about 2 on both sides of the 82 wide
  // shop. The rounded end is a half circle of 14.34 / 2. Even strips take one colour and odd ones
  // the other.
  const strips = (odd: number) =>
    [0, 1, 2, 3, 4, 5]
      .filter(n => n % 2 === odd)
      .map(n => {
        const left = x - 2 + n * 14.34
        return `M${left} ${top + 25}L${left + 14.34} ${top + 25}L${left + 14.34} ${top + 38}A7.17 7.17 0 0 1 ${left} ${top + 38}Z`
      })
      .join('')
  return [
    shape('#FFFFFF', rect(x, top, width, 84, 6)),
    shape(board, rect(x + 5, top + 5, width - 10, 18, 5)),
    {
      path: sign.path,
      color: '#FFFFFF',
      at: { x: x + width / 2, y: top + 18.2, width: sign.width, scale: Math.min(1, 62 / sign.width) * 0.92 },
    },
    shape('#D6E6FD', rect(x + 9, top + 49, 35, 22, 4)),
    shape(
      '#FFFFFF',
      `M${x + 15} ${top + 71}L${x + 27} ${top + 49}L${x + 34} ${top + 49}L${x + 22} ${top + 71}Z`,
      60,
    ),
    shape(board, rect(x + 52, top + 49, 20, 35, 4)),
    shape('#FFFFFF', disc(x + 67.5, top + 67, 1.4)),
    shape('#4F34F3', rect(x, top + 36, width, 11), 8),
    shape(main, strips(0)),
    shape(stripe, strips(1)),
  ]
}

const card = (x: number, y: number, name: GlyphName, color: string, size = 46): Shape[] => [
  shape(ink.violet, rect(x - size / 2, y - size / 2 + 5, size, size, size * 0.3), 13),
  shape(color, rect(x - size / 2, y - size / 2, size, size, size * 0.3)),
  icon(name, '#FFFFFF', x, y, size * 0.6),
]

/**
 * A half circle above y and two curves that meet in a tip 1.62 radii below it: with y 74 and
 * radius 52 the tip is at 158.24.
 */
const drop = (x: number, y: number, r: number): string =>
  `M${x - r} ${y}A${r} ${r} 0 0 1 ${x + r} ${y}C${x + r} ${y + r * 0.68} ${x + r * 0.5} ${y + r * 1.04} ${x} ${y + r * 1.62}C${x - r * 0.5} ${y + r * 1.04} ${x - r} ${y + r * 0.68} ${x - r} ${y}Z`

/** A street with its shops under a large pin, from the back to the front. */
const street = (language: keyof typeof signs): Shape[] => {
  // The order in `signs` matters: the first goes left, the second in the middle, the third right.
  const [cafe, books, bikes] = signs[language]
  const x = WIDTH / 2
  return [
    shape('#F3EEFF', disc(x, 560, 446)),
    shape('#E6DCFF', disc(x, 700, 524)),
    shape('#FFFFFF', `${rect(44, 150, 52, 13, 6.5)}${disc(64, 150, 10)}${disc(78, 152, 7)}`, 85),
    shape('#FFFFFF', `${rect(276, 140, 56, 13, 6.5)}${disc(300, 140, 11)}${disc(315, 142, 8)}`, 85),
    shape('#CDBBFB', rect(104, 178, 44, 100, 5)),
    windows(111, 187, 3, 4, '#F3EEFF'),
    shape('#BBA2F8', rect(228, 166, 44, 110, 5)),
    windows(235, 175, 3, 5, '#FFE9C9'),
    shape('#D8C9FF', rect(20, 200, 34, 80, 5)),
    shape('#D8C9FF', rect(322, 196, 36, 80, 5)),
    shape('#C9B5FB', disc(x, 1264, 1000)),
    ...tree(136, GROUND + 4, 30),
    ...tree(240, GROUND + 4, 27),
    ...shop(38, cafe, [ink.orange, '#FFE3D4', ink.violet]),
    ...shop(x - 41, books, [ink.violet, '#E3D9FF', '#FF6A2B']),
    ...shop(255, bikes, ['#FFC24B', '#FFF3D6', ink.blue]),
    ...tree(30, GROUND + 8, 34),
    ...tree(345, GROUND + 8, 32),
    shape('#B79EFA', disc(x, 1290, 1000)),
    shape('#FFFFFF', [48, 96, 144, 192, 240, 288].map(left => rect(left + 8, 315, 24, 4, 2)).join(''), 70),
    shape('#BBA2F8', [0, 1, 2, 3].map(n => disc(106 + n * 9, 78 - n * 2.4, 2)).join('')),
    shape('#BBA2F8', [0, 1, 2, 3].map(n => disc(269 - n * 9, 70 - n * 1.4, 2)).join('')),
    ...card(78, 88, 'heart', ink.orange, 50),
    ...card(300, 78, 'chat', ink.lilac, 54),
    shape(ink.violet, drop(x, 80, 52), 14),
    shape('#FFFFFF', drop(x, 74, 52)),
    shape(ink.violet, drop(x, 74, 45)),
    shape('#8650F8', `M${x - 45} 74A45 45 0 0 1 ${x + 45} 74A60 60 0 0 0 ${x - 45} 74Z`, 70),
    icon('borvanite_logo', '#FFFFFF', x + 2, 74, 54),
  ]
}

const toLottie = ({ path, color, opacity = 100, at }: Shape, mirrored: boolean) => {
  const flip = (x: number) => (mirrored ? WIDTH - x : x)
  // With `at` only the anchor is mirrored and the path keeps its direction: the heart at x 78
  // moves to 297, and its middle lands at 297 * 0.75 = 222.75.
  const place = ([x, y]: [number, number]): [number, number] =>
    at
      ? [(flip(at.x) + (x - at.width / 2) * at.scale) * UNIT, (at.y + y * at.scale) * UNIT]
      : [flip(x) * UNIT, y * UNIT]
  // Handles are offsets from their point. Taking away the image of the origin removes the shift
  // and leaves scale and mirroring: a plain handle of 2, 0 becomes 1.5, 0.
  const [zeroX, zeroY] = place([0, 0])
  const round = (value: number) => Math.round(value * 100) / 100
  const points = (list: [number, number][], handles = false) =>
    list.map(point => {
      const [x, y] = place(point)
      return handles ? [round(x - zeroX), round(y - zeroY)] : [round(x), round(y)]
    })
  const shapes = curves(path).map(({ c, v, i, o }) => ({
    ty: 'sh',
    ks: still({ c, v: points(v), i: points(i, true), o: points(o, true) }),
  }))
  return group([...shapes, fill(color, still(opacity))])
}

/**
 * The scale of 100 / 0.75 = 133.33 percent undoes `UNIT`, so a point at 300 is stored as 225 and
 * shows at 300 again.
 */
const layer = (name: string, shapes: readonly Shape[], mirrored = false) => ({
  ddd: 0,
  ty: 4,
  nm: name,
  sr: 1,
  ks: {
    o: still(100),
    r: still(0),
    p: still([0, 0]),
    a: still([0, 0]),
    s: still([100 / UNIT, 100 / UNIT]),
    sk: still(0),
    sa: still(0),
  },
  ao: 0,
  // The first shape of a group lies on top.
  shapes: [group(shapes.map(one => toLottie(one, mirrored)).reverse())],
  ip: 0,
  op: 60,
  st: 0,
  bm: 0,
})

const save = (name: string, content: unknown): void =>
  writeFileSync(`assets/animations/onboarding_${name}.json`, JSON.stringify(content))

/** One street for all languages, and for each its words and glyphs, which lie on top. */
export const makeFirstSlides = (): void => {
  mkdirSync('assets/animations', { recursive: true })
  const languages = Object.keys(signs) as (keyof typeof signs)[]
  // Pairs of language and layer, which become one object with a bare layer under each language,
  // not a whole animation.
  const lettering = languages.map(language => [
    language,
    layer(
      'lettering',
      street(language).filter(shape => shape.at),
      language === 'ar',
    ),
  ])
  save('lettering', Object.fromEntries(lettering))
  save('street', {
    v: '5.6.6',
    fr: 60,
    ip: 0,
    op: 1,
    w: WIDTH,
    h: HEIGHT,
    nm: 'street',
    ddd: 0,
    assets: [],
    layers: [
      layer(
        'street',
        street('en').filter(shape => !shape.at),
      ),
    ],
    meta: { g: 'scripts/drawings/firstSlide.ts' },
  })
}
