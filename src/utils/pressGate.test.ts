import { beforeEach, expect, test, vi } from 'vitest'
import { ApiError } from '../api/ApiError'
import { createPressGate } from './pressGate'

beforeEach(() => {
  vi.useFakeTimers()
})

test('a tap is ignored while the last one is at work, but not for ever', async () => {
  const press = createPressGate()
  let finish = () => {}
  const send = vi.fn(() => new Promise<void>(done => (finish = done)))
  press(send)
  press(send)
  expect(send).toHaveBeenCalledTimes(1)
  finish()
  await vi.advanceTimersByTimeAsync(1)
  press(send)
  expect(send).toHaveBeenCalledTimes(2)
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
  const send = vi.fn(() => Promise.reject(new ApiError('offline')))
  press(send)
  await vi.advanceTimersByTimeAsync(1)
  press(send)
  await vi.advanceTimersByTimeAsync(1)
  expect(send).toHaveBeenCalledTimes(2)
})
