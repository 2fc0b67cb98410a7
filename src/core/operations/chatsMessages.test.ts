/*
 * Drives the chat operations against a chat service for tests and spoils single requests to see
 * what becomes of messages, changes, pictures and decisions. `open` signs a user in and reads the
 * texts that stand in the chat, so that a test can compare the end with them. Rules given to
 * `control` lose, delay or refuse the requests to a path, before or after the service has acted on
 * them. A restart is played by passing serialised state through JSON into a new or emptied model.
 * What happens in its own time is polled for.
 */
import { afterAll, afterEach, expect, test, vi } from 'vitest'
import { ChatChannel } from '../../models/chats/ChatChannel'
import { type ChatDraft, ChatDrafts } from '../../models/chats/ChatDrafts'
import { startChats } from '../../models/chats/chatsForTests'
import { DraftAttachment } from '../../models/chats/DraftAttachment'
import { files } from '../../platform/files'

const { failure, people, enter, control, reset, stop, textsIn } = await startChats()
const { emma, daniel } = people
afterEach(reset)
afterAll(stop)

const id = 'admins-1'
const address = { type: 'space_admins', id }
const messagePath = '/getstream/channels/space_admins/admins-1/message'

/**
 * `before` is read before a test does anything, so expectations build on it instead of repeating
 * the texts the chat starts with.
 */
const open = async (user = daniel) => {
  const started = enter(user)
  const chat = await started.model.getStreamClient.getChannel(address.type, id)
  return { ...started, chat, outbox: started.model.chatOutbox, before: await textsIn(id) }
}

test.each([
  ['the request never arrives', { drop: 'before' }, ['From the tunnel', 'Still in it']],
  // The chat has told of the first one. Was it still waiting, it would come back after it is deleted.
  ['the answer gets lost', { drop: 'after' }, ['Still in it']],
])('a message stays and arrives once when %s', async (_name, rule, waiting) => {
  const { app, chat, outbox, before } = await open()
  await control('rules', { path: messagePath, ...rule })
  app.sendChatMessage(address, 'From the tunnel')
  app.sendChatMessage(address, 'Still in it')
  // Both letters are in the outbox as soon as the calls return, before any request has been
  // answered.
  expect(outbox.lettersTo(id).map(({ text }) => text)).toEqual(['From the tunnel', 'Still in it'])
  // The second letter waits as well although the rule hit only the first one, since going ahead
  // would turn the order round.
  await expect
    .poll(() => outbox.letters.map(({ text, state }) => `${text} ${state}`))
    .toEqual(waiting.map(text => `${text} unanswered`))

  // Another process goes on with it.
  const saved = JSON.parse(JSON.stringify(outbox.serialize()))
  outbox.clear()
  outbox.load(saved)
  // The rule is used up by the first request, so this time both get through.
  app.deliverChatMessages()
  await expect.poll(() => outbox.letters).toEqual([])
  const all = [...before, 'From the tunnel', 'Still in it']
  expect(await textsIn(id)).toEqual(all)
  // The service and the chat's own list are both compared, because a message sent twice might show
  // in only one of them.
  expect(chat.messages.map(({ text }) => text)).toEqual(all)
})

test('a picture finds its way once there is a network, unless it was taken out again', async () => {
  const { app, model } = await open()
  const draft = model.chatDrafts.open(id)
  const uploads = '/getstream/channels/space_admins/admins-1/image'
  // Two times, once for the upload of each picture.
  await control('rules', { path: uploads, drop: 'before', times: 2 })
  const [kept, removed] = ['kept', 'removed'].map(filename => {
    const media = { url: `data:image/png,${filename}`, filename, mime: 'image/png', size: 4 }
    const attachment = new DraftAttachment(media)
    void app.attachToDraft(address, draft, attachment)
    return attachment
  })
  await expect.poll(() => [kept?.failed, removed?.failed]).toEqual([true, true])
  // Detaching has to keep the repeat below from uploading this picture, although it is marked as
  // failed just like the other.
  if (removed) draft.detach(removed)
  app.missedReads.repeat()
  await expect.poll(() => draft.canSend).toBe(true)
  // `canSend` has turned true by now, so the kept picture is up, while the empty address shows
  // that the removed one never followed.
  expect([kept?.address, removed?.address]).toEqual([expect.stringMatching(/uploads/), ''])
})

test('a restart keeps the pictures of a message, sent or not, as far as they are on the device', () => {
  const drafts = new ChatDrafts()
  for (const [url, address] of [['/a.jpg', 'https://x.example/a.jpg'], ['/b.jpg'], ['/gone.jpg']] as const)
    drafts.open(id).attach(new DraftAttachment({ url, filename: url, mime: 'image/jpeg', size: 4 }, address))
  // Only `/b.jpg` is on the device. `/a.jpg` stays because it already has an address, `/b.jpg`
  // stays as failed because it still needs its upload, and `/gone.jpg` has neither and is dropped.
  vi.spyOn(files, 'exists').mockImplementation(async path => path === '/b.jpg')
  const next = new ChatDrafts()
  next.load(JSON.parse(JSON.stringify(drafts.serialize())))
  const states = () => next.open(id).attachments.map(({ media, failed }) => [media.filename, failed])
  return expect.poll(states).toEqual([
    ['/a.jpg', false],
    ['/b.jpg', true],
  ])
})

test('an answer to a message outlives a lost network, and stays out of the chat around it', async () => {
  const { app, chat, outbox } = await open()
  const question = chat.messages[0]?.id ?? ''
  // The answers to a message form a channel of their own, which has the id of that message and
  // lies within the chat.
  const answers = new ChatChannel({ type: address.type, id: question, within: chat })
  await control('rules', { path: messagePath, drop: 'before' })
  app.sendChatMessage(answers, 'Gladly')
  await expect.poll(() => outbox.letters.map(({ state }) => state)).toEqual(['unanswered'])

  // The letter has to remember through the restart which message it answers, or it would arrive in
  // the chat itself.
  outbox.load(JSON.parse(JSON.stringify(outbox.serialize())))
  app.deliverChatMessages()
  await expect.poll(() => outbox.letters).toEqual([])
  await app.loadChatAnswers(answers)
  expect(answers.messages.map(({ text }) => text)).toEqual(['Gladly'])
  expect(chat.messages.map(({ text }) => text)).not.toContain('Gladly')
})

test('a message that is given up is taken back, should it still arrive', async () => {
  const { app, model, outbox, before } = await open()
  await control('rules', { path: messagePath, drop: 'before' })
  app.sendChatMessage(address, 'To the wrong one')
  await expect.poll(() => outbox.letters.map(({ state }) => state)).toEqual(['unanswered'])
  const [letter] = outbox.letters
  if (!letter) return
  // The request was lost on its way, but the sender cannot tell that from a lost answer, so the
  // message may still turn up later.
  app.giveChatMessageUp(letter)
  const { id: messageId, text, attachments } = letter
  const message = { id: messageId, text, attachments }
  // Sending the same id by hand plays the late arrival. The application then has to delete the
  // message, and only after that is its pledge gone.
  await model.getStreamClient.chatClient.call('sendMessage', { chat: address, message })
  await expect.poll(() => textsIn(id)).toEqual(before)
  await expect.poll(() => [outbox.letters, outbox.pledges]).toEqual([[], []])
})

test('what the service refuses waits for the user, and nothing behind it does', async () => {
  const { app, outbox } = await open()
  await control('rules', { path: messagePath, status: 400, body: { code: 4, message: 'Too long' } })
  app.sendChatMessage(address, 'Refused')
  app.sendChatMessage(address, 'Accepted')
  // Only the refused letter is left, so the one behind it has been delivered without waiting for
  // the user.
  await expect
    .poll(() => outbox.letters.map(({ text, state }) => `${text} ${state}`))
    .toEqual(['Refused refused'])
  const [letter] = outbox.letters
  if (letter) app.sendChatMessageAgain(letter)
  // The order is left open here, as the refused message goes out again after the accepted one.
  await expect.poll(() => textsIn(id)).toEqual(expect.arrayContaining(['Accepted', 'Refused']))
})

test.each([503, 429])('what the service answers with %i is tried again in its turn', async status => {
  const { app, chat, outbox, before } = await open()
  await control('rules', { path: messagePath, status })
  app.sendChatMessage(address, 'Stumbled over')
  app.sendChatMessage(address, 'Accepted')
  // Nothing in the test asks for another delivery, so the outbox has to try again by itself; the
  // longer timeout leaves room for its pause.
  await expect.poll(() => outbox.letters, { timeout: 5000 }).toEqual([])
  const all = [...before, 'Stumbled over', 'Accepted']
  expect([await textsIn(id), chat.messages.map(({ text }) => text)]).toEqual([all, all])
})

test.each([
  ['that the service does not take for long', { status: 500, times: 6 }],
  ['whose request gets lost while the line stands', { drop: 'before' }],
])('a message %s holds up the next one for a while, and is tried again by itself', async (_name, rule) => {
  const { app, outbox, before } = await open()
  await control('rules', { path: messagePath, ...rule })
  // Whatever is put off runs almost at once, so that six failures in a row do not cost their real
  // pauses.
  vi.spyOn(app.epoch, 'later').mockImplementation(run => {
    setTimeout(run)
    return () => {}
  })
  app.sendChatMessage(address, 'Late')
  app.sendChatMessage(address, 'Accepted')
  await expect.poll(() => outbox.letters).toEqual([])
  // Both sides are sorted because only the arrival counts here: the second message may overtake
  // the first once it has waited long enough.
  expect((await textsIn(id)).toSorted()).toEqual([...before, 'Late', 'Accepted'].toSorted())
})

test('what found no way before arrives ahead of what is written later', async () => {
  const { app, outbox, before } = await open()
  await control('rules', { path: messagePath, drop: 'before' })
  app.sendChatMessage(address, 'Is it free?')
  await expect.poll(() => outbox.letters.map(({ state }) => state)).toEqual(['unanswered'])
  // The test does not call for a delivery. The waiting letter still has to go out ahead of this
  // new one.
  app.sendChatMessage(address, 'On Sunday')
  await expect.poll(() => outbox.letters).toEqual([])
  expect(await textsIn(id)).toEqual([...before, 'Is it free?', 'On Sunday'])
})

test('nothing of a user who has left is sent by the next one', async () => {
  const { app, model } = await open()
  // The delay keeps the first message on its way during the logout, while the second still waits
  // behind it.
  await control('rules', { path: messagePath, delay: 200, drop: 'before' })
  app.sendChatMessage(address, 'Mine')
  app.sendChatMessage(address, 'Mine too')
  app.logout()
  model.session.setTokens({ access_token: 'other', refresh_token: '' })
  model.profile.setFromApi({ id: emma, getstream_token: `chat-token-${emma}` })
  await model.getStreamClient.connect()
  // 400 ms outlast the delay of 200, so a leftover letter would have had the time to go out under
  // the next user.
  await new Promise(resolve => setTimeout(resolve, 400))
  expect(await textsIn(id)).not.toContain('Mine too')
  expect(model.chatOutbox.letters).toEqual([])
})

test('a change that is refused can be tried again, and loses nothing of what was being written', async () => {
  const { app, model, chat } = await open()
  const [message] = chat.messages
  if (!message) throw new Error('Daniel has written nothing')
  const draft = model.chatDrafts.open(id)
  draft.setText('Half a letter')
  // The half-written letter is set aside beneath the change and has to come back when the change
  // is cleared.
  draft.edit(message)
  draft.setText('Corrected')

  draft.clear()
  await control('rules', { path: '/getstream/messages/*', status: 500 })
  await app.editChatMessage(chat, message, 'Corrected')
  // The change was refused after the input had been emptied; `takeUp` brings it back for another
  // try, on top of the letter.
  draft.takeUp()
  expect([draft.edited?.id, draft.text]).toEqual([message.id, 'Corrected'])
  draft.clear()
  expect([draft.edited, draft.text]).toEqual([undefined, 'Half a letter'])

  // By then the user is at another one, and at a third.
  await control('rules', { path: '/getstream/messages/*', status: 500 })
  const change = app.editChatMessage(chat, message, 'Corrected')
  draft.edit({ id: 'second', text: 'Second' })
  draft.setText('Second, corrected')
  await change
  draft.edit({ id: 'third', text: 'Third' })
  const restarted = new ChatDrafts()
  restarted.load(JSON.parse(JSON.stringify(model.chatDrafts.serialize())))
  // Reads a draft from the top down by clearing one change after another, which uses the draft up.
  const textsOf = (written: ChatDraft) => {
    const texts = [written.text]
    while (written.edited) {
      written.clear()
      texts.push(written.text)
    }
    return texts
  }
  // The restart leaves out the third message, whose text nobody has touched, and puts the refused
  // change in its place in the pile. The draft in use does not show that change by itself, as the
  // next line tells.
  expect(textsOf(restarted.open(id))).toEqual(['Second, corrected', 'Corrected', 'Half a letter'])
  expect(textsOf(draft)).toEqual(['Third', 'Second, corrected', 'Half a letter'])
  // The refused text is still kept for its message: editing that one again starts with it, not
  // with the text in the chat.
  draft.edit(message)
  expect(textsOf(draft)).toEqual(['Corrected', 'Half a letter'])
})

const picture = { url: '/a.jpg', filename: 'a.jpg', mime: 'image/jpeg', size: 4 }

test.each<[string, (draft: ChatDraft) => void]>([
  ['text', draft => draft.setText('Bring the')],
  ['picture', draft => draft.attach(new DraftAttachment(picture, 'https://x.example/a.jpg'))],
])('a change that is refused keeps out of the %s that the user has begun by then', async (_name, begin) => {
  const { app, model, chat } = await open()
  const draft = model.chatDrafts.open(id)
  await control('rules', { path: '/getstream/messages/*', status: 500 })
  const change = app.editChatMessage(chat, chat.messages[0] ?? { id: '' }, 'Corrected')
  // The user begins this while the change is still on its way, so the refusal meets an input that
  // is no longer empty.
  begin(draft)
  const { text, attachments } = draft
  await change
  expect([draft.edited, draft.text, draft.attachments]).toEqual([undefined, text, attachments])
  const restarted = new ChatDrafts()
  restarted.load(JSON.parse(JSON.stringify(model.chatDrafts.serialize())))
  // Sent, and the next message may follow at once.
  draft.clear()
  expect([draft.edited, draft.text]).toEqual([undefined, ''])
  // The draft in use takes the refused change up only now, when it is shown the messages; the
  // restarted one offers it as soon as it is opened.
  draft.recognise(chat.messages)
  for (const after of [draft, restarted.open(id)])
    expect([after.edited?.id, after.text]).toEqual([chat.messages[0]?.id, 'Corrected'])
})

test.each([
  ['arrives late', { hold: 300 }],
  ['is refused', { status: 500, delay: 300 }],
  ['loses its answer', { drop: 'after', delay: 300 }],
])('of two changes of a message the last one counts, also when the first %s', async (_name, rule) => {
  const { app, model, chat } = await open()
  const [message] = chat.messages
  if (!message) throw new Error('Daniel has written nothing')
  await control('rules', { path: '/getstream/messages/*', ...rule })
  // Both calls start in the same turn, so the rule meets the first change while the second is
  // already wanted.
  await Promise.all(['First', 'Last'].map(text => app.editChatMessage(chat, message, text)))
  expect(await textsIn(id)).toEqual(['Last'])
  // The first text has been replaced by the last one, so even its refusal leaves nothing to offer
  // again.
  expect(model.chatDrafts.open(id).isWorthKeeping).toBe(false)
})

test('a change that is refused does not come back after a later one of the same message', async () => {
  const { app, model, chat } = await open()
  const [message] = chat.messages
  if (!message) throw new Error('Daniel has written nothing')
  const draft = model.chatDrafts.open(id)
  await control('rules', { path: '/getstream/messages/*', status: 500, delay: 200 })
  const first = app.editChatMessage(chat, message, 'First')
  // The user goes on with the message while its first change is still unanswered.
  draft.edit(draft.withChange(message))
  draft.setText('Last')
  const restarted = new ChatDrafts()
  restarted.load(JSON.parse(JSON.stringify(model.chatDrafts.serialize())))
  const begun = restarted.open(id)
  expect(begun.text).toBe('Last')
  // Clearing the later text must not uncover the first one beneath it, since both belong to the
  // same message.
  begun.clear()
  expect(begun.edited).toBeUndefined()

  // The refusal has to come in before the last change is sent, otherwise this would only repeat
  // the test of two changes at once.
  await first
  const last = app.editChatMessage(chat, message, draft.text)
  draft.clear()
  await last
  expect([draft.isWorthKeeping, await textsIn(id)]).toEqual([false, ['Last']])
})

test.each([
  ['which nobody has touched, is gone with it', 'Half a letter', 'Good morning', 'Half a letter'],
  ['goes on as the next message', '', 'Good evening', 'Good evening'],
  ['joins the next message', 'Half a letter', 'Good evening', 'Half a letter\nGood evening'],
])('the new text of a deleted message %s', async (_name, letter, changed, left) => {
  const { app, model, chat } = await open()
  // Gives the message a known text. A draft that still says 'Good morning' is then untouched,
  // while 'Good evening' is something the user has written.
  await app.editChatMessage(chat, chat.messages[0] ?? { id: '' }, 'Good morning')
  const [message] = chat.messages
  if (!message) throw new Error('Daniel has written nothing')
  const draft = model.chatDrafts.open(id)
  draft.setText(letter)
  draft.edit(message)
  draft.setText(changed)
  await app.deleteChatMessage(chat, message)
  expect(chat.isDeleted(message.id)).toBe(true)
  // With its message gone, a changed text has nowhere to go back to. It becomes the next message,
  // or a new line below the letter that was set aside.
  draft.outlive()
  expect([draft.edited, draft.text]).toEqual([undefined, left])
})

test.each([
  ['arrives', { delay: 200 }, ''],
  ['gets lost', { hold: 200, drop: 'before' }, 'Corrected'],
])(
  'a change that %s while the process ends is asked for again only if it is missing',
  async (_name, rule, left) => {
    const { app, model, chat } = await open()
    await control('rules', { path: '/getstream/messages/*', ...rule })
    const change = app.editChatMessage(chat, chat.messages[0] ?? { id: '' }, 'Corrected')
    // Saved while the change is under way, so the state cannot tell whether the service has taken
    // it.
    const saved = JSON.parse(JSON.stringify(model.chatDrafts.serialize()))
    await change
    model.chatDrafts.clear()
    model.chatDrafts.load(saved)
    // Until the chat has been read, the restarted draft has to assume that the change is missing.
    expect(model.chatDrafts.open(id).text).toBe('Corrected')
    // Opening the chat loads its messages. If the corrected text is among them, the draft is
    // emptied; otherwise it stays for another try.
    app.openRequestChat(address.type, { channelId: id })
    await expect.poll(() => model.chatDrafts.open(id).text).toBe(left)
  },
)

test('whoever changes a message and then deletes it hears nothing of a change that failed', async () => {
  const { app, model, chat } = await open()
  const [message] = chat.messages
  if (!message) throw new Error('Daniel has written nothing')
  await control('rules', { path: '/getstream/messages/*', status: 500, delay: 100 })
  const change = app.editChatMessage(chat, message, 'Corrected')
  // The change fails while its message is being deleted, so there is nothing left to try again and
  // no reason for a notice.
  await Promise.all([change, app.deleteChatMessage(chat, message)])
  const { isWorthKeeping } = model.chatDrafts.open(id)
  expect([chat.messages, isWorthKeeping, model.snacksCtrl.message]).toEqual([[], false, ''])
})

test('a change that arrives after its message was deleted comes back to its writer', async () => {
  const { app, model, chat } = await open()
  const [message] = chat.messages
  if (!message) throw new Error('Daniel has written nothing')
  const deletion = app.deleteChatMessage(chat, message)
  // The rule holds only the POST of the change, so the deletion, which was asked for first,
  // reaches the service ahead of it.
  await control('rules', { path: '/getstream/messages/*', method: 'POST', hold: 200 })
  await Promise.all([deletion, app.editChatMessage(chat, message, 'Corrected')])
  const draft = model.chatDrafts.open(id)
  draft.takeUp()
  expect(draft.text).toBe('Corrected')
})

test('a change whose answer gets lost is no failure, whether the chat has told of it by then or not', async () => {
  const { app, model, chat } = await open()
  // Read anew for each step, because a change may put another object in the place of the message.
  const current = () => chat.messages[0] ?? { id: '' }
  for (const change of [
    () => app.editChatMessage(chat, current(), 'Corrected'),
    () => app.reactToChatMessage(chat, current(), 'like'),
    () => app.reactToChatMessage(chat, current(), 'like'),
    () => app.deleteChatMessage(chat, current()),
  ]) {
    // A rule lasts for one request, so each step needs its own. The service has acted each time,
    // and only its answer is lost.
    await control('rules', { path: '/getstream/messages/*', drop: 'after' })
    await change()
  }
  const { isWorthKeeping } = model.chatDrafts.open(id)
  expect([model.snacksCtrl.message, isWorthKeeping, chat.messages]).toEqual(['', false, []])

  await control('rules', { path: '/getstream/moderation/*', delay: 100, drop: 'after' })
  await app.muteChat(chat, true)
  expect(model.snacksCtrl.message).toMatch(/are muted/)
})

const decision = (decide: () => Promise<void>) => ({ message: 'space.request.approved', decide })
const approved = 'The request has been approved'
const isDeletion = ({ method }: { method: string }) => method === 'DELETE'

test.each([
  ['', undefined],
  [', also when a gateway did not wait for the answer', 504],
])('a decision stands in the chat when it was made%s', async (_name, status) => {
  const { app, model } = await open(emma)
  // Plays the service closing the chat, after which a status stands for an answer that never came
  // through.
  const close = async () => {
    await control('chats', { id, frozen: true })
    if (status) throw failure(status)
  }
  // With 504 the call reports false, as `decide` has failed. The chat is frozen nevertheless, so
  // the word stays and its pledge is settled.
  expect(await app.decideInChat(address, decision(close))).toBe(!status)
  await expect.poll(() => model.chatOutbox.pledges).toEqual([])
  expect(await textsIn(id)).toContain(approved)
})

test('what is on its way when a chat is decided arrives before that closes', async () => {
  const { app, before } = await open(emma)
  await control('rules', { path: messagePath, hold: 200 })
  app.sendChatMessage(address, 'See you there')
  const close = () => control<void>('chats', { id, frozen: true })
  expect(await app.decideInChat(address, decision(close))).toBe(true)
  // The word of the decision comes after the message that was held and before the chat is frozen,
  // as it could not be written any more later.
  expect(await textsIn(id)).toEqual([...before, 'See you there', approved])
})

test.each([
  ['is refused', 422],
  ['gets no answer', undefined],
])('a decision that %s leaves no word of itself', async (_name, status) => {
  const { app, model, chat, before } = await open(emma)
  const fail = async () => Promise.reject(failure(status))
  expect(await app.decideInChat(address, decision(fail))).toBe(false)
  // The word went out ahead of the decision, so it has to be deleted again. The chat's own list
  // must not keep it either.
  await expect.poll(() => textsIn(id)).toEqual(before)
  expect(chat.messages.map(({ text }) => text)).toEqual(before)
  expect(model.chatOutbox.pledges).toEqual([])
})

test('a brand request that is accepted unheard has been archived', async () => {
  const brand = { id: 'brand-1', type: 'brand_request' }
  const { app, model } = enter(people.sofia, {
    acceptBrand: async () => {
      await control('chats', { id: brand.id, frozen: true })
      // The failure is thrown only when the chat has told of its freezing. `ctrl` is declared
      // further down, which works because this runs no earlier than `decideRequest`.
      await vi.waitFor(() => expect(ctrl.channel?.isFrozen).toBe(true))
      throw failure()
    },
  })
  const ctrl = app.getChatController({ channelId: brand.id }, brand.type)
  // The channel has to be watched first, or the news of the freezing would not reach it.
  await expect.poll(() => ctrl.channel?.isWatched).toBe(true)
  await app.decideRequest(ctrl, 'accept')
  expect(model.snacksCtrl.message).toBe('This chat has been moved to the archive')
})

test.each([
  ['can be reached', { drop: 'before', times: 1 }],
  ['has recovered', { status: 503, times: 2 }],
])('the word of a failed decision is taken back as soon as the service %s', async (_name, rule) => {
  const { app, model, before } = await open(emma)
  const fail = async () => Promise.reject(failure(500))
  // Only deletions are hit: the word itself arrives, but taking it back fails once or twice.
  await control('rules', { method: 'DELETE', path: '/getstream/messages/*', ...rule })
  await app.decideInChat(address, decision(fail))
  const tries = async () => (await control<{ method: string }[]>('requests')).filter(isDeletion).length
  // In each round one more deletion has failed, the word still stands and the pledge is kept,
  // until the next delivery tries again. With `times: 2` the third deletion is the one that works.
  for (let round = 1; round <= rule.times; round++) {
    await expect.poll(tries).toBe(round)
    expect(await textsIn(id)).toContain(approved)
    await expect.poll(() => model.chatOutbox.pledges).toHaveLength(1)
    app.deliverChatMessages()
  }
  await expect.poll(() => textsIn(id)).toEqual(before)
})
