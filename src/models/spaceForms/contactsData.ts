export interface Contacts {
  phone: string
  countryCode?: string
  email: string
  website: string
  place?: { address: string; lat: number; lng: number; zoom: number }
}

/** So many degrees fit on the screen at a zoom. */
const deltaAt = (zoom: number): number => 360 / 2 ** zoom

/** As a record without a zoom tells it. */
export const zoomAtDelta = (delta: number): number => Number(Math.log2(360 / delta).toFixed(5))

/** What a space's tab of contacts is to keep. What is not given, and what other forms have written there, stays. */
export const contactsData = (stored: unknown, contacts: Partial<Contacts>): object => {
  const { phone, countryCode = '', email, website, place } = contacts
  // Earlier forms wrote the website as `site`, which readers take first.
  const { site, ...kept } = Object(stored)
  const number = { country_code: countryCode, number: phone ?? '' }
  return {
    ...kept,
    type: 'contacts',
    phone: phone === undefined ? (kept.phone ?? number) : number,
    email: email ?? kept.email ?? '',
    website: website ?? (site || kept.website || ''),
    ...(place && {
      location: {
        value: place.address,
        lat: place.lat,
        lng: place.lng,
        latitudeDelta: deltaAt(place.zoom),
        longitudeDelta: deltaAt(place.zoom),
        zoomLevel: place.zoom,
      },
    }),
  }
}
