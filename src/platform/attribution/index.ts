import { Adjust, AdjustConfig, AdjustEvent } from 'react-native-adjust'
import type { Attribution } from './types'

export const attribution: Attribution = {
  start: appToken => {
    if (appToken) Adjust.initSdk(new AdjustConfig(appToken, AdjustConfig.EnvironmentProduction))
  },
  track: eventToken => {
    if (eventToken) Adjust.trackEvent(new AdjustEvent(eventToken))
  },
}
