/*
 * Carries out one command at the calls service for one user. The first field set decides, in the
 * order habit, call, hang_up, drop, expire, and the others are ignored. The user must be in the
 * state, or the request is refused; `callsId` turns his id into the one that the service is given.
 */
import { flag, oneOf, record, text } from '../../src/api/records/shape.ts'
import type { Backend } from '../Backend.ts'
import { callsId } from '../calls/CallsService.ts'
import { habits } from '../calls/Party.ts'
import { type Answer, bare, nothing, unacceptable } from '../http/answers.ts'
import { find } from '../state.ts'

const Calling = record({
  user_id: text,
  habit: oneOf(habits),
  call: text,
  video: flag,
  hang_up: flag,
  drop: flag,
  expire: flag,
})

/** What happens at the calls service without the application. */
export const controlCalls = ({ calls, state }: Backend, json: unknown): Answer => {
  const { user_id = '', habit, call, video, hang_up, drop, expire } = Calling(json) ?? {}
  const user = find(state, 'users', user_id)
  if (!user) throw unacceptable('"user_id" names the user')
  const id = callsId(user_id)
  if (habit) calls.party.setHabit(id, habit)
  else if (call) {
    // `call` names the other user and is not looked up here; a missing `video` makes it an audio
    // call.
    const name = `${user.first_name} ${user.last_name}`
    return bare({ call_id: calls.party.call(id, callsId(call), video ? 'video' : 'audio', name) })
  } else if (hang_up) {
    if (!calls.party.hangUp(id)) throw unacceptable('This user is in no call')
  } else if (drop) return bare({ reached: calls.drop(id) })
  else if (expire) calls.expireSessions(id)
  else throw unacceptable('One of "habit", "call", "hang_up", "drop" and "expire" is needed')
  return nothing()
}
