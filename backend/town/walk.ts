/*
 * Finds a way on foot over the grid of crossings and encodes lines as text. walk moves both ends
 * to their nearest dry crossings, searches between them along the steps that neighbours allows,
 * and puts the real ends back around the result. The search runs on plan spots, while lengths are
 * measured in metres between the bent points.
 */
import { distance, type Point } from './geo.ts'
import { hasBridge, isInRiver, type Spot, size, toPoint } from './plan.ts'

/**
 * Maps compare arrays by identity, so a crossing needs a number: [3, 2] gives 2 * 23 + 3 = 49.
 */
const keyOf = ([x, y]: Spot) => y * size + x

const crossings: Spot[] = Array.from({ length: size * size }, (_, key) => [
  key % size,
  Math.floor(key / size),
])

/** The crossings that one can walk to from a crossing without getting wet. */
const neighbours = ([x, y]: Spot): Spot[] =>
  (
    [
      [x - 1, y],
      [x + 1, y],
      [x, y - 1],
      [x, y + 1],
    ] as Spot[]
  ).filter(([toX, toY]) => {
    if (toX < 0 || toY < 0 || toX >= size || toY >= size) return false
    const samples = [0, 0.25, 0.5, 0.75, 1].map((part): Spot => [x + (toX - x) * part, y + (toY - y) * part])
    // The samples also catch a river between two dry crossings. Only a step north or south on a
    // road with a bridge may touch water.
    return !samples.some(isInRiver) || (toX === x && hasBridge(x))
  })

const nearestCrossing = (point: Point): Spot => {
  const [best] = crossings
    .filter(spot => !isInRiver(spot))
    .map(spot => ({ spot, away: distance(point, toPoint(spot)) }))
    .sort((a, b) => a.away - b.away)
  return best?.spot ?? [0, 0]
}

/** Leaves out a first crossing that lies behind the walker. */
const withoutDetour = ([first, second, ...rest]: Point[], walker: Point): Point[] => {
  if (!first || !second) return first ? [first] : []
  // When the walker is nearer to the second crossing than the first one is, going to the first
  // would mean turning back.
  return distance(walker, second) < distance(first, second) ? [second, ...rest] : [first, second, ...rest]
}

/** The shortest way along the streets (Dijkstra's search over the crossings). */
export const walk = (from: Point, to: Point): Point[] => {
  const [start, goal] = [nearestCrossing(from), nearestCrossing(to)]
  const length = new Map([[keyOf(start), 0]])
  const before = new Map<number, Spot>()
  const open = [start]
  while (open.length) {
    // The longest comes first, so that pop takes the shortest.
    open.sort((a, b) => (length.get(keyOf(b)) ?? 0) - (length.get(keyOf(a)) ?? 0))
    const spot = open.pop() as Spot
    // The length of a crossing is final only once it is taken out, so stopping when the goal is
    // first found could miss a shorter way.
    if (keyOf(spot) === keyOf(goal)) break
    for (const next of neighbours(spot)) {
      const total = (length.get(keyOf(spot)) ?? 0) + distance(toPoint(spot), toPoint(next))
      if (total >= (length.get(keyOf(next)) ?? Number.POSITIVE_INFINITY)) continue
      length.set(keyOf(next), total)
      before.set(keyOf(next), spot)
      open.push(next)
    }
  }
  const way = [goal]
  // The start never gets an entry in "before", which ends the loop there.
  for (let spot = before.get(keyOf(goal)); spot; spot = before.get(keyOf(spot))) way.unshift(spot)
  const line = way.map(toPoint)
  // The line is turned round so that the same rule trims its end, then turned back.
  return [from, ...withoutDetour(withoutDetour(line, from).reverse(), to).reverse(), to]
}

const encodeNumber = (value: number): string => {
  // The sign moves into the lowest bit: 5 becomes 10 and -5 becomes 9.
  let rest = value < 0 ? ~(value << 1) : value << 1
  let text = ''
  for (; rest >= 0x20; rest >>= 5) text += String.fromCharCode((0x20 | (rest & 0x1f)) + 63)
  return text + String.fromCharCode(rest + 63)
}

/** A line in the Encoded Polyline Algorithm Format, five decimal places. */
export const encodePolyline = (line: Point[]): string => {
  let [lat, lng] = [0, 0]
  return line
    .map(point => {
      // Rounding comes before the difference is taken, so that errors do not add up along the
      // line.
      const next = [Math.round(point.lat * 1e5), Math.round(point.lng * 1e5)] as const
      const text = encodeNumber(next[0] - lat) + encodeNumber(next[1] - lng)
      ;[lat, lng] = next
      return text
    })
    .join('')
}
