/*
 * Starts the application as a signed-in user against answers that each test sets, and checks what
 * the page of a space holds before, during and after its reads. The tests call an operation on
 * `app` and then look at the model, where `spacePages.open` hands back the page that the operation
 * has filled. Some answers are looked up anew at each call, so that the server can fail first and
 * recover later, or the reverse.
 */
import { expect, test, vi } from 'vitest'
import { Space } from '../../models/spaces/Space'
import { calls } from '../../platform/calls'
import { links } from '../../platform/links'
import { failure } from '../applicationForTests'
import { bootstrapApplication, SIGNED_IN } from '../bootstrappedForTests'

const bakery = { id: '5', name: 'Bakery', type: 'community' as const }

/**
 * A test's own answers are spread last, so they can replace the empty news too. The wait lets the
 * first screen settle before a test opens another and looks at the last one.
 */
const start = async (answers: Parameters<typeof bootstrapApplication>[1] = {}) => {
  const started = await bootstrapApplication(SIGNED_IN, { getSpaceNews: [], ...answers })
  const { model, screens } = started
  model.setNavigationReady()
  await vi.waitFor(() => expect(screens().at(-1)).toBe('Spaces'))
  return started
}

test.each([
  ['a card', ({ topSpacesList }) => void topSpacesList.addFromApi(bakery)],
  ['a marker', ({ mapController }) => void mapController.filteredList.records.set('5', bakery)],
] as [string, (model: Awaited<ReturnType<typeof start>>['model']) => void][])(
  'a page opened from %s begins with what that shows',
  async (_, show) => {
    const { app, model, screens } = await start()
    show(model)
    app.navigateToSpaceScreen('5')
    // Nothing is awaited since the call: `openSpace` runs at once as far as its first `await`,
    // which comes after the navigation, so screen and page must be there before any answer.
    expect(screens().at(-1)).toBe('Space')
    expect(model.spacePages.open('5')).toMatchObject({ variant: 'full', space: { name: 'Bakery' } })
  },
)

test('the page of a member begins with the name and the picture', async () => {
  const { app, model } = await start()
  app.navigateToPerson({ id: 'u', first_name: 'Ann', last_name: 'Lee', profile_space: { id: '7' } })
  expect(model.spacePages.open('7').space).toMatchObject({ name: 'Ann Lee', isSelfEmployed: true })
})

test('the page of a person tells whether calls reach them', async () => {
  const { app, model } = await start({ getSpace: { ...bakery, type: 'self_employed', user_id: 'u' } })
  const find = vi.spyOn(calls, 'findUser').mockResolvedValue(undefined)
  await app.openSpace('5')
  // `openSpace` leaves this lookup running when it resolves, so its result has to be waited for.
  await vi.waitFor(() => expect(model.spaces.get('5')?.connectyUser).toBe(false))
  expect(find).toHaveBeenCalledWith({ externalId: 'u' })
})

const address = { value: 'Baker Street 1' }
const place = { lat: 3, lng: 4 }
// The first row gives the space a place of its own as well, 3,4, and still expects 1,2, because
// the contacts go first. The text of the address is used only where neither has a place.
test.each([
  ['the place in the contacts', { ...address, lat: 1, lng: 2 }, place, '1,2'],
  ['the place of the space', address, place, '3,4'],
  ['an address that was never found', address, {}, 'Baker%20Street%201'],
])('the way leads to %s', async (_, location, own, destination) => {
  const { app } = await start()
  const open = vi.spyOn(links, 'open').mockResolvedValue()
  const tabs = [{ id: 't', type: 'contacts' as const, data: { type: 'contacts', location } }]
  await app.navigateToSpaceLocation(new Space({ ...bakery, ...own, tabs }))
  expect(open.mock.lastCall?.[0]).toMatch(new RegExp(`destination=${destination}$`))
})

test.each([
  [404, 'deleted'],
  [403, 'private'],
  [500, 'failed'],
  [undefined, 'failed'],
])('a space that is refused with %s has a page that says so, until it comes', async (status, variant) => {
  const answers = { getSpace: () => failure(status) as unknown }
  const { app, model } = await start({ getSpace: () => answers.getSpace() })
  const page = model.spacePages.open('5')
  // The page takes the refusal before the error is passed on. A failure without a status reaches
  // it as 0 and ends as `failed`, like 500.
  await expect(app.openSpace('5')).rejects.toThrow()
  expect(page.variant).toBe(variant)
  answers.getSpace = () => ({ ...bakery, membership: { id: '1', role: 'owner' } })
  await app.loadSpacePage(page)
  expect(page.variant).toBe('full')
})

test('without a network a page shows all that its card knows', async () => {
  const { app, model } = await start({ getSpace: failure() })
  model.topSpacesList.addFromApi({ ...bakery, is_public: true, description: 'Bread' })
  await app.openSpace('5').catch(() => {})
  const page = model.spacePages.open('5')
  expect([page.variant, page.isAwaited, page.tabs.map(({ id }) => id)]).toEqual([
    'full',
    false,
    ['posts', 'info'],
  ])
})

test('a page that came into sight by itself is read once', async () => {
  const getSpace = vi.fn(() => bakery)
  const { app, model } = await start({ getSpace })
  const page = model.spacePages.open('5')
  await app.renewSpacePage(page)
  expect(page.isAwaited).toBe(false)
  // Forgets the first read, so that the last line judges the second call alone.
  getSpace.mockClear()
  await app.renewSpacePage(page)
  expect(getSpace).not.toHaveBeenCalled()
})

test('a page that is still open shows what the user publishes, however many others they have seen since', async () => {
  const { app, model } = await start({ getSpaceNews: [] })
  const page = model.spacePages.open('5')
  await app.loadSpaceNews(page.newsList)
  // Opens fifty more pages, 100 to 149. If the first page were dropped in favour of newer ones,
  // post 9 would not reach its list.
  for (let other = 100; other < 150; other++) model.spacePages.open(`${other}`)
  app.showPublished(model.posts.addFromApi({ id: '9', space: { id: '5' } }), true)
  expect(page.newsList.ids).toEqual(['9'])
})

test('a lost network leaves a page as it was read', async () => {
  const answers = { getSpace: () => bakery as unknown }
  const { app, model } = await start({ getSpace: () => answers.getSpace(), getSpaceNews: [{ id: '1' }] })
  await app.openSpace('5')
  answers.getSpace = () => failure()
  await app.openSpace('5').catch(() => {})
  expect(model.spacePages.open('5')).toMatchObject({ variant: 'full', isAwaited: false })
})
