/*
 * Runs the clock on fake timers to pin when it ends, how overlapping holds stop it and what a new
 * start resets.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ShowClock } from './ShowClock'

const onEnd = vi.fn()

beforeEach(() => vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  onEnd.mockClear()
})

test('ends once, after its time', () => {
  const clock = new ShowClock(onEnd)
  clock.start()
  vi.advanceTimersByTime(14_999)
  expect(onEnd).not.toHaveBeenCalled()
  vi.advanceTimersByTime(60_000)
  expect(onEnd).toHaveBeenCalledOnce()
  // The end has switched the clock off, so releasing the last hold starts no second run.
  clock.hold('menu')
  clock.hold('menu', false)
  vi.advanceTimersByTime(60_000)
  expect(onEnd).toHaveBeenCalledOnce()
})

test('stands while anybody holds it, and goes on from where it was', () => {
  const clock = new ShowClock(onEnd)
  clock.start()
  vi.advanceTimersByTime(7500)
  clock.hold('menu')
  clock.hold('covered')
  vi.advanceTimersByTime(20_000)
  clock.hold('menu', false)
  // Half of 15 seconds eases to exactly 0.5, which leaves 7500 ms. One of the two holds is still
  // there, so nothing runs yet.
  expect([clock.isRunning, clock.from]).toEqual([false, 0.5])
  clock.hold('covered', false)
  vi.advanceTimersByTime(7499)
  expect(onEnd).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(onEnd).toHaveBeenCalledOnce()
})

test('whoever is held before the start waits, and a new start begins from nothing', () => {
  const clock = new ShowClock(onEnd, 1000)
  clock.hold('loading')
  clock.start()
  vi.advanceTimersByTime(5000)
  clock.hold('loading', false)
  vi.advanceTimersByTime(900)
  // 900 of 1000 ms have passed; starting again drops that timer, so 999 ms more still end nothing.
  clock.start()
  expect([clock.from, clock.isRunning]).toEqual([0, true])
  vi.advanceTimersByTime(999)
  expect(onEnd).not.toHaveBeenCalled()
  clock.stop()
  vi.advanceTimersByTime(5000)
  expect(onEnd).not.toHaveBeenCalled()
})
