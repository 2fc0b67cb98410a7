/*
 * Checks that a repost is made once for each time the user means it, whatever becomes of the
 * answers. The first test plays sequences of attempts, each with its own fate on the server, and
 * compares what the user was told, what was stored and how long the last attempt took. The second
 * asks again while a slow request is still under way. Both run on fake time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Wire } from '../api/ServerTypes'
import type { AppController } from '../core/AppController'
import { failure, startApplication } from '../core/applicationForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

interface Try {
  /** What the user's device hears. */
  answer?: Error
  /** Milliseconds until the server has made it, unless it never does. */
  made?: number
  isDisconnected?: boolean
}
/**
 * `made: 0` stores the repost within the request, 4000 stores it four seconds later, and without
 * `made` it is never stored.
 */
const tries = {
  made: { made: 0 },
  'made unheard': { answer: failure(), made: 0 },
  'made after its line has broken': { answer: failure(), made: 4000 },
  'made after others have lost patience': { answer: failure(504), made: 4000 },
  'lost on the way': { answer: failure() },
  'lost without a network': { answer: failure(), isDisconnected: true },
  'stumbled over': { answer: failure(500) },
  refused: { answer: failure(422) },
} satisfies Record<string, Try>

/** `seconds` is how long the last try takes, which begins as soon as the one before has failed. */
test.each<{ attempts: (keyof typeof tries)[]; told: boolean[]; stored: number; seconds?: number }>([
  { attempts: ['made', 'made'], told: [true, true], stored: 2 },
  { attempts: ['refused', 'made'], told: [false, true], stored: 1 },
  { attempts: ['made unheard', 'made'], told: [true, true], stored: 2 },
  { attempts: ['made after its line has broken', 'made'], told: [false, true], stored: 1, seconds: 5 },
  { attempts: ['made after others have lost patience', 'made'], told: [false, true], stored: 1, seconds: 5 },
  { attempts: ['lost on the way', 'made'], told: [false, true], stored: 1, seconds: 15 },
  { attempts: ['lost without a network', 'made'], told: [false, true], stored: 1 },
  { attempts: ['stumbled over', 'made unheard', 'made'], told: [false, true, true], stored: 2 },
])('a repost that is $attempts', async ({ attempts, told, stored, seconds = 0 }) => {
  // A repost of a repost shows the same post as that.
  const getPost = { id: '1', original_post: { id: '0' } }
  const there: Wire.Post[] = []
  const store = () => {
    const inserted_at = new Date().toISOString()
    there.push({ id: String(there.length), original_post: getPost.original_post, inserted_at })
  }
  // One repost of the same post is there from the start, so a look must not take it for the result
  // of an attempt.
  store()
  // The news are given as a function, so each look finds what has been stored by then.
  const { app, model, answers } = startApplication({ getSpaceNews: () => there, getPost })
  const heard: boolean[] = []
  let begun = 0
  for (const attempt of attempts) {
    const { answer, made, isDisconnected = false }: Try = tries[attempt]
    // Whoever means the same twice takes a moment.
    if (heard.at(-1) !== false) vi.advanceTimersByTime(5000)
    // `SingleCreation` reads `isDisconnected` before it sends. If nothing can have left the
    // device, the next attempt need not wait for a late arrival.
    model.appCtrl = { isDisconnected, destroy() {} } as unknown as AppController
    answers.createRepost = () => {
      if (made) setTimeout(store, made)
      else if (made === 0) store()
      // A repost that is stored at once is there before the error is heard, so the look that
      // follows the error can find it.
      return answer
    }
    begun = Date.now()
    void app.makeRepost('1', '5').then(isMade => heard.push(isMade))
    // The number heard is taken once, before the loop. Time then moves in small steps until this
    // attempt has reported, as it may pause between its looks.
    for (const { length } = heard; heard.length === length; ) await vi.advanceTimersByTimeAsync(50)
  }
  // The repost that was there from the start is not counted.
  expect([heard, there.length - 1]).toEqual([told, stored])
  // `begun` is that of the last attempt. For a repost stored after four seconds, looks at 0, 2.5
  // and 5 seconds make it 5; for one that never arrives, looking goes on for the full 15.
  expect(Math.round((Date.now() - begun) / 1000)).toBe(seconds)
})

// The news stay empty, so no look can find the repost. The second call can only succeed without
// another request by sharing the first one's promise.
test('a repost that is asked for again while it is slowly on its way is made once', async () => {
  const createRepost = vi.fn(() => new Promise(resolve => setTimeout(resolve, 30_000)))
  const { app } = startApplication({ createRepost, getSpaceNews: [], getPost: { id: '1' } })
  const first = app.makeRepost('1', '5')
  await vi.advanceTimersByTimeAsync(5000)
  const second = app.makeRepost('1', '5')
  await vi.advanceTimersByTimeAsync(60_000)
  expect([await first, await second, createRepost.mock.calls.length]).toEqual([true, true, 1])
})
