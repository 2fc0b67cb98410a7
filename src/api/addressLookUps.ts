import {
  API_GOOGLE_MAPS_AUTOCOMPLETE,
  API_GOOGLE_MAPS_GEOCODE_LOCATION,
  API_KEY_GOOGLE_MAPS,
} from '../core/config'
import { locale } from '../translations'
import { AutocompleteResponse, GeoAddressResponse, GeoDecodeResponse } from './records/addresses'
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

export const fetchGoogleMapsAddress = (position: {
  latitude: number
  longitude: number
}): Promise<GeoAddressResponse> =>
  look(
    GeoAddressResponse,
    `${API_GOOGLE_MAPS_GEOCODE_LOCATION}?latlng=${position.latitude},${position.longitude}&${API_KEY_GOOGLE_MAPS}&language=${locale}`,
  )
