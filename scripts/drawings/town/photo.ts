/*
 * Composes pictures of the town as HTML, out of emoji and gradients. `takePhoto` picks one of
 * three views by `photo.view`, hands it a fresh `dice` for the seed and lays the vignette over the
 * result. Within a view one `roll` serves all the parts in turn, so a roll added or removed shifts
 * everything placed after it. What comes later in the returned string covers what comes earlier,
 * which is how the far things end up behind the table or the ground.
 */
import { emoji } from '../scenery.ts'

/**
 * The three ways to photograph things in the town: on a table with the room out of focus behind them, from
 * above on a surface, or outdoors under the sky.
 */
type View = 'table' | 'above' | 'outdoors'

export interface Photo {
  view: View
  /** Wall and table, both ends of the surface, or sky and ground. */
  colors: readonly [string, string]
  /** What it shows, the main thing first. */
  things: readonly string[]
  /** What stands out of focus behind it. */
  behind?: readonly string[]
}

/** Numbers from 0 to 1 that look random and are the same in every run. */
export const dice = (seed: string): (() => number) => {
  // Folds the letters into one 32-bit number, in which their order counts. `Math.imul` keeps the
  // product exact where plain multiplication would lose the low bits.
  let state = [...seed].reduce((sum, letter) => Math.imul(sum ^ letter.charCodeAt(0), 16777619), 2166136261)
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let t = Math.imul(state ^ (state >>> 15), state | 1)
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61)
    // `>>> 0` makes the number unsigned, and dividing by 2 to the power of 32 keeps the result
    // below 1. So `Math.floor(roll() * length)` never runs past the end of a list.
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296
  }
}

export const layer = (style: string, content = '') =>
  `<div style="position:absolute;${style}">${content}</div>`
const cast = (size: number, strength = 0.3) =>
  `filter:drop-shadow(0 ${size * 0.05}px ${size * 0.05}px rgba(30,18,50,${strength}))`

/** Things that were drawn with a piece of water; it fades, so that they lie in the water of the picture. */
const afloat = /^(26f5|1f6f6|1f6a4|1f3ca|1f3c4|1f30a)/

/**
 * `ground` is the height at which the thing touches the floor. With size 100 at x 200 and ground
 * 300, the blurred shadow reaches from 158 to 242 across and from 290 to 306 down. Things that
 * float get no shadow, and `turn` has no effect on them.
 */
export const standing = (code: string, x: number, ground: number, size: number, turn = 0) =>
  afloat.test(code)
    ? emoji(code, size, {
        x,
        y: ground - size * 0.4,
        style: 'mask-image:linear-gradient(#000 66%,transparent 86%)',
      })
    : layer(
        `left:${x - size * 0.42}px;top:${ground - size * 0.1}px;width:${size * 0.84}px;height:${size * 0.16}px;border-radius:50%;background:rgba(30,18,50,.34);filter:blur(${size * 0.045}px)`,
      ) + emoji(code, size, { x, y: ground - size * 0.46, turn, style: cast(size, 0.18) })

export const vignette = layer(
  'inset:0;background:radial-gradient(120% 100% at 50% 38%,rgba(255,255,255,.1),rgba(255,255,255,0) 45%,rgba(24,10,48,.2))',
)

const table = (
  { colors: [wall, top], things, behind = [] }: Photo,
  w: number,
  h: number,
  roll: () => number,
) => {
  // The measure for all sizes, so that things keep their proportions in wide and upright pictures.
  // At 900 by 600 it is 690, and the edge of the table lies at 360.
  const unit = Math.min(w, h * 1.15)
  const edge = h * (h > w ? 0.62 : 0.6)
  const lights = Array.from({ length: 9 }, () => {
    const size = unit * (0.05 + roll() * 0.12)
    return layer(
      `left:${roll() * w}px;top:${roll() * edge * 0.8}px;width:${size}px;height:${size}px;border-radius:50%;background:rgba(255,246,220,${0.14 + roll() * 0.26});filter:blur(${unit * 0.006}px)`,
    )
  }).join('')
  const far = behind
    .map((code, index) => {
      const size = unit * 0.46
      // Spreads them evenly: two stand around 0.25 and 0.75 of the width, each moved by at most
      // 0.04 of it. With nothing behind, this division is never reached.
      const x = w * ((index + 0.5) / behind.length) + (roll() - 0.5) * w * 0.08
      return emoji(code, size, {
        x,
        y: edge - size * 0.4,
        style: `filter:blur(${unit * 0.013}px) saturate(.85);opacity:.9`,
      })
    })
    .join('')
  // Across, down and size, as parts of width, height and `unit`. Each place is lower than the one
  // before, so later and smaller things stand in front.
  const places = [
    [0.47, 0.86, 0.5],
    [0.79, 0.92, 0.33],
    [0.17, 0.93, 0.31],
    [0.62, 0.99, 0.2],
  ] as const
  const near = things
    .map((code, index) => {
      // A fifth thing and those after it fall back to the first place and cover the main thing, so
      // four are the useful limit.
      const [x, y, size] = places[index] ?? places[0]
      return standing(
        code,
        w * (x + (roll() - 0.5) * 0.05),
        h * (h > w ? y * 0.92 : y),
        unit * size,
        (roll() - 0.5) * 8,
      )
    })
    .join('')
  // The table comes after the lights and the far things and hides whatever of them hangs below its
  // edge.
  return `${layer(`inset:0;background:linear-gradient(165deg,#fff -60%,${wall} 60%)`)}${lights}${far}${layer(
    `left:0;right:0;top:${edge}px;bottom:0;background:linear-gradient(rgba(255,255,255,.28),rgba(255,255,255,0) 22%),${top};box-shadow:0 ${-unit * 0.01}px ${unit * 0.03}px rgba(30,18,50,.18)`,
  )}${near}`
}

const above = ({ colors: [from, to], things }: Photo, w: number, h: number, roll: () => number) => {
  const count = things.length > 3 ? 9 : 7
  // Four things at 900 by 600 give 9 × 900 / 600 = 13.5, whose root rounds to 4 columns. With the
  // spare row that makes 4 rows and 16 cells, and a size of 180.
  const columns = Math.max(2, Math.round(Math.sqrt((count * w) / h)))
  const rows = Math.ceil(count / columns) + 1
  const size = Math.min((w / columns) * 0.86, (h / rows) * 1.2)
  const chosen: string[] = []
  const scattered = Array.from({ length: rows * columns }, (_, index) => {
    // The neighbours to the left and above. At the start they are undefined and exclude nothing.
    const near = [chosen[index - 1], chosen[index - columns]]
    const others = things.filter(thing => !near.includes(thing))
    // With one or two things the neighbours can use up the choice; then a repetition is allowed.
    const pool = others.length ? others : things
    const thing = pool[Math.floor(roll() * pool.length)] ?? ''
    chosen.push(thing)
    const row = Math.floor(index / columns)
    // Every second row is shifted by half a column, so that the things do not stand in a grid:
    // rows start at 0.32 and 0.82 of a column by turns.
    const x = ((index % columns) + 0.5 + (row % 2 ? 0.32 : -0.18)) * (w / columns)
    const y = (row + 0.5) * (h / rows)
    const own = size * (0.78 + roll() * 0.36)
    return emoji(thing, own, {
      x: x + (roll() - 0.5) * size * 0.16,
      y: y + (roll() - 0.5) * size * 0.16,
      turn: (roll() - 0.5) * 50,
      style: `filter:drop-shadow(${own * 0.04}px ${own * 0.09}px ${own * 0.05}px rgba(30,18,50,.32))`,
    })
  }).join('')
  return `${layer(`inset:0;background:linear-gradient(140deg,${from},${to})`)}${layer(
    `inset:0;background:repeating-linear-gradient(${roll() > 0.5 ? 0 : 90}deg,rgba(255,255,255,.07) 0 ${h * 0.09}px,rgba(0,0,0,.025) ${h * 0.09}px ${h * 0.18}px)`,
  )}${scattered}`
}

const outdoors = (
  { colors: [sky, ground], things, behind = [] }: Photo,
  w: number,
  h: number,
  roll: () => number,
) => {
  const unit = Math.min(w, h * 1.2)
  const horizon = h * (h > w ? 0.64 : 0.62)
  // Night is when red, green and blue of the sky all lie below 128. This needs six digits: a
  // colour like `#112` leaves the last part empty, which is not a number, and counts as day.
  const night = [1, 3, 5].every(at => Number.parseInt(sky.slice(at, at + 2), 16) < 0x80)
  // Stars, moon and clouds are all rolled, though only one set is shown. So a change from day to
  // night leaves the things in front where they were.
  const stars = Array.from({ length: 40 }, () => {
    const size = unit * (0.002 + roll() * 0.005)
    return layer(
      `left:${roll() * w}px;top:${roll() ** 1.5 * horizon}px;width:${size}px;height:${size}px;border-radius:50%;background:rgba(255,255,255,${0.4 + roll() * 0.5})`,
    )
  }).join('')
  const moon = emoji('1f319', unit * 0.13, { x: w * (0.12 + roll() * 0.14), y: h * 0.14 })
  const clouds = Array.from({ length: 3 }, (_, index) => {
    const size = unit * (0.14 + roll() * 0.14)
    return emoji('2601-fe0f', size, {
      x: w * (0.14 + index * 0.36 + (roll() - 0.5) * 0.16),
      y: h * (0.08 + roll() * 0.16),
      style: `opacity:.85;filter:blur(${unit * 0.003}px)`,
    })
  }).join('')
  const hill = (x: number, y: number, size: number, light: number) =>
    layer(
      `left:${x - size}px;top:${y}px;width:${size * 2}px;height:${size * 2}px;border-radius:50%;background:linear-gradient(rgba(255,255,255,${night ? light * 0.3 : light}),rgba(255,255,255,0) 60%),${ground}`,
    )
  const far = behind
    .flatMap((code, index) => [
      { code, x: (index + 0.3) / behind.length },
      { code, x: (index + 0.78) / behind.length },
    ])
    .map(({ code, x }) => {
      const size = unit * (0.24 + roll() * 0.12)
      return emoji(code, size, {
        x: x * w,
        y: horizon - size * 0.34,
        style: `filter:blur(${unit * 0.005}px)${night ? ' brightness(.5) saturate(.8)' : ''}`,
      })
    })
    .join('')
  // Across, down and size as in `table`; further things share the first place here too.
  const places = [
    [0.48, 0.88, 0.56],
    [0.83, 0.93, 0.31],
    [0.16, 0.95, 0.3],
    [0.66, 0.985, 0.17],
  ] as const
  const near = things
    .map((code, index) => {
      const [x, y, size] = places[index] ?? places[0]
      return standing(code, w * (x + (roll() - 0.5) * 0.05), h * (h > w ? y * 0.93 : y), unit * size)
    })
    .join('')
  // The last hill is so wide that it serves as the ground. It follows the far things and covers
  // their feet.
  return `${layer(`inset:0;background:linear-gradient(${sky},${night ? '#8A7BC8' : '#fff'} ${night ? 90 : 78}%)`)}${night ? stars + moon : clouds}${hill(w * 0.18, horizon - h * 0.09, w * 0.62, 0.5)}${hill(w * 0.86, horizon - h * 0.06, w * 0.66, 0.34)}${far}${hill(w * 0.5, horizon, w * 1.6, 0.1)}${near}`
}

const views = { table, above, outdoors }

export const takePhoto = (photo: Photo, width: number, height: number, seed: string): string =>
  layer('inset:0;overflow:hidden', views[photo.view](photo, width, height, dice(seed)) + vignette)
