/*
 * Opens a chat for each membership, brand or ambassador request and each administrators' channel
 * in the state, and writes its first messages. The requests and spaces must already be in the
 * state, because the chats are built from them. One helper does the storing, and the loops differ
 * in the maker of the chat, the texts and the age.
 */
import { makeChat, type NewChat } from '../chats.ts'
import {
  chatOfAdministrators,
  chatOfAmbassadorRequest,
  chatOfBrandRequest,
  chatOfMembership,
} from '../requestChats.ts'
import type { State } from '../state.ts'
import { ago, hour, minute } from './times.ts'

const reasons = [
  'Hello! I pass by every morning and would love to be part of this.',
  'Hi, a friend told me about you. May I join?',
  'Good evening! I would like to help with the summer party.',
]

/** The chats of all requests that wait for an answer, each with what the asking side has written. */
export const converse = (state: State): void => {
  // Messages follow the chat's start at one-minute steps: in a chat five hours old, two texts were
  // written one and two minutes after it began. All come from the chat's author, the asking side.
  const begin = (given: NewChat, texts: string[], age: number) => {
    const chat = makeChat(given, ago(age))
    state.chats.push(chat)
    texts.forEach((text, at) => {
      const written = ago(age - (at + 1) * minute)
      state.chat_messages.push({
        id: `${chat.id}-${at + 1}`,
        chat_id: chat.id,
        user_id: given.author,
        text,
        attachments: [],
        created_at: written,
        updated_at: written,
        reactions: [],
      })
    })
  }
  const ownerOf = (spaceId: string) => state.spaces.find(({ id }) => id === spaceId)?.user_id ?? ''

  // Only memberships still being processed get a chat; accepted ones, such as those of owners, are
  // passed over.
  const waiting = state.memberships.filter(({ status }) => status === 'processing')
  waiting.forEach((membership, at) => {
    // Ages rise by an hour, starting at two, so the chats don't share one time. The three reasons
    // repeat from the fourth request on.
    begin(chatOfMembership(state, membership), [reasons[at % reasons.length] ?? ''], (at + 2) * hour)
  })
  for (const request of state.brand_requests)
    begin(
      chatOfBrandRequest(state, request, ownerOf(request.space_id)),
      ['Good morning! We have outgrown our first kitchen and would like to become a brand.'],
      20 * hour,
    )
  for (const request of state.ambassador_requests)
    begin(
      chatOfAmbassadorRequest(state, request, ownerOf(request.space_id)),
      ['I have been a guest since the first day.', 'May I represent you at the school fair?'],
      5 * hour,
    )
  for (const channel of state.admins_channels)
    begin(
      chatOfAdministrators(state, channel),
      ['Hello! We print menus and signs here in town. Would a sample interest you?'],
      3 * hour,
    )
}
