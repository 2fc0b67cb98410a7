/*
 * Signs a business up through the whole application against a test server, and checks what that
 * server holds afterwards. `start` leads a newcomer to the verification form, a test fills it and
 * may have one request fail, and `pages` reads the result from the server. The server starts once
 * for all tests and is reset before each, so a second `start` within a test finds what the first
 * one left there, as after a restart.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { startClient } from '../../api/clientForTests'
import { pictures } from '../../platform/pictures'
import { fillTeaHouse } from './teaHouseForTests'
import type { VerificationSpaceForm } from './VerificationSpaceForm'

const client = await startClient()
// What reads the backend's address waits until there is one.
const { bootstrapApplication } = await import('../../core/bootstrappedForTests')

// The reset is returned so that the runner waits for it before the test begins.
beforeEach(() => {
  vi.spyOn(pictures, 'measure').mockResolvedValue({ width: 1, height: 1 })
  return client.reset()
})
afterAll(() => client.stop())

const NEWCOMER = '3'
const core = '/core/api/v1'

/** The application of a newcomer who comes as a business. */
const start = async (signUp?: object) => {
  const started = await bootstrapApplication({
    state: { installTime: 1, session: {}, profile: { id: NEWCOMER }, signUp },
    accessToken: 'newcomer-token',
  })
  const { app, model, history, screens } = started
  app.api = client.api
  model.setNavigationReady()
  await vi.waitFor(() => expect(screens().at(-1)).toBe('SignUpTypeScreen'), 5000)
  model.verificationCtrl.setSpaceType('community')
  await app.navigateToVerification()
  // The form comes from the parameters of the navigation, so tests fill the same instance that the
  // screen was given.
  const [, params] = history.at(-1) ?? []
  const { form } = params as { form: VerificationSpaceForm }
  await vi.waitFor(() => expect(form.categoriesField.loading).toBe(false), 5000)
  return { ...started, form }
}

/**
 * Gives all the newcomer's spaces, not just the first, so that a test can notice a page that was
 * made twice.
 */
const pages = async () => {
  const { spaces, tabs } = await client.state()
  return spaces
    .filter(({ user_id }) => user_id === NEWCOMER)
    .map(space => ({ ...space, tabs: tabs.filter(({ space_id }) => space_id === space.id) }))
}

// The failures differ in how far the first attempt gets. After the first two the form still has no
// id, and the second attempt creates the page; after the others the page exists, and the second
// attempt must go on with it.
test.each([
  ['the look for an earlier page is refused', { path: `${core}/users/me/spaces`, status: 500 }],
  ['the creation is refused', { method: 'POST', path: `${core}/spaces`, status: 503 }],
  ['the contacts are refused', { method: 'PATCH', path: `${core}/tabs/*`, status: 500 }],
  ['the verification is refused', { path: `${core}/verification_requests`, status: 500 }],
  ['the update of the user is refused', { method: 'PATCH', path: `${core}/users/me`, status: 500 }],
])('when %s, the next attempt completes the one page of the business', async (_failure, rule) => {
  const { form, model, screens } = await start()
  fillTeaHouse(form)
  await client.answerWith(rule)
  await form.onCreate()
  expect([model.snacksCtrl.visible, screens().at(-1)]).toEqual([true, 'Verification'])
  // Whoever goes back, or starts the application again, finds all of it.
  expect(model.verificationCtrl.spaceForm.open()).toBe(form)
  expect(model.verificationCtrl.spaceForm.serialize()).toMatchObject({ name: 'Tea House' })
  await form.onCreate()
  expect(screens().at(-1)).toBe('Spaces')
  expect(screens()).not.toContain('Verification')
  const [page, ...others] = await pages()
  expect(others).toEqual([])
  expect(page).toMatchObject({ name: 'Tea House', type: 'community', access_type: 'public', enabled: false })
  // An array matches only at equal length, so this also proves that there are exactly three tabs.
  expect(page?.tabs).toMatchObject([
    { data: { phone: { number: '+1 202 555 0123' }, location: { zoomLevel: 15 } } },
    { type: 'posts' },
    { data: { mon: { from: '09:00' } } },
  ])
  expect(model.profile).toMatchObject({ verified: true, profileSpaceId: page?.id })
  expect(model.verificationCtrl.spaceForm.serialize()).toBeUndefined()
})

test('a business whose page was made unheard is signed up all the same', async () => {
  const { form, model, screens } = await start()
  fillTeaHouse(form)
  // The server makes the page, but its answer is lost. A single `onCreate` has to find that page
  // and finish, without a message and without a second page.
  await client.answerWith({ method: 'POST', path: `${core}/spaces`, drop: 'after' })
  await form.onCreate()
  expect([screens().at(-1), model.snacksCtrl.visible]).toEqual(['Spaces', false])
  const [page, ...others] = await pages()
  expect([model.profile.profileSpaceId, others]).toEqual([page?.id, []])
  expect(page?.tabs).toMatchObject([
    { data: { phone: { number: '+1 202 555 0123' } } },
    {},
    { visible: true },
  ])
})

test("a person's page that becomes that of a business gives their phone away no longer", async () => {
  const { app, form } = await start()
  const person = await app.api.call('createSpace', { name: 'Noah', type: 'self_employed' })
  await app.changeContacts(person.id, { phone: '+12025550103', email: 'noah@home.example' })
  fillTeaHouse(form)
  // With an empty phone the form has nothing to replace the old number with. It still disappears,
  // because `saveSpace` resets what the contacts count as held once it finds an earlier page.
  form.phoneField.setValue('')
  await form.onCreate()
  const [page, ...others] = await pages()
  expect([page?.type, others]).toEqual(['community', []])
  expect(page?.tabs[0]?.data).toMatchObject({ phone: { number: '' }, email: '' })
})

test('what was typed waits behind a restart', async () => {
  const { form, model } = await start()
  fillTeaHouse(form)
  // The detour through JSON leaves only what can be stored as text, so nothing is shared with the
  // first form.
  const saved = JSON.parse(JSON.stringify(model.verificationCtrl.serialize()))
  const next = await start(saved)
  expect(next.form).not.toBe(form)
  // The avatar is left out of the comparison, since `load` passes pictures through `keptPicture`,
  // which need not return the same value.
  expect(next.form.serialize()).toEqual({ ...form.serialize(), avatar: next.form.avatar })
})

test('whoever was verified and got no page before the application ended signs up to the end', async () => {
  const { form } = await start()
  fillTeaHouse(form)
  // This request comes after the verification, so the newcomer ends up verified but without a page
  // in the profile.
  await client.answerWith({ method: 'PATCH', path: `${core}/users/me`, status: 500 })
  await form.onCreate()
  // The next start knows them as verified, and leads them to the same choice.
  const { app, model, screens } = await start()
  await app.getProfile()
  expect(model.profile).toMatchObject({ verified: true, profileSpaceId: '' })
  app.navigateToStartScreens()
  expect(screens().at(-1)).toBe('SignUpTypeScreen')
})
