/*
 * Plays the part of the calling service's web interface: it opens and closes sessions, looks up
 * users and passes on that a call was turned down. A session is bought with the application's
 * access token; the other requests then carry the session's token in the cb-token header. Users
 * have a numeric id here beside their own, and callsId and userIdOf translate between the two.
 */
import { number, record, text } from '../../src/api/records/shape.ts'
import { callsId, userIdOf } from '../calls/CallsService.ts'
import { bare, notFound, nothing, Refusal } from '../http/answers.ts'
import { type Ask, forEverybody } from '../http/router.ts'
import { find, type State } from '../state.ts'

const SignIn = record({ user: record({ login: text }) })
const Rejection = record({ sessionID: text, recipientId: number })

const noSession = () => new Refusal(401, { errors: { base: ['Required session does not exist'] } })

/**
 * Some handlers call this only for its refusal and ignore the number.
 */
const ownId = ({ backend, headers }: Ask): number => {
  const id = backend.calls.userOfSession(headers['cb-token'])
  if (!id) throw noSession()
  return id
}

/** The service's names for the last piece of a path end so. */
const idIn = ({ params }: Ask): string => (params.file ?? '').replace(/\.json$/, '')

const userRecord = (state: State, userId: string) => {
  const user = find(state, 'users', userId)
  // Deleted users stay in the state, so they have to be ruled out here.
  if (!user || user.deleted) throw notFound()
  const full_name = [user.first_name, user.last_name].filter(Boolean).join(' ')
  return bare({ user: { id: callsId(user.id), external_id: user.id, full_name, login: user.id } })
}

export const callsRoutes = forEverybody('/calls', {
  'POST /session.json': ({ backend, state, json }) => {
    // The login field carries the access token, with or without 'Bearer ' in front.
    const token = SignIn(json)?.user?.login?.replace('Bearer ', '')
    const signIn = state.sign_ins.find(({ access_token }) => access_token === token)
    if (!signIn) throw noSession()
    const user_id = callsId(signIn.user_id)
    const now = new Date().toISOString()
    const session = {
      id: 1,
      user_id,
      token: backend.calls.openSession(user_id),
      created_at: now,
      updated_at: now,
    }
    return { status: 201, body: { session } }
  },

  'DELETE /session.json': ask => {
    ownId(ask)
    ask.backend.calls.closeSession(String(ask.headers['cb-token']))
    return nothing()
  },

  'GET /users/external/:file': ask => {
    ownId(ask)
    return userRecord(ask.state, idIn(ask))
  },

  'GET /users/:file': ask => {
    ownId(ask)
    // This path names the user by the numeric id, the one above by the user's own id.
    return userRecord(ask.state, userIdOf(Number(idIn(ask))))
  },

  /** The application uses push messages of its own, so no device is ever registered. */
  'GET /subscriptions.json': ask => {
    ownId(ask)
    return bare([])
  },

  'POST /calls/reject.json': ask => {
    const callerId = Rejection(ask.json)?.recipientId
    const { sessionID: callId } = Rejection(ask.json) ?? {}
    // Whoever sends this is turning the call down and so is the opponent; recipientId names the
    // caller, who gets the message.
    const opponentId = ownId(ask)
    if (!callerId || !callId) throw notFound()
    ask.backend.calls.say(opponentId, callerId, {
      type: 'reject',
      callId,
      callerId,
      opponentId,
      media: 'audio',
    })
    return bare({})
  },
})
