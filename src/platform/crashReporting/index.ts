import { init } from '@sentry/react-native'

export const startCrashReporting = (address: string, environment: string): void => {
  init({ dsn: address, environment, enabled: address !== '', enableNative: address !== '' })
}
