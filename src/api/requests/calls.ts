import type { CallNotification } from '../records/calls'
import { monetization, nothing, request } from '../request'

export const callsRequests = {
  sendCallNotification: request(
    (call: CallNotification) => monetization.post('/notification/call', call),
    nothing,
  ),
}
