/*
 * Draws a thread with answers, without answers and while it loads. Each sample prepares the chat
 * first and then opens the thread of the first message in `talk`.
 */
import { addChat, talk, waitForever } from '../../components/chats/sampleChats'
import type { Samples } from '../../dev/samples'
import { ChannelController } from '../../models/chats/ChannelController'
import { ThreadScreen } from './ThreadScreen'

const [question, ...answers] = talk

const thread = (id: string) => {
  const ctrl = new ChannelController(id, 'main_space')
  ctrl.thread = question
  return <ThreadScreen route={{ params: { ctrl } }} />
}

export const samples: Samples = {
  ThreadScreen: {
    full: () => {
      // `parent_id` makes these messages answers to the question; without it they would be
      // ordinary messages of the channel.
      const messages = answers.map(answer => ({ ...answer, parent_id: question?.id }))
      addChat('answered', { type: 'main_space', messages })
      return thread('answered')
    },
    empty: () => {
      addChat('unanswered', { type: 'main_space' })
      return thread('unanswered')
    },
    loading: () => {
      waitForever()
      return thread('unknown')
    },
  },
}
