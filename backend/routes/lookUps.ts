/*
 * Answers address search, geocoding and walking directions from the town's own data, in the shape
 * of the map web services. Coordinates arrive as one text and are turned into points first; a pair
 * too far from the centre counts as none. Geocoding then falls back to the address text, while
 * directions come back empty. Each answer is wrapped with a status that depends on whether items
 * were found.
 */
import { bare } from '../http/answers.ts'
import { forEverybody } from '../http/router.ts'
import { type Address, addressAt, locate, searchAddresses, write } from '../town/addresses.ts'
import { distance, type Point, pointOf } from '../town/geo.ts'
import { centre } from '../town/plan.ts'
import { encodePolyline, walk } from '../town/walk.ts'

/** Beyond that the town's addresses mean nothing. */
const townRadius = 20_000
const metresPerMinute = 80

const pointIn = (text: string | null): Point | undefined => {
  const [lat, lng] = (text ?? '').split(',')
  const point = pointOf(lat, lng)
  // A distance of exactly 20,000 metres is already outside.
  return point && distance(point, centre) < townRadius ? point : undefined
}

/** As the service words an amount, in the language of who asks. */
const amount = (language: string | null, value: number, unit: 'meter' | 'kilometer' | 'minute'): string =>
  new Intl.NumberFormat(language ?? 'en', {
    style: 'unit',
    unit,
    maximumFractionDigits: 1,
  }).format(value)

/**
 * A search leaves out the location and gets the address's own; reverse geocoding passes the point
 * that was asked about, so that point comes back unchanged.
 */
const result = (address: Address, location = locate(address)) => ({
  formatted_address: write(address),
  geometry: { location },
})

const listed = <T>(name: string, items: T[]) =>
  bare({ [name]: items, status: items.length ? 'OK' : 'ZERO_RESULTS' })

/** The map web services, as far as the application reads their answers. */
export const lookUpRoutes = forEverybody('/google/maps/api', {
  'GET /place/autocomplete/json': ({ query }) =>
    listed(
      'predictions',
      searchAddresses(query.get('input') ?? '')
        .slice(0, 5)
        .map(address => ({ description: write(address) })),
    ),

  'GET /geocode/json': ({ query }) => {
    const point = pointIn(query.get('latlng'))
    if (point) return listed('results', [result(addressAt(point), point)])
    return listed(
      'results',
      searchAddresses(query.get('address') ?? '')
        .slice(0, 1)
        .map(address => result(address)),
    )
  },

  'GET /directions/json': ({ query }) => {
    const [from, to] = [pointIn(query.get('origin')), pointIn(query.get('destination'))]
    if (!from || !to) return listed('routes', [])
    const line = walk(from, to)
    // The first point has no predecessor and is measured against itself, which adds 0.
    const metres = line.reduce((sum, point, at) => sum + distance(line[at - 1] ?? point, point), 0)
    // 1200 metres give 15 minutes, sent as 900 seconds; 20 metres would round to 0 and are raised
    // to 1 minute.
    const minutes = Math.max(1, Math.round(metres / metresPerMinute))
    const language = query.get('language')
    const leg = {
      distance: {
        text:
          metres < 1000
            ? amount(language, Math.round(metres), 'meter')
            : amount(language, metres / 1000, 'kilometer'),
        value: metres,
      },
      duration: { text: amount(language, minutes, 'minute'), value: minutes * 60 },
    }
    return listed('routes', [{ overview_polyline: { points: encodePolyline(line) }, legs: [leg] }])
  },
})
