import { expect, test } from 'vitest'
import { OptimisticChange } from './OptimisticChange'

const wait = (milliseconds: number) => new Promise(done => setTimeout(done, milliseconds))

test('a change refused before an earlier one is accepted does not stay on the screen', async () => {
  let shown = 'hidden'
  const change = new OptimisticChange(
    () => shown,
    value => {
      shown = value
    },
  )
  const accepted = change.make('always', () => wait(20))
  const refused = change.make('for an hour', () => Promise.reject(new Error('No')))
  expect(shown).toBe('for an hour')
  await expect(refused).rejects.toThrow('No')
  await accepted
  expect(shown).toBe('always')
})
