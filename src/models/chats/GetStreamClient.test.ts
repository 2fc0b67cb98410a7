/*
 * Runs the chat client against a chat service that startChats sets up and that the tests steer:
 * `control` changes chats, cuts lines and sets rules for how requests are answered, while `say`
 * writes as some person. The tests share that service, so reset runs after each one and stop after
 * the last. A test enters as a user, connects, lets something happen at the service and watches
 * badges and chats follow. Most of that arrives by events or background reads, hence the many
 * polls; a plain expect marks what must hold at once.
 */
import { afterAll, afterEach, expect, test, vi } from 'vitest'
import { ApiError } from '../../api/ApiError'
import { startChats } from './chatsForTests'

const { people, enter, say, state, control, reset, stop, textsIn } = await startChats()
const { emma, daniel, sofia } = people
/**
 * Imported here because a static import would be evaluated before startChats has run.
 */
const { ChatsFilteredList } = await import('./ChatsFilteredList')
afterEach(reset)
afterAll(stop)

type Client = ReturnType<typeof enter>['model']['getStreamClient']
/**
 * The third number is a part of the second, not an addition: [0, 1, 1] means one unread brand
 * request, which is archived.
 */
const counts = (client: Client) => [
  client.unreadAdminChannelsCount,
  client.unreadBrandRequestsChannelsCount,
  client.unreadBrandRequestsChannelsFrozenCount,
]

test('badges follow what others write, what the user reads and what is archived', async () => {
  const { app, model } = enter(emma)
  const client = model.getStreamClient
  await client.connect()
  // connect() starts counting without waiting for the result, so the numbers may still be missing
  // when it resolves.
  await expect.poll(() => counts(client)).toEqual([1, 1, 0])

  // Capitals do no harm: a chat that is already watched is found by its id alone, and otherwise
  // getChannel lowers the type before it asks.
  const chat = await client.getChannel('SPACE_ADMINS', 'admins-1')
  app.markChatRead(chat)
  // No poll here: the badge has to fall in the same moment, before the service has confirmed
  // anything. The poll for last_read then shows that the service was told as well.
  expect(counts(client)).toEqual([0, 1, 0])
  const lastRead = async () =>
    (await state()).chats.find(({ id }) => id === 'admins-1')?.members.find(({ user_id }) => user_id === emma)
      ?.last_read
  await expect.poll(lastRead).toBeTruthy()
  await say('admins-1', daniel, 'One more question')
  await expect.poll(() => counts(client)).toEqual([1, 1, 0])

  // A chat that did not exist when the counts were read.
  await control('chats', { id: 'new', type: 'space_admins', author: daniel, moderators: [emma] })
  // The client has no such chat yet, but space_admins is a counted kind, so the event makes it
  // read the chat and count it: 1 becomes 2.
  await say('new', daniel, 'Hello')
  await expect.poll(() => counts(client)).toEqual([2, 1, 0])
  // What the user writes elsewhere counts nowhere, and a web chat is not counted here.
  await say('new', emma, 'Hello yourself')
  await control('chats', { id: 'web', type: 'direct', author: daniel, moderators: [emma] })
  await say('web', daniel, 'Lunch?')
  // Emma's own message takes the chat "new" off the badge, 2 back to 1, and "direct" is not among
  // the counted kinds.
  await expect.poll(() => counts(client)).toEqual([1, 1, 0])

  await control('chats', { id: 'admins-1', frozen: true })
  await control('chats', { id: model.getStreamChats.unreadBrandRequests[0]?.id, frozen: true })
  // Archiving takes a letter to administrators off its badge, but leaves a brand request in the
  // second number and adds it to the third.
  await expect.poll(() => counts(client)).toEqual([0, 1, 1])
  await control('chats', { id: model.getStreamChats.unreadBrandRequests[0]?.id, remove: emma })
  await expect.poll(() => counts(client)).toEqual([0, 0, 0])
})

test('what happened while the line was broken is made up for', async () => {
  const { model } = enter(emma)
  const client = model.getStreamClient
  await client.connect()
  const chat = await client.getChannel('space_admins', 'admins-1')
  // This is what gets the chat read again after the break. The query for unread letters leaves
  // archived ones out, so it could not report that this one is now frozen.
  client.setActiveChannel(chat.id, chat.type)
  await control('chats', { close: emma })
  await say('admins-1', daniel, 'Anybody there?')
  await control('chats', { id: 'admins-1', frozen: true })
  await vi.waitFor(() => expect(chat.lastMessage?.text).toBe('Anybody there?'), 5000)
  expect(chat.isFrozen).toBe(true)
  // A lost line does not reset the flag; only disconnect() does.
  expect(client.connected).toBe(true)
})

test.each([
  ['archived', { frozen: true }],
  ['left', { remove: emma }],
])('a chat that was %s while the application was away counts no longer', async (_how, change) => {
  const { model } = enter(emma)
  const client = model.getStreamClient
  await client.connect()
  await expect.poll(() => counts(client)).toEqual([1, 1, 0])
  // Disconnecting keeps the old counts, so the badge would still show 1 if the next connect() did
  // not correct it.
  client.disconnect()
  await control('chats', { id: 'admins-1', ...change })
  // In both cases the query for unread letters no longer returns admins-1. The page is shorter
  // than 30, so nothing can be hidden behind it, and loadUnread marks the missing chat as read.
  await client.connect()
  await expect.poll(() => counts(client)).toEqual([0, 1, 0])
})

test('an answer that comes late undoes nothing that has happened in a chat since', async () => {
  const { app, model } = enter(emma)
  const client = model.getStreamClient
  await client.connect()
  const [brand] = (await state()).chats.filter(({ type }) => type === 'brand_ambassador_request')
  await control('chats', { id: 'taken', type: 'space_admins', author: daniel, moderators: [emma] })
  await expect.poll(() => model.getStreamChats.get('taken')).toBeTruthy()
  await expect.poll(() => counts(client)).toEqual([1, 1, 0])
  await control('rules', { path: '/getstream/channels', delay: 500 })
  const late = client.findChats({ filter: { members: { $in: [emma] } }, sort: [], limit: 30 })
  // Gives the question time to leave, so that its answer describes the chats before the changes
  // below.
  await new Promise(resolve => setTimeout(resolve, 100))
  app.markChatRead(await client.getChannel('space_admins', 'admins-1'))
  await control('chats', { id: brand?.id, frozen: true })
  await control('chats', { id: 'taken', remove: emma })
  await expect.poll(() => [counts(client), model.getStreamChats.isGone('taken')]).toEqual([[0, 1, 1], true])
  // The late answer still hands the chat to whoever asked, but addFromApi does not put it back
  // among the known ones, since its removal was noted after the question.
  expect((await late).map(({ id }) => id)).toContain('taken')
  expect([counts(client), model.getStreamChats.isGone('taken')]).toEqual([[0, 1, 1], true])
})

test('a request to join that arrives under the eyes of the user is counted once they look away', async () => {
  const { model, sent } = enter(emma, { getSpaceJoinRequests: [{ id: '1' }] })
  await model.getStreamClient.connect()
  model.spaceJoinRequests.setOnScreen(true)
  await control('chats', { id: 'new', type: 'membership', author: daniel, moderators: [emma] })
  // A poll would succeed at once on an empty list, so the test waits until the event has had time
  // to arrive.
  await new Promise(resolve => setTimeout(resolve, 100))
  expect(sent).toEqual([])
  // Fulfils the condition countJoinRequests waits for, and only then are the requests fetched.
  model.spaceJoinRequests.setOnScreen(false)
  await expect.poll(() => model.spaceJoinRequests.count).toBe(1)
})

test.each([
  ['is gone when the service has none for the user', 404, true],
  ['may be read later when the service stumbles', 500, false],
])('a chat that cannot be read %s', async (_name, status, isGone) => {
  const { model } = enter(emma)
  await control('chats', { id: 'new', type: 'membership', author: daniel, moderators: [emma] })
  // The chat does exist for the user, so the status alone decides: 404 is among those that close a
  // chat, 500 is not. Both reach the caller as errors.
  await control('rules', { path: '/getstream/channels/membership/*', status })
  const reading = model.getStreamClient.getChannel('membership', 'new')
  await expect(reading).rejects.toMatchObject({ httpStatus: status })
  expect(model.getStreamChats.isGone('new')).toBe(isGone)
})

test('a chat that was taken away is asked for again, since it may have been given back unheard', async () => {
  const { app, model } = enter(emma)
  await model.getStreamClient.getChannel('space_admins', 'admins-1')
  await control('chats', { id: 'admins-1', remove: emma })
  const isGone = () => model.getStreamChats.isGone('admins-1')
  await expect.poll(isGone).toBe(true)
  // Its screen closes as soon as the chat is gone.
  app.getChatController({ channelId: 'admins-1' }, 'space_admins')
  // Must stay free of awaits after the controller is made: the mark is lifted at once, and returns
  // when the service refuses the new read.
  expect(isGone()).toBe(false)
  await expect.poll(isGone).toBe(true)
})

test('an answer without a chat is a failed request, which its screen offers to repeat', async () => {
  const { app } = enter(emma)
  // The answer succeeds but names no channel. addFromApi then yields nothing, and getChannel turns
  // that into an ApiError.
  await control('rules', { path: '/getstream/channels/*', times: 0, status: 200, body: {} })
  const ctrl = app.getChatController({ channelId: 'admins-1' }, 'space_admins')
  await expect(app.loadRequestChat(ctrl)).rejects.toBeInstanceOf(ApiError)
  expect(ctrl.failed).toBe(true)
})

test('a chat that is asked for while the connection is being made waits for it', async () => {
  const { model } = enter(emma)
  const client = model.getStreamClient
  // Both calls end up in connect(), and the later one is given the attempt already under way.
  const [, chat] = await Promise.all([client.connect(), client.getChannel('space_admins', 'admins-1')])
  expect(chat.messages).toHaveLength(1)
  // The chat is no longer watched after this, so the next getChannel connects and reads again, yet
  // fills the same object.
  client.disconnect()
  expect(client.connected).toBe(false)
  // The application comes back to the front: the same chat goes on.
  expect(await client.getChannel('space_admins', 'admins-1')).toBe(chat)
  expect(client.connected).toBe(true)
})

test('a service that is not there at the start is asked again, and so is what it was to say', async () => {
  const { app, model } = enter(emma)
  vi.stubGlobal(
    'WebSocket',
    class extends WebSocket {
      constructor() {
        // Puts the real WebSocket back first, so just this one attempt goes astray and the next
        // reaches the service.
        vi.unstubAllGlobals()
        super('ws://localhost:1')
      }
    },
  )
  const ctrl = app.getChatController({ channelId: 'admins-1' }, 'space_admins')
  await expect.poll(() => ctrl.failed).toBe(true)
  // The first retry comes after 1000 ms. By then the pause has doubled to 2000, which tells
  // connect() to repeat the missed reads, and so the controller gets its chat.
  await expect.poll(() => ctrl.channel?.id, { timeout: 4000 }).toBe('admins-1')
  expect(ctrl.failed).toBe(false)
  await expect.poll(() => counts(model.getStreamClient)).toEqual([1, 1, 0])
})

test('badges that could not be counted are counted later', async () => {
  const { app, model } = enter(emma)
  // The retry of a failed count would come after 30 seconds; this one time it comes after 50 ms.
  // The returned function is needed because the client cancels through it.
  vi.spyOn(app.epoch, 'later').mockImplementationOnce(run => {
    const timer = setTimeout(run, 50)
    return () => clearTimeout(timer)
  })
  // One count sends two queries, letters and brand requests, so two failures use up exactly the
  // first round.
  await control('rules', { path: '/getstream/channels', status: 503, times: 2 })
  await model.getStreamClient.connect()
  await expect.poll(() => counts(model.getStreamClient)).toEqual([1, 1, 0])
})

test('a badge climbs with what others write, and not while a list reads on through many unread chats', async () => {
  const ids = Array.from({ length: 32 }, (_, at) => `more-${at}`)
  for (const id of ids) {
    await control('chats', { id, type: 'space_admins', author: daniel, moderators: [emma] })
    await say(id, daniel, 'Hello')
  }
  const { app, model } = enter(emma)
  const client = model.getStreamClient
  await client.connect()
  // With admins-1 there are 33 unread letters, but one query brings 30 at most. The three left
  // over are the "others" below, which the list reads without counting them.
  await expect.poll(() => counts(client)).toEqual([30, 1, 0])
  const [counted] = model.getStreamChats.unreadAdmin
  const list = new ChatsFilteredList(model, [{ id: 'Membership', text: 'Membership' }])
  await list.load()
  await list.loadMore()
  const others = list.list.filter(({ unread, isCounted }) => unread && !isCounted)
  expect(others).toHaveLength(3)
  expect(counts(client)).toEqual([30, 1, 0])
  await say(others[0]?.id ?? '', daniel, 'Hello again')
  await expect.poll(() => counts(client)).toEqual([31, 1, 0])
  if (counted) app.markChatRead(counted)
  expect(counts(client)).toEqual([30, 1, 0])
})

test('the next user of the phone finds nothing of the last one', async () => {
  const { app, model } = enter(emma)
  const client = model.getStreamClient
  await client.connect()
  model.device.setFirebaseToken('phone')
  client.saveNotificationToken('phone')
  client.setActiveChannel('admins-1', 'space_admins')
  await expect.poll(async () => (await state()).chat_devices).toHaveLength(1)
  // The farewell of the device gets lost, so the service still has it on record after the logout.
  await control('rules', { method: 'DELETE', path: '/getstream/devices', drop: 'before' })
  const late = client.getChannel('brand_ambassador_request', 'admins-1')
  // Nobody awaits this request, so a rejection would otherwise surface as unhandled.
  late.catch(() => {})
  app.logout()
  expect([counts(client), client.activeChannel, model.getStreamChats.channelList]).toEqual([
    [0, 0, 0],
    undefined,
    [],
  ])

  model.session.setTokens({ access_token: 'other', refresh_token: '' })
  model.profile.setFromApi({ id: sofia, getstream_token: `chat-token-${sofia}` })
  await client.connect()
  await expect.poll(() => counts(client)).toEqual([0, 1, 0])
  expect(model.getStreamChats.channelList.map(({ type }) => type)).toEqual(['brand_request'])
  // The phone was out of reach when the last user left.
  await expect
    .poll(async () => {
      // Asks again on each round without waiting; a later round sees the device gone.
      void model.device.departures.finish()
      return (await state()).chat_devices
    })
    .toEqual([])
})

test('two people have one conversation, whoever begins it', async () => {
  const begin = async (user: string, other: string) => {
    const { model } = enter(user)
    await model.getStreamClient.connect()
    return (await model.getStreamClient.createDirectChannel(other))?.id
  }
  const id = await begin(emma, daniel)
  // Without this check two missing ids would pass as equal in the next line.
  expect(id).toBeTruthy()
  expect(await begin(daniel, emma)).toBe(id)
})

test('a token that was replaced is read anew, and nothing is lost in between', async () => {
  const { app, model } = enter(emma, { getProfile: { id: emma, getstream_token: `chat-token-${emma}` } })
  // The refused token is still the one in the profile at the retry, which is why open() fetches
  // the profile first and finds the valid one.
  model.profile.setFromApi({ id: emma, getstream_token: 'outdated' })
  await expect(model.getStreamClient.connect()).rejects.toThrow()
  await expect.poll(() => counts(model.getStreamClient), { timeout: 3000 }).toEqual([1, 1, 0])

  await control('rules', { path: '/getstream/channels/space_admins/admins-1/message', status: 401 })
  app.sendChatMessage({ type: 'space_admins', id: 'admins-1' }, 'Gladly')
  await expect.poll(() => model.chatOutbox.letters, { timeout: 3000 }).toEqual([])
  expect(await textsIn('admins-1')).toContain('Gladly')

  // Whoever changes a message is not asked to do it again.
  const chat = await model.getStreamClient.getChannel('space_admins', 'admins-1')
  const message = chat.messages.find(({ text }) => text === 'Gladly')
  // Here ask() itself sends the request a second time, after connecting anew, so the edit needs no
  // outbox.
  await control('rules', { path: '/getstream/messages/*', status: 401 })
  if (message) await app.editChatMessage(chat, message, 'With pleasure')
  expect(await textsIn('admins-1')).toContain('With pleasure')
})

test('what was asked for when the application went away opens no line behind its back', async () => {
  const { model } = enter(emma)
  const client = model.getStreamClient
  await client.connect()
  await control('rules', { path: '/getstream/channels/space_admins/*', delay: 300 })
  const reading = client.ask('openChat', { type: 'space_admins', id: 'admins-1' })
  // Falls between the question and its answer at 300 ms. The method can be passed bare because
  // autoBind ties it to the client.
  setTimeout(client.disconnect, 100)
  // ask() repeats only after a refused token. Repeating after this failure would connect again.
  await expect(reading).rejects.toThrow()
  expect(client.connected).toBe(false)
})

test('without a token nobody is connected', async () => {
  const { model } = enter(emma)
  model.profile.setFromApi({ id: emma })
  await expect(model.getStreamClient.connect()).rejects.toThrow('Profile does not contain streamToken')
})
