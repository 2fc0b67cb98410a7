import { RequestApiType } from '../api/records/enumerations'
import { deviceInfo } from '../platform/deviceInfo'
import { findBestAvailableLanguage } from '../translations'
import { APP_ENVIRONMENT, AppVariants, isDevelopment, settings } from './settings'

export { APP_ENVIRONMENT, AppVariants }

const { platform } = deviceInfo
const isStaging = !isDevelopment && APP_ENVIRONMENT === AppVariants.Staging

/** A page of a development build may name another backend, so that each test has its own. */
const portInAddress =
  __DEV__ && typeof location !== 'undefined' && new URLSearchParams(location.search).get('backend')
const localBackend =
  portInAddress && /^\d+$/.test(portInAddress) ? `http://localhost:${portInAddress}` : settings.LOCAL_BACKEND

/** The one place in the local network that a development build may ask. */
export const LOCAL_BACKEND = isDevelopment ? localBackend : undefined

/** On a laptop the hosts of the product are folders of the local backend. */
const origin = (host: string, folder: string): string =>
  isDevelopment ? `${localBackend}/${folder}` : `https://${host}`

const API_BASE_DOMAIN = settings.CORE_API_HOST
export const ELIXIR_API_URL = origin(API_BASE_DOMAIN, 'core')
const services = origin(settings.SERVICES_HOST, 'services')
const webChat = origin(settings.WEB_CHAT_HOST + (isStaging ? ':10001' : ''), 'chat')
const webSite = origin(settings.WEB_SITE_HOST, 'site')
const calls = origin(settings.CONNECTY_CUBE_HOST || 'api.connectycube.com', 'calls')
export const QR_CODE_URL = `${origin(settings.QR_CODE_HOST, 'qr')}/v1/create-qr-code/`
const maps = origin('maps.googleapis.com', 'google')
export const CHAT_SERVICE_URL = origin(settings.GETSTREAM_HOST || 'chat.stream-io-api.com', 'getstream')

export const API_DOMAIN_URL_BY_TYPE: Record<RequestApiType, string> = {
  [RequestApiType.BackendV1Api]: `${ELIXIR_API_URL}/api/v1`,
  [RequestApiType.BackendV2Api]: `${ELIXIR_API_URL}/api/v2`,
  [RequestApiType.Monetization]: `${ELIXIR_API_URL}/monetization-api/v1`,
  [RequestApiType.SocialActivityApi]: `${services}/social/v1`,
  [RequestApiType.LoggerApi]: `${services}/logger/v1`,
  [RequestApiType.ChatApi]: `${webChat}/api/v1`,
}
export const CHANNEL_URL = `${ELIXIR_API_URL.replace(/^http/, 'ws')}/socket`
export const TINODE_CHATS_URL = `${webChat}/ui`

export const API_GOOGLE_MAPS_GEOCODE_LOCATION = `${maps}/maps/api/geocode/json`
export const API_GOOGLE_MAPS_AUTOCOMPLETE = `${maps}/maps/api/place/autocomplete/json`
export const API_GOOGLE_MAPS_DIRECTIONS = `${maps}/maps/api/directions/json`
/** Already a piece of a query, to be appended to the three addresses above. */
export const API_KEY_GOOGLE_MAPS = `key=${settings.GOOGLE_MAPS_KEY}`
/** How the map looks: a calm, light town, on which the markers stand out. */
export const MAP_STYLE = isDevelopment ? `${localBackend}/map/style.json` : 'mapbox://styles/mapbox/light-v11'
export const GOOGLE_ROUTE_URL = 'https://www.google.com/maps/dir/'

/** The legal pages exist in English and Arabic; everybody else reads the English ones. */
const legalLanguage = findBestAvailableLanguage() === 'ar' ? 'ar' : 'en'
export const LICENSE_URL = `${webSite}/license_agreement_${legalLanguage}`
export const PRIVACY_POLICY_URL = `${webSite}/privacy_policy_${legalLanguage}`

export const APP_ADDRESS_WITH_PLATFORM =
  platform === 'android'
    ? `market://details?id=${settings.ANDROID_PACKAGE}`
    : `itms-apps://apps.apple.com/app/id${settings.APP_STORE_ID}`

export const { BASIC_AUTH, GETSTREAM_API_KEY, TINODE_CHAT_API_KEY, AMPLITUDE_KEY } = settings
export const { ADJUST_APP_TOKEN_IOS, ADJUST_EVENTS_IOS, MAPBOX_TOKEN, SENTRY_DSN } = settings
export const { ADJUST_APP_TOKEN_ANDROID, ADJUST_EVENTS_ANDROID, RECAPTCHA_SITE_KEY } = settings
export const { GOOGLE_SIGNIN_WEB_CLIENT_ID, GOOGLE_SIGNIN_IOS_CLIENT_ID, APPLE_AUTH_CLIENT_ID } = settings
export const CONNECTY_CUBE_CONFIG = {
  url: calls,
  lineUrl: settings.CONNECTY_CUBE_LINE || `${calls.replace(/^http/, 'ws')}/chat`,
  iceServers: settings.CONNECTY_CUBE_ICE_SERVERS.split(',').flatMap(server => {
    const [urls, username, credential] = server.trim().split(/\s+/)
    return urls ? { urls, ...(username && { username, credential }) } : []
  }),
  appId: Number(settings.CONNECTY_CUBE_APP_ID),
  authKey: settings.CONNECTY_CUBE_AUTH_KEY,
}
export const GOOGLE_SIGNIN_SCOPES = ['https://www.googleapis.com/auth/userinfo.profile']
export const APPLE_AUTH_REDIRECT_CALLBACK = `https://${APPLE_AUTH_CLIENT_ID}/login/callback`
export const { BRANCH_KEY, DEFAULT_INVITE_LINK } = settings
