/*
 * Draws the request chat for several kinds of request, and in states such as loading, failed,
 * frozen and with unsent letters. `chat` wraps a preparation that returns a controller and runs it
 * on the first draw only. `open` covers the plain case, while `writing` and `reopen` build the
 * longer ones; all three add the chat to the stores before they ask for its controller.
 */
import type { ReactNode } from 'react'
import { addChat, chatOf, picture, talk } from '../../components/chats/sampleChats'
import { appProvider } from '../../core/appProvider'
import type { Samples } from '../../dev/samples'
import { DraftAttachment } from '../../models/chats/DraftAttachment'
import type { SpaceJoinController } from '../../models/chats/SpaceJoinController'
import { RequestChatScreen } from './RequestChatScreen'

/** Fills the stores once, however often the screen is drawn. */
const chat = (prepare: () => SpaceJoinController): (() => ReactNode) => {
  let ctrl: SpaceJoinController | undefined
  return () => {
    // `prepare` is called only while there is no controller, so a redraw does not add the chat or
    // its letters a second time.
    ctrl ??= prepare()
    return <RequestChatScreen route={{ params: { ctrl } }} />
  }
}

/**
 * Each chat made here has the id 'c'. Both calls need the same type, so the second one reads it
 * from `given`.
 */
const open = (given: Parameters<typeof addChat>[1]) =>
  chat(() => {
    addChat('c', given)
    return chatOf('c', given.type)
  })

/**
 * Puts everything unsent into one chat: two letters that are 'unanswered', one of them with a
 * picture, a third that is 'sending', and a draft with text and two files. The id 'unsent' ties
 * the chat, the letters and the draft together, so it has to be the same in every call.
 */
const writing = () => {
  addChat('unsent', { type: 'space_admins', messages: talk.slice(0, 3), isModerator: true })
  const { chatOutbox, chatDrafts } = appProvider.application.model
  // Spread into each letter, so that all three go to the same chat.
  const to = { type: 'space_admins', chatId: 'unsent' }
  chatOutbox.load({
    letters: [
      {
        ...to,
        id: 'a',
        text: 'This one found no network',
        state: 'unanswered',
        createdAt: new Date().toISOString(),
      },
      {
        ...to,
        id: 'c',
        text: 'Neither did this picture',
        attachments: [picture],
        state: 'unanswered',
        createdAt: new Date().toISOString(),
      },
      { ...to, id: 'b', text: 'On its way', state: 'sending', createdAt: new Date().toISOString() },
    ],
  })
  const draft = chatDrafts.open('unsent')
  draft.setText('Half a thought, and\nhere is the other half')
  draft.attach(
    new DraftAttachment({ url: 'a', filename: 'Our summer menu.pdf', mime: 'application/pdf', size: 1 }, 'a'),
  )
  // Unlike the file above, this one gets no second argument, and it is marked as failed before it
  // is attached. The draft thus holds one file of each sort.
  const lost = new DraftAttachment({ url: 'b', filename: 'Prices.pdf', mime: 'application/pdf', size: 1 })
  lost.setFailed(true)
  draft.attach(lost)
  return chatOf('unsent', 'space_admins')
}

/** The user goes on with a letter that is in the archive. */
const reopen = (failed: boolean) => {
  addChat('archived', { type: 'space_admins', messages: talk.slice(0, 3), data: { frozen: true } })
  // The callback sets the controller up for reopening. With `failed` false the result serves as
  // the loading sample, with true as the failed one.
  return chatOf('archived', 'space_admins', ctrl => {
    ctrl.setReopens('5')
    ctrl.setFailed(failed)
  })
}

/**
 * Some keys hold a variant and not what they say: `empty` of the brand chat has messages and is
 * frozen, and `failed` of the ambassador chat has a banned creator.
 */
export const samples: Samples = {
  'Chat with administrators': {
    full: open({ type: 'space_admins', messages: talk, isModerator: true, unread: 2 }),
    empty: open({ type: 'space_admins' }),
    loading: chat(() => chatOf('c', 'space_admins')),
    failed: chat(() => chatOf('c', 'space_admins', ctrl => ctrl.setFailed(true))),
  },
  'Chat with administrators that was archived': {
    loading: chat(() => reopen(false)),
    failed: chat(() => reopen(true)),
  },
  'Chat with something unsent': { full: chat(writing) },
  'Chat about an ambassador': {
    full: open({ type: 'brand_ambassador_request', messages: talk.slice(0, 3), isModerator: true }),
    empty: open({
      type: 'brand_ambassador_request',
      data: { created_by: { id: '1' } },
      messages: talk.slice(2, 3),
    }),
    failed: open({
      type: 'brand_ambassador_request',
      messages: talk.slice(0, 2),
      isModerator: true,
      data: { created_by: { id: '7', name: 'Anna Lund', banned: true } },
    }),
  },
  'Chat about a brand': {
    full: open({ type: 'brand_request', messages: talk.slice(0, 3) }),
    empty: open({ type: 'brand_request', messages: talk.slice(0, 3), data: { frozen: true } }),
  },
  'Chat about joining': { full: open({ type: 'membership', messages: talk.slice(0, 1) }) },
}
