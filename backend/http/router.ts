import type { IncomingHttpHeaders } from 'node:http'
import type { Backend } from '../Backend.ts'
import type { State, User } from '../state.ts'
import type { Answer } from './answers.ts'
import type { Form } from './body.ts'

/** A request as a route sees it. */
export interface Ask {
  backend: Backend
  state: State
  /** The pieces of the path that the route names with a colon. */
  params: Record<string, string>
  query: URLSearchParams
  headers: IncomingHttpHeaders
  json: unknown
  form: Form
  user?: User
}

/** A request of somebody who has signed in. */
export interface UserAsk extends Ask {
  user: User
}

type Handler<A> = (ask: A) => Answer
type Routes<A> = Record<`${'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'} /${string}`, Handler<A>>

type Access = 'everybody' | 'client' | 'user'

export interface Route {
  method: string
  pieces: string[]
  access: Access
  handle: Handler<UserAsk>
}

const table = (access: Access, base: string, routes: Routes<UserAsk>): Route[] =>
  Object.entries(routes).map(([name, handle]) => {
    const [method = '', path = ''] = name.split(' ')
    return { method, pieces: `${base}${path}`.split('/'), access, handle }
  })

/** Routes for signed-in users. */
export const forUsers = (base: string, routes: Routes<UserAsk>) => table('user', base, routes)

/** Routes that the application may also ask before anybody has signed in, with its own credential. */
export const forClients = (base: string, routes: Routes<Ask>) => table('client', base, routes)

/** Pages, pictures and look-ups, which need no credential. */
export const forEverybody = (base: string, routes: Routes<Ask>) => table('everybody', base, routes)

const decode = (piece: string): string => {
  try {
    return decodeURIComponent(piece)
  } catch {
    return piece
  }
}

/** The first route of the table that fits; one ending in "*" takes the rest of the path. */
export const findRoute = (routes: Route[], method: string, path: string) => {
  const pieces = path.split('/')
  for (const route of routes) {
    if (route.method !== method) continue
    const open = route.pieces.at(-1) === '*'
    if (open ? pieces.length < route.pieces.length : pieces.length !== route.pieces.length) continue
    const params: Record<string, string> = {}
    const fits = route.pieces.every((piece, at) => {
      if (piece === '*') params.rest = pieces.slice(at).map(decode).join('/')
      else if (piece.startsWith(':')) params[piece.slice(1)] = decode(pieces[at] ?? '')
      else return piece === pieces[at]
      return true
    })
    if (fits) return { route, params }
  }
  return undefined
}
