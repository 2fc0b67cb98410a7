/*
 * Drives the form for making or editing a community through a whole application in memory, against
 * a backend that a client starts once and resets before each test. A test reaches its form by
 * navigation, changes fields, presses save, and then compares the form, the request log and the
 * backend's stored state. Failures come from rules given to the client beforehand, so a rule has
 * to be in place before the request that it should hit. A restart is played by bootstrapping a
 * second application on the same backend, with or without the drafts that the first one
 * serialized.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import type { LoggedRequest } from '../../../backend/Backend.ts'
import { startClient } from '../../api/clientForTests'
import { recordedAnalytics } from '../../platform/analytics/index.web'
import { pictures } from '../../platform/pictures'
import type { SpaceCreateOrEditForm } from './SpaceCreateOrEditForm'
import { fillTeaHouse } from './teaHouseForTests'

/**
 * Shared by all tests here, so spaces, tabs, rules and logged requests would leak from one test
 * into the next without the reset below.
 */
const client = await startClient()
// What reads the backend's address waits until there is one.
const { bootstrapApplication } = await import('../../core/bootstrappedForTests')

// The promise of the reset is returned so that the runner waits for it; a test that began earlier
// could find the former one's data.
beforeEach(() => {
  vi.spyOn(pictures, 'measure').mockResolvedValue({ width: 1, height: 1 })
  return client.reset()
})
afterAll(() => client.stop())

const core = '/core/api/v1'
const OWNER = '1'

/** Emma's application, on its way to a form. */
const start = async (saved: object = {}) => {
  // The id has to equal the user_id of the spaces in the backend, since the tests pick Emma's
  // spaces by OWNER.
  const profile = { id: OWNER, verified: true, profile_space_id: '101' }
  const started = await bootstrapApplication({
    state: { installTime: 1, session: {}, profile, ...saved },
    accessToken: 'owner-token',
  })
  // The application has to talk to the test's backend before navigation is ready, because reaching
  // the first screen may already ask for data.
  started.app.api = client.api
  started.model.setNavigationReady()
  await vi.waitFor(() => expect(started.screens().at(-1)).toBe('Spaces'), 5000)
  // Read from the last history entry at the time of the call, so it has to be called after
  // navigating to a form. Both create and edit replace this function with the form itself in what
  // they return.
  const form = () => {
    const [, params] = started.history.at(-1) ?? []
    return (params as { form: SpaceCreateOrEditForm }).form
  }
  return { ...started, form }
}

const create = async () => {
  const started = await start()
  started.app.navigateToCreateSpace()
  const form = started.form()
  // Without this wait a test would race with the catalogue, and whatever it picks among the
  // categories would depend on timing.
  await vi.waitFor(() => expect(form.categoriesField.loading).toBe(false), 5000)
  return { ...started, form }
}

/**
 * Takes the start of a nickname, so 'lantern' finds a space whose alias merely begins with it. The
 * returned space is the stored state from before the form opened, which tests use as the former
 * value. Calling this twice in one test gives two applications on one backend, and that stands for
 * a restart.
 */
const edit = async (alias = 'lantern', saved: object = {}) => {
  const { spaces } = await client.state()
  const space = spaces.find(({ user_id, alias: own }) => user_id === OWNER && own?.startsWith(alias))
  if (!space) throw new Error(`There is no ${alias}`)
  const started = await start(saved)
  started.app.navigateToEditSpaceScreen(space)
  const form = started.form()
  // The form is opened first and filled later; a value set before its name arrives could be
  // overwritten by what is loaded.
  await vi.waitFor(() => expect(form.name).toBe(space.name), 5000)
  return { ...started, form, space }
}

/**
 * Reads are left out, so a test can state exactly which writes a press of the button caused, in
 * their order.
 */
const changes = async (): Promise<LoggedRequest[]> =>
  (await client.requests()).filter(({ method, path }) => method !== 'GET' && /\/(spaces|tabs)/.test(path))
/**
 * Drops the id at the end and the common prefix, as ids differ from run to run: 'PATCH
 * /core/api/v1/tabs/12' becomes 'PATCH /tabs/'. A path without a number at its end, such as that
 * of a creation, loses only the prefix.
 */
const sent = ({ method, path }: LoggedRequest) => `${method} ${path.replace(/\d+$/, '').replace(core, '')}`
/**
 * The body of a change to a space is a list of named parts, such as 'space[description]', so the
 * names alone tell which fields were sent.
 */
const names = ({ body }: LoggedRequest) => (body as { name: string }[]).map(({ name }) => name)

/**
 * Gives a list and not just the first match, so that a second space made by a repeated creation
 * would be seen.
 */
const teaHouses = async () => {
  const { spaces, tabs } = await client.state()
  return spaces
    .filter(({ alias }) => alias === 'tea.house')
    .map(space => ({ space, tabs: tabs.filter(({ space_id }) => space_id === space.id) }))
}

test('a new community is made by one request, with its contacts and its hours after it', async () => {
  const { form } = await create()
  // An empty form has nothing to lose, yet it can't be saved either.
  expect([form.hasChanges, form.isValid]).toEqual([false, false])
  fillTeaHouse(form)
  expect(form.isValid).toBe(true)
  expect(await form.save()).toBe(true)
  expect((await changes()).map(sent)).toEqual(['POST /spaces', 'PATCH /tabs/', 'PATCH /tabs/'])
  const [made] = await teaHouses()
  expect(made?.space).toMatchObject({ access_type: 'verified', enabled: true, type: 'community', lat: 55.68 })
  // Of the three chosen categories only the first is marked as the main one.
  expect(made?.space.categories?.map(({ primary }) => primary)).toEqual([true, false, false])
  // Matching against an array also checks its length, so there must be exactly three tabs in this
  // order. The delta follows from the zoom: 360 / 2 ** 15 is about 0.011 degrees. A day without
  // hours is stored with empty strings.
  expect(made?.tabs).toMatchObject([
    {
      data: {
        phone: { number: '+1 202 555 0123' },
        location: { value: 'Harbour Street 5', zoomLevel: 15, latitudeDelta: 360 / 2 ** 15 },
      },
    },
    { type: 'posts' },
    { visible: true, data: { mon: { from: '09:00', to: '21:00' }, tue: { from: '', to: '' } } },
  ])
  expect(form.hasChanges).toBe(false)
})

// The last column counts the writes that the second press has to send: 3 for the space and its two
// tabs, 2 when the space is already known to exist and only the tabs are due. With drop 'after'
// the backend has done the work and just the answer is lost, so the form can't tell this from a
// failure.
test.each([
  ['creation', { method: 'POST', path: `${core}/spaces`, status: 500 }, 3],
  [
    'creation, whose answer is lost with the line,',
    { method: 'POST', path: `${core}/spaces`, drop: 'after' },
    3,
  ],
  ['first tab', { method: 'PATCH', path: `${core}/tabs/*`, status: 500 }, 2],
  [
    'first tab, whose answer is lost twice,',
    { method: 'PATCH', path: `${core}/tabs/*`, drop: 'after', times: 2 },
    2,
  ],
])(
  'after a failed %s the next press sends what is missing, and makes no second space',
  async (_what, rule, rest) => {
    const { form, model } = await create()
    fillTeaHouse(form)
    await client.answerWith(rule)
    // Nor can anybody look whether it is there.
    if (rest === 3) await client.answerWith({ path: `${core}/users/me/spaces`, drop: 'before' })
    expect(await form.save()).toBe(false)
    expect(model.snacksCtrl.visible).toBe(true)
    // The space itself exists by now, so the message lists only the parts kept in tabs. The
    // opening hours are among them although it was the contacts that failed.
    if (rest === 2) expect(model.snacksCtrl.message).toMatch(/Not saved yet: Phone, Address, Opening hours$/)
    // The first press has left writes in the log as well, so only the difference belongs to the
    // second.
    const before = (await changes()).length
    expect(await form.save()).toBe(true)
    expect((await changes()).length - before).toBe(rest)
    const [made, ...others] = await teaHouses()
    expect(others).toEqual([])
    // The empty object accepts whatever the posts tab holds; only the contacts and the hours
    // matter here.
    expect(made?.tabs).toMatchObject([{ data: { type: 'contacts' } }, {}, { data: { mon: { to: '21:00' } } }])
  },
)

test('a list that was asked for before a community was made does not hide it', async () => {
  const { app, model, form } = await create()
  fillTeaHouse(form)
  await client.answerWith({ path: `${core}/users/me/spaces`, delay: 1500 })
  const reading = app.getAllMySpaces()
  // The first of the two requests belongs to the start of the application. Saving has to wait
  // until the second is logged, or the list might be asked for after the creation and the test
  // would prove nothing.
  await vi.waitFor(async () =>
    expect((await client.requests()).filter(({ path }) => path.endsWith('/me/spaces'))).toHaveLength(2),
  )
  await form.save()
  const isListed = () => model.mySpacesList.list.some(({ name }) => name === 'Tea House')
  await vi.waitFor(() => expect(isListed()).toBe(true))
  // The slow answer arrives only now, after the new community was listed, and must not replace the
  // list with an older one.
  await reading
  expect(isListed()).toBe(true)
})

test('what a new community still lacks waits behind a restart where that is edited, and the next one begins empty', async () => {
  const { form, model } = await create()
  fillTeaHouse(form)
  await client.answerWith({ method: 'PATCH', path: `${core}/tabs/*`, status: 500 })
  expect(await form.save()).toBe(false)
  // The form has left its place for new spaces as soon as the space exists, so opening that again
  // creates an empty one. What is still unsent has moved to the drafts for editing.
  expect(model.newSpace.open().hasChanges).toBe(false)
  // Going through JSON does what real storage does: undefined values vanish and no object is
  // shared with the first application.
  const editDrafts = JSON.parse(JSON.stringify(model.editDrafts.serialize()))
  const next = await edit('tea.house', { editDrafts })
  expect(next.form.workScheduleForm.serialize()).toEqual(form.workScheduleForm.serialize())
  // The phone comes from the draft, as the backend never took it, and therefore still counts as a
  // change.
  expect([next.form.phone, next.form.hasChanges]).toEqual([form.phone, true])
})

test('an address that a restart kept from the contacts of a new community still reaches them', async () => {
  const { form, model } = await create()
  fillTeaHouse(form)
  // With neither phone nor hours left, the address is the only thing the tabs lack. The space
  // already has it from its creation, so comparing with the space alone would show no change.
  form.phoneField.setValue('')
  form.workScheduleForm.setFromApi({})
  await client.answerWith({ method: 'PATCH', path: `${core}/tabs/*`, status: 500 })
  expect(await form.save()).toBe(false)
  const editDrafts = JSON.parse(JSON.stringify(model.editDrafts.serialize()))
  const next = await edit('tea.house', { editDrafts })
  expect(next.form.hasChanges).toBe(true)
  expect(await next.form.save()).toBe(true)
  const [made] = await teaHouses()
  expect(made?.tabs[0]?.data).toMatchObject({ location: { value: 'Harbour Street 5', lat: 55.68 } })
  expect(next.form.hasChanges).toBe(false)
})

test('a community that was made unheard is listed once the network is back, though its form was given up', async () => {
  const { app, model, form } = await create()
  fillTeaHouse(form)
  await client.answerWith({ method: 'POST', path: `${core}/spaces`, drop: 'after' })
  // Neither the look for it nor the list gets an answer.
  await client.answerWith({ path: `${core}/users/me/spaces`, drop: 'before', times: 2 })
  expect(await form.save()).toBe(false)
  // Giving up the form must not lose the knowledge that a creation may have succeeded. The list is
  // read for that reason, and this read fails too because the rule covers two requests.
  app.finishForm(form)
  await vi.waitFor(() => expect(model.mySpacesList.failed).toBe(true))
  app.missedReads.repeat()
  await vi.waitFor(() => expect(model.mySpacesList.list.map(({ name }) => name)).toContain('Tea House'))
})

test('a taken nickname is said where it is written, until it changes', async () => {
  const { form } = await create()
  fillTeaHouse(form)
  const { spaces } = await client.state()
  // Any nickname that is already stored will do. The sign in front is typed along, and the backend
  // still recognises the name as taken.
  form.aliasField.setValue(`@${spaces.find(({ alias }) => alias)?.alias}`)
  expect(await form.save()).toBe(false)
  expect(form.aliasField.error).toBe('This nickname is taken')
  // The server's English is for support, not for the field.
  form.refuse({ alias: 'is reserved' })
  // The reason given by the server is replaced with a general text of the application's own.
  expect(form.aliasField.error).toBe('Please check what you have entered')
  // Copied from a page, and pasted behind the sign that stands there.
  form.aliasField.setValue('@@tea.house')
  expect([form.aliasField.isValid, form.alias]).toEqual([true, 'tea.house'])
})

test('only what was changed is sent, and the page keeps its numbers', async () => {
  const { form, model, space } = await edit()
  expect([form.hasChanges, form.isValid]).toEqual([false, true])
  // Remembered before saving, because the answer to the change must not wipe counts that the page
  // already shows.
  const followers = model.spaces.get(space.id)?.followersCount
  form.descriptionField.setValue('Coffee by the lake')
  expect(await form.save()).toBe(true)
  const [change, ...others] = await changes()
  expect(others).toEqual([])
  expect(change && names(change)).toEqual(['space[description]'])
  expect(model.spaces.get(space.id)).toMatchObject({
    description: 'Coffee by the lake',
    followersCount: followers,
    profession: space.profession ?? '',
  })
})

test('what somebody else in charge has changed since the form was opened stays', async () => {
  const { form, space } = await edit()
  const { tabs } = await client.state()
  const theirs: Record<string, object> = {
    contacts: { email: 'new@lantern.example', location: { value: 'Harbour Street 5' } },
    work_schedule: { mon: { from: '06:00', to: '12:00' } },
  }
  // Happens behind the back of the open form, which still holds the older data. A save that sent
  // whole tabs from the form would undo these values.
  await client.setState({
    tabs: tabs.map(tab =>
      tab.space_id === space.id ? { ...tab, data: { ...Object(tab.data), ...theirs[tab.type ?? ''] } } : tab,
    ),
  })
  form.phoneField.setValue('+12025550123')
  form.workScheduleForm.days.tue.fromField.setValue('07:07')
  expect(await form.save()).toBe(true)
  const stored = async (kind: string) =>
    (await client.state()).tabs.find(({ space_id, type }) => space_id === space.id && type === kind)?.data
  // Both sides have changed the same tab here: the e-mail and the address are theirs, the phone is
  // the form's. The hours are merged by day in the same way, with Monday theirs and Tuesday the
  // form's.
  expect(await stored('contacts')).toMatchObject({ ...theirs.contacts, phone: { number: '+1 202 555 0123' } })
  expect(await stored('work_schedule')).toMatchObject({ ...theirs.work_schedule, tue: { from: '07:07' } })
})

test.each([
  ['name', 'spaces', 'name'],
  ['e-mail', 'tabs', 'email'],
] as const)(
  'whoever takes back a new %s whose answers were lost has that sent too',
  async (_what, kind, name) => {
    const { form } = await edit()
    const field = form[`${name}Field`]
    const before = field.value
    // One text serves for the name and for the e-mail, and is unusual enough to be searched for in
    // the whole stored collection afterwards.
    field.setValue('new@lantern.example')
    await client.answerWith({ method: 'PATCH', path: `${core}/${kind}/*`, drop: 'after', times: 2 })
    expect(await form.save()).toBe(false)
    field.setValue(before)
    // The field equals what was loaded, yet the backend may hold the value whose answer was lost.
    // Comparing with the loaded value alone would leave that value stored for good.
    expect(form.hasChanges).toBe(true)
    expect(await form.save()).toBe(true)
    expect(JSON.stringify((await client.state())[kind])).not.toContain('new@lantern.example')
    expect(form.hasChanges).toBe(false)
  },
)

test('an address that only the space had when the application ended can still reach the contacts', async () => {
  const { form, space } = await edit()
  form.geoAutocompleteCtrl.setPlace({ address: 'Harbour Street 5', latitude: 55.68, longitude: 12.57 })
  await client.answerWith({ path: `${core}/tabs/*`, method: 'PATCH', status: 500 })
  expect(await form.save()).toBe(false)
  // No drafts are handed over, so the new form has only the backend to go by. It notices that the
  // address of the space differs from the one in the contacts and offers that as a change.
  const next = await edit()
  expect(next.form.hasChanges).toBe(true)
  expect(await next.form.save()).toBe(true)
  const { tabs } = await client.state()
  const contacts = tabs.find(({ space_id, type }) => space_id === space.id && type === 'contacts')
  expect(contacts?.data).toMatchObject({ location: { value: 'Harbour Street 5', lat: 55.68 } })
})

test('whoever gives up an address that the contacts never got finds the former one on the map, too', async () => {
  const { app, form, space } = await edit()
  form.nameField.setValue('Lantern Bakery')
  form.geoAutocompleteCtrl.setPlace({ address: 'Harbour Street 5', latitude: 55.68, longitude: 12.57 })
  await client.answerWith({ path: `${core}/tabs/*`, method: 'PATCH', status: 500 })
  expect(await form.save()).toBe(false)
  // The address goes back to the former one since the contacts never took it, while the new name
  // stays, as it was stored completely. This happens in the background, hence the wait below.
  app.finishForm(form)
  const { address, lat, lng } = space
  await vi.waitFor(async () => {
    const stored = (await client.state()).spaces.find(({ id }) => id === space.id)
    expect(stored).toMatchObject({ name: 'Lantern Bakery', address, lat, lng })
  }, 5000)
})

test.each(['phone', 'description'] as const)(
  'contacts that were never stored get the address with the first change, such as that of the %s',
  async name => {
    const { spaces, tabs } = await client.state()
    const own = spaces.find(({ alias }) => alias?.startsWith('lantern'))
    // Looks at the owner and the kind of the tab but not at its data, so the same function finds
    // the tab again once it is filled.
    const isEmpty = (tab: (typeof tabs)[number]) => tab.space_id === own?.id && tab.type === 'contacts'
    await client.setState({ tabs: tabs.map(tab => (isEmpty(tab) ? { ...tab, data: undefined } : tab)) })
    const { form } = await edit()
    // Contacts without any data are not yet a difference to be saved; the address joins them only
    // when something else is changed.
    expect(form.hasChanges).toBe(false)
    // The same text is a valid phone and an acceptable description, so one value serves both
    // cases.
    form[`${name}Field`].setValue('+12025550123')
    expect(await form.save()).toBe(true)
    const stored = (await client.state()).tabs.find(isEmpty)?.data
    const phone = { number: name === 'phone' ? '+1 202 555 0123' : '' }
    expect(stored).toMatchObject({ phone, location: { value: own?.address } })
  },
)

test('a place is not left behind while its address is looked up', async () => {
  const { form } = await edit()
  const { geoAutocompleteCtrl: map } = form
  // Gives the form something to save whatever becomes of the place, so that an empty log below
  // means that saving was held back.
  form.nameField.setValue('Lantern')
  await client.answerWith({ path: '/google/maps/api/geocode/*', delay: 300 })
  // While the map is locked, onRegionChange returns at once and no address would be looked up.
  map.setMapLock(false)
  // The centre is longitude first. The zoom is the controller's own, so this counts as a pan and
  // not as a zoom; being more than 2 metres away, it starts the lookup that makes the controller
  // busy.
  map.onRegionChange({ center: [12.56, 55.681], northEast: [0, 0], southWest: [0, 0], zoom: map.zoomLevel })
  await form.onSave()
  expect([await changes(), form.isWaiting]).toEqual([[], true])
  await vi.waitFor(() => expect(form.isWaiting).toBe(false), 5000)
  await form.onSave()
  const [change] = await changes()
  // Name and new address travel in one request, which shows that the name was not sent ahead with
  // the old place.
  expect(change && names(change)).toEqual(expect.arrayContaining(['space[name]', 'space[address]']))
})

test('a stored phone that would be refused today holds nothing up', async () => {
  const { spaces, tabs } = await client.state()
  const space = spaces.find(({ user_id, type }) => user_id === OWNER && type === 'community')
  const contacts = tabs.find(({ space_id, type }) => space_id === space?.id && type === 'contacts')
  if (!space || !contacts) throw new Error('Emma has no community')
  // A zoom of 0 is unusable, so the level comes from the longitude span instead: log2(360 / 0.01)
  // is about 15.13571. The latitude span would give about 14.14, and the default for a new place
  // would be 15.
  const location = { value: space.address, zoomLevel: 0, latitudeDelta: 0.02, longitudeDelta: 0.01 }
  const changed = { ...contacts, data: { phone: { number: '+15551234567' }, site: 'tea.example', location } }
  await client.setState({ tabs: tabs.map(tab => (tab === contacts ? changed : tab)) })
  const started = await start()
  started.app.navigateToEditSpaceScreen(space)
  const form = started.form()
  await vi.waitFor(() => expect(form.name).toBe(space.name), 5000)
  expect([form.hasChanges, form.isValid, form.website, form.geoAutocompleteCtrl.zoomLevel]).toEqual([
    false,
    true,
    'tea.example',
    15.13571,
  ])
  form.websiteField.setValue('')
  expect(await form.save()).toBe(true)
  const stored = (await client.state()).tabs.find(({ id }) => id === contacts.id)
  // The website was read from the older key 'site' and is written under 'website', with the older
  // key removed. The untouched phone stays exactly as it was stored.
  expect(stored?.data).toMatchObject({ website: '', phone: { number: '+15551234567' } })
  expect(stored?.data).not.toHaveProperty('site')
  // Once the phone is edited it is checked like any other input, and its having been stored no
  // longer excuses it.
  form.phoneField.setValue('+1555123456')
  expect(form.isValid).toBe(false)
})

test('the owners of the product hear what was stored, whichever request took it', async () => {
  const { form } = await edit()
  form.phoneField.setValue('+12025550123')
  form.nameField.setValue('Lantern')
  form.workScheduleForm.days.sun.toField.setValue('2100')
  await client.answerWith({ method: 'PATCH', path: `${core}/tabs/*`, status: 500 })
  // Compares the latest event exactly, so a detail too many fails the test as well as one too few.
  const told = (...details: string[]) =>
    expect(recordedAnalytics().at(-1)).toEqual({
      event: 'space_changed',
      properties: { space_details_changed: details },
    })
  expect(await form.save()).toBe(false)
  // The press as a whole has failed, but the name was stored with the space and is reported right
  // away. The second press then reports the phone without repeating the name.
  told('name')
  expect(await form.save()).toBe(true)
  told('phone')
})

test('a form that found no network is filled when that is back', async () => {
  const { app, form: opened } = await start()
  await client.answerWith({ path: `${core}/spaces/*`, drop: 'before', times: 0 })
  const { spaces } = await client.state()
  const space = spaces.find(({ user_id, type }) => user_id === OWNER && type === 'community')
  if (!space) throw new Error('Emma has no community')
  app.navigateToEditSpaceScreen(space)
  const form = opened()
  await vi.waitFor(() => expect(form.failed).toBe(true), 5000)
  // Ends the rule that drops the answers; repeating the missed reads before this would only fail
  // again.
  await client.reset()
  app.missedReads.repeat()
  await vi.waitFor(() => expect(form.name).toBe(space.name), 5000)
  expect(form.failed).toBe(false)
})

test('a community that others have deleted is not there to be edited', async () => {
  const { spaces } = await client.state()
  const space = spaces.find(({ user_id, type }) => user_id === OWNER && type === 'community')
  if (!space) throw new Error('Emma has no community')
  // Comparing by identity works because the space was taken from this very array. Navigation below
  // still receives the copy without the mark, as a list read earlier would supply it.
  await client.setState({ spaces: spaces.map(other => ({ ...other, deleted: other === space })) })
  const { app, form: opened } = await start()
  app.navigateToEditSpaceScreen(space)
  const form = opened()
  // The title is there before the backend has answered, so it can't depend on the space being
  // found.
  expect(form.title).toBe('Edit business')
  await vi.waitFor(() => expect(form.isGone).toBe(true), 5000)
})

test('without the catalogue a community keeps its categories', async () => {
  // Has to precede opening the form, which asks for the catalogue.
  await client.answerWith({ path: `${core}/categories`, status: 500 })
  const { form, space } = await edit()
  await vi.waitFor(() => expect(form.categoriesField.failed).toBe(true), 5000)
  // The ids come from the space itself. If a missing catalogue emptied them, the form would count
  // that as a change, and saving would remove the categories.
  expect(form.categoriesField.checkedIds).toEqual(space.categories?.map(({ id }) => id))
  expect([form.hasChanges, form.isValid]).toEqual([false, true])
})

test('whoever leaves a form while it is saved is not moved again, and finds a new one next time', async () => {
  const { app, form, model, screens } = await create()
  fillTeaHouse(form)
  await client.answerWith({ method: 'POST', path: `${core}/spaces`, delay: 100 })
  // Not awaited, so that the user can go back while the delayed creation is still on its way.
  const saving = form.onCreate()
  app.navigateBack()
  const here = screens().at(-1)
  await saving
  expect([screens().at(-1), await teaHouses()]).toEqual([here, [expect.anything()]])
  // The finished form was dropped although its screen had gone, so opening hands out a new object.
  expect(model.newSpace.open()).not.toBe(form)
})

test('whatever was changed of a place waits behind a restart, and nothing else counts as changed', async () => {
  const { form, model } = await edit()
  await vi.waitFor(() => expect(form.categoriesField.loading).toBe(false), 5000)
  const [former] = form.categoriesField.checked
  const other = form.categoriesField.list.find(({ checked }) => !checked)
  // One category is swapped for another, so the number of chosen ones stays the same and only
  // their identity tells the change.
  if (former) form.categoriesField.toggle(former)
  if (other) form.categoriesField.toggle(other)
  form.geoAutocompleteCtrl.setPlace({ address: 'Harbour Street 5', latitude: 55.68, longitude: 12.57 })
  form.workScheduleForm.days.sun.fromField.setValue('1000')
  form.workScheduleForm.days.sun.toField.setValue('1500')
  const typed = JSON.parse(JSON.stringify(model.editDrafts.serialize()))
  const next = await edit('lantern', { editDrafts: typed })
  await vi.waitFor(() => expect(next.form.categoriesField.loading).toBe(false), 5000)
  expect(next.form.serialize()).toEqual(form.serialize())
  // Equal drafts alone would not show that both forms regard the same fields as changed, which
  // this compares separately.
  expect(next.form.typed).toEqual(form.typed)
})

test('what is typed while a form is saved stays a change, and holds the user there', async () => {
  const { form, screens } = await edit()
  form.descriptionField.setValue('Coffee')
  const saving = form.onSave()
  // Typed after the request was put together, so the answer confirms only 'Coffee'. Taking the
  // field's present value as saved would lose the rest without a word.
  form.descriptionField.setValue('Coffee by the lake')
  await saving
  expect([screens().at(-1), form.hasChanges]).toEqual(['SpaceEditScreen', true])
})
