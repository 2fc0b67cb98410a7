/*
 * Follows a user's choice to be seen on the map, or read by everybody, to the server and back,
 * through requests that are refused, lost, late or overtaken. `start` gives an application whose
 * user has a space and whose position takes a second to find. `holding` plays a server with a
 * memory, so the tests can compare what it holds with what the profile shows. Time is faked: a
 * request takes 100 ms unless it comes late, and the waits in the tests are set around these
 * delays.
 */
import { reaction } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { deviceLocation } from '../../platform/location'
import { failure, startApplication } from '../applicationForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const start = (
  position = { latitude: 60, longitude: 24 },
  answers: Parameters<typeof startApplication>[0] = {},
) => {
  vi.spyOn(deviceLocation, 'requestPermission').mockResolvedValue(true)
  vi.spyOn(deviceLocation, 'watch').mockReturnValue(() => {})
  // The second of searching leaves room to open another sheet or choose again before the position
  // is known.
  vi.spyOn(deviceLocation, 'currentPosition').mockImplementation(
    () => new Promise(resolve => setTimeout(() => resolve(position), 1000)),
  )
  const started = startApplication(answers)
  // The 5 here and the id of the space below have to agree, so that the profile has a space;
  // without one a change is rejected before any request.
  started.model.profile.setFromApi({ id: '1', profile_space_id: '5' })
  started.app.syncUserSpace({ id: '5', type: 'self_employed' })
  return started
}

test('a position that comes late closes the sheet that waited for it, and none opened since', async () => {
  const { app, model } = start()
  app.openProfileVisibleInMapModal()
  void app.onMakeProfilePublicAlways()
  await vi.advanceTimersByTimeAsync(1000)
  expect([app.modal.isVisible, model.profile.isVisibleInMap]).toEqual([false, true])

  void app.onMakeProfilePublicTemporary()
  // Opened after the search began. The closer taken at the start of `showProfileInMap` belongs to
  // what was open then, so this sheet stays.
  app.showPointsInfoModal()
  await vi.advanceTimersByTimeAsync(1000)
  // 20 minutes × 60 = 1200 seconds, still full after the one-second search, since the count starts
  // when the position is known.
  expect([app.modal.isVisible, model.profile.publicProfileTimer.currentSeconds]).toEqual([true, 1200])
})

test('without a position nobody is shown, and there is nothing to choose from', async () => {
  // A position of 0, 0 counts as not defined.
  const { app, model, sent } = start({ latitude: 0, longitude: 0 })
  void app.onChangePublicSelectorWithLocationCheck()
  await vi.advanceTimersByTimeAsync(1000)
  expect(app.modal.isVisible).toBe(false)
  app.openProfileVisibleInMapModal()
  void app.onMakeProfilePublicAlways()
  await vi.advanceTimersByTimeAsync(1000)
  // The sheet stays open because `showProfileInMap` returns before it closes anything, and no
  // request has left.
  expect([app.modal.isVisible, model.profile.isVisibleInMap, sent]).toEqual([true, false, []])
})

interface Sent {
  space: { enabled: boolean; enabled_until: string; is_public: boolean }
}

/** A server that holds how others see the user. Each ending is that of one request, and later ones arrive. */
const holding = (enabled: boolean, endings: string[]) => {
  const server = { id: '5', type: 'self_employed', enabled, enabled_until: '', is_public: true }
  const updateSpaceEnabled = async ({ space }: Sent) => {
    // Endings are used up in the order of the requests; once the list is empty, a request simply
    // succeeds after 100 ms.
    const ending = endings.shift()
    await new Promise(resolve => setTimeout(resolve, ending === 'comes late' ? 5000 : 100))
    if (ending === 'is refused') return failure(422)
    if (ending === 'never arrives') return failure()
    if (ending === 'is stumbled over') return failure(500)
    // What is undefined is not sent, and the server keeps what it has.
    Object.assign(server, JSON.parse(JSON.stringify(space)))
    // By now the change is stored, so a lost answer fails for the caller although the server has
    // it. The endings above return earlier and store nothing. The copy keeps later changes out of
    // an answer already given.
    return ending === 'loses its answer' ? failure() : { ...server }
  }
  const getSpace = async () => ({ ...server })
  return { server, answers: { updateSpaceEnabled, getSpace } }
}

// The outcomes differ by direction. A hiding that never arrives has no status, and the server
// still holds `enabled: true`, so it is sent once more and ends hidden. After a 500 nothing is
// repeated and the user stays seen. A showing that got lost is not repeated either.
test.each([
  { choice: 'onMakeProfilePublicAlways', ending: 'is refused', seen: false },
  { choice: 'onMakeProfilePublicAlways', ending: 'never arrives', seen: false },
  { choice: 'onMakeProfilePublicAlways', ending: 'loses its answer', seen: true },
  { choice: 'onMakeProfilePublicAlways', ending: 'is stumbled over', seen: false },
  { choice: 'onMakeProfileInvisible', ending: 'is refused', seen: true },
  { choice: 'onMakeProfileInvisible', ending: 'never arrives', seen: false },
  { choice: 'onMakeProfileInvisible', ending: 'loses its answer', seen: false },
  { choice: 'onMakeProfileInvisible', ending: 'is stumbled over', seen: true },
] as const)('after $choice, whose request $ending, others see the user: $seen', async row => {
  // The server starts with the opposite of the choice, so a stored request makes a difference.
  const { server, answers } = holding(row.choice === 'onMakeProfileInvisible', [row.ending])
  const { app, model } = start(undefined, answers)
  app.syncUserSpace({ ...server, type: 'self_employed' })
  // Collects messages as they change, because one that is shown and hidden again would escape a
  // look at the end.
  const told: string[] = []
  reaction(
    () => model.snacksCtrl.message,
    message => told.push(message),
  )
  void app[row.choice]()
  await vi.advanceTimersByTimeAsync(11_500)
  // Whoever has what they wanted needs no excuse.
  expect(told.some(Boolean)).toBe(row.seen !== (row.choice === 'onMakeProfilePublicAlways'))
  const { isVisibleInMap, isVisibilityAwaited } = model.profile
  expect([server.enabled, isVisibleInMap, isVisibilityAwaited]).toEqual([row.seen, row.seen, false])
})

test.each([
  { ending: 'never arrives', isTold: true },
  { ending: 'is stumbled over', isTold: true },
  { ending: 'loses its answer', isTold: false },
])(
  'whoever is always seen and wants that for some minutes, whose request $ending, hears of a failure: $isTold',
  async row => {
    const { server, answers } = holding(true, [row.ending])
    const { app, model } = start(undefined, answers)
    app.syncUserSpace({ ...server, type: 'self_employed' })
    void app.onMakeProfilePublicTemporary()
    await vi.advanceTimersByTimeAsync(1500)
    // `enabled` is true before and after, so the end of the minutes has to tell: still empty means
    // they were not stored, and then the user must hear of it.
    expect([server.enabled_until === '', Boolean(model.snacksCtrl.message)]).toEqual([row.isTold, row.isTold])
  },
)

test.each([
  { while: 'the phone looks for its position', after: 500 },
  { while: 'the first request is on its way', after: 2000 },
])('whoever hides while $while is hidden', async ({ after }) => {
  // The late ending falls on whichever request leaves first. In the second row that is the
  // showing, sent at 1000 ms and stored at 6000. A hiding stored at 2100 would be overwritten by
  // it, so the hiding has to take effect after it.
  const { server, answers } = holding(false, ['comes late'])
  const { app, model } = start(undefined, answers)
  void app.onMakeProfilePublicAlways()
  await vi.advanceTimersByTimeAsync(after)
  expect(model.profile.isVisibilityAwaited).toBe(true)
  void app.onMakeProfileInvisible()
  await vi.advanceTimersByTimeAsync(10_000)
  const { isVisibleInMap, isVisibilityAwaited } = model.profile
  expect([server.enabled, isVisibleInMap, isVisibilityAwaited]).toEqual([false, false, false])
})

test.each([
  { what: 'being read by everybody', choice: 'onMakePublicProfile', before: false, after: false },
  { what: 'being read by few', choice: 'onMakePrivateProfile', before: true, after: false },
] as const)('without a network $what waits, and whoever wanted less to be seen has that', async row => {
  const { server, answers } = holding(true, ['never arrives'])
  server.is_public = row.before
  const { getSpace } = answers
  const { app, model, answers: given } = start(undefined, answers)
  app.syncUserSpace({ ...server, type: 'self_employed' })
  // Neither the choice nor the question after it gets through, as without a network.
  given.getSpace = failure()
  void app[row.choice]()
  await vi.advanceTimersByTimeAsync(20_000)
  // Still open after 20 seconds, but just for the privacy; the place on the map was not part of
  // the choice.
  expect([model.profile.isVisibilityAwaited, model.profile.isPrivacyAwaited]).toEqual([false, true])
  // The server can be asked again. In the first row true was wanted and false is held: nothing is
  // repeated, and the profile returns to false. In the second false was wanted and true is held,
  // so the change is sent again and, with no endings left, succeeds.
  given.getSpace = getSpace
  await vi.advanceTimersByTimeAsync(5000)
  const { isPublic, isPrivacyAwaited } = model.profile
  expect([server.is_public, isPublic, isPrivacyAwaited]).toEqual([row.after, row.after, false])
})

test('whoever wants to be neither read nor seen has both, also without a network in between', async () => {
  const { server, answers } = holding(true, ['never arrives', 'never arrives'])
  const { getSpace } = answers
  const { app, model, answers: given } = start(undefined, answers)
  app.syncUserSpace({ ...server, type: 'self_employed' })
  given.getSpace = failure()
  void app.onMakePrivateProfile()
  await vi.advanceTimersByTimeAsync(1000)
  // Chosen while the first choice is unresolved. Both requests get lost, so what is sent in the
  // end has to carry `is_public: false` as well as `enabled: false`.
  void app.onMakeProfileInvisible()
  await vi.advanceTimersByTimeAsync(1000)
  given.getSpace = getSpace
  await vi.advanceTimersByTimeAsync(20_000)
  const { isPublic, isVisibleInMap } = model.profile
  expect([server.is_public, server.enabled, isPublic, isVisibleInMap]).toEqual([false, false, false, false])
})

test.each([
  { choices: ['onMakeProfileInvisible'], enabled: false, isPublic: false },
  { choices: ['onMakePublicProfile'], enabled: true, isPublic: true },
  // The second takes the place of the first, which waits for an answer, and has to bring it along.
  {
    choices: ['onMakePrivateProfile', 'onMakePublicProfile', 'onMakeProfileInvisible'],
    enabled: false,
    isPublic: true,
  },
] as const)('$choices leaves alone what another phone has chosen', async row => {
  const { server, answers } = holding(true, [])
  const { app, model } = start(undefined, answers)
  app.syncUserSpace({ ...server, type: 'self_employed' })
  // Changed without the application knowing: its profile still says public. Sending the whole
  // visibility would write that back, so just the chosen fields may go out.
  server.is_public = false
  // Not awaited, so in the last row the second and third choices are made while the first is on
  // its way. The third must still deliver the public page of the second: the server ends with
  // `enabled: false` and `is_public: true`.
  for (const choice of row.choices) void app[choice]()
  await vi.advanceTimersByTimeAsync(1000)
  const { isVisibleInMap, isPublic } = model.profile
  expect([server.enabled, server.is_public]).toEqual([row.enabled, row.isPublic])
  // The profile has to learn the other phone's choice too: in the first row it goes from public to
  // private, though the user only hid from the map.
  expect([isVisibleInMap, isPublic]).toEqual([row.enabled, row.isPublic])
})

test.each([
  { first: 'onMakePrivateProfile', last: 'onMakePublicProfile' },
  { first: 'onMakeProfileInvisible', last: 'onMakeProfilePublicAlways' },
] as const)('$last counts, also after $first got lost', async row => {
  const { server, answers } = holding(true, ['never arrives'])
  const { getSpace } = answers
  const { app, model, answers: given } = start(undefined, answers)
  app.syncUserSpace({ ...server, type: 'self_employed' })
  given.getSpace = failure()
  void app[row.first]()
  await vi.advanceTimersByTimeAsync(1000)
  given.getSpace = getSpace
  void app[row.last]()
  // The last choice equals what the server has held all along. The long wait gives a repeat of the
  // lost first choice time to show itself, which would turn one of the values to false.
  await vi.advanceTimersByTimeAsync(20_000)
  const { isPublic, isVisibleInMap } = model.profile
  expect([server.is_public, server.enabled, isPublic, isVisibleInMap]).toEqual([true, true, true, true])
})

test('an answer that is older than a choice does not undo it', async () => {
  const { server, answers } = holding(true, [])
  const { app, model, answers: given } = start(undefined, answers)
  app.syncUserSpace({ ...server, type: 'self_employed' })
  // A copy from before the choice, since `holding` changes `server` itself.
  const old = { ...server }
  // `setTimeout` passes its third argument to `resolve`, so the old state arrives after 1000 ms,
  // when the hiding has been stored for some 900.
  given.getSpace = () => new Promise(resolve => setTimeout(resolve, 1000, old))
  void app.getSpace('5')
  void app.onMakeProfileInvisible()
  await vi.advanceTimersByTimeAsync(1000)
  expect([server.enabled, model.profile.isVisibleInMap]).toEqual([false, false])
})
