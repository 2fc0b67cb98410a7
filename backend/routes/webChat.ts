/*
 * Serves the chat as web pages and takes the messages written there. Each request is resolved in
 * the same order: the surroundings give the token, the token gives the reader, and the address
 * names the person or space to talk to. Conversations are not stored; they are put together on
 * every request from users, spaces and the shared web_messages, which are tied to them by the chat
 * key.
 */
import { html, invalid, nothing, unauthorized } from '../http/answers.ts'
import { type Ask, forEverybody } from '../http/router.ts'
import { type Conversation, chatListPage, conversationPage } from '../pages/chat.ts'
import { find, type Space, type State, type User } from '../state.ts'
import { isPresent, membershipIn } from '../views/spaces.ts'

/**
 * The token has to stay first, because readerOf looks it up as told[0].
 */
const told = ['X-Borvanite-Token', 'X-Borvanite-Platform', 'X-Borvanite-FCM-Token'] as const

/**
 * What the application tells the chat. Only the first request of a web view carries headers and a frame
 * in a browser never does, so the page also reads its address, and its links pass everything on.
 */
const surroundingsOf = ({ headers, query }: Ask): URLSearchParams =>
  new URLSearchParams(
    told.map(name => [name, headers[name.toLowerCase()]?.toString() ?? query.get(name) ?? '']),
  )

/**
 * Without a matching sign-in the page is still shown, only without a reader; posting is what
 * demands one.
 */
const readerOf = ({ state }: Ask, surroundings: URLSearchParams): User | undefined => {
  const signIn = state.sign_ins.find(({ access_token }) => access_token === surroundings.get(told[0]))
  return find(state, 'users', signIn?.user_id)
}

const nameOf = ({ first_name = '', last_name = '' }: Partial<User> = {}): string =>
  `${first_name} ${last_name}`.trim()

type Said = State['web_messages'][number]

/** With what it begins, and everything that has been written since. */
const talkOf = (state: State, reader: User | undefined, first: Said): Conversation['talk'] =>
  [first, ...state.web_messages.filter(({ chat }) => chat === first.chat)].map(({ user_id, text }) => ({
    text,
    isOwn: user_id === reader?.id,
    author: nameOf(find(state, 'users', user_id)),
  }))

const withSpace = (state: State, reader: User | undefined, space: Space): Conversation => {
  // The opening message is made up on each request and never stored, so it follows the space's
  // present status.
  const { id, name = '', avatar, status, user_id = '' } = space
  const chat = `main_space=${id}`
  const first = { chat, user_id, text: status || 'Welcome! Ask us anything.' }
  return { chat, query: chat, name, picture: avatar, spaceId: id, talk: talkOf(state, reader, first) }
}

const farewells = [
  'See you tomorrow!',
  'Thank you, that helped a lot.',
  'Saturday at nine, then?',
  'I am almost there.',
]

const withUser = (state: State, reader: User | undefined, user: User): Conversation => {
  // Both find the same conversation.
  const [one = 0, other = 0] = [Number(reader?.id ?? 0), Number(user.id)].sort((a, b) => a - b)
  const chat = `direct=${one}-${other}`
  // The greeting comes from the higher id, so both sides see the same author and words. For id 11
  // it is 11 % 4 = 3, the last farewell.
  const first = { chat, user_id: String(other), text: farewells[other % farewells.length] ?? '' }
  return {
    chat,
    query: `direct=${user.id}`,
    name: nameOf(user),
    picture: user.avatar,
    spaceId: user.profile_space_id,
    talk: talkOf(state, reader, first),
  }
}

const conversationsOf = (state: State, reader: User): Conversation[] => {
  // A conversation in which nothing was written gives -1 and sinks below the others. The sort is
  // stable, so such conversations keep their order, people before spaces.
  const latest = ({ chat }: Conversation) => state.web_messages.findLastIndex(said => said.chat === chat)
  return [
    ...state.users
      .filter(({ id, verified, is_banned }) => verified && !is_banned && id !== reader.id)
      .slice(0, 6)
      .map(user => withUser(state, reader, user)),
    ...state.spaces
      .filter(space => isPresent(space) && space.type === 'community')
      .filter(({ id }) => membershipIn(state, id, reader)?.status === 'accepted')
      .map(space => withSpace(state, reader, space)),
  ].sort((one, other) => latest(other) - latest(one))
}

const openedBy = ({ state, query }: Ask, reader: User | undefined): Conversation | undefined => {
  const person = find(state, 'users', query.get('direct'))
  const space = find(state, 'spaces', query.get('main_space'))
  // When the address names both, the person wins over the space.
  return person ? withUser(state, reader, person) : space && withSpace(state, reader, space)
}

export const webChatRoutes = forEverybody('', {
  'GET /chat/ui': ask => {
    const surroundings = surroundingsOf(ask)
    const reader = readerOf(ask, surroundings)
    const conversation = openedBy(ask, reader)
    const shown = { reader: reader && nameOf(reader), surroundings }
    // Only the presence of "listed" counts, not its value.
    if (conversation) return html(conversationPage(shown, conversation, ask.query.has('listed')))
    return html(chatListPage(shown, reader ? conversationsOf(ask.state, reader) : []))
  },

  'POST /chat/ui': ask => {
    const reader = readerOf(ask, surroundingsOf(ask))
    // The key is worked out from the address just as for the page, so a message lands in the
    // conversation the reader has open.
    const chat = openedBy(ask, reader)?.chat
    const { text } = (ask.json ?? {}) as { text?: unknown }
    if (!reader) throw unauthorized()
    if (!chat || typeof text !== 'string' || !text.trim()) throw invalid({ text: "can't be blank" })
    ask.state.web_messages.push({ chat, user_id: reader.id, text: text.trim() })
    return nothing()
  },
})
