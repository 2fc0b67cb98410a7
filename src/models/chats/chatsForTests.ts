import { vi } from 'vitest'
import { startForTests } from '../../../backend/askForTests.ts'
import type { State } from '../../../backend/state.ts'
import type { startApplication } from '../../core/applicationForTests'

/** The application before a real chat service, in which others write through `control`. */
export const startChats = async () => {
  const { url, stop, control, reset } = await startForTests()
  vi.stubEnv('EXPO_PUBLIC_LOCAL_BACKEND', url)
  const { startApplication: start, failure } = await import('../../core/applicationForTests')
  const { Storage } = await import('../../core/Storage')
  const done = async () => {}
  const fs = {
    ApplicationDataDir: '',
    saveJsonFile: done,
    loadJsonFile: done,
    setAside: done,
    forgetAside: done,
  }
  let running: ReturnType<typeof startApplication> | undefined
  const leave = () => running?.model.getStreamClient.disconnect()
  return {
    /** Emma owns a space to whose administrators Daniel has written, and Sofia decides who becomes a brand. */
    people: { emma: '1', daniel: '2', sofia: '5' },
    stop: async () => {
      leave()
      await stop()
    },
    reset: async () => {
      leave()
      await reset()
    },
    control,
    failure,
    state: () => control<State>('state'),
    say: (id: string, user_id: string, text: string) =>
      control('chats', { id, messages: [{ user_id, text }] }),
    /** What stands in a chat, as everybody sees it. */
    textsIn: async (id: string) =>
      (await control<State>('state')).chat_messages
        .filter(({ chat_id, deleted_at }) => chat_id === id && !deleted_at)
        .map(({ text }) => text),
    enter: (id: string, answers: Parameters<typeof startApplication>[0] = {}) => {
      running = start(answers)
      running.app.storage = new Storage(fs)
      running.model.session.setTokens({ access_token: 'token', refresh_token: '' })
      running.model.profile.setFromApi({ id, getstream_token: `chat-token-${id}`, profile_space_id: '101' })
      return running
    },
  }
}
