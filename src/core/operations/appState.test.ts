/*
 * Runs the loading of the user's own page on fake timers and counts requests to check when retries
 * happen and when they stop.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { failure, startApplication } from '../applicationForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('the own page is asked for until the server gives it, and by one user only', async () => {
  const { app, model, answers, sent } = startApplication({ getSpace: failure(500) })
  model.profile.setFromApi({ id: '1', profile_space_id: '5' })
  void app.loadOwnSpace()
  void app.loadOwnSpace()
  await vi.advanceTimersByTimeAsync(5000)
  // Two calls send two requests and both failures plan a retry, but the first retry to fire
  // cancels the other: 2 + 1 = 3.
  expect(sent).toHaveLength(3)
  answers.getSpace = { id: '5', type: 'self_employed' }
  await vi.advanceTimersByTimeAsync(60_000)
  expect([sent.length, model.profile.space?.id]).toEqual([4, '5'])

  answers.getSpace = failure(500)
  model.profile.clear()
  model.profile.setFromApi({ id: '2', profile_space_id: '6' })
  void app.loadOwnSpace()
  // Lets the failure arrive, so that a retry is already waiting when the epoch ends.
  await vi.advanceTimersByTimeAsync(0)
  app.epoch.end()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(sent).toHaveLength(5)
})
