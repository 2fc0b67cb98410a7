/*
 * Plays the story viewer against prepared answers and faked timers, and checks which story or
 * screen is on top after taps, lapses of time, late or failed reads and deletions. A story's time
 * runs only once its picture was reported, so tests that wait for the next story report the
 * picture first. The place is read from the newest entry of the history, and answers can be
 * swapped while a test runs.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { failure, startApplication } from '../../core/applicationForTests'
import { bootstrapApplication, SIGNED_IN } from '../../core/bootstrappedForTests'
import { Highlight } from './Highlight'
import { StoriesViewController } from './StoriesViewController'

const TIME = 15_000

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** Stories "a1", "a2" and so on; a "+" stands for one that was seen. */
const storiesOf = (space_id: string, seen: string): Wire.Story[] =>
  [...seen].map((mark, at) => ({
    id: `${space_id}${at + 1}`,
    space_id,
    media: '/photo.jpg',
    viewed: mark === '+',
  }))

/** The news tab, whose row has a highlight for each space, with the viewer over it. */
const open = async (feed: Record<string, string>, answers: object = {}) => {
  const application = await bootstrapApplication(SIGNED_IN, {
    getHighlightsList: Object.keys(feed).map(id => ({ id, space: { id, name: id } })),
    getStories: ({ reel_id }: { reel_id: string }) => ({
      id: reel_id,
      stories: storiesOf(reel_id, feed[reel_id] ?? ''),
    }),
    markStoryAsViewed: undefined,
    ...answers,
  })
  const { app, model, sent, history, screens } = application
  model.setNavigationReady()
  await vi.advanceTimersByTimeAsync(1000)
  await app.getHighlightsList()
  history.splice(0, Infinity, ['MyNews'])
  // The controller travels in the parameters of the viewer's history entry. With MyNews on top
  // this is undefined, and the optional calls in the tests then do nothing.
  const shown = () => (history.at(-1)?.[1] as { ctrl: StoriesViewController } | undefined)?.ctrl
  return {
    ...application,
    shown,
    start: (id: string) => app.navigateToNextOrPrevHighlight(model.highlightsList.get(id) ?? new Highlight()),
    /** The picture that the viewer waits for is there. */
    async see() {
      // onPicture ignores any id but the current one. The empty advance lets the report and the
      // read ahead settle.
      shown()?.onPicture(shown()?.currentStoryId ?? '', true)
      await vi.advanceTimersByTimeAsync(0)
    },
    place: () => (screens().at(-1) === 'StoryView' ? shown()?.currentStoryId : screens().at(-1)),
    reported: () =>
      sent.flatMap(([name, params]) =>
        name === 'markStoryAsViewed' ? (params as { story_id: string }).story_id : [],
      ),
    // Leaves out the one request that open itself makes.
    refreshes: () => sent.filter(([name]) => name === 'getHighlightsList').length - 1,
  }
}

type Opened = Awaited<ReturnType<typeof open>>

test('begins with what is new, goes through the feed by itself and then closes', async () => {
  const { start, see, place, reported, refreshes, shown } = await open({ a: '+--', b: '++' })
  await start('a')
  // No picture, no time: nothing counts as seen.
  await vi.advanceTimersByTimeAsync(60_000)
  expect([place(), reported()]).toEqual(['a2', []])
  expect(shown()?.stories.map(story => shown()?.isPassed(story))).toEqual([true, false, false])
  const places = []
  for (let step = 0; step < 4; step++) {
    await see()
    // The view may tell of the same picture again.
    await see()
    // The second call finds the story reported already, and neither restarts its time nor reports
    // it again.
    await vi.advanceTimersByTimeAsync(TIME - 1)
    places.push(place())
    await vi.advanceTimersByTimeAsync(1)
  }
  expect(places).toEqual(['a2', 'a3', 'b1', 'b2'])
  // b1 and b2 were seen before and are shown without a report. No highlight follows b, so the
  // viewer closes and the list is refreshed once.
  expect([place(), reported(), refreshes()]).toEqual(['MyNews', ['a2', 'a3'], 1])
  await vi.advanceTimersByTimeAsync(60_000)
  expect(place()).toBe('MyNews')
})

test('taps lead back and on, across highlights, and out at both ends, once', async () => {
  const { start, see, place, shown, history, refreshes } = await open({ a: '--', b: '-' })
  // With Spaces below MyNews, one step back too many would show.
  history.unshift(['Spaces'])
  await start('b')
  await see()
  shown()?.moveToPrevStory()
  await vi.advanceTimersByTimeAsync(0)
  expect(place()).toBe('a1')
  shown()?.moveToNextStory()
  expect(place()).toBe('a2')
  shown()?.moveToPrevStory()
  expect(place()).toBe('a1')
  // Runs once for each letter, so five times; the first tap finds no highlight before a and closes
  // at once.
  for (const _ of 'twice') shown()?.moveToPrevStory()
  expect([place(), refreshes()]).toEqual(['MyNews', 1])
})

test.each([
  ['next tap', ({ shown }: Opened) => shown()?.moveToNextStory()],
  ['network', ({ app }: Opened) => app.missedReads.repeat()],
])('a highlight that cannot be read leaves the last story on screen until the %s', async (_, goOn) => {
  const opened = await open({ a: '-', b: '-' })
  const { start, place, shown, model, answers } = opened
  await start('a')
  const { getStories } = answers
  answers.getStories = failure()
  // The letters make five taps. The first sets b as the highlight to leave for, and the others
  // return because it is set already.
  for (const _ of 'twice') shown()?.moveToNextStory()
  await vi.advanceTimersByTimeAsync(0)
  // A clock at 1 with nothing left to leave for is what lets the repeated read go on without a
  // tap.
  expect([place(), shown()?.clock.from, model.snacksCtrl.message]).toEqual([
    'a1',
    1,
    expect.stringMatching(/Internet/),
  ])
  answers.getStories = getStories
  goOn(opened)
  await vi.advanceTimersByTimeAsync(0)
  expect(place()).toBe('b1')
})

test.each([
  ['stays where it is', undefined, 'b1'],
  ['has gone back to another story', (ctrl: StoriesViewController) => ctrl.moveToPrevStory(), 'a1'],
  ['looks at a menu', ({ clock }: StoriesViewController) => clock.hold('covered'), 'a2'],
])('a highlight that comes late takes the place only of somebody who %s', async (_, turn, expected) => {
  const { start, place, shown, answers, see } = await open({ a: '--', b: '-' })
  await start('a')
  shown()?.moveToNextStory()
  const { getStories } = answers
  const late = Promise.withResolvers()
  answers.getStories = () => late.promise
  // a2 is the last story of a, so its picture starts the read ahead, which hangs on late; the tap
  // below joins that same read.
  await see()
  const ctrl = shown()
  ctrl?.moveToNextStory()
  expect(ctrl?.isWaiting).toBe(true)
  if (ctrl) turn?.(ctrl)
  answers.getStories = getStories
  late.resolve({ id: 'b', stories: storiesOf('b', '-') })
  await vi.advanceTimersByTimeAsync(0)
  expect(place()).toBe(expected)
  // Nothing stands still for good.
  ctrl?.clock.hold('covered', false)
  // From a1 two stories have to run out before b1 comes, from a2 one. Whoever is at b1 already
  // needs one to get out to MyNews.
  for (const _ of expected === 'a1' ? [1, 2] : [1]) {
    await see()
    await vi.advanceTimersByTimeAsync(TIME)
  }
  expect(place()).toBe(expected === 'b1' ? 'MyNews' : 'b1')
})

test.each([
  ['stories are', { id: 'b', stories: [] }],
  ['space is', failure(404)],
])('a highlight whose %s gone is passed over', async (_, gone) => {
  const getStories = ({ reel_id: id }: { reel_id: string }) =>
    id === 'b' ? gone : { id, stories: storiesOf(id, '-') }
  const { start, place, shown } = await open({ a: '-', b: '-', c: '-' }, { getStories })
  await start('a')
  // leaveFor tries b, finds it no longer in the list and looks for the neighbour of a again, which
  // is now c.
  shown()?.moveToNextStory()
  await vi.advanceTimersByTimeAsync(0)
  expect(place()).toBe('c1')
})

test.each([
  ['b', 'a,c', 'c'],
  ['c', 'a,b', 'b'],
  ['a', 'b,c', 'c'],
])('without %s the show has %s and goes on with %s', (deleted, left, current) => {
  startApplication()
  // Stories before the deleted one are seen, so the show begins at the deleted one. Without b,
  // index 1 holds c; without c, index 2 is empty and the last story, b, comes.
  const stories = ['a', 'b', 'c'].map(id => ({ id, viewed: id < deleted }))
  const ctrl = new StoriesViewController('1', { stories })
  // These two steps lead from a to c, so that a story other than the current one is deleted and c
  // stays.
  if (deleted === 'a') ctrl.moveToNextStory()
  if (deleted === 'a') ctrl.moveToNextStory()
  ctrl.deleteStory(deleted)
  expect([ctrl.stories.map(({ id }) => id).join(), ctrl.currentStoryId]).toEqual([left, current])
})

test('a place whose last story goes only after its viewer has closed leaves the row', async () => {
  const deleted = Promise.withResolvers()
  const { app, model, start, shown } = await open({ a: '-', b: '-' }, { deleteStory: () => deleted.promise })
  await start('a')
  const deletion = app.deleteStory(model.highlightsList.get('a') ?? new Highlight(), 'a1')
  shown()?.close()
  await vi.advanceTimersByTimeAsync(0)
  // The prepared list still names a, so no refresh on closing can drop it; the deletion has to.
  deleted.resolve(undefined)
  await deletion
  expect(model.highlightsList.ids).toEqual(['b'])
})

test('a picture that does not come holds the show only while the network is away', async () => {
  const { start, place, shown, app, reported } = await open({ a: '--' })
  await start('a')
  const { appCtrl } = app.model
  if (appCtrl) appCtrl.isOffline = true
  shown()?.onPicture('a1', false)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(place()).toBe('a1')
  if (appCtrl) appCtrl.isOffline = false
  shown()?.onPicture('a1', false)
  // This uses up 2000 of the 3000 milliseconds that a missed picture gets.
  await vi.advanceTimersByTimeAsync(2000)
  // It comes after all, and has its whole time.
  shown()?.onPicture('a1', true)
  await vi.advanceTimersByTimeAsync(TIME - 1)
  expect([place(), reported()]).toEqual(['a1', ['a1']])
  await vi.advanceTimersByTimeAsync(1)
  shown()?.onPicture('a2', false)
  // a2 gets only those 3000 milliseconds, and is not reported as seen.
  await vi.advanceTimersByTimeAsync(3000)
  expect([place(), reported()]).toEqual(['MyNews', ['a1']])
})
