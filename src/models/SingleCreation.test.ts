import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Wire } from '../api/ServerTypes'
import { failure, startApplication } from '../core/applicationForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** Each try to repost: what the server does with it, and whether it says so. */
type Try = 'made' | 'made unheard' | 'lost on the way' | 'refused' | 'stumbled over' | 'by the next user'

test.each<{ tries: Try[]; asked: string; stored: number }>([
  { tries: ['made', 'made'], asked: 'create create', stored: 2 },
  { tries: ['made', 'lost on the way', 'made'], asked: 'create create look create', stored: 2 },
  { tries: ['refused', 'made'], asked: 'create create', stored: 1 },
  { tries: ['made unheard', 'made'], asked: 'create look', stored: 1 },
  { tries: ['made unheard', 'made', 'made'], asked: 'create look create', stored: 2 },
  { tries: ['lost on the way', 'made'], asked: 'create look create', stored: 1 },
  { tries: ['stumbled over', 'made unheard', 'made'], asked: 'create look create look', stored: 1 },
  { tries: ['lost on the way', 'refused', 'made'], asked: 'create look create create', stored: 1 },
  { tries: ['made unheard', 'by the next user'], asked: 'create create', stored: 2 },
])('a repost that is $tries', async ({ tries, asked, stored }) => {
  // A repost of a repost shows the same post as that.
  const getPost = { id: '1', original_post: { id: '0' } }
  const repost = (time: number): Wire.Post => ({
    id: String(time),
    original_post: getPost.original_post,
    inserted_at: new Date(time).toISOString(),
  })
  const there = [repost(Date.now() - 24 * 3600 * 1000)]
  const { app, model, answers, sent } = startApplication({ getSpaceNews: () => there, getPost })
  for (const attempt of tries) {
    vi.advanceTimersByTime(5000)
    if (attempt === 'by the next user') model.clear()
    answers.createRepost = () => {
      if (attempt === 'refused') return failure(422)
      if (attempt === 'stumbled over') return failure(502)
      if (attempt === 'lost on the way') return failure()
      there.push(repost(Date.now()))
      return attempt === 'made unheard' ? failure() : undefined
    }
    expect(await app.makeRepost('1', '5')).toBe(/^made$|user$/.test(attempt))
  }
  const names: Record<string, string> = { createRepost: 'create', getSpaceNews: 'look' }
  expect(sent.flatMap(([name]) => names[name] ?? []).join(' ')).toBe(asked)
  expect(there).toHaveLength(1 + stored)
})
