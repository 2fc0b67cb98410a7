/*
 * Drives the controller with scroll events on a fake clock, over four posts in a list 600 high. It
 * covers which post is chosen, how fast scrolling delays that, and what cancels a pending choice.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { startApplication } from '../../core/applicationForTests'
import { AutoplayVideoController, type PostInView } from './AutoplayVideoController'

let ctrl: AutoplayVideoController
beforeEach(() => {
  vi.useFakeTimers()
  startApplication()
  ctrl = new AutoplayVideoController()
  ctrl.setActive(true)
})
afterEach(() => void vi.useRealTimers())

const posts: PostInView[] = [
  { id: 'a', mediaMiddle: 200 },
  { id: 'text' },
  { id: 'b', mediaMiddle: 500 },
  { id: 'c', mediaMiddle: 900 },
]
const scroll = (verticalOffset: number, covered?: number) =>
  ctrl.processPositionAndVisibility({ verticalOffset, covered, listHeight: 600, posts: () => posts })
const scrollSlowly = (offset: number, covered?: number) => {
  scroll(offset, covered)
  // Lets the choice at rest run, even where the jump itself was too fast for one.
  vi.advanceTimersByTime(150)
}

// Scrolled to 300, the list ends at 900, exactly where 'c' lies, and the strict comparison leaves
// it out; at 301 it is in. With 500 covered at 440, the view begins at 940, past 'c'.
test.each<[string, offset: number, covered: number | undefined, chosen: string]>([
  ['the lowest whose media lie in view', 0, undefined, 'b'],
  ['none on the lower edge', 300, undefined, 'b'],
  ['the next one beyond it', 301, undefined, 'c'],
  ['none that only a header covers', 440, 500, ''],
  ['none where there is only text', 1000, undefined, ''],
])('chooses %s', (_what, offset, covered, chosen) => {
  scrollSlowly(offset, covered)
  expect(ctrl.visibleItemId).toBe(chosen)
})

test('nothing plays while the posts fly by, and the choice follows soon after', () => {
  scrollSlowly(0)
  vi.advanceTimersByTime(16)
  // 400 points in 166 ms are about 2.4 a millisecond, above the limit of 0.5.
  scroll(400)
  expect(ctrl.visibleItemId).toBe('')
  vi.advanceTimersByTime(149)
  expect(ctrl.visibleItemId).toBe('')
  vi.advanceTimersByTime(1)
  expect(ctrl.visibleItemId).toBe('c')
})

test('a feed that nobody sees chooses nothing, not even a moment later', () => {
  scroll(0)
  ctrl.setActive(false)
  vi.advanceTimersByTime(1000)
  scrollSlowly(10)
  expect(ctrl.visibleItemId).toBe('')
})

test('a video that the user has started stays', () => {
  scroll(0)
  // Cancels the choice still pending from the scroll, which would bring back 'b'.
  ctrl.setVisibleItemId('a')
  vi.advanceTimersByTime(1000)
  expect(ctrl.visibleItemId).toBe('a')
})
