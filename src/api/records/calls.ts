/**
 * Says whom to notify of a call and describes it; `userIds` are texts, but the initiator's and
 * opponents' ids are numbers.
 */
export interface CallNotification {
  userIds: string[]
  callInfo: {
    uuid: string
    handle: string
    initiatorId: number
    opponentIds: number[]
    callType: 'AUDIO' | 'VIDEO'
  }
}
