/*
 * Drives request forms, the chats they lead to and the decisions made there through the
 * application, against a chat service that is started once and reset after each test. A test
 * enters as one user with prepared answers by operation name, and may exchange an answer between
 * two attempts by changing the same object. `control` changes what the chat service holds, `state`
 * and `textsIn` read it back, and `sent` lists the API calls that were made. Work that goes on
 * after an operation has returned is awaited by polling.
 */
import { afterAll, afterEach, expect, test } from 'vitest'
import { startChats } from '../../models/chats/chatsForTests'
import type { RequestForm } from '../../models/chats/RequestForm'
import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import type { Application } from '../Application'
import { AppScreens } from '../AppScreens'
import { withNavigator } from '../navigatorForTests'

const { failure, people, enter, control, state, reset, stop, textsIn } = await startChats()
/**
 * Static imports are evaluated before the body of a module, so these modules are requested
 * dynamically, once startChats has resolved.
 */
const { BrandAmbassadorForm, BrandAmbassadorRequestStep } = await import(
  '../../models/chats/BrandAmbassadorForm'
)
const { CreateBrand } = await import('../../models/chats/CreateBrand')
const { SpaceAdminForm } = await import('../../models/chats/SpaceAdminForm')
const { SpaceJoinForm } = await import('../../models/chats/SpaceJoinForm')
const { Space } = await import('../../models/spaces/Space')
const { emma, daniel } = people
afterEach(reset)
afterAll(stop)

const refused = () => failure(500)

/** A form whose screen is on top. */
const show = <Form extends RequestForm>(app: Application, form: Form): Form => {
  // sendRequestForm and explainRequest ask isFormOnTop before they open a chat or offer the open
  // request. Without a navigator that shows the form, they would only close it or tell the
  // refusal. Each kind of form borrows the SpaceJoin screen for this.
  withNavigator({ app, model: app.model })
  app.navigate(AppScreens.SpaceJoin, { form })
  return form
}
const chat = { getstream_channel_id: 'admins-1' }

test('a request that fails keeps its form, and the next try brings its text into the chat once', async () => {
  const answers = { createSpaceAdministrationRequest: refused() as unknown }
  const { app, model, sent } = enter(daniel, answers)
  const form = show(app, new SpaceAdminForm(new Space({ id: '5' })))
  form.setMessage('Shirts?')
  await app.sendRequestForm(form)
  expect([form.message, form.sending, model.snacksCtrl.message]).toEqual([
    'Shirts?',
    false,
    'An error has occurred',
  ])
  // A refused request ends sendRequestForm before it writes to the outbox, so no letter may wait
  // for a chat that was not made.
  expect(model.chatOutbox.letters).toEqual([])

  answers.createSpaceAdministrationRequest = () => new Promise(resolve => setTimeout(() => resolve(chat), 50))
  // The second tap finds the request on its way.
  await Promise.all([app.sendRequestForm(form), app.sendRequestForm(form)])
  // Three calls were made on the form: the first was refused, the second is held open for 50 ms,
  // and the third must send nothing while the second is pending. That leaves two requests.
  expect(sent.filter(([name]) => name === 'createSpaceAdministrationRequest')).toHaveLength(2)
  await expect
    .poll(async () => (await textsIn('admins-1')).filter(text => text === 'Shirts?'))
    .toHaveLength(1)
  // The way to the administrators leads there from now on.
  expect(form.space?.adminsChannel).toEqual(chat)
})

test('a request for the same brand leads to the open one, with the text as a draft', async () => {
  // isTaken looks for this very text under `brand_id`. With another detail the error would be told
  // as an ordinary refusal, and no question would be asked.
  const taken = Object.assign(failure(422), { details: { brand_id: 'has already been taken' } })
  const { app, model } = enter(daniel, { createBrandAmbassadorRequest: taken })
  const form = show(app, model.editDrafts.take('', BrandAmbassadorForm, { authorSpaceId: '102' }))
  expect([form.step, form.id]).toEqual([BrandAmbassadorRequestStep.SelectBrand, ''])
  form.setBrandId('1')
  // Brand 1 and space 102 give the id 1-102, the same pair that createBrandAmbassadorRequest
  // builds as the chat id. So the open chat can be found by `form.id`, although the refusal names
  // none.
  expect([form.step, form.id, form.isRequestFromProfile]).toEqual([
    BrandAmbassadorRequestStep.CreateRequest,
    '1-102',
    false,
  ])
  form.setMessage('Once more')
  let question: ConfirmModalConfig | undefined
  // Keeps the configuration of the dialog instead of drawing it, so that the test can confirm in
  // place of the user. If no dialog was asked for, `question` stays undefined and the draft
  // expected below is missing.
  const confirmRenderer = (_modal: unknown, config: ConfirmModalConfig) => {
    question = config
    return () => null
  }
  Object.assign(app, { modalRenderers: { confirmRenderer } })
  await app.sendRequestForm(form)
  question?.onConfirm?.()
  expect(model.chatDrafts.open('1-102').text).toBe('Once more')
  // Otherwise it would be offered again, once it is sent.
  expect(model.editDrafts.serialize()).toEqual([])
  expect(model.chatOutbox.letters).toEqual([])
  expect(model.snacksCtrl.message).toBe('')
})

test('what there is to know of a request arrives with its chat', async () => {
  // The chat names membership 9, which is this member. Their profile space 102 becomes the
  // candidate's space, and loading that one brings `isBanned`. Emma's own membership in space 5
  // has the id 1, so it cannot stand in for the candidate's.
  const member = { id: '9', status: 'processing', user: { id: daniel, profile_space: { id: '102' } } }
  const spaces: Record<string, unknown> = {
    '5': { id: '5', membership: { id: '1', role: 'admin', status: 'accepted' } },
    '102': { id: '102', is_banned: true },
  }
  const { app, model } = enter(emma, {
    getSpace: ({ id }: { id: string }) => spaces[id] ?? failure(404),
    getSpaceMembers: [member],
  })
  const make = (id: string, space_id: string) =>
    control('chats', {
      id,
      type: 'membership',
      author: daniel,
      moderators: [emma],
      data: { space_id, space_membership: { id: '9' } },
    })
  await make('m', '5')
  await make('lost', 'gone')
  const ctrl = app.getChatController({ channelId: 'm' }, 'membership')
  await expect.poll(() => ctrl.candidateProfileSpace?.isBanned).toBe(true)
  expect([ctrl.isRequestProcessing, ctrl.imAuthor]).toEqual([true, false])
  // getChatController sets the active channel before anything is loaded, so the chat opened last
  // is the active one.
  expect(model.getStreamClient.activeChannel).toEqual({ id: 'm', type: 'membership' })

  // This chat exists but its space answers 404, which marks the space as deleted. The next one is
  // unknown to the chat service, so loading the chat itself fails.
  const orphan = app.getChatController({ channelId: 'lost' }, 'membership')
  await expect.poll(() => orphan.isDeletedSpace).toBe(true)
  const nowhere = app.getChatController({ channelId: 'nowhere' }, 'membership')
  await expect.poll(() => nowhere.failed).toBe(true)
})

test('whoever may not read who belongs to a space still sees how their own request stands', async () => {
  const { app } = enter(daniel, {
    getSpace: { id: '5', membership: { id: '9', status: 'processing' } },
    getSpaceMembers: failure(404),
  })
  await control('chats', { id: 'm', type: 'membership', author: daniel, moderators: [emma] })
  await control('chats', { id: 'm', data: { space_id: '5', space_membership: { id: '9' } } })
  // The list of members is refused, so loadRequestSpaces falls back on the membership that came
  // with the space, because its id 9 is the one the chat names. The 404 for the members must not
  // be taken for a deleted space.
  const ctrl = app.getChatController({ channelId: 'm' }, 'membership')
  await expect.poll(() => ctrl.isRequestProcessing).toBe(true)
  expect(ctrl.isDeletedSpace).toBe(false)
})

test('a chat is muted and heard again from its menu', async () => {
  const { app } = enter(emma)
  const ctrl = app.getChatController({ channelId: 'admins-1' }, 'space_admins')
  await expect.poll(() => ctrl.channel?.isWatched).toBe(true)
  for (const [title, muted] of [
    ['Mute', true],
    ['Unmute', false],
  ] as const) {
    // The second round can press only after the menu has turned to the opposite title, so it also
    // proves that the first change came back to the menu. The state of the service is checked
    // separately.
    await expect.poll(() => ctrl.getChannelMenuItems()[0]?.title).toBe(title)
    ctrl.getChannelMenuItems()[0]?.onPress()
    const isMuted = async () =>
      (await state()).chats
        .find(({ id }) => id === 'admins-1')
        ?.members.find(({ user_id }) => user_id === emma)?.muted
    await expect.poll(isMuted).toBe(muted)
  }
})

test('a request to join opens its chat, and an open space needs none', async () => {
  const answers = { joinSpace: { id: 'm', status: 'accepted' } as object }
  const { app, model } = enter(daniel, answers)
  const space = new Space({ id: '5' })
  const ask = () => {
    const form = show(app, new SpaceJoinForm(space))
    form.setMessage('May I?')
    return app.sendRequestForm(form)
  }
  await ask()
  // The answer names no chat. The space counts the user as a member by now, so sendRequestForm
  // closes the form and writes no letter.
  expect([space.membership.status, model.chatOutbox.letters]).toEqual(['accepted', []])
  answers.joinSpace = { id: 'm', status: 'processing', getstream_chat_id: 'admins-1' }
  await ask()
  expect(model.chatOutbox.letters).toMatchObject([
    { text: 'May I?', chat: { type: 'membership', id: 'admins-1' } },
  ])
})

test('the form for a new brand counts any sign that was typed', () => {
  const form = new CreateBrand(new Space({ id: '5' }))
  // Blanks count too. sendRequestForm returns without a word when a form has no changes.
  form.setMessage('  ')
  expect([form.spaceId, form.hasChanges]).toEqual(['5', true])
})

// Each draft id is one that requestDraftsOf has to find from the chat alone. Chat 3-5 stands for
// brand 3 and space 5. The last id has a gap where the brand belongs, for text typed before a
// brand was chosen.
test.each([
  { type: 'space_admins', id: 'admins-9', draft: 'letter to 5' },
  { type: 'brand_request', id: 'brand-9', draft: 'brand of 5' },
  { type: 'brand_ambassador_request', id: '3-5', draft: 'ambassador of 3 for 5' },
  { type: 'brand_ambassador_request', id: '3-5', draft: 'ambassador of  for 5' },
])(
  'what was written for a request waits in its chat when the application ended before it left: $draft',
  async ({ type, id, draft }) => {
    // The author has to be the user who enters, since offerUnsentMessage leaves the drafts alone
    // in chats that somebody else began.
    await control('chats', { id, type, author: daniel, moderators: [emma] })
    await control('chats', { id, data: { space_id: '5' } })
    const { app, model } = enter(daniel)
    model.editDrafts.load([{ id: draft, typed: [{ name: 'message', value: 'Shirts?' }] }])
    app.openRequestChat(type, { channelId: id })
    await expect.poll(() => model.chatDrafts.open(id).text).toBe('Shirts?')
    expect(model.editDrafts.serialize()).toEqual([])
  },
)

test('an archived letter that cannot be reopened says why, and asks again when the user does', async () => {
  const answers = { createSpaceAdministrationRequest: refused() as unknown }
  const { app, model, sent } = enter(daniel, answers)
  await control('chats', { id: 'admins-1', frozen: true })
  const ctrl = app.getChatController({ channelId: 'admins-1', reopens: '5' }, 'space_admins')
  // Not awaited, because reopenChat goes round until `reopens` is empty. After a failure it waits
  // for the next try, which is started further down.
  void app.reopenChat(ctrl)
  await expect.poll(() => model.snacksCtrl.message).toBe('An error has occurred')
  expect(ctrl.isReopening).toBe(false)
  // Only the answer gets lost.
  answers.createSpaceAdministrationRequest = async () => {
    // The chat leaves the archive before the error is thrown. The operation then reads the chat,
    // finds it no longer frozen and takes the request as made, so the user is told nothing.
    await control('chats', { id: 'admins-1', frozen: false })
    throw failure()
  }
  model.snacksCtrl.hide()
  app.refreshRequestChat(ctrl)
  await expect.poll(() => [ctrl.reopens, ctrl.channel?.isFrozen]).toEqual(['', false])
  expect(sent.filter(([name]) => name === 'createSpaceAdministrationRequest')).toHaveLength(2)
  expect(model.snacksCtrl.message).toBe('')
})

test('an archived letter that found no network is reopened once there is one', async () => {
  const answers = { createSpaceAdministrationRequest: failure() as unknown }
  const { app, model } = enter(daniel, answers)
  await control('chats', { id: 'admins-1', frozen: true })
  const ctrl = app.getChatController({ channelId: 'admins-1', reopens: '5' }, 'space_admins')
  void app.reopenChat(ctrl)
  await expect.poll(() => model.snacksCtrl.message).toBeTruthy()
  answers.createSpaceAdministrationRequest = () => control('chats', { id: 'admins-1', frozen: false })
  // Stands for the return of the network. The repeat clears the failure on the controller, which
  // lets the waiting loop in reopenChat ask once more without the user.
  app.missedReads.repeat()
  await expect.poll(() => [ctrl.reopens, ctrl.channel?.isFrozen]).toEqual(['', false])
})

test('whoever leaves a chat while their decision is on its way finds it there, and makes no other', async () => {
  let arrive = () => {}
  // The executor runs at once, so `arrive` already resolves this promise when the test calls it.
  // Until then the approval stays on its way.
  const decided = new Promise<void>(resolve => {
    arrive = resolve
  })
  const { app, sent } = enter(emma, { acceptBrandAmbassadorRequest: () => decided })
  const open = async () => {
    const ctrl = app.getChatController({ channelId: '1-102' }, 'brand_ambassador_request')
    // decideRequest returns silently while the controller has no channel, so the test has to wait
    // for it.
    await expect.poll(() => ctrl.channel?.isWatched).toBe(true)
    return ctrl
  }
  const approving = app.decideRequest(await open(), 'approve')
  const again = await open()
  // This is a new controller, but whether a decision is being made is kept on the channel. That is
  // why the decline below returns without sending anything.
  expect(again.isDeciding).toBe(true)
  await app.decideRequest(again, 'decline')
  arrive()
  await approving
  expect(again.isDeciding).toBe(false)
  expect(sent.map(([name]) => name)).not.toContain('rejectBrandAmbassadorRequest')
  expect(await textsIn('1-102')).not.toContain('The request has been declined')
})
