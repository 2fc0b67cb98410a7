/*
 * Reports a call to other users as an unasked request whose answer is ignored.
 */
import type { CallNotification } from '../records/calls'
import { monetization, nothing, request, unasked } from '../request'

export const callsRequests = {
  sendCallNotification: request(
    (call: CallNotification) => unasked(monetization.post('/notification/call', call)),
    nothing,
  ),
}
