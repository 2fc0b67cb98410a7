import type { RequestApiType } from '../api/records/enumerations'

const origin = 'http://localhost:4010'
const core = `${origin}/core`

export const API_DOMAIN_URL_BY_TYPE: Record<RequestApiType, string> = {
  v1: `${core}/api/v1`,
  v2: `${core}/api/v2`,
  monetization: `${core}/monetization-api/v1`,
  social: `${origin}/services/social/v1`,
  logger: `${origin}/services/logger/v1`,
  chat: `${origin}/chat/api/v1`,
}
export const API_GOOGLE_MAPS_AUTOCOMPLETE = `${origin}/google/maps/api/place/autocomplete/json`
export const API_GOOGLE_MAPS_GEOCODE_LOCATION = `${origin}/google/maps/api/geocode/json`
export const API_KEY_GOOGLE_MAPS = 'key=development'
export const BASIC_AUTH = 'ZGV2ZWxvcG1lbnQ6ZGV2ZWxvcG1lbnQ='
export const TINODE_CHAT_API_KEY = 'development'
