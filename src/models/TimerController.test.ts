/*
 * Runs the timer on vitest's fake clock, so whole seconds pass at once and the expected numbers
 * are exact. The countdown cases count calls of the end callback, the stopwatch case tells elapsed
 * time from the number of ticks, and the last table checks the text form.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { TimerController } from './TimerController'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a countdown shows its last second, then nothing, and ends once', () => {
  const ended = vi.fn()
  const timer = new TimerController(2, false, ended)
  timer.start()
  const shown = [timer.currentSeconds]
  for (let second = 0; second < 4; second++) {
    vi.advanceTimersByTime(1000)
    shown.push(timer.currentSeconds)
  }
  expect(shown).toEqual([2, 1, 0, 0, 0])
  expect(timer.isTimerActive).toBe(false)
  expect(ended).toHaveBeenCalledOnce()
})

test.each<[string, (timer: TimerController) => void, number]>([
  ['stopped', timer => timer.stop(), 0],
  ['cleared', timer => timer.clear(), 0],
  ['started again just before its end', timer => timer.start(), 0],
  ['left alone', () => {}, 1],
])('a countdown that is %s', (_how, act, times) => {
  const ended = vi.fn()
  const timer = new TimerController(3, false, ended)
  timer.start()
  // Two of three seconds leave 1, so the next tick would end it. A restarted countdown is back at
  // 3 and has only fallen to 1 after the second advance.
  vi.advanceTimersByTime(2000)
  act(timer)
  vi.advanceTimersByTime(2000)
  expect(ended).toHaveBeenCalledTimes(times)
})

test('a stopwatch counts the time, not its repetitions, whatever becomes of the clock', () => {
  const watch = new TimerController(0, true)
  watch.start()
  expect(watch.isTimerActive).toBe(false)
  const minuteLater = performance.now() + 60_000
  // Wall time jumps back to 1970 while the monotonic clock reads a minute ahead: one tick must
  // show 60, not 1.
  vi.setSystemTime(0)
  vi.spyOn(performance, 'now').mockReturnValue(minuteLater)
  vi.advanceTimersByTime(1000)
  expect(watch.currentSeconds).toBe(60)
})

test.each([
  [59, '00:59'],
  [60, '01:00'],
  [3600, '01:00:00'],
  [36000, '10:00:00'],
])('%i seconds read %s', (seconds, clock) => {
  const timer = new TimerController(seconds)
  timer.start()
  expect(timer.clock).toBe(clock)
  timer.clear()
})
