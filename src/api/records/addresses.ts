import { ResponseStatus } from './enumerations.ts'
import { list, number, type Of, oneOf, record, text } from './shape.ts'

const DescriptionRow = record({ description: text })

/** Addresses that begin like the typed text. */
export const AutocompleteResponse = record({
  status: oneOf(ResponseStatus),
  predictions: list(DescriptionRow),
})
export type AutocompleteResponse = Of<typeof AutocompleteResponse>

/** The places of an address. */
export const GeoDecodeResponse = record({
  status: oneOf(ResponseStatus),
  results: list(record({ geometry: record({ location: record({ lat: number, lng: number }) }) })),
})
export type GeoDecodeResponse = Of<typeof GeoDecodeResponse>

/** The addresses of a place. */
export const GeoAddressResponse = record({
  status: oneOf(ResponseStatus),
  results: list(record({ formatted_address: text })),
})
export type GeoAddressResponse = Of<typeof GeoAddressResponse>

/** Ways from one place to another, the best one first. */
export const DirectionsResponse = record({
  routes: list(
    record({
      overview_polyline: record({ points: text }),
      legs: list(record({ distance: record({ text }), duration: record({ text }) })),
    }),
  ),
})
export type DirectionsResponse = Of<typeof DirectionsResponse>
