import { storm } from '../scripts/storm/storm'
import { test } from './application'

for (const seed of [1, 2])
  test(`storm ${seed} leaves no fault behind`, async ({ browser }) => {
    await storm(browser, String(process.env.APPLICATION_URL), { seed, steps: 80 })
  })
