/*
 * Runs the application against a test backend to pin down what becomes of a form that is left
 * while its request, or the reading of what it edits, is still under way. `start` signs in and
 * picks one community of user 1 and one of user 2; `begin` adds to that the two ways of opening
 * one kind of form. The first two tests go through all entries of `sentForms`, which supply the
 * writing, the sending and the counting of what is stored. The last two look closer at a changed
 * community. One client serves all tests and is reset before each.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import type { State } from '../../../backend/state.ts'
import { startClient } from '../../api/clientForTests'
import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import type { SentForm } from '../../models/kit/SentForm'
import type { SpaceCreateOrEditForm } from '../../models/spaceForms/SpaceCreateOrEditForm'
import { deviceLocation } from '../../platform/location'
import { pictures } from '../../platform/pictures'
import { AppScreens } from '../AppScreens'
import { core, type Kind, openForm, sentForms } from './sentFormsForTests'

const client = await startClient()
// What reads the backend's address waits until there is one.
const { startApplication } = await import('../applicationForTests')
const { withNavigator } = await import('../navigatorForTests')

beforeEach(() => {
  vi.spyOn(deviceLocation, 'requestPermission').mockResolvedValue(false)
  vi.spyOn(pictures, 'measure').mockResolvedValue({ width: 1, height: 1 })
  // Returned so that the runner waits for the reset; otherwise a test could start on the state of
  // the one before.
  return client.reset()
})
afterAll(() => client.stop())

const start = async () => {
  const started = startApplication()
  const { app, model } = started
  const { entries } = withNavigator(started)
  Object.assign(model.appCtrl ?? {}, { disableVisibleInMap() {} })
  app.api = client.api
  // The client and the token have to be in place before the profile is asked for.
  model.session.setTokens({ access_token: 'owner-token', refresh_token: '' })
  await app.getProfile()
  const { spaces } = await client.state()
  const idOf = (is: (space: State['spaces'][number]) => unknown) => spaces.find(is)?.id ?? ''
  const place = {
    app,
    own: idOf(({ user_id, type }) => user_id === '1' && type === 'community'),
    other: idOf(({ user_id, type }) => user_id === '2' && type === 'community'),
  }
  // A function, because the screens are to be read at the moment of each check, not once at the
  // start.
  return { app, model, place, screens: () => entries().map(({ name }) => name) }
}

const begin = async (kind: Kind<SentForm>) => {
  const started = await start()
  const { app, place } = started
  // Gives the form at once from the parameters of the current route, even while it is still
  // loading, whereas `show` waits for `openForm`.
  const openEditor = () => {
    kind.open(place)
    return ((app.navigation?.getCurrentRoute()?.params ?? {}) as { form: SpaceCreateOrEditForm }).form
  }
  return { ...started, openEditor, show: () => openForm(kind, place) }
}

test.each(Object.entries(sentForms))(
  '%s goes on when its form is left, and is stored once',
  async (_, row) => {
    const { app, model, place, screens, show } = await begin(row)
    const form = await show()
    row.write(form)
    const [method, path] = row.request.split(' ')
    // Holding the answer back leaves time to leave the form and open it again while it is still
    // being sent.
    await client.answerWith({ method, path: core + path, hold: 300 })
    const sending = row.send(form, app)
    await vi.waitFor(() => expect(form.sending).toBe(true))

    app.leaveForm(form, { question: 'form.reset' })
    // Nothing was typed after sending, so the form closes without a question.
    expect([app.modal.isVisible, screens()]).toEqual([false, [AppScreens.BottomBar]])
    const again = await show()
    expect([again.sending, row.text(again)]).toEqual([true, row.text(form)])
    // A second send while the first is under way must join it: the count below stays 1.
    await row.send(again, app)
    app.leaveForm(again, { question: 'form.reset' })
    await sending
    expect(screens()).toEqual([AppScreens.BottomBar])
    expect(row.stored(await client.state(), place)).toBe(1)
    expect(model.editDrafts.serialize()).toEqual([])
  },
)

test.each(Object.entries(sentForms))(
  '%s that is refused after its form was left waits there',
  async (_, row) => {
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
    // The user is on another screen by now, so the message begins with the title of the form it is
    // about.
    expect(model.snacksCtrl.message).toMatch(new RegExp(`^${form.title}: An error has occurred`))

    const again = await show()
    expect([again.sending, row.text(again)]).toEqual([false, text])
    // The refusal was prepared for one request only, so this attempt gets through.
    await row.send(again, app)
    expect(row.stored(await client.state(), place)).toBe(1)
    expect(model.editDrafts.serialize()).toEqual([])
  },
)

test('only what was typed since a form was sent is asked about, and only that is lost', async () => {
  const { app, model, place, screens, show } = await begin(sentForms['a changed community'])
  // Does nothing until the question is shown, when the renderer puts its confirmation here.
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
  // Back at the text that was sent, nothing is left to lose, and the open question goes away by
  // itself.
  type('Coffee')
  expect(app.modal.isVisible).toBe(false)
  type('Coffee and tea')
  // Puts up a message that has to vanish together with the form, as checked after giving up.
  app.tellRefusal(form, 'Not saved yet')
  leave()
  giveUp()
  expect([app.modal.isVisible, screens()]).toEqual([false, [AppScreens.BottomBar]])
  expect(model.snacksCtrl.visible).toBe(false)
  await saving
  const { spaces } = await client.state()
  // Giving up drops "and tea" alone; the save with "Coffee" had already been sent and still
  // counts.
  expect(spaces.find(({ id }) => id === place.own)?.description).toBe('Coffee')
  expect(await show()).toMatchObject({ description: 'Coffee', hasChanges: false })
})

test('a form that was left before it had what it edits takes nothing from the next one', async () => {
  const { app, model, openEditor, show, place } = await begin(sentForms['a changed community'])
  // The late answer keeps the first form loading until after the next one has been opened and
  // typed into.
  await client.answerWith({ method: 'GET', path: `${core}/spaces/${place.own}`, delay: 500 })
  const first = openEditor()
  app.leaveForm(first)
  const next = (await show()) as SpaceCreateOrEditForm
  next.descriptionField.setValue('Coffee')
  await vi.waitFor(() => expect(first.loading).toBe(false))
  // Typed after the first form has finished loading, to show that the draft still follows the
  // second one.
  next.descriptionField.setValue('Coffee and tea')
  expect(model.editDrafts.serialize()).toMatchObject([{ typed: [{ value: 'Coffee and tea' }] }])
  app.finishForm(next)
  expect(model.editDrafts.serialize()).toEqual([])
})
