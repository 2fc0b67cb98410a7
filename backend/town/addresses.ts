import { distance, type Point } from './geo.ts'
import { isInPark, isInRiver, type Spot, type Street, streets, toPoint, townName } from './plan.ts'

/** House numbers between two crossings. */
const housesPerBlock = 20
/** From the middle of the street to its houses. */
const kerb = 0.16

export interface Address {
  street: Street
  /** Without a number the middle of the street is meant. */
  house?: number
}

export const write = ({ street, house }: Address): string =>
  `${house === undefined ? '' : `${house} `}${street.name}, ${townName}`

/** Numbers grow along the street, the even ones on its left side. */
const spotOf = ({ street: { name, line }, house }: Address): Spot => {
  const along = Math.min((house ?? 220) / housesPerBlock, line.length - 1)
  const [from, to] = [line[Math.floor(along)], line[Math.floor(along) + 1] ?? line.at(-1)]
  if (!from || !to) throw new Error(`${name} has no line`)
  const [east, north] = [to[0] - from[0], to[1] - from[1]]
  const side = house === undefined ? 0 : house % 2 ? -kerb : kerb
  return [from[0] + east * (along % 1) - north * side, from[1] + north * (along % 1) + east * side]
}

export const locate = (address: Address): Point => toPoint(spotOf(address))
export const isBuiltOn = (address: Address): boolean => {
  const spot = spotOf(address)
  return !isInRiver(spot) && !isInPark(spot)
}

const houses = Array.from({ length: 146 }, (_, at) => at * 3 + 1)

/** The address nearest to a position. */
export const addressAt = (point: Point): Address => {
  let best: Address | undefined
  let shortest = Number.POSITIVE_INFINITY
  for (const street of streets)
    for (const house of houses) {
      const away = distance(point, locate({ street, house }))
      if (away < shortest) [best, shortest] = [{ street, house }, away]
    }
  if (!best) throw new Error('The town has no streets')
  return best
}

const wordsOf = (text: string) => text.toLowerCase().split(',')[0]?.trim() ?? ''

/** The addresses that a text may mean, the likeliest first. */
export const searchAddresses = (text: string): Address[] => {
  const words = wordsOf(text)
  const [digits] = words.match(/\d+/) ?? []
  const house = digits === undefined ? undefined : Number(digits)
  const name = words.replace(/\d+/, '').trim()
  if (!name) return []
  const found = streets.filter(street => street.name.toLowerCase().includes(name))
  const rank = (street: Street) => street.name.toLowerCase().indexOf(name)
  return found.sort((a, b) => rank(a) - rank(b)).map(street => ({ street, house }))
}
