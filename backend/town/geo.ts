export interface Point {
  lat: number
  lng: number
}

const earthDiameter = 12_742_000
const radians = (degrees: number) => (degrees * Math.PI) / 180

/** Metres between two points. */
export const distance = (a: Point, b: Point): number => {
  const [from, to] = [radians(a.lat), radians(b.lat)]
  const half =
    Math.sin((to - from) / 2) ** 2 + Math.cos(from) * Math.cos(to) * Math.sin(radians(b.lng - a.lng) / 2) ** 2
  return Math.atan2(Math.sqrt(half), Math.sqrt(1 - half)) * earthDiameter
}

/** A position as requests write it; a zero means that there is none. */
export const pointOf = (lat: unknown, lng: unknown): Point | undefined => {
  const point = { lat: Number(lat), lng: Number(lng) }
  return point.lat && point.lng ? point : undefined
}
