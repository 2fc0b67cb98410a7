import { html, invalid, notFound } from '../http/answers.ts'
import { type Ask, forEverybody } from '../http/router.ts'
import { type Conversation, chatListPage, conversationPage } from '../pages/chat.ts'
import { placePage } from '../pages/place.ts'
import { qrCode } from '../pages/qrCode.ts'
import { legalPage } from '../pages/site.ts'
import { find, type Space, type State, type User } from '../state.ts'
import { isPresent, membershipIn, shortSpaceOf } from '../views/spaces.ts'

const told = ['X-Borvanite-Token', 'X-Borvanite-Platform', 'X-Borvanite-FCM-Token'] as const

/**
 * What the application tells the chat. Only the first request of a web view carries headers and a frame
 * in a browser never does, so the page also reads its address, and its links pass everything on.
 */
const surroundingsOf = ({ headers, query }: Ask): URLSearchParams =>
  new URLSearchParams(
    told.map(name => [name, headers[name.toLowerCase()]?.toString() ?? query.get(name) ?? '']),
  )

const ofSpace = ({ id, name = '', avatar, status }: Space): Conversation => ({
  query: `main_space=${id}`,
  name,
  picture: avatar,
  spaceId: id,
  last: status || 'Welcome! Ask us anything.',
})

const farewells = [
  'See you tomorrow!',
  'Thank you, that helped a lot.',
  'Saturday at nine, then?',
  'I am almost there.',
]

const ofUser = ({ id, first_name, last_name, avatar, profile_space_id }: User): Conversation => ({
  query: `direct=${id}`,
  name: `${first_name} ${last_name}`,
  picture: avatar,
  spaceId: profile_space_id,
  last: farewells[Number(id) % farewells.length] ?? '',
})

const conversationsOf = (state: State, reader: User): Conversation[] => [
  ...state.users
    .filter(({ id, verified, is_banned }) => verified && !is_banned && id !== reader.id)
    .slice(0, 6)
    .map(ofUser),
  ...state.spaces
    .filter(space => isPresent(space) && space.type === 'community')
    .filter(({ id }) => membershipIn(state, id, reader)?.status === 'accepted')
    .map(ofSpace),
]

const chat = (ask: Ask) => {
  const { state, query } = ask
  const surroundings = surroundingsOf(ask)
  const signIn = state.sign_ins.find(({ access_token }) => access_token === surroundings.get(told[0]))
  const reader = find(state, 'users', signIn?.user_id)
  const person = find(state, 'users', query.get('direct'))
  const space = find(state, 'spaces', query.get('main_space'))
  const conversation = person ? ofUser(person) : space && ofSpace(space)
  const shown = { reader: reader && `${reader.first_name} ${reader.last_name}`, surroundings }
  if (conversation) return html(conversationPage(shown, conversation))
  return html(chatListPage(shown, reader ? conversationsOf(state, reader) : []))
}

export const pageRoutes = forEverybody('', {
  'GET /chat/ui': chat,

  /** The web site of a place; the town's posts link to it. */
  'GET /pages/:id': ({ state, params }) => {
    const space = find(state, 'spaces', params.id)
    if (!space) throw notFound()
    return html(placePage(shortSpaceOf(state, space)))
  },

  'GET /site/:name': ({ params }) => {
    const text = legalPage(params.name ?? '')
    if (!text) throw notFound()
    return html(text)
  },

  'GET /qr/v1/create-qr-code/': ({ query }) => {
    const picture = qrCode(query.get('data') ?? '', Number(query.get('size')?.split('x')[0]) || 120)
    if (!picture) throw invalid({ data: 'is too long' })
    return { status: 200, body: picture, headers: { 'Content-Type': 'image/png' } }
  },
})
