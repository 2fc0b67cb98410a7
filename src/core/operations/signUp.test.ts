/*
 * Signs a newcomer up through a whole application that talks to a test client, then compares what
 * the server holds with what the model and the screens show. A test opens the form with `start`,
 * fills it, tells the client how to spoil or delay a request, and presses the button by calling
 * `onCreate`. Behind that the steps start in a fixed order: the page, the verification, the
 * referral, the update of the user. So the request that a rule hits decides what is already stored
 * when the attempt fails. The client is shared between the tests and is reset before each one.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { startClient } from '../../api/clientForTests'
import type { VerificationProfileForm } from '../../models/signUp/VerificationProfileForm'
import { fillTeaHouse } from '../../models/spaceForms/teaHouseForTests'
import { recordedAnalytics } from '../../platform/analytics/index.web'
import { pictures } from '../../platform/pictures'

const client = await startClient()
// What reads the backend's address waits until there is one.
const { bootstrapApplication } = await import('../bootstrappedForTests')

const measure = vi.spyOn(pictures, 'measure')
beforeEach(() => {
  // Set anew before each test, because the test of a lost picture makes this reject and would
  // otherwise pass that on to the next one.
  measure.mockResolvedValue({ width: 1, height: 1 })
  return client.reset()
})
afterAll(() => client.stop())

const NEWCOMER = '3'

/** The application of a newcomer who has just come to the form. */
const start = async () => {
  const started = await bootstrapApplication({
    state: { installTime: 1, session: {}, profile: { id: NEWCOMER } },
    accessToken: 'newcomer-token',
  })
  const { app, model, history, screens } = started
  app.api = client.api
  model.setNavigationReady()
  // The application opens its first screen by itself, some time after navigation is ready, so the
  // form is asked for only once that screen is there.
  await vi.waitFor(() => expect(screens().at(-1)).toBe('SignUpTypeScreen'))
  await app.navigateToVerification()
  // The form travels as a parameter of the screen, so the last entry of the history yields the
  // very object that the application shows.
  const [screen, params] = history.at(-1) ?? []
  expect(screen).toBe('Verification')
  return { ...started, form: (params as { form: VerificationProfileForm }).form }
}

const fill = (form: VerificationProfileForm) => {
  form.avatarField.setValue('data:image/png;base64,iVBORw0KGgo=')
  form.aliasField.setValue('@anna.lund')
  form.firstNameField.setValue('Anna')
  // The space at the end must not reach the page, which is expected to be called 'Anna Lund'.
  // Likewise the alias is typed with its @ and stored as 'anna.lund'.
  form.lastNameField.setValue('Lund ')
  form.professionField.setValue('Potter')
  form.descriptionField.setValue('Bowls and cups')
}

/**
 * In the order of the fields: picture, alias, first name, last name, profession, description. The
 * tests compare this list by position.
 */
const typed = ({ fields }: VerificationProfileForm) => fields.map(({ value }) => value)

/** The pages that the newcomer has on the server. */
const pages = async () => {
  const { spaces, tabs } = await client.state()
  // Puts the number of tabs in place of the tabs, so a page with three of them compares as `tabs:
  // 3`.
  return spaces
    .filter(({ user_id }) => user_id === NEWCOMER)
    .map(space => ({ ...space, tabs: tabs.filter(({ space_id }) => space_id === space.id).length }))
}

const invited = async () =>
  (await client.requests()).filter(({ path }) => path.endsWith('/referral/register'))

const core = '/core/api/v1'
// Each rule stops the sign-up at a later step than the one before, except the last two, which both
// hit the update. A single lost answer to that update is made good within the same attempt, as the
// next test shows, so it takes two to make the attempt fail.
test.each([
  ['the look for an earlier page is refused', { path: `${core}/users/me/spaces`, status: 500 }],
  ['the creation is refused', { method: 'POST', path: `${core}/spaces`, status: 503 }],
  ['the verification is refused', { path: `${core}/verification_requests`, status: 500 }],
  ['the update of the user is refused', { method: 'PATCH', path: `${core}/users/me`, status: 500 }],
  [
    'the answer to that update is lost twice',
    { method: 'PATCH', path: `${core}/users/me`, drop: 'after', times: 2 },
  ],
])('when %s, the next attempt completes the one page', async (_failure, rule) => {
  const { form, model, screens } = await start()
  model.inviteCtrl.load({ referrerCode: 'EMMA' })
  fill(form)
  const before = typed(form)
  await client.answerWith(rule)
  await form.onCreate()
  expect(model.snacksCtrl.visible).toBe(true)
  // A failed attempt leaves the user on the form, with the typed values untouched and nothing
  // loading, so that they can simply press again.
  expect([screens().at(-1), typed(form), model.verificationCtrl.loading]).toEqual([
    'Verification',
    before,
    false,
  ])

  // Where the first attempt got as far as making a page, this one has to find and update that page
  // instead of making another.
  await form.onCreate()
  expect(model.snacksCtrl.visible).toBe(false)
  expect(screens().at(-1)).toBe('Spaces')
  // A form left further down would still hold what was typed and appear on the way back, so it
  // must be gone from the whole stack.
  expect(screens()).not.toContain('Verification')
  const [page, ...others] = await pages()
  expect(others).toEqual([])
  expect(page).toMatchObject({
    name: 'Anna Lund',
    alias: 'anna.lund',
    type: 'self_employed',
    access_type: 'public',
    enabled: false,
    profession: 'Potter',
    avatar: expect.stringContaining('/uploads/'),
    tabs: 3,
  })
  // The list must match in length too. When the update of the user fails, both attempts pass the
  // step that sends the referral, yet the server may get just one.
  expect(await invited()).toMatchObject([{ body: { code: 'EMMA' } }])
  expect(model.profile).toMatchObject({ verified: true, profileSpaceId: page?.id, firstName: 'Anna' })
})

// With `drop: 'after'` the server has done the work and only its answer is missing. For the
// creation, `createOwnSpace` then looks for the page that was made; the other two requests are
// sent once more.
test.each([
  ['creation', { method: 'POST', path: `${core}/spaces` }],
  ['verification', { path: `${core}/verification_requests` }],
  ['update of the user', { method: 'PATCH', path: `${core}/users/me` }],
])('nobody has to sign up again because the answer to the %s got lost', async (_request, rule) => {
  const { form, model, screens } = await start()
  fill(form)
  await client.answerWith({ ...rule, drop: 'after' })
  await form.onCreate()
  // One press has to be enough here, without a message about a failure.
  expect([screens().at(-1), model.snacksCtrl.visible]).toEqual(['Spaces', false])
  const [page, ...others] = await pages()
  expect([model.profile.profileSpaceId, page?.tabs, others]).toEqual([page?.id, 3, []])
})

test('a newcomer who closes the application without the last answer has still been brought by somebody', async () => {
  const { form, model } = await start()
  model.inviteCtrl.load({ referrerCode: 'EMMA' })
  fill(form)
  // Both tries of the last step lose their answer, so this attempt never completes. The referral
  // goes out before that step, which is why it still arrives.
  await client.answerWith({ method: 'PATCH', path: `${core}/users/me`, drop: 'after', times: 2 })
  await form.onCreate()
  await vi.waitFor(async () => expect(await invited()).toMatchObject([{ body: { code: 'EMMA' } }]))
})

test('a business that was begun before its owner came as a person waits among the new communities', async () => {
  const { form, model } = await start()
  // A name is all it takes: `signUp` hands a new business that has one over to the form of new
  // communities, and then clears the sign-up forms.
  model.verificationCtrl.spaceForm.open().nameField.setValue('Bowls and Cups')
  fill(form)
  await form.onCreate()
  expect([model.newSpace.open().name, model.newSpace.open().isNewSpace]).toEqual(['Bowls and Cups', true])
  expect(model.verificationCtrl.spaceForm.serialize()).toBeUndefined()
})

test('whoever begins as a person while their business is on its way is let in, and finds that later', async () => {
  const { app, form, model, screens } = await start()
  const business = model.verificationCtrl.spaceForm.open()
  await app.getCategoriesOf(business)
  fillTeaHouse(business)
  // The delay keeps the business on its way long enough for the name to be typed into the other
  // form.
  await client.answerWith({ method: 'POST', path: `${core}/spaces`, delay: 100 })
  const signUp = business.onCreate()
  form.firstNameField.setValue('Anna')
  await signUp
  // The form of the person is closed along with the rest, but the model keeps it, so the next
  // visit finds 'Anna' in it.
  expect([screens().at(-1), app.isFormOpen(form)]).toEqual(['Spaces', false])
  await app.navigateToVerification()
  expect([screens().at(-1), model.verificationCtrl.profileForm?.firstName]).toEqual(['Verification', 'Anna'])
})

test('whoever comes as a person while their business is still on its way is a person', async () => {
  const { app, form, model } = await start()
  const business = model.verificationCtrl.spaceForm.open()
  await app.getCategoriesOf(business)
  fillTeaHouse(business)
  fill(form)
  await client.answerWith({ method: 'POST', path: `${core}/spaces`, delay: 500 })
  // The business starts first. The person's attempt sees it sending and waits for it, so the
  // delayed creation is that of the business, and the person's page comes second and becomes the
  // one that the profile names.
  await Promise.all([business.onCreate(), form.onCreate()])
  const [community, person, ...others] = await pages()
  expect([community?.type, person?.type, others]).toEqual(['community', 'self_employed', []])
  expect(model.profile).toMatchObject({ profileSpaceId: person?.id, firstName: 'Anna' })
  // The business exists by now, so it must not also wait among the communities to create.
  expect(model.newSpace.open().name).toBe('')
})

test('the owner of a business who becomes a person too, and has gone on meanwhile, stays there', async () => {
  const { app, model, screens } = await bootstrapApplication({
    state: { installTime: 1, session: {}, profile: { id: NEWCOMER, verified: true, profile_space_id: '70' } },
    accessToken: 'newcomer-token',
  })
  app.api = client.api
  model.setNavigationReady()
  await vi.waitFor(() => expect(screens().at(-1)).toBe('Spaces'))
  await app.navigateToVerification()
  const { profileForm } = model.verificationCtrl
  if (!profileForm) throw new Error('There is no form')
  fill(profileForm)
  // Not awaited yet, so that the user can leave the form while it is being sent. An owner has no
  // Welcome screen below, and their form is no longer on top, so `signUp` must not move them.
  const signUp = profileForm.onCreate()
  app.navigateBack()
  app.navigateToNews()
  await signUp
  expect([model.profile.firstName, screens().at(-1)]).toEqual(['Anna', 'MyNews'])
})

test('the owner of a business who could not become a person yet still has the business alone', async () => {
  const { users, spaces } = await client.state()
  const business = spaces.find(({ type }) => type === 'community')?.id
  const owner = { profile_space_id: business, verified: true }
  // The server has to agree with the state that the application starts from, because the sign-up
  // fetches the profile again.
  await client.setState({ users: users.map(user => (user.id === NEWCOMER ? { ...user, ...owner } : user)) })
  const { app, model, screens } = await bootstrapApplication({
    state: { installTime: 1, session: {}, profile: { id: NEWCOMER, ...owner } },
    accessToken: 'newcomer-token',
  })
  app.api = client.api
  model.setNavigationReady()
  await vi.waitFor(() => expect(screens().at(-1)).toBe('Spaces'))
  await app.getSpace(model.profile.profileSpaceId)
  await app.navigateToVerification()
  const { profileForm } = model.verificationCtrl
  if (!profileForm) throw new Error('There is no form')
  fill(profileForm)
  await client.answerWith({ path: `${core}/verification_requests`, status: 500 })
  await profileForm.onCreate()
  // The person's page has been made by now, but the account is updated last, so the profile must
  // still name the business.
  expect([model.profile.profileSpaceId, model.profile.space?.id]).toEqual([business, business])
  await profileForm.onCreate()
  // The new page is loaded after the sign-up without being waited for.
  await vi.waitFor(() => expect(model.profile.space?.name).toBe('Anna Lund'))
  expect(await pages()).toHaveLength(1)
})

test('what an unfinished sign-up has saved is there again after a restart', async () => {
  const { form } = await start()
  fill(form)
  await client.answerWith({ path: `${core}/verification_requests`, status: 500 })
  await form.onCreate()

  // A second application on the same server, which is not reset in between. Its form is filled
  // from the page that the first attempt stored, hence the uploaded picture and 'Lund' without its
  // space.
  const next = await start()
  const [avatar, ...texts] = typed(next.form)
  expect(avatar).toContain('/uploads/')
  expect(texts).toEqual(['@anna.lund', 'Anna', 'Lund', 'Potter', 'Bowls and cups'])
  next.form.aliasField.setValue('@anna')
  await next.form.onCreate()
  expect(next.screens().at(-1)).toBe('Spaces')
  expect(await pages()).toMatchObject([{ alias: 'anna' }])
})

test('whoever signs in again finds the form as it was, and nobody else does', async () => {
  const { app, form, model } = await start()
  form.aliasField.setValue('@anna.lund')
  const signIn = async (token: string) => {
    app.startSession({ access_token: token })
    // Until the profile has arrived nobody knows who signed in, so the form is not offered yet.
    expect(model.verificationCtrl.profileForm).toBeUndefined()
    await app.getProfile()
    return model.verificationCtrl.profileForm?.alias
  }
  expect(await signIn('newcomer-token')).toBe('anna.lund')
  expect(await signIn('member-token')).toBeUndefined()
  // The member's visit in between has ended the newcomer's claim to the form.
  expect(await signIn('newcomer-token')).toBeUndefined()
})

test('a picture that is gone is given up, but not because the network is', async () => {
  const { form, model, screens } = await start()
  fill(form)
  measure.mockRejectedValue(new Error('gone'))
  // A picture counts as lost only if it cannot be measured while the profile can still be fetched.
  // Here that request fails as well, so the picture stays.
  const unreachable = { path: `${core}/*`, drop: 'before' }
  await client.answerWith({ ...unreachable, times: 0 })
  await form.onCreate()
  expect(form.avatarUri).not.toBe('')
  await client.reset()

  // Now only POST requests fail. The profile can be fetched, so the blame falls on the picture,
  // and the field is emptied. The next attempt succeeds without one.
  await client.answerWith({ ...unreachable, method: 'POST' })
  await form.onCreate()
  expect([form.avatarUri, model.snacksCtrl.message]).toEqual(['', 'Failed to load media'])
  await form.onCreate()
  expect(screens().at(-1)).toBe('Spaces')
})

test('a taken nickname is marked until it changes, and nothing is created', async () => {
  const { form, screens } = await start()
  fill(form)
  form.aliasField.setValue('@emma.lind')
  await form.onCreate()
  expect(form.aliasField.error).toBe('This nickname is taken')
  expect(await pages()).toEqual([])
  form.aliasField.setValue('@emma.lund')
  await form.onCreate()
  expect(screens().at(-1)).toBe('Spaces')
})

test('two presses, and leaving the screen and coming back meanwhile, make one page', async () => {
  const { app, form, screens } = await start()
  fill(form)
  await client.answerWith({ method: 'POST', path: `${core}/spaces`, delay: 100 })
  const first = form.onCreate()
  const second = form.onCreate()
  app.navigateBack()
  await app.navigateToVerification()
  // The form has changes, so coming back shows the same object, still sending, and not a fresh one
  // that could be sent again.
  expect([screens().at(-1), form.sending]).toEqual(['Verification', true])
  await Promise.all([first, second])
  expect(screens().at(-1)).toBe('Spaces')
  expect(await pages()).toHaveLength(1)
})

test('whoever goes elsewhere while the form is prepared stays there', async () => {
  const { app, screens } = await start()
  app.navigateBack()
  // Nothing has been typed, so the form is prepared anew with a request to the server. That leaves
  // time to go elsewhere before it opens.
  const opening = app.navigateToVerification()
  app.navigateToWelcome()
  await opening
  expect(screens().at(-1)).toBe('Welcome')
})

test('an incomplete form sends nothing and reports the attempt', async () => {
  const { form } = await start()
  // Opening the form has already asked for the user's spaces, and that request would be counted
  // below.
  await client.reset()
  form.firstNameField.setValue('  ')
  await form.onCreate()
  const text = 'Fill in the required field'
  // The alias and the two names are required, and a name of blanks counts as empty.
  expect(form.fields.map(({ error }) => error)).toEqual([undefined, text, text, text, undefined, undefined])
  // The chats of whoever has just signed in may still be on their way.
  const paths = (await client.requests()).map(({ path }) => path)
  expect(paths.filter(path => /(spaces|users.me|verification_requests)$/.test(path))).toEqual([])
  expect(recordedAnalytics().at(-1)).toEqual({
    event: 'kyc_attempt',
    properties: { kyc_first_name: text, kyc_last_name: text },
  })
})
