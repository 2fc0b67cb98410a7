/*
 * Dispatches control requests to the commands that steer the backend from outside the application.
 * `control` joins method and path into a key such as `POST /rules`, looks it up in one table and
 * runs the command found there. Each command reads its own input from the untyped JSON; bad input
 * is thrown as a refusal rather than returned.
 */
import { flag, record, text } from '../../src/api/records/shape.ts'
import type { Backend } from '../Backend.ts'
import { type Answer, bare, nothing, Refusal, unacceptable } from '../http/answers.ts'
import type { State } from '../state.ts'
import { controlCalls } from './calls.ts'
import { controlChats } from './chats.ts'
import { decideComplaint } from './complaints.ts'
import { remove } from './removals.ts'
import { readRule } from './rules.ts'

/**
 * Checks the collections for a reset without touching the state, so a refused reset changes
 * nothing. No `state` means that no collection is replaced. A name must exist already, and a list
 * must stay a list; what is inside the collections is not checked.
 */
const readCollections = (backend: Backend, json: unknown): Partial<State> => {
  const { state: given } = (json ?? {}) as { state?: unknown }
  if (given === undefined) return {}
  if (typeof given !== 'object' || given === null)
    throw unacceptable('"state" must be a record of collections')
  for (const [name, value] of Object.entries(given)) {
    if (!(name in backend.state))
      throw unacceptable(
        `There is no collection "${name}"; there are ${Object.keys(backend.state).join(', ')}`,
      )
    if (Array.isArray(value) !== Array.isArray(backend.state[name as keyof State]))
      throw unacceptable(`"${name}" must have the form in which GET /_control/state shows it`)
  }
  return given
}

const Event = record({ user_id: text, event: text, close: flag, refuse: flag })

/**
 * One action per request: `refuse` goes before `close`, and `close` before `event`.
 */
const speak = (backend: Backend, json: unknown): Answer => {
  const given = Event(json)
  if (!given?.user_id) throw unacceptable('"user_id" names the user')
  if (given.refuse) backend.channel.refuseNextJoin(given.user_id)
  else if (given.close) return bare({ reached: backend.channel.drop(given.user_id) })
  else if (given.event) {
    // Read from the raw request, since `Event` does not list `payload`; a missing one becomes an
    // empty record.
    const { payload = {} } = json as { payload?: unknown }
    return bare({ reached: backend.channel.send(given.user_id, given.event, payload) })
  } else throw unacceptable('Either "event", "close" or "refuse" is needed')
  return nothing()
}

type Command = (backend: Backend, json: unknown) => Answer

const commands: Record<string, Command> = {
  'POST /reset': (backend, json) => {
    backend.reset(readCollections(backend, json))
    return nothing()
  },
  'GET /state': backend => bare(backend.state),
  'GET /requests': backend => bare(backend.requests),
  'DELETE /requests': backend => {
    backend.requests = []
    return nothing()
  },
  'POST /rules': (backend, json) => {
    // `Object` turns a missing or null body into an empty record, so `readRule` can answer that
    // the path is lacking.
    const rule = readRule(Object(json))
    if (typeof rule === 'string') throw unacceptable(rule)
    backend.rules.add(rule)
    return nothing()
  },
  'DELETE /rules': backend => {
    backend.rules.clear()
    return nothing()
  },
  'POST /channel': speak,
  'POST /calls': controlCalls,
  'POST /chats': controlChats,
  'POST /complaints': decideComplaint,
  'POST /removals': remove,
}

/** What tests and developers do with the backend itself; neither logged nor subject to rules. */
export const control = (backend: Backend, method: string, path: string, json: unknown): Answer => {
  const command = commands[`${method} ${path}`]
  if (!command) throw new Refusal(404, { errors: { detail: `Known: ${Object.keys(commands).join(', ')}` } })
  return command(backend, json)
}
