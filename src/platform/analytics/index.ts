import { Identify, identify, init, setUserId, track } from '@amplitude/analytics-react-native'
import type { AnalyticsClient } from './types'

export const analytics: AnalyticsClient = {
  start: key => {
    if (key) init(key)
  },
  track,
  add: (property, amount) => {
    identify(new Identify().add(property, amount))
  },
  setUserId,
}
