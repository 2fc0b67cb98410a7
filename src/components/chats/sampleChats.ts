/*
 * Supplies made-up people, messages and chats, and puts them into the application's model so that
 * chat components have something to show. addChat files a channel the way an API answer would be
 * filed, chatOf makes a controller for the same id and type, and connect and waitForever decide
 * what the stream client answers. These helpers share the one model of appProvider.application, so
 * it has to exist before they are called, and what one call leaves there is met by the next.
 */
import { runInAction } from 'mobx'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { addressOf } from '../../dev/addressOf'
import { SpaceJoinController } from '../../models/chats/SpaceJoinController'
import type { ChatData, ChatMember, ChatMessage } from '../../platform/chatService'

const face = (picture: number) => addressOf(picture)
/**
 * The id is repeated as user_id in the reaction to message 3 of the talk, so the two have to
 * change together.
 */
const anna = {
  id: '7',
  name: 'Anna Lund',
  image: face(require('../../../backend/media/people/01.jpg')),
  profile_space_id: '107',
}
/**
 * addChat gives this id to the profile, which makes messages from this user the reader's own.
 */
const own = { id: '1', name: 'Emma Lind', profile_space_id: '101' }
const cover = addressOf(require('../../../backend/media/places/cafe_avatar.jpg'))

/** Always the same time of day, and always today. */
const at = (minute: number): string => {
  // setHours works in local time: at(12) is 09:12 on the device's clock, written out as the same
  // moment in UTC.
  const time = new Date()
  time.setHours(9, minute, 0, 0)
  return time.toISOString()
}
/**
 * The number is 24 hours in milliseconds. It is subtracted from 09:00 today, once, when the module
 * loads.
 */
const yesterday = new Date(Date.parse(at(0)) - 86_400_000).toISOString()

/**
 * The extra fields are spread last, so they can replace any of the others, updated_at included.
 */
const message = (id: string, user: ChatMessage['user'], created_at: string, more: Partial<ChatMessage>) => ({
  id,
  user,
  created_at,
  updated_at: created_at,
  ...more,
})
export const picture = { type: 'image', image_url: cover }
const link = {
  type: 'image',
  og_scrape_url: 'https://lantern.example',
  title: 'Lantern Coffee',
  text: 'Coffee, bread and a long table by the river. Open every day from seven until the last guest has gone.',
  image_url: cover,
}

/** Everything that a message may hold. */
export const talk: ChatMessage[] = [
  message('1', anna, yesterday, { text: 'Hello! We print menus and signs here in town.' }),
  message('2', anna, yesterday, { text: 'Would a sample interest you? See https://prints.example' }),
  message('3', own, at(1), {
    text: 'Good morning, gladly!',
    latest_reactions: [{ type: 'love', user_id: '7' }],
  }),
  message('4', anna, at(3), { attachments: [picture, picture, picture, picture, picture] }),
  message('5', anna, at(3), { text: 'Добрый день! Это наши работы за прошлый год.' }),
  message('6', own, at(10), {
    text: 'مساء الخير، شكراً جزيلاً',
    attachments: [{ type: 'file', asset_url: 'https://a', title: 'Our summer menu.pdf' }],
  }),
  message('7', anna, at(12), { text: 'https://lantern.example', attachments: [link] }),
  message('8', anna, at(14), { text: 'Shall we meet there on Saturday?' }),
]

/**
 * Only the type has to be given; addChat fills in the rest: no messages, nothing unread, not a
 * moderator.
 */
interface Given {
  type: string
  data?: Partial<ChatData>
  isModerator?: boolean
  messages?: ChatMessage[]
  unread?: number
}

/**
 * Fields that each added chat starts from; the data given to addChat goes over them.
 */
const common: Partial<ChatData> = {
  name: 'Lantern Coffee',
  created_by: anna,
  created_at: yesterday,
  space_id: '5',
  space_name: 'Lantern Coffee',
  space_cover: cover,
  image: cover,
  brand_name: 'Lantern',
}

/** The service is there, and takes its time. */
export const waitForever = (): void => connect(appProvider.application.model, () => new Promise(() => {}))

/** Puts a chat among those that have been read. */
export const addChat = (id: string, given: Given): void => {
  const { model } = appProvider.application
  const { type, data, isModerator: is_moderator = false, messages = [], unread: unread_messages = 0 } = given
  // Both people are members of each chat added here, whatever its type.
  const members: ChatMember[] = [anna, own].map(user => ({ user_id: user.id, user }))
  // One action, so observers see the new profile id and the chat together and never one without
  // the other.
  runInAction(() => {
    model.profile.setFromApi({ id: own.id })
    const read = [{ user: own, unread_messages }]
    // Later spreads win: data replaces common fields, while id and type come last and cannot be
    // changed through data.
    const channel = { ...common, ...data, id, type }
    model.getStreamChats.addFromApi(
      { channel, members, membership: { is_moderator }, messages, read },
      own.id,
    )
  })
}

/**
 * The change is applied before the controller is returned, so a component first sees it already
 * altered.
 */
export const chatOf = (
  id: string,
  type: string,
  change?: (ctrl: SpaceJoinController) => void,
): SpaceJoinController => {
  const { model } = appProvider.application
  const ctrl = new SpaceJoinController(model, { id, type })
  change?.(ctrl)
  return ctrl
}

/** The service is there, and knows of no further chats unless it gives another answer. */
export const connect = ({ getStreamClient }: Root, ask = async (): Promise<object> => ({})): void => {
  // The function is replaced on the existing client, so whoever holds that client gets the new
  // answers, and the last call wins. It happens before connected turns true, because anything that
  // reacts to the connection may ask at once.
  Object.assign(getStreamClient, { ask })
  runInAction(() => {
    getStreamClient.connected = true
  })
}
