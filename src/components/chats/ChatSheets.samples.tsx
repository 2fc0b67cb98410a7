/*
 * Sets up sample screens for the sheets that open over a chat: the actions of a message and its
 * pictures. Each sample first puts a chat with prepared messages into the application, then finds
 * one message by its id and opens the sheet for it.
 */
import type { Application } from '../../core/Application'
import type { Samples } from '../../dev/samples'
import type { ChatMessage } from '../../platform/chatService'
import { Opening } from '../modals/Modals.samples'
import { addChat, talk } from './sampleChats'

type Open = (app: Application, message: ChatMessage) => void

/** What opens over a chat when one of its messages is pressed. */
const pressed =
  (id: string, open: Open) =>
  (app: Application): void => {
    // The chat has to be added before anything opens, because the actions look it up by this same
    // id.
    addChat('pressed', { type: 'space_admins', messages: talk })
    const message = talk.find(one => one.id === id)
    if (message) open(app, message)
  }

const actions: Open = (app, message) => {
  const chat = app.model.getStreamChats.get('pressed')
  if (chat) app.showMessageActions(chat, message)
}

export const samples: Samples = {
  'Actions of a message': {
    empty: () => <Opening open={pressed('4', actions)} />,
    full: () => <Opening open={pressed('3', actions)} />,
  },
  'Pictures of a message': {
    full: () => <Opening open={pressed('4', (app, message) => app.showChatPictures(message, 0))} />,
  },
}
