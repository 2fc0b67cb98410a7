/*
 * Checks what loads of spaces and of the user's own data do to the models when answers come late,
 * in the wrong order, not at all, or after the user has signed out. The clock is a fake one:
 * `later` delays an answer or a position by some milliseconds, and a test moves time forward to
 * the moment it wants to look at. Signing out is played by ending the epoch and then clearing the
 * model.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { Space } from '../../models/spaces/Space'
import { deviceLocation } from '../../platform/location'
import { failure, startApplication } from '../applicationForTests'

beforeEach(() => void vi.useFakeTimers())
// The spies sit on `deviceLocation`, which the tests share, so they must be removed before the
// next one runs.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/**
 * Has to be called while a test runs: a timer made earlier would belong to the real clock and not
 * move with the fake one.
 */
const later = <T>(value: T, milliseconds: number) =>
  new Promise<T>(resolve => setTimeout(() => resolve(value), milliseconds))

test('one loaded space reaches every copy of it', async () => {
  const record: Wire.Space = { id: '5', type: 'self_employed', name: 'Emma' }
  const { app, model } = startApplication({ getSpace: record })
  model.profile.setFromApi({ id: '1', profile_space_id: '5' })
  const mine = model.mySpacesList.addFromApi({ id: '5', membership: { id: 'm', role: 'admin' } })
  const known = model.spaces.addFromApi({ id: '5', membership: { id: 'm', role: 'admin' } })

  const loading = app.getSpace('5')
  expect(known.loading).toBe(true)
  // The load resolves with the object that was already in the model, so whoever holds it sees the
  // new name.
  expect(await loading).toBe(known)
  expect([known.name, mine.name, model.profile.space?.name]).toEqual(['Emma', 'Emma', 'Emma'])
  // The loaded record has no membership, and that counts as an answer: the role of administrator
  // is taken away.
  expect(known.membership.role).toBeUndefined()
  expect(known.loading).toBe(false)
  expect(await app.getSpace('')).toBeNull()
})

// The first picture is the one already held and is left out of the request; a different one goes
// out as it is, whether from the web or from the phone.
test.each([
  ['https://media/old.jpg', undefined],
  ['https://accounts/photo.jpg', 'https://accounts/photo.jpg'],
  ['file:///new.jpg', 'file:///new.jpg'],
])('of a saved space and user the picture %s goes out as %s', async (avatar, expected) => {
  const held = { id: '5', avatar: 'https://media/old.jpg' }
  const { app, model, sent } = startApplication({ updateSpace: held, getProfile: held, updateUser: held })
  model.spaces.addFromApi(held)
  model.profile.setFromApi(held)
  await app.updateSpace('5', { name: 'Bakery', avatar })
  await app.updateUser({ first_name: 'Emma', avatar })
  expect(sent).toEqual([
    ['updateSpace', { id: '5', space: { name: 'Bakery', avatar: expected } }],
    ['getProfile', undefined],
    ['updateUser', { first_name: 'Emma', avatar: expected }],
  ])
})

test('an answer that a newer load has overtaken is dropped', async () => {
  // `pop` takes from the end: the first request waits 3000 ms and the second 1000, so the older
  // answer arrives last.
  const waits = [1000, 3000]
  const { app, model } = startApplication({
    getSpaces: ({ type }: Wire.SpacesRequestParams) =>
      later({ data: [{ id: `${type}` }], page: {} }, waits.pop() ?? 0),
  })
  const { spacesList } = model
  model.geoPosition.setPosition({ latitude: 60, longitude: 24 })
  spacesList.setFilter('community', true)
  spacesList.setFilter('self_employed', true)
  await vi.advanceTimersByTimeAsync(1000)
  expect([spacesList.list.ids, spacesList.loading]).toEqual([['self_employed'], false])
  await vi.advanceTimersByTimeAsync(2000)
  expect(spacesList.list.ids).toEqual(['self_employed'])
  // The overtaken answer must not leave its spaces in the shared collection either.
  expect(app.model.spaces.ids).toEqual(['self_employed'])
})

test('a list says that it failed, unless nobody waits for what failed', async () => {
  const { model } = startApplication({ getSpaces: () => later(failure(500), 1000) })
  const { spacesList } = model
  model.geoPosition.setPosition({ latitude: 60, longitude: 24 })
  spacesList.loadSpaces()
  await vi.advanceTimersByTimeAsync(1000)
  expect(spacesList.failed).toBe(true)
  spacesList.loadSpaces()
  expect(spacesList.failed).toBe(false)
  // Clearing while the second load is under way makes its failure nobody's concern, so the flag
  // stays down when it arrives.
  spacesList.clear()
  await vi.advanceTimersByTimeAsync(1000)
  expect(spacesList.failed).toBe(false)
})

test('what one user set in motion never reaches the next', async () => {
  const { app, model } = startApplication({
    getProfile: () => later({ id: '1', profile_space_id: '5' }, 1000),
    getSpaceJoinRequests: () => later([{ id: 'r' }], 1000),
  })
  void app.getProfile()
  void app.getSpaceJoinRequests()
  app.epoch.end()
  model.clear()
  // Both answers are due after 1000 ms, so they have arrived by now. Their data must be dropped,
  // and the spinner must not stay on.
  await vi.advanceTimersByTimeAsync(2000)
  expect([model.profile.id, model.spaceJoinRequests.count, model.spaceJoinRequests.loading]).toEqual([
    '',
    0,
    false,
  ])
})

test('a failed load ends its spinner and tells its caller', async () => {
  const { app, model } = startApplication({ getSpacesBySection: failure(500) })
  await expect(app.getMyFavoriteSpaces()).rejects.toMatchObject({ httpStatus: 500 })
  expect(model.myFavoriteSpaces.loading).toBe(false)
})

const here = { latitude: 60, longitude: 24 }
// The positions are functions because the table is built before the fake clock is set. In the last
// row the position would take 60 seconds, but the user hears of the failure within 1500 ms.
test.each<[string, () => Promise<typeof here>, number, boolean]>([
  ['as soon as it is known where the user is', () => later(here, 500), 500, true],
  ['not at all while that is unknown', () => Promise.reject(new Error('No signal')), 0, false],
  ['not after a long silence', () => later(here, 60_000), 1500, false],
])('the first spaces load %s', async (_when, currentPosition, wait, loads) => {
  const { app, model, sent } = startApplication()
  vi.spyOn(deviceLocation, 'requestPermission').mockResolvedValue(true)
  vi.spyOn(deviceLocation, 'currentPosition').mockImplementation(currentPosition)
  void app.loadInitialSpaces(model.spacesList)
  await vi.advanceTimersByTimeAsync(wait)
  expect(sent.filter(([name]) => name === 'getSpaces')).toHaveLength(loads ? 1 : 0)
  expect(model.snacksCtrl.visible).toBe(!loads)
})

test('whoever loads the first spaces again gets the rows above them too, if those never came', async () => {
  // One answer for each read that is expected: the failed one and its repetition. The second round
  // of the loop must not ask again, which makes two requests in all.
  const answers = [failure(500), [{ id: '5' }]]
  const { app, model, sent } = startApplication({ getInterestingSpaces: () => answers.shift() })
  model.geoPosition.setPosition(here)
  await expect(app.getInterestingSpaces()).rejects.toMatchObject({ httpStatus: 500 })
  for (let times = 0; times < 2; times++) {
    void app.loadInitialSpaces(model.spacesList)
    await vi.advanceTimersByTimeAsync(100)
  }
  expect(model.topSpacesList.list.map(({ id }) => id)).toEqual(['5'])
  expect(sent.filter(([name]) => name === 'getInterestingSpaces')).toHaveLength(2)
})

// One degree of latitude is about 111 km, so the second row moves the user by some 110 metres. For
// the other town the count is 2 and not 3, as the second round finds rows that already fit the new
// position.
test.each([
  ['another town', { latitude: 61, longitude: 24 }, 2],
  ['the next street', { latitude: 60.001, longitude: 24 }, 1],
])(
  'the rows above the spaces are read as often as needed for a user who goes to %s',
  async (_where, there, reads) => {
    const { app, model, sent } = startApplication({ getInterestingSpaces: [{ id: '5' }] })
    model.geoPosition.setPosition(here)
    await app.getInterestingSpaces()
    model.geoPosition.setPosition(there)
    for (let times = 0; times < 2; times++) {
      void app.loadInitialSpaces(model.spacesList)
      await vi.advanceTimersByTimeAsync(100)
    }
    expect(sent.filter(([name]) => name === 'getInterestingSpaces')).toHaveLength(reads)
  },
)

test('a user who signs out while their position is looked for puts nobody on the map', async () => {
  const { app, model, sent } = startApplication()
  vi.spyOn(deviceLocation, 'requestPermission').mockResolvedValue(true)
  vi.spyOn(deviceLocation, 'currentPosition').mockImplementation(() => later(here, 500))
  void app.onMakeProfilePublicAlways()
  app.epoch.end()
  model.clear()
  // The next user is there before the position arrives at 500 ms, so work left over from the first
  // would act on space 7.
  model.profile.setFromApi({ id: '2', profile_space_id: '7' })
  model.profile.setSpace(new Space({ id: '7' }))
  await vi.advanceTimersByTimeAsync(1000)
  expect(sent).toEqual([])
  // The same call by the new user does send its request, which shows that the silence before came
  // from signing out.
  void app.onMakeProfilePublicAlways()
  await vi.advanceTimersByTimeAsync(1000)
  expect(sent.map(([name]) => name)).toEqual(['updateSpaceEnabled'])
})
