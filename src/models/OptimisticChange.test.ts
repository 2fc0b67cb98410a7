/*
 * Checks that choices made in quick succession are shown at once but sent one after another, and
 * that a refusal brings back what the server agreed to last.
 */
import { expect, test } from 'vitest'
import { failure } from '../core/applicationForTests'
import { OptimisticChange } from './OptimisticChange'

const wait = (milliseconds: number) => new Promise(done => setTimeout(done, milliseconds))

test('each choice shows at once, and only the last of those that had to wait is sent', async () => {
  let shown = 'hidden'
  const sent: string[] = []
  const change = new OptimisticChange(
    () => shown,
    value => {
      shown = value
    },
  )
  const choose = (value: string, refusal?: Error) =>
    change.make(value, async () => {
      await wait(5)
      if (refusal) throw refusal
      sent.push(value)
    })
  // The first is sent right away. By the time it has its answer the second has been replaced, so
  // it resolves without being sent; the third is sent and refused.
  const choices = [choose('always'), choose('for an hour'), choose('for a day', failure(422))]
  expect(shown).toBe('for a day')
  expect(await Promise.allSettled(choices)).toMatchObject([{}, {}, { status: 'rejected' }])
  expect([shown, sent, change.isWaiting]).toEqual(['always', ['always'], false])
})
