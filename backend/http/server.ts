/*
 * Turns HTTP requests and socket upgrades into calls on one Backend. A request goes through serve,
 * which deals with preflights and control calls first, then logs the request, takes a rule for it
 * and asks the route table. What is thrown on the way becomes an answer in settle, and send writes
 * it out; an undefined answer means that the connection is cut instead. Upgrades take their own
 * way, by path, to the calls, the channel or the chat lines.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'
import { here } from '../address.ts'
import type { Backend, LoggedRequest } from '../Backend.ts'
import { control } from '../control/control.ts'
import type { Rule } from '../control/rules.ts'
import { chatUserWith } from '../routes/chatService.ts'
import { routes } from '../routes/index.ts'
import type { User } from '../state.ts'
import { chatSelfOf } from '../views/chats.ts'
import { type Answer, notFound, nothing, Refusal, unauthorized } from './answers.ts'
import { type Body, readBody, readBytes } from './body.ts'
import { findRoute, type Route, type UserAsk } from './router.ts'

const controlPath = '/_control'
const socketPath = '/core/socket/websocket'
const callsPath = '/calls/chat'
const chatSocketPath = '/getstream/connect'

/**
 * Goes from token to sign-in to user, so a sign-in whose user is marked deleted counts for nobody,
 * just like an empty or unknown token.
 */
const userOf = ({ state }: Backend, token: string | undefined): User | undefined => {
  const signIn = token && state.sign_ins.find(({ access_token }) => access_token === token)
  return signIn ? state.users.find(({ id, deleted }) => id === signIn.user_id && !deleted) : undefined
}

/** Who asks. A user's token must be valid even where none is needed: the application signs out then. */
const authorize = (backend: Backend, access: Route['access'], authorization = ''): User | undefined => {
  // Returns before the header is looked at, so an outdated token does no harm on these routes.
  if (access === 'everybody') return undefined
  const [scheme, credential] = authorization.split(' ')
  const user = scheme === 'Bearer' ? userOf(backend, credential) : undefined
  // A client route takes a Basic credential that is not empty and goes on without a user. A Bearer
  // token that matches nobody still ends in the throw below, even on a client route.
  if (user || (access === 'client' && scheme === 'Basic' && credential)) return user
  throw unauthorized()
}

/**
 * The route is looked up before access is checked, so an unknown path gives "not found" even to
 * somebody without a credential.
 */
const answerRequest = (backend: Backend, message: IncomingMessage, url: URL, body: Body): Answer => {
  const found = findRoute(routes, message.method ?? 'GET', url.pathname)
  if (!found) throw notFound()
  const user = authorize(backend, found.route.access, message.headers.authorization)
  const { state } = backend
  const { headers } = message
  const ask = { backend, state, params: found.params, query: url.searchParams, headers, ...body, user }
  // The cast holds because authorize has thrown already if a 'user' route has no user; handlers of
  // the other two kinds are typed with an optional one.
  return found.route.handle(ask as UserAsk)
}

const settle = async <A>(work: () => Promise<A>): Promise<A | Answer> => {
  try {
    // The await is needed: a promise returned as it is would reject outside this try, and the
    // catch would miss it.
    return await work()
  } catch (failure) {
    // A Refusal is an expected answer and is not logged; whatever else is thrown is logged and
    // becomes a plain 500.
    if (failure instanceof Refusal) return failure.answer
    console.error(failure)
    return { status: 500, body: { errors: { detail: 'Internal Server Error' } } }
  }
}

/** A rule without an answer of its own only changes how the ordinary one travels. */
const answerByRule = (rule: Rule, answer: Answer): Answer => ({
  ...(rule.status === undefined && rule.body === undefined
    ? answer
    : { status: rule.status ?? 200, body: rule.body }),
  ...(rule.headers && { headers: { ...answer.headers, ...rule.headers } }),
})

/**
 * Tells whether the handler must be skipped. A drop is judged first: with drop 'meanwhile' and
 * status 500 the handler still runs, while status 500 alone skips it.
 */
const leavesStateAlone = (rule?: Rule) =>
  rule?.drop ? rule.drop === 'before' : rule?.status !== undefined || rule?.body !== undefined

/** Gives no answer when a rule breaks the connection. */
const serve = async (backend: Backend, message: IncomingMessage, url: URL): Promise<Answer | undefined> => {
  const method = message.method ?? 'GET'
  if (method === 'OPTIONS') return nothing()
  const type = message.headers['content-type']
  // Control calls leave before the log and the rules, so they neither show up among the requests
  // nor take a rule meant for the application.
  if (url.pathname.startsWith(`${controlPath}/`)) {
    const bytes = await readBytes(message)
    const { json } = readBody(bytes, 'application/json')
    return control(backend, method, url.pathname.slice(controlPath.length), json)
  }

  const logged: LoggedRequest = {
    method,
    path: url.pathname,
    query: Object.fromEntries(url.searchParams),
    headers: message.headers,
    body: null,
  }
  // Logged before the body arrives and completed later through the same object; the body stays
  // null if parsing throws.
  backend.requests.push(logged)
  // Taken before the first await, so simultaneous requests get their rules in the order of
  // arrival, not in the order in which their bodies end.
  const rule = backend.rules.take(method, url.pathname)
  const bytes = await readBytes(message)
  // The client loses its connection here, but the handler below still runs and can change the
  // state.
  if (rule?.drop === 'meanwhile') message.socket.destroy()
  if (rule) await wait(rule.hold)
  // Settled here and not only by the caller, so that a rule can also delay or replace a refusal.
  const answer = await settle(async () => {
    const body = readBody(bytes, type)
    logged.body = body.shown
    return leavesStateAlone(rule) ? nothing() : answerRequest(backend, message, url, body)
  })
  if (!rule) return answer
  // The hold comes before the handler and the delay after it: with hold 200 and delay 300 the
  // handler starts after 200 ms and the answer leaves after 500 ms or more.
  await wait(rule.delay)
  return rule.drop ? undefined : answerByRule(rule, answer)
}

/** This server's own addresses leave with the host by which it was asked. */
const localise = (message: IncomingMessage, text: string): string =>
  text.replaceAll(here, `http://${message.headers.host}`)

const send = (
  message: IncomingMessage,
  response: ServerResponse,
  { status, body, headers }: Answer,
): void => {
  response.statusCode = status
  // Browsers silently repeat a request that breaks on a connection used before; a rule's "drop" must fail.
  response.shouldKeepAlive = false
  response.setHeader('Access-Control-Allow-Origin', '*')
  response.setHeader('Access-Control-Expose-Headers', '*')
  if (message.method === 'OPTIONS') {
    response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, PATCH, DELETE')
    // The names asked for are echoed because "*" does not cover the Authorization header.
    response.setHeader(
      'Access-Control-Allow-Headers',
      message.headers['access-control-request-headers'] ?? '*',
    )
    response.setHeader('Access-Control-Max-Age', '3600')
  }
  // Text and buffers go out as they are, and undefined gives an empty body; null counts as JSON
  // and is written as "null".
  const isJson = body !== undefined && typeof body !== 'string' && !Buffer.isBuffer(body)
  if (isJson) response.setHeader('Content-Type', 'application/json; charset=utf-8')
  // Set last, so an answer's own headers replace the defaults above.
  for (const [name, value] of Object.entries(headers ?? {})) response.setHeader(name, value)
  const written = isJson ? JSON.stringify(body) : body
  response.end(typeof written === 'string' ? localise(message, written) : written)
}

export const createBackendServer = (backend: Backend): Server => {
  const server = createServer(async (message, response) => {
    const url = new URL(message.url ?? '/', here)
    const answer = await settle(() => serve(backend, message, url))
    if (answer) send(message, response, answer)
    else message.socket.destroy()
  })
  // Node gives a request five minutes, and a long video on a slow line needs more.
  server.requestTimeout = 0
  server.on('upgrade', (message, duplex, head) => {
    // Whoever breaks off in the middle of it is no failure of ours.
    duplex.on('error', () => duplex.destroy())
    const url = new URL(message.url ?? '/', here)
    // Whoever comes in here says afterwards who they are.
    if (url.pathname === callsPath) return backend.calls.accept(message, duplex, head)
    // Handed on so that socket messages get the same change of host as ordinary answers.
    const write = (value: unknown) => localise(message, JSON.stringify(value))
    // The token comes in the query because browsers cannot set headers on a WebSocket.
    const user = userOf(backend, url.searchParams.get('access_token') ?? undefined)
    if (url.pathname === socketPath && user)
      return backend.channel.accept(message, duplex, head, user.id, write)
    if (url.pathname === chatSocketPath) {
      const writer = chatUserWith(backend.state, url.searchParams.get('authorization'))
      // Without a writer, self is undefined and the line is accepted all the same.
      const self = writer && { userId: writer.id, me: chatSelfOf(backend.state, writer) }
      return backend.chatLines.accept(message, duplex, head, write, self)
    }
    // Only a channel request without a valid user or an unknown path gets here; the blank line
    // ends the response head before the socket closes.
    duplex.end(`HTTP/1.1 ${url.pathname === socketPath ? '403 Forbidden' : '404 Not Found'}\r\n\r\n`)
  })
  return server
}
