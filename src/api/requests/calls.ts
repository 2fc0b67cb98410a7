import type { CallNotification } from '../records/account'
import { monetization, nothing, request } from '../request'

export const callsRequests = {
  sendCallNotification: request(
    (call: CallNotification) => monetization.post('/notification/call', call),
    nothing,
  ),
}
