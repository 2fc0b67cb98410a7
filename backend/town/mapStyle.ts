/*
 * Describes the map as plain style data: GeoJSON sources under one base address, and layers that
 * are drawn over one another in the order of the list. A layer picks its features by their "kind",
 * so the kinds named here have to match those written into the GeoJSON. The world layers end at
 * TOWN_ZOOM, where the town's areas and roads begin, and the background turns from water to land
 * at the same zoom.
 */
import { here } from '../address.ts'
import { centre } from './plan.ts'

const colours = {
  land: '#f3f1ec',
  quarter: '#eeebe5',
  wood: '#dcebd2',
  park: '#cfe6c1',
  bank: '#dbeacf',
  water: '#b9d9ee',
  house: '#e2ddd4',
  road: '#ffffff',
  casing: '#ddd8ce',
  text: '#6f6b7d',
}

/** From here on the town can be made out. Farther away the map shows the continents. */
const TOWN_ZOOM = 8.5

/**
 * Without "literal" the style would take the first kind for the name of an operator.
 */
const ofKind = (...kinds: string[]) => ['in', ['get', 'kind'], ['literal', kinds]]

/**
 * The order is the drawing order: a park covers the quarter around it, and water comes last so
 * that the river covers the middle of its bank.
 */
const areas = (['wood', 'quarter', 'bank', 'park', 'water'] as const).map(kind => ({
  id: kind,
  type: 'fill',
  source: 'town',
  minzoom: TOWN_ZOOM,
  filter: ofKind(kind),
  paint: { 'fill-color': colours[kind] },
}))

/** Grows with the zoom, so that a road keeps its width on the ground. */
const width = (near: number) => ['interpolate', ['exponential', 1.8], ['zoom'], 11, near / 10, 17, near]

/**
 * "near" is the width in pixels at zoom 17; at zoom 11 a tenth of it is left, so 20 becomes 2.
 */
const road = (kind: string, name: string, near: number, colour: string) => ({
  id: name,
  type: 'line',
  source: 'town',
  minzoom: TOWN_ZOOM,
  filter: ofKind(kind),
  layout: { 'line-cap': 'round', 'line-join': 'round' },
  paint: { 'line-color': colour, 'line-width': width(near) },
})

/**
 * Casings come before the lighter lines, so that no edge cuts across a crossing. A street of 16
 * over a casing of 20 leaves an edge of 2 pixels on either side at zoom 17.
 */
const roads = [
  road('street', 'street-casing', 20, colours.casing),
  road('avenue', 'avenue-casing', 30, colours.casing),
  road('bridge', 'bridge-casing', 32, '#c9c3b6'),
  road('street', 'street', 16, colours.road),
  road('avenue', 'avenue', 26, colours.road),
  road('bridge', 'bridge', 26, colours.road),
]

/**
 * The id comes from the first kind alone, so no two text layers may begin with the same one.
 * "more" is spread last and can override the layout.
 */
const text = (kinds: string[], size: number, minzoom: number, more: object = {}, colour = colours.text) => ({
  id: `text-${kinds[0]}`,
  type: 'symbol',
  source: 'town',
  minzoom,
  filter: ofKind(...kinds),
  layout: { 'text-field': ['get', 'name'], 'text-font': ['Inter', 'sans-serif'], 'text-size': size, ...more },
  paint: { 'text-color': colour, 'text-halo-color': '#ffffff', 'text-halo-width': 1.4 },
})

const alongLine = { 'symbol-placement': 'line', 'symbol-spacing': 320 }

/**
 * A layer is hidden from its maxzoom on and shown from its minzoom on, so the continents and the
 * town's areas never overlap at TOWN_ZOOM.
 */
const continents = {
  id: 'continents',
  type: 'fill',
  source: 'world',
  maxzoom: TOWN_ZOOM,
  filter: ofKind('continents'),
  paint: { 'fill-color': colours.land },
}

const borders = {
  id: 'border',
  type: 'line',
  source: 'world',
  maxzoom: TOWN_ZOOM,
  filter: ofKind('border'),
  paint: { 'line-color': colours.casing },
}

/** A calm, light map of the town. Without "glyphs" the map writes with the device's own fonts. */
export const mapStyle = {
  version: 8,
  name: 'Town',
  center: [centre.lng, centre.lat],
  zoom: 14,
  sources: {
    world: { type: 'geojson', data: `${here}/map/world.json` },
    town: { type: 'geojson', data: `${here}/map/town.json` },
    houses: { type: 'geojson', data: `${here}/map/houses.json` },
  },
  layers: [
    {
      id: 'land',
      type: 'background',
      paint: { 'background-color': ['step', ['zoom'], colours.water, TOWN_ZOOM, colours.land] },
    },
    continents,
    borders,
    ...areas,
    {
      id: 'house',
      type: 'fill',
      source: 'houses',
      minzoom: 14,
      paint: {
        'fill-color': colours.house,
        'fill-opacity': ['interpolate', ['linear'], ['zoom'], 14, 0, 14.6, 1],
      },
    },
    ...roads,
    text(['street', 'avenue'], 11, 14.5, alongLine),
    text(['river'], 12, 12, { ...alongLine, 'text-letter-spacing': 0.2 }, '#5c93b5'),
    text(['green'], 11, 13.5, { 'text-max-width': 6 }, '#5f8b4c'),
    text(['sea'], 15, 9, { 'text-letter-spacing': 0.2 }, '#5c93b5'),
    { ...text(['district'], 14, 11.5, { 'text-letter-spacing': 0.05 }), maxzoom: 14.8 },
  ],
}
