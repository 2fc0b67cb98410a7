/*
 * Checks that a crash report loses the query and fragment of each address, in its message, its
 * exceptions and its breadcrumbs.
 */
import { expect, test } from 'vitest'
import { reportWithoutQueries } from './withoutQueries'

test('a crash report tells which addresses were asked, and nothing of what stood behind them', () => {
  const address = 'https://core.test/api/v1/spaces'
  const secret = '?query=doctor&lat=60.1'
  const report = reportWithoutQueries({
    type: undefined,
    message: `Lost ${address}${secret}`,
    exception: { values: [{ type: 'TypeError', value: `No answer from ${address}${secret}, gave up?` }] },
    breadcrumbs: [
      { category: 'xhr', data: { method: 'GET', url: address + secret, status_code: 500 } },
      { category: 'http', data: { url: address, 'http.query': secret } },
      {
        category: 'console',
        message: `${address}#${secret} is slow`,
        data: { arguments: [address + secret] },
      },
    ],
  })
  // Searching the whole report as text also finds a leak in a field that the next check does not
  // name.
  expect(JSON.stringify(report)).not.toContain('doctor')
  // The comma behind the secret goes too, because the cut runs to the next space. The question
  // mark of "gave up?" stays, as it belongs to no address.
  expect(report).toMatchObject({
    message: `Lost ${address}`,
    exception: { values: [{ type: 'TypeError', value: `No answer from ${address} gave up?` }] },
    breadcrumbs: [
      { data: { method: 'GET', url: address, status_code: 500 } },
      { data: { url: address } },
      { message: `${address} is slow` },
    ],
  })
})
