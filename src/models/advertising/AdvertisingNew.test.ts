/*
 * Checks which status text wins: blocked comes before archived, and a record with neither flag
 * reads as launched.
 */
import { expect, test } from 'vitest'
import { AdvertisingNew } from './AdvertisingNew'

test.each([
  [{}, 'Launched'],
  [{ archived: true }, 'Ended'],
  [{ blocked: true }, 'Blocked'],
  [{ blocked: true, archived: true }, 'Blocked'],
])('an advertisement with %j says so', (record, status) => {
  const ad = new AdvertisingNew()
  ad.setFromApi({ id: '1', ...record })
  expect(ad.statusText).toBe(status)
})
