import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import type { State } from '../../../backend/state.ts'
import { startClient } from '../../api/clientForTests'
import type { ProfileEditForm } from '../../models/account/ProfileEditForm'
import type { BrandAmbassadorForm } from '../../models/chats/BrandAmbassadorForm'
import type { CreateBrand } from '../../models/chats/CreateBrand'
import type { SpaceAdminForm } from '../../models/chats/SpaceAdminForm'
import type { ComplaintForm } from '../../models/complaints/ComplaintForm'
import type { SupportForm } from '../../models/complaints/SupportForm'
import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import type { SentForm } from '../../models/kit/SentForm'
import type { SpaceCreateOrEditForm } from '../../models/spaceForms/SpaceCreateOrEditForm'
import { fillTeaHouse } from '../../models/spaceForms/teaHouseForTests'
import { deviceLocation } from '../../platform/location'
import { pictures } from '../../platform/pictures'
import type { Application } from '../Application'
import { AppScreens } from '../AppScreens'

const client = await startClient()
// What reads the backend's address waits until there is one.
const { startApplication } = await import('../applicationForTests')
const { withNavigator } = await import('../navigatorForTests')

beforeEach(() => {
  vi.spyOn(deviceLocation, 'requestPermission').mockResolvedValue(false)
  vi.spyOn(pictures, 'measure').mockResolvedValue({ width: 1, height: 1 })
  return client.reset()
})
afterAll(() => client.stop())

const core = '/core/api/v1'

interface Place {
  app: Application
  /** A community of Emma's, and one that she only sees. */
  own: string
  other: string
}

interface Kind<Form> {
  open(place: Place): void
  write(form: Form): void
  send(form: Form, app: Application): Promise<unknown>
  /** What the form still holds. */
  text(form: Form): unknown
  request: `${string} /${string}`
  /** How often it has arrived. */
  stored(state: State, place: Place): number
}

const count = <Item>(list: readonly Item[], is: (item: Item) => unknown): number => list.filter(is).length
const kind = <Form>(row: Kind<Form>): Kind<SentForm> => row as unknown as Kind<SentForm>

const letter = {
  write: (form: { setMessage(text: string): void }) => form.setMessage('Tea for all'),
  text: ({ message }: { message: string }) => message,
}
const community = {
  open: ({ app, own }: Place) => app.navigateToEditSpaceScreen({ id: own }),
  send: (form: SpaceCreateOrEditForm) => form.onSave(),
}
const tabOf = ({ tabs }: State, space: string, type: string) =>
  JSON.stringify(tabs.find(tab => tab.space_id === space && tab.type === type)?.data)

const kinds = {
  'a letter to the support service': kind<SupportForm>({
    ...letter,
    open: ({ app }) => app.navigateToSupport(),
    send: form => form.onCreate(),
    request: 'POST /support_requests',
    stored: state => count(state.support_requests, ({ body }) => body === 'Tea for all'),
  }),
  'a letter to administrators': kind<SpaceAdminForm>({
    ...letter,
    open: ({ app, other }) =>
      app.navigateToSpaceAdministrationRequest(app.model.spaces.addFromApi({ id: other })),
    send: (form, app) => app.sendRequestForm(form),
    request: 'POST /getstream_channels',
    stored: (state, { other }) => count(state.admins_channels, ({ space_id }) => space_id === other),
  }),
  'a request for a new brand': kind<CreateBrand>({
    ...letter,
    open: ({ app, own }) => app.navigateToCreateBrandRequest(app.model.spaces.addFromApi({ id: own })),
    send: (form, app) => app.sendRequestForm(form),
    request: 'POST /spaces/*/brand_request',
    stored: (state, { own }) => count(state.brand_requests, ({ space_id }) => space_id === own),
  }),
  'a request to represent a brand': kind<BrandAmbassadorForm>({
    ...letter,
    open: ({ app, own }) => app.navigateToBrandAmbassadorRequest({ authorSpaceId: own, brandId: '1' }),
    send: (form, app) => app.sendRequestForm(form),
    request: 'POST /brand_ambassador_requests',
    stored: (state, { own }) => count(state.ambassador_requests, ({ space_id }) => space_id === own),
  }),
  'a complaint': kind<ComplaintForm>({
    open: ({ app, other }) => app.navigateToSpaceComplaintScreen(other, { screen: AppScreens.Spaces }),
    write: form => form.select('fraud'),
    send: form => form.send(),
    text: ({ selectedType }) => selectedType,
    request: 'POST /users/me/complaints',
    stored: (state, { other }) => count(state.complaints, ({ space_id }) => space_id === other),
  }),
  'a new community': kind<SpaceCreateOrEditForm>({
    open: ({ app }) => app.navigateToCreateSpace(),
    write: fillTeaHouse,
    send: form => form.onCreate(),
    text: ({ description }) => description,
    request: 'POST /spaces',
    stored: state => count(state.spaces, ({ alias }) => alias === 'tea.house'),
  }),
  'a changed community': kind<SpaceCreateOrEditForm>({
    ...community,
    write: form => form.descriptionField.setValue('Tea for all'),
    text: ({ description }) => description,
    request: 'PATCH /spaces/*',
    stored: state => count(state.spaces, ({ description }) => description === 'Tea for all'),
  }),
  'opening hours': kind<SpaceCreateOrEditForm>({
    ...community,
    write: ({ workScheduleForm: { days } }) => Object.assign(days.sun, { from: '07:07', to: '19:19' }),
    text: ({ workScheduleForm: { days } }) => days.sun.from,
    request: 'PATCH /tabs/*',
    stored: (state, { own }) => Number(tabOf(state, own, 'work_schedule')?.includes('07:07')),
  }),
  contacts: kind<SpaceCreateOrEditForm>({
    ...community,
    write: form => form.emailField.setValue('tea@house.example'),
    text: ({ email }) => email,
    request: 'PATCH /tabs/*',
    stored: (state, { own }) => Number(tabOf(state, own, 'contacts')?.includes('tea@house.example')),
  }),
  'the profile': kind<ProfileEditForm>({
    open: ({ app }) => app.navigateToProfileSettings(),
    write: form => form.descriptionField.setValue('Tea for all'),
    send: form => form.onSave(),
    text: ({ description }) => description,
    request: 'PATCH /spaces/*',
    stored: state => count(state.spaces, ({ description }) => description === 'Tea for all'),
  }),
}

const start = async () => {
  const started = startApplication()
  const { app, model } = started
  const { entries } = withNavigator(started)
  Object.assign(model.appCtrl ?? {}, { disableVisibleInMap() {} })
  app.api = client.api
  model.session.setTokens({ access_token: 'owner-token', refresh_token: '' })
  await app.getProfile()
  const { spaces } = await client.state()
  const idOf = (is: (space: State['spaces'][number]) => unknown) => spaces.find(is)?.id ?? ''
  const place = {
    app,
    own: idOf(({ user_id, type }) => user_id === '1' && type === 'community'),
    other: idOf(({ user_id, type }) => user_id === '2' && type === 'community'),
  }
  return { app, model, place, screens: () => entries().map(({ name }) => name) }
}

const begin = async ({ open }: Kind<SentForm>) => {
  const started = await start()
  const { app, place } = started
  const openForm = () => {
    open(place)
    return ((app.navigation?.getCurrentRoute()?.params ?? {}) as { form: SpaceCreateOrEditForm }).form
  }
  const show = async (): Promise<SentForm> => {
    const form: SentForm = openForm()
    // What it edits is read first.
    const { categoriesField } = form as Partial<SpaceCreateOrEditForm>
    for (const store of [form, categoriesField])
      await vi.waitFor(() => expect(store).not.toMatchObject({ loading: true }))
    return form
  }
  return { ...started, openForm, show }
}

test.each(Object.entries(kinds))('%s goes on when its form is left, and is stored once', async (_, row) => {
  const { app, model, place, screens, show } = await begin(row)
  const form = await show()
  row.write(form)
  const [method, path] = row.request.split(' ')
  await client.answerWith({ method, path: core + path, hold: 300 })
  const sending = row.send(form, app)
  await vi.waitFor(() => expect(form.sending).toBe(true))

  app.leaveForm(form, { question: 'form.reset' })
  expect([app.modal.isVisible, screens()]).toEqual([false, [AppScreens.BottomBar]])
  const again = await show()
  expect([again.sending, row.text(again)]).toEqual([true, row.text(form)])
  await row.send(again, app)
  app.leaveForm(again, { question: 'form.reset' })
  await sending
  expect(screens()).toEqual([AppScreens.BottomBar])
  expect(row.stored(await client.state(), place)).toBe(1)
  expect(model.editDrafts.serialize()).toEqual([])
})

test.each(Object.entries(kinds))('%s that is refused after its form was left waits there', async (_, row) => {
  const { app, model, place, screens, show } = await begin(row)
  const form = await show()
  row.write(form)
  const text = row.text(form)
  const [method, path] = row.request.split(' ')
  await client.answerWith({ method, path: core + path, hold: 100, status: 500 })
  const sending = row.send(form, app)
  await vi.waitFor(() => expect(form.sending).toBe(true))
  app.leaveForm(form, { question: 'form.reset' })
  await sending
  expect(screens()).toEqual([AppScreens.BottomBar])
  expect(model.snacksCtrl.message).toMatch(new RegExp(`^${form.title}: An error has occurred`))

  const again = await show()
  expect([again.sending, row.text(again)]).toEqual([false, text])
  await row.send(again, app)
  expect(row.stored(await client.state(), place)).toBe(1)
  expect(model.editDrafts.serialize()).toEqual([])
})

test('only what was typed since a form was sent is asked about, and only that is lost', async () => {
  const { app, place, screens, show } = await begin(kinds['a changed community'])
  let giveUp = () => {}
  const confirmRenderer = (_modal: unknown, { onConfirm }: ConfirmModalConfig) => {
    giveUp = () => onConfirm?.()
    return () => null
  }
  app.modalRenderers = { ...app.modalRenderers, confirmRenderer }
  const form = (await show()) as SpaceCreateOrEditForm
  const type = (text: string) => form.descriptionField.setValue(text)
  const leave = () => app.leaveForm(form, { question: 'common.edit.reset' })
  type('Coffee')
  await client.answerWith({ method: 'PATCH', path: `${core}/spaces/*`, hold: 200 })
  const saving = form.onSave()
  type('Coffee and tea')
  leave()
  expect(app.modal.isVisible).toBe(true)
  type('Coffee')
  expect(app.modal.isVisible).toBe(false)
  type('Coffee and tea')
  leave()
  giveUp()
  expect([app.modal.isVisible, screens()]).toEqual([false, [AppScreens.BottomBar]])
  await saving
  const { spaces } = await client.state()
  expect(spaces.find(({ id }) => id === place.own)?.description).toBe('Coffee')
  expect(await show()).toMatchObject({ description: 'Coffee', hasChanges: false })
})

test('a form that was left before it had what it edits takes nothing from the next one', async () => {
  const { app, model, openForm, show, place } = await begin(kinds['a changed community'])
  await client.answerWith({ method: 'GET', path: `${core}/spaces/${place.own}`, delay: 500 })
  const first = openForm()
  app.leaveForm(first)
  const next = (await show()) as SpaceCreateOrEditForm
  next.descriptionField.setValue('Coffee')
  await vi.waitFor(() => expect(first.loading).toBe(false))
  next.descriptionField.setValue('Coffee and tea')
  expect(model.editDrafts.serialize()).toMatchObject([{ typed: [{ value: 'Coffee and tea' }] }])
  app.finishForm(next)
  expect(model.editDrafts.serialize()).toEqual([])
})
