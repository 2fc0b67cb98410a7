import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type { Position } from 'geojson'
import { merge, mesh } from 'topojson-client'

/** Goes on across the date line, where longitudes jump from one end of the map to the other. */
const continuous = (shore: Position[]): Position[] => {
  let turn = 0
  return shore.map(([longitude = 0, latitude = 0], at) => {
    const step = longitude - (shore[at - 1]?.[0] ?? longitude)
    if (Math.abs(step) > 180) turn -= 360 * Math.sign(step)
    return [longitude + turn, latitude]
  })
}

/** The shore around the pole never comes back to where it began, and nobody looks there. */
const isClosed = ([shore = []]: Position[][]) => shore[0]?.[0] === shore.at(-1)?.[0]

const shape = (kind: string, geometry: object) => ({ type: 'Feature', properties: { kind }, geometry })

const draw = () => {
  const file = createRequire(import.meta.url).resolve('world-atlas/countries-50m.json')
  const world = JSON.parse(readFileSync(file, 'utf8'))
  const { countries, land } = world.objects
  const { coordinates } = merge(world, land.geometries)
  const continents = coordinates.map(shores => shores.map(continuous)).filter(isClosed)
  const borders = mesh(world, countries, (one, other) => one !== other)
  return {
    type: 'FeatureCollection',
    features: [
      shape('continents', { type: 'MultiPolygon', coordinates: continents }),
      shape('border', borders),
    ],
  }
}

let drawn: ReturnType<typeof draw> | undefined

/** The continents and the borders between countries: what a map shows from where no town can be made out. */
export const worldShapes = () => {
  drawn ??= draw()
  return drawn
}
