/*
 * Checks how long a profile's space stays visible on the map, and who has the last word on it. A
 * countdown runs on the phone, but its end is first compared with the server's record, which may
 * have changed meanwhile. Other cases take back refused changes, order two quick ones, and merge
 * partial account records. The helpers build a space that is visible for some seconds and reduce a
 * profile to the values under test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { failure, startApplication } from '../../core/applicationForTests'
import { Space } from '../spaces/Space'
import type { Profile } from './Profile'

/**
 * A fixed present makes the end times computed from it agree with the countdown to the second.
 */
const NOW = Date.UTC(2030, 0, 1, 12)
beforeEach(() => void vi.useFakeTimers({ now: NOW }))
afterEach(() => void vi.useRealTimers())

const page = { id: '5', type: 'self_employed', is_public: true } as const
const inSeconds = (seconds: number) => new Date(NOW + seconds * 1000).toISOString()
const shownFor = (seconds: number) => ({ ...page, enabled: true, enabled_until: inSeconds(seconds) })

/**
 * Unless a test passes another answer, a change of visibility is refused with 422.
 */
const start = (
  record: ConstructorParameters<typeof Space>[0],
  updateSpaceEnabled: unknown = failure(422),
) => {
  const started = startApplication({ updateSpaceEnabled })
  const { profile } = started.model
  profile.setFromApi({ id: '1', profile_space_id: '5' })
  profile.setSpace(new Space(record))
  return { ...started, profile }
}
/**
 * These values must change and be restored together, so one comparison covers them.
 */
const seen = ({ isVisibleInMap, isPublic, space, publicProfileTimer }: Profile) => ({
  isVisibleInMap,
  isPublic,
  until: space?.enabledUntil,
  seconds: publicProfileTimer.currentSeconds,
})

test('the end of a temporary visibility is told to the server', async () => {
  const { profile, sent, answers } = start(shownFor(300), { ...page, enabled: false })
  answers.getSpace = shownFor(300)
  expect(profile.publicProfileTimer.currentSeconds).toBe(300)
  // One second short of the 300, the space must still be visible.
  await vi.advanceTimersByTimeAsync(299_000)
  expect(profile.isVisibleInMap).toBe(true)
  await vi.advanceTimersByTimeAsync(1000)
  // The slice leaves out the first request, the `getSpace` answered above.
  expect(sent.slice(1)).toMatchObject([
    ['updateSpaceEnabled', { id: '5', space: { enabled: false, enabled_until: '' } }],
  ])
  expect(seen(profile)).toEqual({ isVisibleInMap: false, isPublic: true, until: '', seconds: 0 })
})

test('a visibility that has ended stays ended when the server cannot be told: it knows the time itself', async () => {
  const { profile, sent, answers } = start(shownFor(2))
  answers.getSpace = failure()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(profile.isVisibleInMap).toBe(false)
  // Just the failed `getSpace` goes out; no update follows it, and the space is hidden all the
  // same.
  expect(sent).toHaveLength(1)
})

test.each([
  { for: 'ever', held: { ...page, enabled: true, enabled_until: '' } },
  { for: 'longer', held: shownFor(900) },
])(
  'whoever is seen $for by the choice of another phone is not hidden by an old countdown',
  async ({ held }) => {
    const { profile, sent, answers } = start(shownFor(2))
    // The phone still counts down from 2 seconds, while the server already holds the later choice,
    // which must win.
    answers.getSpace = held
    await vi.advanceTimersByTimeAsync(10_000)
    expect(sent.map(([name]) => name)).toEqual(['getSpace'])
    expect(seen(profile)).toMatchObject({ isVisibleInMap: true, until: held.enabled_until })
  },
)

test.each<[string, (profile: Profile) => void]>([
  ['the server has ended it already', ({ space }) => space?.clearEnabled()],
  ['another phone has made it last', ({ space }) => space?.setFromApi({ ...page, enabled: true })],
  ['the user has signed out', profile => profile.clear()],
])('a countdown does nothing when %s', async (_why, act) => {
  const { profile, app, sent } = start(shownFor(2))
  // Happens before the 2 seconds are over, so the countdown has to be called off or find nothing
  // to end.
  act(profile)
  await vi.advanceTimersByTimeAsync(5000)
  expect(sent).toEqual([])
  expect(app.modal.isVisible).toBe(false)
})

test('a refused change of the visibility is taken back whole, and the user hears of it', async () => {
  const { profile, app, model } = start(shownFor(600))
  const before = seen(profile)
  app.onChangePublicSelector()
  expect(seen(profile)).toMatchObject({ isVisibleInMap: false, until: '', seconds: 0 })
  // Advancing by 0 lets pending promises settle without moving the clock, so the countdown must
  // return to the very same second.
  await vi.advanceTimersByTimeAsync(0)
  expect(seen(profile)).toEqual(before)
  expect(model.snacksCtrl.message).not.toBe('')
})

test.each([
  ['both are refused', [failure(422), failure(422)], true],
  ['only the second is accepted', [failure(422), { ...page, enabled: true }], true],
  ['only the first is accepted', [{ ...page, enabled: false }, failure(422)], false],
])('of two quick changes, when %s, what the server knows stays', async (_how, answers, visible) => {
  // `pop` takes from the end: the first request waits 1000 ms and the second 2000, while the
  // answers are taken from the front.
  const waits = [2000, 1000]
  const { profile, app } = start({ ...page, enabled: true }, async () => {
    const answer = answers.shift()
    await new Promise(resolve => setTimeout(resolve, waits.pop()))
    return answer
  })
  // Neither call is awaited, so the second change is made before the first is answered.
  void app.changeVisibility({ enabled: false })
  void app.changeVisibility({ enabled: true })
  // Covers both waits even when they run one after the other, 1000 + 2000.
  await vi.advanceTimersByTimeAsync(3000)
  // When only the first is accepted, the refused second falls back to hidden, not to the
  // visibility before both changes.
  expect([profile.isVisibleInMap, profile.isVisibilityAwaited]).toEqual([visible, false])
})

test('an account record keeps what it does not bring, and selects the interests it brings', () => {
  const { profile } = start(page)
  profile.setFromApi({ id: '1', identity_providers: ['apple'], email: 'a@example.com' })
  // Brings an empty provider list and no email, so both earlier values must survive.
  profile.setFromApi({
    id: '1',
    identity_providers: [],
    interest_groups: [{ id: 'g', interests: [{ id: 'i1' }, { id: 'i2' }] }],
  })
  expect(profile).toMatchObject({ identityProvider: 'apple', email: 'a@example.com' })
  expect(profile.interestGroups.selectedIds).toEqual(['i1', 'i2'])
})
