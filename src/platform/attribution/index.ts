import { Adjust, AdjustConfig, AdjustEvent } from 'react-native-adjust'
import type { Attribution } from './types'

let started = false

/** Without a token, as in development, nothing is sent. */
export const attribution: Attribution = {
  start: appToken => {
    started = appToken !== ''
    if (started) Adjust.initSdk(new AdjustConfig(appToken, AdjustConfig.EnvironmentProduction))
  },
  track: eventToken => {
    if (started) Adjust.trackEvent(new AdjustEvent(eventToken))
  },
}
