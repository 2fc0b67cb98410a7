/*
 * Checks which taps a press gate lets through: none while a request is at work, until it ends or a
 * second has passed, and none that is the second half of a double tap on something else. Time is
 * faked, so the tests move the clock themselves.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ApiError } from '../api/ApiError'
import { createPressGate } from './pressGate'

beforeEach(() => {
  vi.useFakeTimers()
})

test('a tap is ignored while the last one is at work, but not for ever', async () => {
  const press = createPressGate()
  // Each call of `send` puts its own ending here, so `finish` ends the latest request.
  let finish = () => {}
  const send = vi.fn(() => new Promise<void>(done => (finish = done)))
  press(send)
  press(send)
  expect(send).toHaveBeenCalledTimes(1)
  finish()
  // The asynchronous form also lets promise callbacks run, and without them the gate would not yet
  // know that the request is over.
  await vi.advanceTimersByTimeAsync(1)
  press(send)
  expect(send).toHaveBeenCalledTimes(2)
  // The second request is never finished; the passing second alone opens the gate again.
  vi.advanceTimersByTime(1000)
  press(send)
  expect(send).toHaveBeenCalledTimes(3)
})

test('taps that are done at once all count', () => {
  const press = createPressGate()
  const add = vi.fn()
  press(add)
  press(add)
  expect(add).toHaveBeenCalledTimes(2)
})

test('a failed request ends with the tap, and the next tap works', async () => {
  const press = createPressGate()
  // Nobody here catches the rejection, and Vitest counts an unhandled one as an error, so the gate
  // has to take it.
  const send = vi.fn(() => Promise.reject(new ApiError('offline')))
  press(send)
  await vi.advanceTimersByTimeAsync(1)
  press(send)
  await vi.advanceTimersByTimeAsync(1)
  expect(send).toHaveBeenCalledTimes(2)
})

test('the second tap of a double tap never presses what the first has put in its place', () => {
  // Two gates, since a tap on one must be able to silence the other.
  const [row, button] = [createPressGate(), createPressGate()]
  const pressed = vi.fn()
  const tap = (timestamp: number, pageX: number, detail?: number) => ({ timestamp, pageX, pageY: 9, detail })
  // The pairs lie about a second apart, so that no tap is taken for the second of the pair before.
  // In the last one 10 ms and the same place would mean a double tap, but the browser's own count
  // of 1 decides.
  const cases = [
    ['on a phone, by time and place', tap(0, 50), tap(200, 60), 0],
    ['somewhere else', tap(1000, 50), tap(1200, 150), 1],
    ['later', tap(2000, 50), tap(2400, 50), 1],
    ['a click that a browser counts as the second', tap(3000, 50, 1), tap(3200, 50, 2), 0],
    ['a click that a browser counts as another', tap(4000, 50, 1), tap(4010, 50, 1), 1],
  ] as const
  for (const [name, first, second, times] of cases) {
    pressed.mockClear()
    row(() => {}, first)
    button(pressed, second)
    expect(pressed, name).toHaveBeenCalledTimes(times)
  }
  // On one and the same gate quick taps both count: one call is left from the last case, and these
  // two make three.
  row(pressed, tap(5000, 50))
  row(pressed, tap(5100, 50))
  expect(pressed).toHaveBeenCalledTimes(3)
})
