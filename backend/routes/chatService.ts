/*
 * Answers the chat service's requests from the shared state: listing and opening chats, writing,
 * changing and reacting to messages, marking them read, muting and registering devices. Each
 * request first passes the token check, and those that name a chat or message then pass a
 * membership check before anything is read or changed. Changes are made to the records in place,
 * announced to the members over their open connections, and returned in the answer. Messages are
 * held oldest first, which the cutting into pages relies on.
 */
import { anything, flag, list, number, record, text } from '../../src/api/records/shape.ts'
import { fitsFilter, sortedBy } from '../chatFilters.ts'
import { announce, makeChat, writeInChat } from '../chats.ts'
import { type Answer, bare, Refusal } from '../http/answers.ts'
import { type Ask, forEverybody } from '../http/router.ts'
import { type Chat, type ChatMessage, find, type State, type User } from '../state.ts'
import { chatMessageOf, chatOf, chatSelfOf, chatStateOf, messagesIn } from '../views/chats.ts'

/**
 * A larger limit is refused, not cut down.
 */
const MOST_CHATS = 30

/** The service writes its failures in a form of its own. */
const refuse = (StatusCode: number, code: number, message: string) =>
  new Refusal(StatusCode, { code, message, StatusCode })
const missing = () => refuse(404, 16, 'Does not exist')
const notAllowed = () => refuse(403, 17, 'Not allowed')
const wrong = (message: string) => refuse(400, 4, message)

const Message = record({
  message: record({ id: text, text, attachments: list(anything), parent_id: text }),
})
const Reaction = record({ reaction: record({ type: text }) })
const Range = record({ limit: number, id_lt: text, id_around: text })
const Opening = record({
  state: flag,
  watch: flag,
  messages: Range,
  data: record({ members: list(text) }),
})
const Question = record({
  filter_conditions: anything,
  sort: list(record({ field: text, direction: number })),
  limit: number,
  offset: number,
  watch: flag,
  message_limit: number,
})
const Mute = record({ channel_cids: list(text) })
const Device = record({ id: text, push_provider: text })

/** Who asks, by the token that the profile hands out for the chats. */
export const chatUserWith = ({ users }: State, token?: string | null): User | undefined =>
  token ? users.find(({ getstream_token, deleted }) => getstream_token === token && !deleted) : undefined

interface ChatAsk extends Ask {
  user: User
}

/**
 * Puts the same check before every route: the token has to belong to a user who is not deleted,
 * user_id in the query has to name that same user, and api_key has to be present. The handler gets
 * a copy of the request with the user added, so it need not look again.
 */
const forChatUsers = (routes: Record<string, (ask: ChatAsk) => Answer>) =>
  forEverybody(
    '/getstream',
    Object.fromEntries(
      Object.entries(routes).map(([name, handle]) => [
        name,
        (ask: Ask) => {
          const user = chatUserWith(ask.state, ask.headers.authorization)
          if (!user || ask.query.get('user_id') !== user.id || !ask.query.get('api_key'))
            throw refuse(401, 5, 'Token is not valid')
          return handle({ ...ask, user })
        },
      ]),
    ),
  )

const isIn = ({ members }: Chat, { id }: User) => members.some(({ user_id }) => user_id === id)

const chatIn = ({ state, params, user }: ChatAsk): Chat => {
  const chat = find(state, 'chats', params.id)
  // The type in the path has to fit as well; the right id under another type counts as missing.
  if (!chat || chat.type !== params.type) throw missing()
  if (!isIn(chat, user)) throw notAllowed()
  return chat
}

/**
 * Paths with a message id do not name the chat, so the chat is found through the message and
 * membership is checked there.
 */
const messageIn = ({ state, params, user }: ChatAsk): { message: ChatMessage; chat: Chat } => {
  const message = find(state, 'chat_messages', params.id)
  const chat = find(state, 'chats', message?.chat_id)
  if (!message || !chat) throw missing()
  if (!isIn(chat, user)) throw notAllowed()
  return { message, chat }
}

const ownMessageIn = (ask: ChatAsk) => {
  const found = messageIn(ask)
  if (found.message.user_id !== ask.user.id) throw notAllowed()
  return found
}

/**
 * Needs the connection_id of an open line in the query. The refusal is thrown before the caller
 * builds its answer, so nobody gets a chat that they wrongly believe to be watched.
 */
const watch = ({ backend, query, user }: ChatAsk, chats: Chat[]): void => {
  const ids = chats.map(({ id }) => id)
  if (!backend.chatLines.watch(query.get('connection_id') ?? '', user.id, ids))
    throw wrong('Watching needs an open connection')
}

const newest = 25

/**
 * Cuts a page out of messages that run from oldest to newest. With m0 to m9 and a limit of 4,
 * id_lt m6 gives m2 to m5, id_around m6 gives m4 to m7, and no id gives m6 to m9. An unknown id
 * gives an empty page, and id_lt wins if both are sent.
 */
const choose = (messages: ChatMessage[], range: ReturnType<typeof Range> = {}): ChatMessage[] => {
  const { limit = newest, id_lt, id_around } = range ?? {}
  const at = messages.findIndex(({ id }) => id === (id_lt ?? id_around))
  if (id_lt) return messages.slice(Math.max(0, at - limit), Math.max(0, at))
  if (id_around) return at < 0 ? [] : messages.slice(Math.max(0, at - Math.floor(limit / 2))).slice(0, limit)
  return messages.slice(-limit)
}

const open = (ask: ChatAsk, chat: Chat): Answer => {
  const { messages, watch: watches } = Opening(ask.json) ?? {}
  if (watches) watch(ask, [chat])
  return bare(chatStateOf(ask.state, chat, ask.user, choose(messagesIn(ask.state, chat), messages)))
}

const tellChange = ({ backend, state }: ChatAsk, chat: Chat, message: ChatMessage, event: string): Answer => {
  // The stamp always moves forward by at least a millisecond, even if two changes fall into the
  // same one or the clock was set back, so a later version can be told from an earlier one.
  message.updated_at = new Date(Math.max(Date.now(), Date.parse(message.updated_at) + 1)).toISOString()
  // The message is built for each receiver separately, because its view depends on who reads it.
  // The answer below is built without a reader, so react makes its own.
  announce(backend, chat, event, userId => ({ message: chatMessageOf(state, message, userId) }))
  return bare({ message: chatMessageOf(state, message) })
}

const react = (ask: ChatAsk, type?: string): Answer => {
  const { message, chat } = messageIn(ask)
  if (chat.frozen) throw notAllowed()
  // A user has at most one reaction to a message: the earlier one is taken out first, and without
  // a type nothing takes its place. Deleting relies on that.
  const others = message.reactions.filter(({ user_id }) => user_id !== ask.user.id)
  message.reactions = type ? [...others, { user_id: ask.user.id, type }] : others
  tellChange(ask, chat, message, type ? 'reaction.new' : 'reaction.deleted')
  return bare({ message: chatMessageOf(ask.state, message, ask.user.id) })
}

const upload = (ask: ChatAsk): Answer => {
  // Called for its checks alone: it throws unless the user is in the chat named by the path.
  chatIn(ask)
  const file = ask.form.file('file')
  if (!file) throw wrong('There is no file')
  return bare({ file: ask.backend.keep(file) })
}

const mute = ({ backend, state, user, json }: ChatAsk, muted: boolean): Answer => {
  // Channels are named as type and id, such as 'team:5'. Only the user's own member entry changes,
  // so the others still hear the chat, and names of unknown chats have no effect.
  for (const chat of state.chats)
    if (Mute(json)?.channel_cids?.includes(`${chat.type}:${chat.id}`))
      for (const member of chat.members) if (member.user_id === user.id) member.muted = muted
  // Built after the loop, so that it already holds the new mutes.
  const me = chatSelfOf(state, user)
  backend.chatLines.send([user.id], '', () => ({ type: 'notification.channel_mutes_updated', me }))
  return bare({})
}

/** A link in a message brings along what its page says of itself, as far as the page is one of ours. */
const linksIn = ({ state }: ChatAsk, written = ''): unknown[] => {
  // Only the first fitting link counts. One with /pages/42 in it gives the id 42, and the address
  // kept ends with those digits. Without a match both stay undefined and no attachment is added.
  const [address, id] = written.match(/https?:\/\/\S+?\/pages\/(\d+)/) ?? []
  const space = find(state, 'spaces', id)
  return space
    ? [
        {
          type: 'image',
          og_scrape_url: address,
          title: space.name,
          text: space.description,
          image_url: space.cover ?? space.avatar,
        },
      ]
    : []
}

/** The requests of the service that keeps the request chats. */
export const chatServiceRoutes = forChatUsers({
  'POST /channels': ask => {
    const { state, user, json } = ask
    const {
      filter_conditions,
      sort = [],
      limit = 10,
      offset = 0,
      message_limit,
      watch: watches,
    } = Question(json) ?? {}
    if (limit > MOST_CHATS) throw wrong(`At most ${MOST_CHATS} chats at a time`)
    // Membership is asked beside the filter, so no filter can bring up a chat the user is not in.
    const fitting = state.chats.filter(
      chat => isIn(chat, user) && fitsFilter(state, chat, Object(filter_conditions), user.id),
    )
    // Sorting comes before cutting, so that successive offsets walk through one order. Only the
    // chats of this page are watched.
    const chats = sortedBy(state, fitting, sort, user.id).slice(offset, offset + limit)
    if (watches) watch(ask, chats)
    return bare({
      channels: chats.map(chat =>
        chatStateOf(state, chat, user, messagesIn(state, chat).slice(-(message_limit ?? newest))),
      ),
    })
  },

  'POST /channels/:type/query': ask => {
    const { state, params, json, user, backend } = ask
    // Doubles have to go, because the comparison below counts heads: equal length and every member
    // named means the same people, in whatever order. Members a and b match 'b, a' but not 'a, b,
    // c'.
    const people = [...new Set(Opening(json)?.data?.members ?? [])]
    if (!people.includes(user.id)) throw notAllowed()
    const known = state.chats.find(
      ({ type, members }) =>
        type === params.type &&
        members.length === people.length &&
        members.every(({ user_id }) => people.includes(user_id)),
    )
    if (known) return open(ask, known)
    const id = `members-${backend.newId()}`
    const chat = makeChat(
      { id, type: params.type ?? '', data: {}, author: user.id, moderators: [] },
      new Date().toISOString(),
    )
    // The members are set before the chat is stored and opened, and nobody among them is a
    // moderator.
    chat.members = people.map(user_id => ({ user_id, is_moderator: false }))
    state.chats.push(chat)
    return open(ask, chat)
  },

  'POST /channels/:type/:id/query': ask => open(ask, chatIn(ask)),

  'POST /channels/:type/:id/message': ask => {
    const { backend, state, json, user } = ask
    const chat = chatIn(ask)
    const { id, text: written = '', attachments = [], parent_id } = Message(json)?.message ?? {}
    if (chat.frozen) throw notAllowed()
    // The sender may choose the id, so a message sent twice with the same id is refused the second
    // time and not stored again.
    if (find(state, 'chat_messages', id)) throw wrong('A message with this id exists already')
    // Spaces alone do not make a message, but an attachment without text does.
    if (!written.trim() && !attachments.length) throw wrong('The message is empty')
    const all = [...attachments, ...linksIn(ask, written)]
    const message = writeInChat(backend, chat, user, { id, text: written, attachments: all, parent_id })
    return bare({ message: chatMessageOf(state, message, user.id) })
  },

  'POST /channels/:type/:id/read': ask => {
    const { backend, state, user } = ask
    const chat = chatIn(ask)
    const member = chat.members.find(({ user_id }) => user_id === user.id)
    const last = messagesIn(state, chat).at(-1)?.created_at ?? ''
    const now = new Date().toISOString()
    // The later of the two times is kept, so the newest message counts as read even if its stamp
    // is ahead of the clock. ISO times sort as plain text, and the '' of an empty chat sorts
    // first.
    if (member) member.last_read = [last, now].sort().at(-1)
    announce(backend, chat, 'message.read', () => ({ user: { id: user.id } }))
    // Counted only now, after last_read has moved, so that this chat is no longer among the
    // unread. The count goes to the reader alone, the event above to the chat.
    const { unread_channels } = chatSelfOf(state, user)
    backend.chatLines.send([user.id], chat.id, () => ({
      type: 'notification.mark_read',
      cid: `${chat.type}:${chat.id}`,
      channel_id: chat.id,
      channel_type: chat.type,
      channel: chatOf(state, chat),
      user: { id: user.id },
      unread_channels,
    }))
    return bare({ event: {} })
  },

  'POST /channels/:type/:id/image': upload,
  'POST /channels/:type/:id/file': upload,

  'POST /messages/:id': ask => {
    const { message, chat } = ownMessageIn(ask)
    const { text: written = '', attachments } = Message(ask.json)?.message ?? {}
    // A missing text empties the message, while missing attachments leave the old ones in place.
    message.text = written
    if (attachments) message.attachments = [...attachments, ...linksIn(ask, written)]
    return tellChange(ask, chat, message, 'message.updated')
  },

  /** Also in a frozen chat. */
  'DELETE /messages/:id': ask => {
    const { message, chat } = ownMessageIn(ask)
    // The message is only marked, not removed, so it can still be announced and returned with its
    // date of deletion.
    message.deleted_at = new Date().toISOString()
    return tellChange(ask, chat, message, 'message.deleted')
  },

  'GET /messages/:id/replies': ask => {
    const { message, chat } = messageIn(ask)
    const { query, state, user } = ask
    // Replies are paged by the same rules as the messages of a chat.
    const messages = choose(messagesIn(state, chat, message.id), Range(Object.fromEntries(query)))
    return bare({ messages: messages.map(answer => chatMessageOf(state, answer, user.id)) })
  },

  'POST /messages/:id/reaction': ask => react(ask, Reaction(ask.json)?.reaction?.type),
  'DELETE /messages/:id/reaction/:type': ask => react(ask),

  'POST /moderation/mute/channel': ask => mute(ask, true),
  'POST /moderation/unmute/channel': ask => mute(ask, false),

  'POST /devices': ({ state, user, json }) => {
    const { id = '' } = Device(json) ?? {}
    // A device belongs to one user at a time: registering it again takes it from whoever had it
    // before.
    state.chat_devices = [...state.chat_devices.filter(known => known.id !== id), { id, user_id: user.id }]
    return bare({})
  },
  'DELETE /devices': ({ state, user, query }) => {
    // An entry goes only if both id and user fit, so nobody can sign off another user's device.
    state.chat_devices = state.chat_devices.filter(
      ({ id, user_id }) => id !== query.get('id') || user_id !== user.id,
    )
    return bare({})
  },
})
