/*
 * Plays through how passing messages and lasting notices share the one place on the screen. Each
 * test gets a fresh controller under fake timers, so time moves only by the milliseconds that a
 * test asks for.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { SnacksController } from './SnacksController'

let snacks: SnacksController

beforeEach(() => {
  vi.useFakeTimers()
  snacks = new SnacksController()
})
afterEach(() => vi.useRealTimers())

test('a message stays for five seconds from its own start', () => {
  snacks.showWithOk('first')
  vi.advanceTimersByTime(3000)
  snacks.show('second')
  expect(snacks.okVisible).toBe(false)
  // Showing the second message cleared the timer of the first, which would have fired at 5000. The
  // second began at 3000, so it still stands at 7999 and goes at 8000.
  vi.advanceTimersByTime(4999)
  expect(snacks.message).toBe('second')
  vi.advanceTimersByTime(1)
  expect(snacks.visible).toBe(false)
})

test('a lasting message outlives the timer of the one before, hidden or not', () => {
  snacks.show('short')
  snacks.hide()
  snacks.showAlways('offline')
  vi.advanceTimersByTime(60_000)
  snacks.hidePassing()
  expect([snacks.message, snacks.closeIconVisible]).toEqual(['offline', true])
})

test.each<[string, (snacks: SnacksController) => unknown]>([
  ['has had its time', () => vi.advanceTimersByTime(5000)],
  ['is closed', ({ hide }) => hide()],
  ['no longer holds', ({ hidePassing }) => hidePassing()],
])('a lasting message comes back when the one over it %s', (_, end) => {
  snacks.showAlways('offline')
  snacks.showWithOk('saved')
  expect([snacks.message, snacks.lasts, snacks.okVisible]).toEqual(['saved', false, true])
  end(snacks)
  expect([snacks.message, snacks.lasts, snacks.closeIconVisible]).toEqual(['offline', true, true])
  // The notice says these words already, so no passing message and no timer is set, and it still
  // lasts after five seconds.
  snacks.show('offline')
  vi.advanceTimersByTime(5000)
  expect(snacks.lasts).toBe(true)
  snacks.hide()
  expect(snacks.visible).toBe(false)
})

test('a notice waits until what is being said has had its time', () => {
  snacks.show('paid')
  vi.advanceTimersByTime(1000)
  snacks.showAlways('offline')
  expect(snacks.message).toBe('paid')
  vi.advanceTimersByTime(4000)
  expect(snacks.message).toBe('offline')
})

test('a notice that has ended takes only itself away', () => {
  snacks.showAlways('offline')
  snacks.showWithCloseIcon('saved')
  // The passing message has other words, so only the list of notices shrinks beneath it.
  snacks.hide('offline')
  expect([snacks.message, snacks.closeIconVisible]).toEqual(['saved', true])
  snacks.hide('saved')
  expect([snacks.message, snacks.closeIconVisible]).toEqual(['', false])
})
