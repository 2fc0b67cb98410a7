import type { ValueOf } from '../utils/ValueOf'

/**
 * What a build is told from outside, each as `EXPO_PUBLIC_` and its name, and the harmless value with
 * which it works on a laptop. `.env.example` explains them. The application reads them through `config.ts`.
 * The bundler replaces each `process.env.EXPO_PUBLIC_…` by its text, so none can be read through a computed
 * name.
 */
const table = {
  LOCAL_BACKEND: [process.env.EXPO_PUBLIC_LOCAL_BACKEND, 'http://localhost:4010'],
  CORE_API_HOST: [process.env.EXPO_PUBLIC_CORE_API_HOST, ''],
  SERVICES_HOST: [process.env.EXPO_PUBLIC_SERVICES_HOST, ''],
  WEB_CHAT_HOST: [process.env.EXPO_PUBLIC_WEB_CHAT_HOST, ''],
  WEB_SITE_HOST: [process.env.EXPO_PUBLIC_WEB_SITE_HOST, ''],
  BASIC_AUTH: [process.env.EXPO_PUBLIC_BASIC_AUTH, 'Ym9ydmFuaXRlOmxvY2FsLWRldmVsb3BtZW50'],
  TINODE_CHAT_API_KEY: [process.env.EXPO_PUBLIC_TINODE_CHAT_API_KEY, '0'.repeat(32)],
  GETSTREAM_HOST: [process.env.EXPO_PUBLIC_GETSTREAM_HOST, ''],
  GETSTREAM_API_KEY: [process.env.EXPO_PUBLIC_GETSTREAM_API_KEY, 'development0'],
  CONNECTY_CUBE_APP_ID: [process.env.EXPO_PUBLIC_CONNECTY_CUBE_APP_ID, '1000'],
  CONNECTY_CUBE_AUTH_KEY: [process.env.EXPO_PUBLIC_CONNECTY_CUBE_AUTH_KEY, 'developmentkey0'],
  CONNECTY_CUBE_HOST: [process.env.EXPO_PUBLIC_CONNECTY_CUBE_HOST, ''],
  CONNECTY_CUBE_LINE: [process.env.EXPO_PUBLIC_CONNECTY_CUBE_LINE, ''],
  CONNECTY_CUBE_ICE_SERVERS: [process.env.EXPO_PUBLIC_CONNECTY_CUBE_ICE_SERVERS, ''],
  GOOGLE_MAPS_KEY: [process.env.EXPO_PUBLIC_GOOGLE_MAPS_KEY, 'development'],
  MAPBOX_TOKEN: [process.env.EXPO_PUBLIC_MAPBOX_TOKEN, 'development'],
  SENTRY_DSN: [process.env.EXPO_PUBLIC_SENTRY_DSN, ''],
  AMPLITUDE_KEY: [process.env.EXPO_PUBLIC_AMPLITUDE_KEY, ''],
  ADJUST_APP_TOKEN_IOS: [process.env.EXPO_PUBLIC_ADJUST_APP_TOKEN_IOS, ''],
  ADJUST_APP_TOKEN_ANDROID: [process.env.EXPO_PUBLIC_ADJUST_APP_TOKEN_ANDROID, ''],
  ADJUST_EVENTS_IOS: [process.env.EXPO_PUBLIC_ADJUST_EVENTS_IOS, ''],
  ADJUST_EVENTS_ANDROID: [process.env.EXPO_PUBLIC_ADJUST_EVENTS_ANDROID, ''],
  BRANCH_KEY: [process.env.EXPO_PUBLIC_BRANCH_KEY, ''],
  BRANCH_DOMAIN: [process.env.EXPO_PUBLIC_BRANCH_DOMAIN, 'invite.example.com'],
  DEFAULT_INVITE_LINK: [process.env.EXPO_PUBLIC_DEFAULT_INVITE_LINK, 'https://invite.example.com/app'],
  QR_CODE_HOST: [process.env.EXPO_PUBLIC_QR_CODE_HOST, ''],
  GOOGLE_SIGNIN_WEB_CLIENT_ID: [process.env.EXPO_PUBLIC_GOOGLE_SIGNIN_WEB_CLIENT_ID, ''],
  GOOGLE_SIGNIN_IOS_CLIENT_ID: [process.env.EXPO_PUBLIC_GOOGLE_SIGNIN_IOS_CLIENT_ID, ''],
  APPLE_AUTH_CLIENT_ID: [process.env.EXPO_PUBLIC_APPLE_AUTH_CLIENT_ID, 'sign-in.example.com'],
  RECAPTCHA_SITE_KEY: [process.env.EXPO_PUBLIC_RECAPTCHA_SITE_KEY, 'development'],
  ANDROID_PACKAGE: [process.env.EXPO_PUBLIC_ANDROID_PACKAGE, 'com.borvanite.app'],
  IOS_BUNDLE_ID: [process.env.EXPO_PUBLIC_IOS_BUNDLE_ID, 'com.borvanite.app'],
  GOOGLE_SERVICES_FILE: [process.env.EXPO_PUBLIC_GOOGLE_SERVICES_FILE, ''],
  IOS_GOOGLE_SERVICES_FILE: [process.env.EXPO_PUBLIC_IOS_GOOGLE_SERVICES_FILE, ''],
  APP_STORE_ID: [process.env.EXPO_PUBLIC_APP_STORE_ID, '0'],
} satisfies Record<string, [given: string | undefined, forDevelopment: string]>

type Setting = keyof typeof table

/** A build for users does without them. */
const optional = [
  'LOCAL_BACKEND',
  'GETSTREAM_HOST',
  'CONNECTY_CUBE_HOST',
  'CONNECTY_CUBE_LINE',
  'CONNECTY_CUBE_ICE_SERVERS',
]

export const AppVariants = { Staging: 'staging', Production: 'production' } as const
type AppVariant = ValueOf<typeof AppVariants>

const environment = process.env.EXPO_PUBLIC_APP_ENVIRONMENT
const LOCAL = 'development'

/** Whether the build lives on the local backend. Only a development build may leave that unsaid. */
export const isDevelopment = !environment || environment === LOCAL
export const APP_ENVIRONMENT: AppVariant =
  environment === AppVariants.Production ? AppVariants.Production : AppVariants.Staging

export const settings = Object.fromEntries(
  Object.entries(table).map(([name, [given, forDevelopment]]) => [
    name,
    given || (isDevelopment ? forDevelopment : ''),
  ]),
) as Record<Setting, string>

/** Stops a build for users that would start without one of its settings, or on a laptop's backend. */
export const requireSettings = (): void => {
  if (!environment && process.env.NODE_ENV === 'production')
    throw new Error('A release build has to name its environment in EXPO_PUBLIC_APP_ENVIRONMENT')
  if (environment && ![...Object.values<string>(AppVariants), LOCAL].includes(environment))
    throw new Error(
      `EXPO_PUBLIC_APP_ENVIRONMENT is "${environment}"; it may be "staging", "production" or "${LOCAL}"`,
    )
  const missing = isDevelopment
    ? []
    : Object.keys(table).filter(name => !optional.includes(name) && !settings[name as Setting])
  if (missing.length)
    throw new Error(`The ${environment} build lacks ${missing.map(name => `EXPO_PUBLIC_${name}`).join(', ')}`)
}
