/*
 * Runs ChatService against a backend that is started once for all tests. Each test connects users
 * through start, which writes down what their listeners hear, then sends requests or lets
 * backend.control act from the service's side. Events come over the websocket, apart from the
 * answers to requests, so the tests poll what was written down instead of reading it at once.
 */
import { afterAll, afterEach, expect, test, vi } from 'vitest'
import { startForTests } from '../../../backend/askForTests.ts'
import { type ChatEvent, type ChatListener, ChatService } from '.'

const backend = await startForTests()
afterAll(() => backend.stop())

const services: ChatService[] = []
afterEach(async () => {
  // splice(0) hands over the services and empties the list in one go, so the next test starts with
  // none. They disconnect before the reset, while their listeners can no longer be told of it.
  for (const service of services.splice(0)) service.disconnect()
  await backend.reset()
})

/** The chat between Emma, who administers a space, and Daniel, who has written to her. */
const chat = { type: 'space_admins', id: 'admins-1' }
const emma = { userId: '1', token: 'chat-token-1' }
const daniel = { userId: '2', token: 'chat-token-2' }

const start = async (user: typeof emma, timeout = 2000) => {
  const service = new ChatService({ address: `${backend.url}/getstream`, apiKey: 'key', timeout })
  // Stands before connect, so that a service whose connecting fails is disconnected afterwards as
  // well.
  services.push(service)
  const events: ChatEvent[] = []
  const heard: string[] = []
  const listener: ChatListener = {
    onEvent: event => void events.push(event),
    // Ids are joined by commas, and an empty list leaves "muted " with its trailing space. That is
    // what opening a line writes when no chat is muted.
    onMuted: ids => void heard.push(`muted ${ids}`),
    onRecovered: () => void heard.push('recovered'),
    onLost: () => void heard.push('lost'),
    onRefused: () => void heard.push('refused'),
  }
  await service.connect(user, listener)
  // A function, so that each poll reads the events anew. An event without a message is its kind
  // alone, as in "read".
  const said = () => events.map(({ kind, message }) => `${kind} ${message?.text ?? ''}`.trim())
  return { service, listener, events, heard, said }
}

/**
 * The id follows from the text: "Hi" becomes "m-Hi", which later requests use to name the message,
 * and the same text twice is the same id twice.
 */
const letter = (text: string) => ({ chat, message: { id: `m-${text}`, text, attachments: [] } })

test('two people talk to each other', async () => {
  const [one, other] = [await start(emma), await start(daniel)]
  const { messages, membership } = await one.service.call('openChat', chat)
  expect(messages?.[0]?.text).toMatch(/^Hello!/)
  expect(membership?.is_moderator).toBe(true)

  // Daniel has not opened the chat, and hears of it all the same.
  await one.service.call('sendMessage', letter('Hi'))
  await expect.poll(other.said).toEqual(['message Hi'])
  await other.service.call('openChat', chat)
  await other.service.call('sendMessage', letter('Good evening'))
  await expect.poll(one.said).toContain('message Good evening')

  await one.service.call('react', { id: 'm-Good evening', type: 'love' })
  await other.service.call('editMessage', { id: 'm-Good evening', text: 'Good morning', attachments: [] })
  await one.service.call('deleteMessage', { id: 'm-Hi' })
  await one.service.call('markRead', chat)
  await expect.poll(one.said).toContain('read')
  // The whole list in order: Daniel hears his own message too, and the reaction, the edit and the
  // deletion all arrive as messageChanged. The reaction still carries "Good evening", the edit
  // "Good morning", and Emma's reading is not told to him.
  await expect
    .poll(other.said)
    .toEqual([
      'message Hi',
      'message Good evening',
      'messageChanged Good evening',
      'messageChanged Good morning',
      'messageChanged Hi',
    ])
  const state = await other.service.call('openChat', chat)
  expect(state.messages?.at(-1)).toMatchObject({
    text: 'Good morning',
    latest_reactions: [{ type: 'love', user_id: '1' }],
  })
})

test('a message that is sent twice arrives once, and a closed chat takes none', async () => {
  const { service } = await start(daniel)
  await service.call('sendMessage', letter('Once'))
  await expect(service.call('sendMessage', letter('Once'))).rejects.toMatchObject({
    code: '4',
    httpStatus: 400,
  })
  await backend.control('chats', { id: chat.id, frozen: true })
  await expect(service.call('sendMessage', letter('Late'))).rejects.toMatchObject({ code: '17' })
  const { channel, messages } = await service.call('openChat', chat)
  expect(channel?.frozen).toBe(true)
  expect(messages?.filter(({ user }) => user?.id === '2').at(-1)?.text).toBe('Once')
})

test('a line that breaks off comes back by itself and says so', async () => {
  const { service, heard, said } = await start(emma)
  expect(await backend.control('chats', { close: '1' })).toEqual({ reached: 1 })
  // The list of muted chats comes before "recovered", because each opening passes it on first. The
  // first new attempt waits 500 ms.
  await expect.poll(() => heard).toEqual(['muted ', 'lost', 'muted ', 'recovered'])
  await service.call('openChat', chat)
  await backend.control('chats', { id: chat.id, messages: [{ user_id: '2', text: 'Still there?' }] })
  await expect.poll(said).toEqual(['message Still there?'])
})

test('a muted chat stays so while the line is only kept open', async () => {
  const { service, heard, said } = await start(emma)
  await service.call('openChat', chat)
  await service.call('mute', { chat, muted: true })
  // On a line that stands this sends a heartbeat at once. Whatever its answer says about muted
  // chats must not reach the listener, or the list below would have a third entry.
  service.hurry()
  await backend.control('chats', { id: chat.id, messages: [{ user_id: '2', text: 'Are you asleep?' }] })
  await expect.poll(said).toContain('message Are you asleep?')
  expect(heard).toEqual(['muted ', `muted ${chat.id}`])
})

// The last column counts calls of onRefused: a refused token is reported there besides failing the
// connect, while an unreachable service only fails it.
test.each([
  ['a token that the service does not know', { userId: '1', token: 'old' }, backend.url, 1],
  ['a service that is not there', emma, 'http://localhost:1', 0],
])('connecting fails for %s, and nothing goes on in secret', async (_name, user, url, refusals) => {
  const service = new ChatService({ address: `${url}/getstream`, apiKey: 'key', timeout: 500 })
  const never = () => expect.unreachable()
  const onRefused = vi.fn()
  const listener = { onEvent: never, onMuted: never, onRecovered: never, onLost: never, onRefused }
  await expect(service.connect(user, listener)).rejects.toThrow()
  expect(onRefused).toHaveBeenCalledTimes(refusals)
  // The failed connect has cleared user and line, so the call ends before any request is sent.
  await expect(service.call('openChat', chat)).rejects.toThrow('no line')
})

test('the next user hears nothing of the one before, whose attempt ends', async () => {
  const { service, events, listener } = await start(emma)
  await service.call('openChat', chat)
  // Not awaited: the second connect has to begin while this one is still under way, and ends it
  // with "Disconnected".
  const late = service.connect(emma, listener)
  const seen: ChatEvent[] = []
  await Promise.all([
    expect(late).rejects.toThrow('Disconnected'),
    service.connect(daniel, { ...listener, onEvent: event => void seen.push(event) }),
  ])
  await backend.control('chats', { id: chat.id, messages: [{ user_id: '1', text: 'For Daniel' }] })
  await expect.poll(() => seen.length).toBe(1)
  // Checked once Daniel's event has arrived. Emma had opened this chat, yet her closed line passes
  // nothing on.
  expect(events).toEqual([])
  // Only members may read a chat.
  await expect(service.call('openChat', { type: 'brand_request', id: 'brand-1' })).rejects.toMatchObject({
    code: '17',
  })
})
