/*
 * Plays each ordered pair of events between two written messages against a chat service in memory,
 * and checks that the outbox and the service agree in the end. `start` wires a new application to
 * such a service and returns the events by name together with `end`, which brings the network
 * back, lets five minutes pass and names the faults it finds. The clock is fake, so timers fire
 * only while `wait` moves it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ChatListener, ChatMessage } from '../../platform/chatService'
import { failure, startApplication } from '../applicationForTests'
import { type IFs, Storage } from '../Storage'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const wait = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds)
const pause = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds))
const chat = { type: 'space_admins', id: 'c' }
const done = async () => undefined
const fs = { saveJsonFile: done, loadJsonFile: done, setAside: done, forgetAside: done } as unknown as IFs

type Loss = 'request' | 'answer' | 'time'
type Params = { id?: string; message?: { id: string; text: string } }

/** A chat service in memory, which takes half a second for everything, and what a slow network makes of it. */
const playService = () => {
  const messages: ChatMessage[] = []
  const losses: Loss[] = []
  const service = {
    messages,
    losses,
    isFrozen: false,
    isOnline: true,
    tell: undefined as ChatListener | undefined,
  }
  const requests: Record<string, (params: Params) => object> = {
    sendMessage({ message: { id, text } = { id: '', text: '' } }) {
      if (service.isFrozen) throw failure(403)
      // An id is taken once. Sending again after a lost answer therefore meets a 400, and the
      // sender has to see from it that the message is there already.
      if (messages.some(message => message.id === id)) throw failure(400)
      const message = { id, text, user: { id: '2' }, created_at: new Date().toISOString() }
      messages.push(message)
      return { message }
    },
    deleteMessage({ id }) {
      const at = messages.findIndex(message => message.id === id)
      const message = messages[at]
      if (!message) throw failure(404)
      messages.splice(at, 1)
      return { message: { ...message, deleted_at: new Date().toISOString() } }
    },
    getMessages: () => ({ messages: [...messages] }),
    openChat: () => ({ channel: { ...chat, frozen: service.isFrozen }, messages: [...messages] }),
  }
  const answer = async (name: string, params: Params) => {
    // Only names that end in Message, such as sendMessage, use up a loss; getMessages does not.
    // The loss is taken when the request starts, not when it fails.
    const loss = /Message$/.test(name) ? losses.shift() : undefined
    await pause(250)
    // A lost request fails after 250 ms, before the service has done anything. A lost answer fails
    // after 500 ms, when the message already stands there, although both look the same to the
    // sender.
    if (!service.isOnline || loss === 'request') throw failure()
    if (loss === 'time') throw failure(503)
    // The async wrapper turns a thrown refusal into a rejected promise, so that a refusal also
    // takes the full 500 ms. A name without a handler is answered with an empty object.
    const work = (async () => requests[name]?.(params) ?? {})()
    await Promise.allSettled([work, pause(250)])
    if (!service.isOnline || loss === 'answer') throw failure()
    return work
  }
  return { service, answer }
}

const start = async () => {
  const { app, model } = startApplication()
  const { service, answer } = playService()
  const { getStreamClient, chatOutbox: outbox } = model
  const { chatClient } = getStreamClient
  app.storage = new Storage(fs)
  vi.spyOn(chatClient, 'connect').mockImplementation(async (user, listener) => {
    await pause(100)
    if (!service.isOnline) throw failure()
    chatClient.user = user
    service.tell = listener
  })
  vi.spyOn(chatClient, 'call').mockImplementation(answer as unknown as typeof chatClient.call)
  const signIn = () => {
    model.session.setTokens({ access_token: 'token', refresh_token: '' })
    model.profile.setFromApi({ id: '2', getstream_token: 'token' })
  }
  signIn()
  void getStreamClient.connect()
  await wait(1000)

  const written: string[] = []
  const givenUp = new Set<string>()
  let isDecided = false
  // Without a status the decision fails like a request that got no answer. Only 200 freezes the
  // chat and tells the listener of it, after 400 ms.
  const decide = (status?: number) => () => {
    const decision = async () => {
      await pause(400)
      if (status !== 200) throw failure(status)
      isDecided = true
      service.isFrozen = true
      service.tell?.onEvent({ kind: 'chatChanged', chat, data: { ...chat, frozen: true } })
    }
    void app.decideInChat(chat, { message: 'common.ok', decide: () => app.epoch.guard(decision()) })
  }
  const setOnline = (isOnline: boolean) => () => {
    service.isOnline = isOnline
    if (!isOnline) return
    service.tell?.onRecovered()
    app.missedReads.repeat()
  }
  const events: Record<string, () => unknown> = {
    'a message is written': () => {
      app.sendChatMessage(chat, `${written.length}`)
      // The id has to be read right after sending, while the new letter is still the last one in
      // the outbox.
      written.push(outbox.letters.at(-1)?.id ?? '')
    },
    'one is given up': () => {
      const [letter] = outbox.letters
      if (!letter) return
      givenUp.add(letter.id)
      app.giveChatMessageUp(letter)
    },
    'the next request gets lost': () => service.losses.push('request'),
    'the next answer gets lost': () => service.losses.push('answer'),
    'the service has no time': () => service.losses.push('time'),
    'the network goes': setOnline(false),
    'the network comes': setOnline(true),
    'the request is decided': decide(200),
    'a decision is refused': decide(422),
    'a decision gets no answer': decide(),
    'the application starts anew': () => {
      // The way through JSON leaves only what a saved outbox would hold, as after a real restart.
      outbox.load(JSON.parse(JSON.stringify(outbox.serialize())))
      app.deliverChatMessages()
    },
    'the access ends, and the user signs in again': () => {
      // The order counts: what was begun is kept before the logout and resumed once the same user
      // has tokens again.
      app.keepBegun()
      app.logout()
      signIn()
      app.resumeBegun()
      getStreamClient.connect().catch(() => {})
    },
    'a minute passes': () => wait(60_000),
  }

  const faults = () => {
    const { letters, pledges } = outbox
    const there = service.messages.map(({ id }) => id)
    const own = there.filter(id => written.includes(id))
    const waits = (id: string) => letters.some(letter => letter.id === id)
    // A letter that still waits for a frozen chat is not lost, because the service takes nothing
    // there any more.
    const isLost = (id: string) => !givenUp.has(id) && !there.includes(id) && !(service.isFrozen && waits(id))
    const wrong: Record<string, boolean> = {
      'a message is lost': written.some(isLost),
      'a message stands twice': new Set(there).size < there.length || there.some(waits),
      'what was given up stands there': !service.isFrozen && there.some(id => givenUp.has(id)),
      'they are out of order': own.join() !== written.filter(id => own.includes(id)).join(),
      'something is on its way for ever':
        pledges.length > 0 || letters.some(({ state }) => state !== 'refused'),
      'the chat tells of a decision that was not made': !isDecided && own.length < there.length,
    }
    return Object.keys(wrong).filter(fault => wrong[fault])
  }
  const end = async () => {
    setOnline(true)()
    await wait(5 * 60_000)
    const found = faults()
    getStreamClient.clear()
    app.epoch.end()
    return found
  }
  return { events, end }
}

/** Whatever happens to a message and to a decision, everybody reads the same in the end. */
test.each([
  ['at once', 0],
  ['while the other is on its way', 700],
])(
  'nothing that is said in a chat is lost, said twice or left over, though one thing follows another %s',
  async (_, after) => {
    const names = Object.keys((await start()).events)
    const found: string[] = []
    // Thirteen events make 169 paths for each of the two pauses, and an event may also follow
    // itself.
    for (const first of names)
      for (const second of names) {
        const path = ['a message is written', first, second, 'a message is written']
        const { events, end } = await start()
        for (const name of path) {
          await events[name]?.()
          // A request takes 500 ms. After a pause of 0 the next event finds it still under way,
          // after 700 a single one has been answered.
          await wait(after)
        }
        const faults = await end()
        if (faults.length) found.push(`${path.join(', ')}: ${faults.join(', ')}`)
        // Timers left over from this path would otherwise fire while the next one is played.
        vi.clearAllTimers()
      }
    expect(found.slice(0, 6)).toEqual([])
  },
  60_000,
)
