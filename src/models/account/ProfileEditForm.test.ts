/*
 * Runs the profile edit form inside a whole application against a test backend, and judges a save
 * by the requests that were logged, by the backend's state and by what the form says afterwards.
 * One `client` serves all tests and is reset before each. `open` starts another application on
 * that same backend, so calling it twice within a test stands for a restart or for a second phone.
 * Answers given to `client.answerWith` have to be set before the step that sends the request.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import type { LoggedRequest } from '../../../backend/Backend.ts'
import { startClient } from '../../api/clientForTests'
import { deviceLocation } from '../../platform/location'
import { pictures } from '../../platform/pictures'
import type { InterestGroups } from './InterestGroups'
import type { InterestsChoice } from './InterestsChoice'
import type { ProfileEditForm } from './ProfileEditForm'

const client = await startClient()
// What reads the backend's address waits until there is one.
const { bootstrapApplication } = await import('../../core/bootstrappedForTests')

// With the location refused, a save of the page carries no coordinates, so tests can name exactly
// the parts that were sent. The promise of the reset is returned because vitest waits for it
// before it starts the test.
beforeEach(() => {
  vi.spyOn(deviceLocation, 'requestPermission').mockResolvedValue(false)
  vi.spyOn(pictures, 'measure').mockResolvedValue({ width: 1, height: 1 })
  return client.reset()
})
afterAll(() => client.stop())

const core = '/core/api/v1'

/** Emma's settings. */
const open = async (saved: object = {}, name = 'Emma') => {
  // `saved` is spread last, so a test can add `editDrafts` or replace a whole entry such as
  // `profile`.
  const { app, model, history, screens } = await bootstrapApplication({
    state: {
      installTime: 1,
      session: {},
      profile: { id: '1', verified: true, profile_space_id: '101' },
      ...saved,
    },
    accessToken: 'owner-token',
  })
  app.api = client.api
  model.setNavigationReady()
  await vi.waitFor(() => expect(screens().at(-1)).toBe('Spaces'), 5000)
  app.navigateToProfileSettings()
  // The form is taken from the parameters of the screen opened last, so tests work on the very one
  // that the application made.
  const [, params] = history.at(-1) ?? []
  const { form } = params as { form: ProfileEditForm }
  // The stored profile above has no first name, so waiting for the name means waiting for the
  // account from the backend. A test that changed the name before has to pass the new one.
  await vi.waitFor(() => expect(form.firstName).toBe(name), 5000)
  return { app, model, form, history, screens }
}

const changes = async () =>
  (await client.requests()).filter(
    ({ method, path }) => method !== 'GET' && /users\/me$|spaces|tabs/.test(path),
  )
/**
 * The body is a list of named parts, such as `space[description]`.
 */
const names = ({ body }: LoggedRequest) => (body as { name: string }[]).map(({ name }) => name)

test('a profile has no changes when it opens, and saving sends what was changed alone', async () => {
  const { form, screens } = await open()
  expect([form.hasChanges, form.isValid]).toEqual([false, true])
  form.descriptionField.setValue('Coffee and running')
  expect(await form.save()).toBe(true)
  // The form keeps three records: account, page and contacts. A single request shows that the two
  // untouched ones were not sent.
  const [change, ...others] = await changes()
  expect(others).toEqual([])
  expect(change && names(change)).toEqual(['space[description]'])
  expect(form.hasChanges).toBe(false)
  await form.onSave()
  expect(screens().at(-1)).toBe('SpaceProfileScreen')
})

test('what was typed and chosen waits behind a restart, until the form is left', async () => {
  const { form, model } = await open()
  form.descriptionField.setValue('Half a sent')
  const [given, ...kept] = form.interestGroups.selected
  given?.setSelected(false)
  // The round trip through JSON leaves only what can be written to a file, as a restart would.
  const left = () => JSON.parse(JSON.stringify(model.editDrafts.serialize()))
  const next = await open({ editDrafts: left() })
  expect([next.form.description, next.form.hasChanges]).toEqual(['Half a sent', true])
  expect(next.form.interestGroups.selected).toEqual(kept)
  model.editDrafts.drop(form)
  expect(left()).toEqual([])
})

// The draft carries the last name alone, since `typed` drops the full name that follows from both
// halves. The first name can therefore come from the account as it is now.
test('a last name that waits behind a restart leaves alone the first one that another phone has changed', async () => {
  const { form, model } = await open()
  form.lastNameField.setValue('Lindholm')
  const editDrafts = JSON.parse(JSON.stringify(model.editDrafts.serialize()))
  const other = await open()
  other.form.firstNameField.setValue('Emilia')
  expect(await other.form.save()).toBe(true)
  const next = await open({ editDrafts }, 'Emilia')
  expect(next.form.lastName).toBe('Lindholm')
})

test('a name that only the account had when the application ended can still reach the page', async () => {
  const { form } = await open()
  form.firstNameField.setValue('Emmy')
  // Only the page's request fails. The account is saved before it, so the account says Emmy while
  // the page still says Emma Lind. The next form holds the page's own name against "Emmy Lind" and
  // so finds a change.
  await client.answerWith({ path: `${core}/spaces/*`, method: 'PATCH', status: 500 })
  expect(await form.save()).toBe(false)
  const next = await open({}, 'Emmy')
  expect(next.form.hasChanges).toBe(true)
  expect(await next.form.save()).toBe(true)
  expect((await client.state()).spaces.find(({ id }) => id === '101')?.name).toBe('Emmy Lind')
})

test('whoever gives up a new name beside a nickname that is taken keeps the former one everywhere', async () => {
  const { app, form, model } = await open()
  form.firstNameField.setValue('Emmy')
  form.aliasField.setValue('@lantern.coffee')
  expect(await form.save()).toBe(false)
  expect(model.profile.firstName).toBe('Emmy')
  // By now `saveUser` has kept Emma Lind as the former name, and account and page differ. Leaving
  // the form sends that name back to the account without anyone awaiting it, hence the wait below.
  app.finishForm(form)
  await vi.waitFor(() => expect(model.profile.firstName).toBe('Emma'), 5000)
  const { users, spaces } = await client.state()
  expect([users[0]?.first_name, spaces.find(({ id }) => id === '101')?.name]).toEqual(['Emma', 'Emma Lind'])
})

test('the form shows the photo that people see, whatever the account has', async () => {
  const { users, spaces } = await client.state()
  const avatar = 'http://backend/media/places/bakery_avatar.jpg'
  await client.setState({ users: users.map(user => (user.id === '1' ? { ...user, avatar } : user)) })
  const { form } = await open()
  expect(form.avatar).toBe(spaces.find(({ id }) => id === '101')?.avatar)
  // The form takes its photo from the page and holds that as the saved value for the account too,
  // so the difference alone is no change.
  expect(form.hasChanges).toBe(false)
})

test.each([
  [1, 'First name, Nickname, E-mail'],
  [2, 'First name, Nickname, E-mail'],
  [3, 'E-mail'],
])(
  'when request %i of three is refused, the next press sends only what is missing',
  async (refused, missing) => {
    const { form, model } = await open()
    form.firstNameField.setValue('Emmy ')
    form.aliasField.setValue('@emmy')
    form.emailField.setValue('emmy@lind.example')
    // Each of these answers lets one request through, in the order account, page, contacts. With
    // `refused` at 3, two pass and the third meets the 500.
    for (let request = 1; request < refused; request++)
      await client.answerWith({ path: `${core}/*`, method: 'PATCH' })
    await client.answerWith({ path: `${core}/*`, method: 'PATCH', status: 500 })
    expect(await form.save()).toBe(false)
    const message = model.snacksCtrl.message
    expect(message).toMatch(/^An error has occurred "500"/)
    // The first name is still missing after the account has accepted it, because the page's full
    // name is reported under the same field.
    if (refused > 1) expect(message).toContain(`Not saved yet: ${missing}`)
    expect(await form.save()).toBe(true)
    // Three requests that succeed and the refused one make four. Sending accepted parts again
    // would make five in the second case and six in the third.
    expect((await changes()).length).toBe(4)
    const { users, spaces, tabs } = await client.state()
    const user = users.find(({ id }) => id === '1')
    expect(user?.first_name).toBe('Emmy')
    expect(spaces.find(({ id }) => id === user?.profile_space_id)).toMatchObject({
      name: 'Emmy Lind',
      alias: 'emmy',
    })
    const contacts = tabs.find(
      ({ space_id, type }) => space_id === user?.profile_space_id && type === 'contacts',
    )
    expect(contacts?.data).toMatchObject({ email: 'emmy@lind.example' })
  },
)

test.each(['users/me', 'spaces/*', 'tabs/*'])(
  'nobody hears of a failure, or saves again, because an answer from %s got lost',
  async path => {
    const { form, model } = await open()
    form.firstNameField.setValue('Emmy')
    form.emailField.setValue('emmy@lind.example')
    // The backend has carried out the change by the time its answer is dropped, so the form must
    // find out that nothing is left to save.
    await client.answerWith({ path: `${core}/${path}`, method: 'PATCH', drop: 'after' })
    expect(await form.save()).toBe(true)
    expect([form.hasChanges, model.snacksCtrl.visible]).toEqual([false, false])
  },
)

const published = async () => {
  const { users, tabs } = await client.state()
  const tab = tabs.find(
    ({ space_id, type }) => space_id === users[0]?.profile_space_id && type === 'contacts',
  )
  return tab?.data as { phone: { number: string }; email: string }
}

test('what another phone of the user has changed since the form was opened stays', async () => {
  const { form, model } = await open()
  const { users, tabs } = await client.state()
  const theirs = { email: 'new@lind.example', phone: { number: '+12025550188' } }
  const contacts = model.profile.space?.tabs.getByType('contacts')?.id
  await client.setState({
    users: users.map(user => (user.id === '1' ? { ...user, last_name: 'Berg' } : user)),
    tabs: tabs.map(tab => (tab.id === contacts ? { ...tab, data: theirs } : tab)),
  })
  // The form still holds the values from before the other phone's change. Only the website and the
  // first name differ from what it held, so only they are sent, and the page's name is put
  // together from the account after its save: Emmy and Berg.
  form.websiteField.setValue('lind.example')
  form.firstNameField.setValue('Emmy')
  expect(await form.save()).toBe(true)
  expect(await published()).toMatchObject({ ...theirs, website: 'lind.example' })
  const { users: people, spaces } = await client.state()
  expect(people[0]).toMatchObject({ first_name: 'Emmy', last_name: 'Berg' })
  expect(spaces.find(({ id }) => id === '101')?.name).toBe('Emmy Berg')
})

test.each([
  { page: 'knows it at once' },
  { page: 'knows it although the line breaks once', answer: { drop: 'before' } as const },
  { page: 'is told with the next save when it could not be', answer: { status: 500 }, refused: true },
])('another phone number counts without a save, and the page $page', async ({ answer, refused = false }) => {
  const { form, model } = await open()
  const { email, phone: former } = await published()
  // An unfinished e-mail address must not travel with the number: `publishPhone` saves the `phone`
  // part alone.
  form.emailField.setValue('half@typed')
  if (answer) await client.answerWith({ path: `${core}/tabs/*`, method: 'PATCH', ...answer })
  form.phone.newPhoneField.setValue('+12025550177')
  form.openBottomSheet(6)
  expect(form.nextText).toBe('Confirm')
  form.goOn()
  await vi.waitFor(() => expect(form.isAsking).toBe(true), 5000)
  // No press follows the code. The sheet closes once the number is confirmed, before the page is
  // told.
  form.phone.phoneConfirmCodeField.setValue('1234')
  await vi.waitFor(() => expect(form.sheetIsOpen).toBe(false), 5000)
  expect(model.profile.phone).toBe('+12025550177')
  expect((await client.state()).users[0]?.phone).toBe('+12025550177')
  const told = { email, phone: { number: '+12025550177' } }
  if (!refused) await vi.waitFor(async () => expect(await published()).toMatchObject(told), 5000)
  // With the e-mail address back as it was, only the number can still count as a change, and it
  // does so only if the page could not be told.
  form.emailField.setValue(email)
  await vi.waitFor(() => expect(form.hasChanges).toBe(refused), 5000)
  if (!refused)
    return vi.waitFor(() => expect(model.snacksCtrl.message).toBe('Your phone number is linked'), 5000)
  expect(await published()).toMatchObject({ email, phone: former })
  // Also for whoever has left the form since.
  const next = await open()
  // The new form knows nothing of the failure. It compares the number on the page with the
  // account's and finds the page outdated.
  expect(next.form.hasChanges).toBe(true)
  expect(await next.form.save()).toBe(true)
  expect([await published(), next.form.hasChanges]).toMatchObject([told, false])
})

test('a wrong code is told of once its step was left', async () => {
  const { form, model } = await open()
  form.phone.newPhoneField.setValue('+12025550177')
  form.openBottomSheet(6)
  form.goOn()
  await vi.waitFor(() => expect(form.isAsking).toBe(true), 5000)
  form.phone.phoneConfirmCodeField.setValue('9999')
  // The sheet closes before the refusal arrives, so the reason can no longer be shown in its step
  // and has to come as a message.
  form.closeBottomSheet()
  await vi.waitFor(() => expect(model.snacksCtrl.message).toMatch(/code/), 5000)
})

test('of ten interests one has to go before another can come, and leaving keeps those of before', async () => {
  const { app, form, history } = await open()
  const before = form.interestGroups.selectedIds
  app.navigateToProfileInterests(form.interestGroups, form.interestGroups.setFromClone)
  const [, params] = history.at(-1) ?? []
  const { choice, onSave } = params as { choice: InterestsChoice; onSave(chosen: InterestGroups): void }
  const { interestGroups } = choice
  await vi.waitFor(() => expect(interestGroups.interests.length).toBeGreaterThan(10), 5000)
  expect([interestGroups.selectedIds, choice.hasChanges]).toEqual([before, false])
  const others = interestGroups.interests.filter(({ select }) => !select)
  // Fills up to exactly ten: with three chosen before, seven more are selected.
  for (const interest of others.slice(0, 10 - before.length)) interest.setSelected(true)
  expect([interestGroups.selectorIsBlocked, choice.hasChanges]).toEqual([true, true])
  // The choice works on a copy, so the form changes only when `onSave` hands the groups over.
  expect(form.hasChanges).toBe(false)

  onSave(interestGroups)
  expect([form.interestGroups.selected.length, form.hasChanges]).toEqual([10, true])
  expect(await form.save()).toBe(true)
  expect((await client.state()).users[0]?.interest_ids).toHaveLength(10)
})
