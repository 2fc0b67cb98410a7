import { init } from '@sentry/react-native'
import { reportWithoutQueries, stepWithoutQueries } from './withoutQueries'

export const startCrashReporting = (address: string, environment: string): void => {
  init({
    dsn: address,
    environment,
    enabled: address !== '',
    enableNative: address !== '',
    beforeBreadcrumb: stepWithoutQueries,
    beforeSend: reportWithoutQueries,
    // The system would note every request a second time, with its query, and report that past our hooks.
    enableNetworkBreadcrumbs: false,
  })
}
