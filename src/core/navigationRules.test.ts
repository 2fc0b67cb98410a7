/*
 * Plays navigation steps against the library's routers and compares what stands open afterwards.
 * The first two tables go through `openEntry` and `closeEntry` on a stack from `startNavigator`,
 * whose router applies the rules for unsaved forms. The last one leaves the stack out and drives a
 * `TabRouter` with `tabHistory` laid over it. Each case begins with a fresh state, so their order
 * does not matter, while the steps within a case build on one another.
 */
import { CommonActions, TabRouter } from '@react-navigation/routers'
import { expect, test } from 'vitest'
import { closeEntry, openEntry, tabHistory } from './navigationRules'
import { startNavigator } from './navigatorForTests'

/**
 * A step that is not `back` is spread into `openEntry` as its name and parameters.
 */
type Step = [name: string, params?: object] | 'back'
/**
 * The rules compare forms by identity, so this one and `anotherLetter` are two forms although they
 * look alike. `toEqual` would take one for the other, which is why the case that uses both also
 * gives them the keys `a` and `b`.
 */
const letter = { form: { hasChanges: true } }
const anotherLetter = { form: { hasChanges: true } }
/**
 * Without changes a form gets no id of its own and does not keep its screen open.
 */
const untouched = { form: { hasChanges: false } }
/**
 * The key is left out when there is none, because `openEntry` merges parameters: `key: undefined`
 * would wipe out the `a` of an open container. `params` is passed even when undefined, and so
 * replaces those of the tab shown before.
 */
const tab = (screen: string, params?: object, key?: string): Step => [
  'BottomBar',
  key ? { screen, params, key } : { screen, params },
]

// `shows` is the whole stack from the bottom up after the last step, beginning with the container
// that is there from the start. Take the list beside the tabs: `Contacts` opens a second container
// above `StoryView`, `CallHistory` changes that one in place, and so a single `back` uncovers
// `StoryView`. With a letter, `MyNews` would drop the form on its way down to the container;
// `unsavedStays` sees it missing from the result and pushes a container above it instead.
test.each<{ rule: string; steps: Step[]; shows: [name: string, params?: object][] }>([
  {
    rule: 'a new name is pushed',
    steps: [['Welcome', {}]],
    shows: [['BottomBar'], ['Welcome', {}]],
  },
  {
    rule: 'the focused entry of that name gets the new parameters',
    steps: [
      ['StoryView', { ctrl: 1 }],
      ['StoryView', { ctrl: 2 }],
    ],
    shows: [['BottomBar'], ['StoryView', { ctrl: 2 }]],
  },
  {
    rule: 'a name further down is returned to, and keeps its parameters when none are given',
    steps: [
      ['LoginWithPhoneScreen', { ctrl: 1, backTo: 'Welcome' }],
      ['ConfirmationCodeScreen'],
      ['LoginWithPhoneScreen'],
    ],
    shows: [['BottomBar'], ['LoginWithPhoneScreen', { ctrl: 1, backTo: 'Welcome' }]],
  },
  {
    rule: 'new parameters are merged over the old ones',
    steps: [
      ['LoginWithPhoneScreen', { ctrl: 1, backTo: 'Welcome' }],
      ['LoginWithPhoneScreen', { ctrl: 2 }],
    ],
    shows: [['BottomBar'], ['LoginWithPhoneScreen', { ctrl: 2, backTo: 'Welcome' }]],
  },
  {
    rule: 'the same route for something else opens above all that lies between',
    steps: [['StoryView', { ctrl: 1 }], ['Welcome'], ['StoryView', { ctrl: 2 }]],
    shows: [['BottomBar'], ['StoryView', { ctrl: 1 }], ['Welcome'], ['StoryView', { ctrl: 2 }]],
  },
  {
    rule: 'what was begun is brought up from below, and never stands on two screens',
    steps: [['StoryView', letter], tab('Space', {}, 'a'), ['StoryView', letter]],
    shows: [['BottomBar'], ['BottomBar', { screen: 'Space', params: {}, key: 'a' }], ['StoryView', letter]],
  },
  {
    rule: 'a list that only stands beside the tabs leaves what is open above them',
    steps: [['StoryView'], tab('Contacts'), tab('CallHistory'), 'back'],
    shows: [['BottomBar'], ['StoryView']],
  },
  {
    rule: 'each key has an entry of its own, and going back shows the previous one',
    steps: [tab('Space', { spaceId: 'a' }, 'a'), tab('Space', { spaceId: 'b' }, 'b'), 'back'],
    shows: [['BottomBar'], ['BottomBar', { screen: 'Space', params: { spaceId: 'a' }, key: 'a' }]],
  },
  {
    rule: 'a known key is returned to with fresh parameters, dropping what lies above',
    steps: [
      tab('Space', { spaceId: 'a' }, 'a'),
      tab('Space', { spaceId: 'b' }, 'b'),
      ['StoryView'],
      tab('Space', { spaceId: 'a', newsList: 2 }, 'a'),
    ],
    shows: [
      ['BottomBar'],
      ['BottomBar', { screen: 'Space', params: { spaceId: 'a', newsList: 2 }, key: 'a' }],
    ],
  },
  {
    rule: 'without a key the top-most container changes its tab and takes over nothing of the old one',
    steps: [tab('Space', { spaceId: 'a' }, 'a'), ['StoryView'], tab('MyNews')],
    shows: [['BottomBar'], ['BottomBar', { screen: 'MyNews', params: undefined, key: 'a' }]],
  },
  {
    rule: 'a tab opens above what is being written',
    steps: [['StoryView', letter], tab('MyNews'), tab('Spaces')],
    shows: [['BottomBar'], ['StoryView', letter], ['BottomBar', { screen: 'Spaces', params: undefined }]],
  },
  {
    rule: 'what is being written below comes up, and what was written above it stays',
    steps: [
      ['Channel', { key: 'a', ...letter }],
      ['Channel', { key: 'b', ...anotherLetter }],
      ['Channel', { key: 'a', ...letter }],
    ],
    shows: [['BottomBar'], ['Channel', { key: 'b', ...anotherLetter }], ['Channel', { key: 'a', ...letter }]],
  },
  {
    rule: 'a form in which nothing is written makes room',
    steps: [['StoryView', untouched], tab('MyNews')],
    shows: [['BottomBar', { screen: 'MyNews', params: undefined }]],
  },
  {
    rule: 'a second form of the same name leaves the first one alone',
    steps: [['StoryView', letter], ['Welcome'], ['StoryView', untouched], 'back', 'back'],
    shows: [['BottomBar'], ['StoryView', letter]],
  },
  {
    rule: 'a page opens again above a form that it lies under',
    steps: [tab('Space', { spaceId: 'a' }, 'a'), ['StoryView', letter], tab('Space', { spaceId: 'a' }, 'a')],
    shows: [
      ['BottomBar'],
      ['BottomBar', { screen: 'Space', params: { spaceId: 'a' }, key: 'a' }],
      ['StoryView', letter],
      ['BottomBar', { screen: 'Space', params: { spaceId: 'a' }, key: 'a' }],
    ],
  },
  {
    rule: 'an empty key is none',
    steps: [
      ['StoryView', { key: '' }],
      ['StoryView', { key: '' }],
    ],
    shows: [['BottomBar'], ['StoryView', { key: '' }]],
  },
])('$rule', ({ steps, shows }) => {
  // Nothing is drawn here, so no container has a state of its own. `openTab` finds no target, and
  // the chosen tab can be seen in the parameters alone.
  const { navigation, entries } = startNavigator()
  for (const step of steps)
    if (step === 'back') navigation.goBack()
    else openEntry(navigation, ...step)
  // The generated route keys are left out. Both sides become pairs, since `['BottomBar']` and
  // `['BottomBar', undefined]` differ in length and would not be equal.
  expect(entries().map(({ name, params }) => [name, params])).toEqual(
    shows.map(([name, params]) => [name, params]),
  )
})

// The stack is `BottomBar`, `Welcome`, `LoginWithPhoneScreen`, `StoryView`, and closing starts at
// index 2. A count of 1 keeps the indexes up to 1, a count of 2 those up to 0. With 9 the limit is
// -7, yet the bottom entry stays, as index 0 is kept in any case.
test.each([
  { closed: 1, left: ['BottomBar', 'Welcome', 'StoryView'] },
  { closed: 2, left: ['BottomBar', 'StoryView'] },
  { closed: 9, left: ['BottomBar', 'StoryView'] },
])('of $closed closed entries that another one covers, $left are left', ({ closed, left }) => {
  const { navigation, entries } = startNavigator()
  for (const name of ['Welcome', 'LoginWithPhoneScreen']) openEntry(navigation, name)
  // Has to be read before `StoryView` covers this entry. The bare key will do as its place,
  // because the entry has no tab.
  const { key } = navigation.getCurrentRoute() ?? {}
  openEntry(navigation, 'StoryView')
  closeEntry(navigation, key, closed)
  // The second call finds no entry with that key and must change nothing, or more would be closed
  // than was asked for.
  closeEntry(navigation, key, closed)
  expect(entries().map(({ name }) => name)).toEqual(left)
  expect(navigation.getCurrentRoute()?.name).toBe('StoryView')
})

// Undefined in `backShows` means that the container itself would be left. After `Spaces`,
// `LoadingScreen`, `MyNews` the history is cut to `Spaces`, `MyNews`, so going back shows `Spaces`
// and then leaves.
test.each([
  { first: 'Spaces', opened: ['MyNews', 'Contacts'], backShows: ['MyNews', 'Spaces', undefined] },
  { first: 'Space', opened: [], backShows: [undefined] },
  { first: 'Spaces', opened: ['LoadingScreen', 'Spaces'], backShows: [undefined] },
  { first: 'Spaces', opened: ['LoadingScreen', 'MyNews'], backShows: ['Spaces', undefined] },
])(
  'a container that opened with $first, then $opened, goes back to $backShows',
  ({ first, opened, backShows }) => {
    const original = TabRouter(tabHistory)
    // `tabHistory` serves twice: as the router's options above, for `backBehavior`, and here for
    // the method that replaces the original one.
    const router = { ...original, ...tabHistory.UNSTABLE_router(original) }
    const names = ['Spaces', 'MyNews', 'Space', 'LoadingScreen', 'Contacts']
    const options = { routeNames: names, routeParamList: {}, routeGetIdList: {} }
    // A name is enough: rehydrating adds the other tabs and the keys, and focuses `first`.
    let state = router.getRehydratedState({ routes: [{ name: first }] }, options)
    /** Nothing when the container itself is to be left. */
    const show = (action: Parameters<typeof router.getStateForAction>[1]) => {
      // Null when the router has nowhere to go. The state then stays as it was.
      const next = router.getStateForAction(state, action, options)
      if (next) state = router.getRehydratedState(next, options)
      return next && state.routes[state.index]?.name
    }
    // Checked at every step, so that a tab that does not open fails here and not later on the way
    // back.
    for (const name of opened) expect(show(CommonActions.navigate(name))).toBe(name)
    // `show` gives null when the container is left, whereas the table says undefined, and `toBe`
    // tells them apart.
    for (const name of backShows) expect(show(CommonActions.goBack()) ?? undefined).toBe(name)
  },
)
