/*
 * Sends product events to Amplitude once `start` has been given a key that is not empty. Until
 * then the other methods return without touching the library, so callers need no check of their
 * own.
 */
import { Identify, identify, init, reset, setUserId, track } from '@amplitude/analytics-react-native'
import type { AnalyticsClient } from './types'

let started = false

/** Without a key, as in development, nothing is sent. */
export const analytics: AnalyticsClient = {
  start: key => {
    started = key !== ''
    if (started) init(key)
  },
  track: (event, properties) => {
    if (started) track(event, properties)
  },
  add: (property, amount) => {
    if (started) identify(new Identify().add(property, amount))
  },
  setUserId: id => {
    if (started) setUserId(id)
  },
  forgetUser: () => {
    if (started) reset()
  },
}
