/**
 * Builds the plain objects that make up the JSON of a Lottie animation. `curves` turns an SVG path
 * into bezier outlines, with `arc` cutting arcs into cubic pieces. `paths`, `fill`, `stroke` and
 * `disc` make the items of a `group`, and groups go into a `layer`. Values that could be animated
 * are wrapped by `still` or `moving`, so callers must pass widths, opacities and places already
 * wrapped.
 */
type Point = [number, number]
/**
 * The three lists run in step, one entry for each point. `i` and `o` are offsets from that point,
 * not positions.
 */
interface Bezier {
  c: boolean
  v: Point[]
  i: Point[]
  o: Point[]
}

const round = (value: number): number => Math.round(value * 1000) / 1000
const less = ([x, y]: Point, [left, top]: Point): Point => [round(x - left), round(y - top)]

/** The curves of an arc of a circle, each given as its two handles and its end. */
const arc = ([x0, y0]: Point, radius: number, large: boolean, sweep: boolean, [x1, y1]: Point) => {
  const half = Math.hypot(x1 - x0, y1 - y0) / 2
  // A radius too small to span both points grows to half their distance, as SVG asks.
  const r = Math.max(radius, half)
  // The distance of the centre from the middle of the chord, in half chords; the sign picks one of
  // the two possible circles. From 0, 0 to 10, 0 with radius 13, small and sweeping: half is 5,
  // rise is 12 / 5 = 2.4 and the centre 5, 12. The two points must differ.
  const rise = (Math.sqrt(Math.max(r * r - half * half, 0)) / half) * (large === sweep ? -1 : 1)
  const cx = (x0 + x1) / 2 - (rise * (y1 - y0)) / 2
  const cy = (y0 + y1) / 2 + (rise * (x1 - x0)) / 2
  const start = Math.atan2(y0 - cy, x0 - cx)
  let turn = Math.atan2(y1 - cy, x1 - cx) - start
  if (sweep && turn < 0) turn += 2 * Math.PI
  if (!sweep && turn > 0) turn -= 2 * Math.PI
  // A piece covers a quarter turn at most. Half a circle gives 2; without the small margin,
  // rounding noise could make it 3.
  const steps = Math.max(1, Math.ceil(Math.abs(turn) / (Math.PI / 2) - 0.001))
  // Carries the sign of `turn`, so the same formulas serve both directions. For a quarter turn it
  // is about 0.552 of the radius.
  const handle = (4 / 3) * Math.tan(turn / steps / 4) * r
  return Array.from({ length: steps }, (_, step): Point[] => {
    const a = start + (turn * step) / steps
    const b = start + (turn * (step + 1)) / steps
    const from: Point = [cx + r * Math.cos(a), cy + r * Math.sin(a)]
    const to: Point = [cx + r * Math.cos(b), cy + r * Math.sin(b)]
    return [
      [from[0] - handle * Math.sin(a), from[1] + handle * Math.cos(a)],
      [to[0] + handle * Math.sin(b), to[1] - handle * Math.cos(b)],
      to,
    ]
  })
}

/** Reads a path of absolute M, L, Q, C, A (of circles) and Z commands. */
export const curves = (path: string): Bezier[] => {
  const result: Bezier[] = []
  let at: Point = [0, 0]
  const add = (first: Point, second: Point, end: Point) => {
    const current = result.at(-1)
    if (!current) throw new Error(`A path begins with M: ${path}`)
    // The outgoing handle belongs to the point before, so `at` must still be that point here and
    // moves on last.
    current.o[current.o.length - 1] = less(first, at)
    current.v.push([round(end[0]), round(end[1])])
    current.i.push(less(second, end))
    current.o.push([0, 0])
    at = end
  }
  // Every segment needs its own letter: a second pair of numbers after the same L is not read.
  for (const [, command, rest = ''] of path.matchAll(/([MLQCAZ])([^MLQCAZ]*)/g)) {
    const n = (rest.match(/-?\d*\.?\d+/g) ?? []).map(Number) as [
      number,
      number,
      number,
      number,
      number,
      number,
      number,
    ]
    if (command === 'M') {
      at = [n[0], n[1]]
      result.push({ c: false, v: [[n[0], n[1]]], i: [[0, 0]], o: [[0, 0]] })
    } else if (command === 'L') add(at, [n[0], n[1]], [n[0], n[1]])
    else if (command === 'C') add([n[0], n[1]], [n[2], n[3]], [n[4], n[5]])
    else if (command === 'Q') {
      // A quadratic curve as a cubic one: both handles go two thirds of the way to the control
      // point, so from 0, 0 toward 3, 3 gives 2, 2.
      const toward = (x: number, y: number): Point => [x + (2 / 3) * (n[0] - x), y + (2 / 3) * (n[1] - y)]
      add(toward(...at), toward(n[2], n[3]), [n[2], n[3]])
    } else if (command === 'A') {
      const pieces = arc(at, n[0], n[3] === 1, n[4] === 1, [n[5], n[6]])
      for (const [first, second, end] of pieces as [Point, Point, Point][]) add(first, second, end)
    } else {
      const current = result.at(-1)
      if (!current) continue
      current.c = true
      const [first] = current.v
      const last = current.v.at(-1)
      // A closed path that returned to its start would have that point twice.
      if (
        first &&
        last &&
        current.v.length > 1 &&
        Math.hypot(first[0] - last[0], first[1] - last[1]) < 0.01
      ) {
        // The first point must take over the incoming handle before the double is dropped, or the
        // last piece would lose its bend. A disc of two half arcs goes from 5 points to 4.
        current.i[0] = current.i.at(-1) as Point
        for (const list of [current.v, current.i, current.o]) list.pop()
      }
    }
  }
  return result
}

/**
 * Needs the form #RRGGBB: '#8650F8' becomes 0.525, 0.314, 0.973 and a full alpha of 1.
 */
const color = (hex: string): number[] => [
  ...[1, 3, 5].map(at => round(Number.parseInt(hex.slice(at, at + 2), 16) / 255)),
  1,
]

export const still = <T>(value: T) => ({ a: 0, k: value })

/** A value that changes: frame and value pairs, each reached softly. */
export const moving = (frames: readonly (readonly [number, number | number[]])[], ease = 0.4) => ({
  a: 1,
  k: frames.map(([t, value], index) => {
    const s = Array.isArray(value) ? value : [value]
    // The easing describes the way to the next frame, so the last one has none.
    return index === frames.length - 1
      ? { t, s }
      : { t, s, o: { x: [ease], y: [0] }, i: { x: [1 - ease], y: [1] } }
  }),
})

export const paths = (path: string) => curves(path).map(bezier => ({ ty: 'sh', ks: still(bezier) }))
export const fill = (hex: string, opacity: unknown = still(100)) => ({
  ty: 'fl',
  c: still(color(hex)),
  o: opacity,
  r: 1,
})
export const stroke = (hex: string, width: unknown, opacity: unknown = still(100)) => ({
  ty: 'st',
  c: still(color(hex)),
  o: opacity,
  w: width,
  lc: 2,
  lj: 2,
  ml: 4,
})
export const disc = (x: number, y: number, diameter: number) => ({
  ty: 'el',
  p: still([x, y]),
  s: still([diameter, diameter]),
})

interface Transform {
  position?: unknown
  anchor?: unknown
  scale?: unknown
  opacity?: unknown
}
const transform = ({ position, anchor, scale, opacity }: Transform) => ({
  p: position ?? still([0, 0]),
  a: anchor ?? still([0, 0]),
  s: scale ?? still([100, 100]),
  r: still(0),
  o: opacity ?? still(100),
})

/**
 * The transform has to be the last item of the group.
 */
export const group = (items: unknown[], place: Transform = {}) => ({
  ty: 'gr',
  it: [...items, { ty: 'tr', ...transform(place), sk: still(0), sa: still(0) }],
})

export const layer = (name: string, frames: number, shapes: unknown[], place: Transform = {}) => ({
  ddd: 0,
  ty: 4,
  nm: name,
  sr: 1,
  ks: transform(place),
  ao: 0,
  shapes,
  ip: 0,
  op: frames,
  st: 0,
  bm: 0,
})
