/*
 * Turns the events of the application into calls to two services: product analytics, which gets
 * names and properties, and attribution, which gets one token for each event. Small builders make
 * the methods, and `both` joins two of them where an event concerns both services. The attribution
 * settings are chosen by platform when the module loads, and `start` hands each service its key.
 */
import { analytics } from '../platform/analytics'
import { attribution } from '../platform/attribution'
import { deviceInfo } from '../platform/deviceInfo'
import {
  ADJUST_APP_TOKEN_ANDROID,
  ADJUST_APP_TOKEN_IOS,
  ADJUST_EVENTS_ANDROID,
  ADJUST_EVENTS_IOS,
  AMPLITUDE_KEY,
} from './config'

/**
 * The names have to match those in the configured event lists letter for letter, or no token is
 * found for them.
 */
type AttributionEvent =
  | 'AdsView'
  | 'CreateAds'
  | 'CreatePost'
  | 'CreateSpace'
  | 'CreateSpacePost'
  | 'FirstInstall'
  | 'OpenApp'
  | 'Registration'
  | 'UserLogIn'
  | 'UserLogOut'

/**
 * Anything but 'ios' takes the Android values, so the app token and the event list come from the
 * same side.
 */
const { appToken, events } =
  deviceInfo.platform === 'ios'
    ? { appToken: ADJUST_APP_TOKEN_IOS, events: ADJUST_EVENTS_IOS }
    : { appToken: ADJUST_APP_TOKEN_ANDROID, events: ADJUST_EVENTS_ANDROID }
/**
 * The list holds pairs parted by commas: 'OpenApp=abc,CreatePost=def' becomes { OpenApp: 'abc',
 * CreatePost: 'def' }. Spaces are not trimmed, and what follows a second '=' in a pair is dropped.
 */
const tokens: Record<string, string | undefined> = Object.fromEntries(
  events.split(',').map(event => event.split('=')),
)

const product = (name: string) => () => analytics.track(name)
/**
 * The shape of the properties is fixed by type alone. Nothing is filtered at run time, so whatever
 * the caller passes is handed on.
 */
const described =
  <Properties extends Record<string, unknown>>(name: string) =>
  (properties: Properties) =>
    analytics.track(name, properties)
/**
 * The token is looked up at each call; an event without one goes out under its own name instead of
 * being dropped.
 */
const attributed = (event: AttributionEvent) => () => attribution.track(tokens[event] ?? event)
const counted = (property: string) => () => analytics.add(property, 1)

/** Runs both, the product event first. */
const both =
  <Arguments extends unknown[]>(first: (...told: Arguments) => void, second: () => void) =>
  (...told: Arguments): void => {
    // Only the first gets the arguments, so attribution learns that an ad was viewed but not its
    // `ad_percent`.
    first(...told)
    second()
  }

/** What the product's owners learn about its use. Nothing waits for it and nothing fails by it. */
const Analytics = {
  start(): void {
    analytics.start(AMPLITUDE_KEY)
    attribution.start(appToken)
  },

  logOpen: both(product('open'), attributed('OpenApp')),
  logAppInstalled: both(product('app_installed'), attributed('FirstInstall')),
  logPushAdOpen: product('push_ad_open'),
  logPushMessageOpen: product('push_message_open'),
  logKyc: both(described<{ first_name: string; last_name: string }>('kyc'), attributed('Registration')),
  logKycAttempt: described<{ kyc_first_name?: string; kyc_last_name?: string }>('kyc_attempt'),
  logSpaceChanged: described<{ space_details_changed: string[] }>('space_changed'),
  logSignUpVerification: described<{ sms_code: boolean }>('sign_up_verification'),
  logPurchase: described<{ amount: number }>('purchase'),
  logAdCreated: both(
    described<{
      ad_radius: number
      ad_lifetime: number
      ad_initial_price: number
      ad_points_off: number
      ad_promocode_off: number
    }>('ad_created'),
    attributed('CreateAds'),
  ),
  logSpaceCreationAttempt: described<{
    space_name?: string
    space_desc?: string
    space_location?: string
    space_contacts?: string
  }>('space_creation_attempt'),
  logSpaceCreated: both(described<{ spaceType: string }>('space_created'), attributed('CreateSpace')),
  logAdInteraction: described<{ ad_interaction: 'click' | 'dismiss' }>('ad_interaction'),
  logAdView: both(described<{ ad_percent: number }>('ad_view'), attributed('AdsView')),
  logStoryView: described<{ story_percent: number }>('story_view'),
  logPostCreated: attributed('CreatePost'),
  logSpacePostCreated: attributed('CreateSpacePost'),
  logLogIn: attributed('UserLogIn'),
  logLogOut: attributed('UserLogOut'),

  // Adds the amount itself where the counted ones add 1: calls with 5 and then 7 add 12 in all.
  setPaymentIdentify: (amount: number): void => analytics.add('payment', amount),
  setAdCreatedIdentify: counted('ad_created'),
  setAdViewIdentify: counted('ad_view'),
  setStoryViewIdentify: counted('story_view'),
  // An empty id is passed on as undefined, so that no user is identified by an empty string.
  setUserId: (id: string): void => analytics.setUserId(id || undefined),
  forgetUser: (): void => analytics.forgetUser(),
}
export default Analytics
