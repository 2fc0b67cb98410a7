/*
 * Asks Google Maps for address suggestions, positions, addresses and walking routes. Each function
 * builds an address, and look() fetches it and checks the JSON against a shape, giving an empty
 * object when the shape yields nothing. These requests do not pass through Api, so its queue,
 * timeouts and log do not apply, and a failed fetch rejects to the caller.
 */
import {
  API_GOOGLE_MAPS_AUTOCOMPLETE,
  API_GOOGLE_MAPS_DIRECTIONS,
  API_GOOGLE_MAPS_GEOCODE_LOCATION,
  API_KEY_GOOGLE_MAPS,
} from '../core/config'
import { locale } from '../translations'
import {
  AutocompleteResponse,
  DirectionsResponse,
  GeoAddressResponse,
  GeoDecodeResponse,
} from './records/addresses'
import type { Shape } from './records/shape'

/** An answer with an error status is an answer too: callers act on "OK" alone. */
const look = async <T extends object>(shape: Shape<T>, address: string): Promise<Partial<T>> =>
  shape(await (await fetch(address)).json()) ?? {}

export const fetchGoogleMapAutocomplete = (input: string): Promise<AutocompleteResponse> =>
  look(
    AutocompleteResponse,
    `${API_GOOGLE_MAPS_AUTOCOMPLETE}?input=${encodeURIComponent(input)}&types=geocode&${API_KEY_GOOGLE_MAPS}`,
  )

export const fetchGoogleMapGeoLocation = (address: string): Promise<GeoDecodeResponse> =>
  look(
    GeoDecodeResponse,
    `${API_GOOGLE_MAPS_GEOCODE_LOCATION}?address=${encodeURIComponent(address)}&${API_KEY_GOOGLE_MAPS}`,
  )

interface Place {
  latitude: number
  longitude: number
}

/**
 * Latitude comes first, without a space: 51.5 and -0.1 become "51.5,-0.1".
 */
const write = ({ latitude, longitude }: Place): string => `${latitude},${longitude}`

export const fetchGoogleMapsAddress = (position: Place): Promise<GeoAddressResponse> =>
  look(
    GeoAddressResponse,
    `${API_GOOGLE_MAPS_GEOCODE_LOCATION}?latlng=${write(position)}&${API_KEY_GOOGLE_MAPS}&language=${locale}`,
  )

/** The way on foot, as the service words and packs it. */
export const fetchWalkingRoute = async (from: Place, to: Place) => {
  const { routes } = await look(
    DirectionsResponse,
    `${API_GOOGLE_MAPS_DIRECTIONS}?origin=${write(from)}&destination=${write(to)}&mode=walking&${API_KEY_GOOGLE_MAPS}&language=${locale}`,
  )
  const route = routes?.[0]
  const leg = route?.legs?.[0]
  const line = route?.overview_polyline?.points
  const distance = leg?.distance?.text
  const time = leg?.duration?.text
  // An error status, an empty list of routes and a route without a distance all end here, so
  // callers get either all three texts or a rejection.
  if (!line || !distance || !time) throw new Error('There is no way on foot')
  return { line, distance, time }
}
