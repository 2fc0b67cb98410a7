import { storm } from '../scripts/storm/storm'
import { test } from './application'

test('people who do what comes to their minds find no fault over a bad network', async ({ browser }) => {
  // A rest waits for whatever is on its way, which takes a busy machine long.
  test.slow()
  for (const seed of [1, 2]) await storm(browser, String(process.env.APPLICATION_URL), { seed, steps: 25 })
})
