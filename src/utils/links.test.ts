/*
 * Checks which addresses leave the application and in what form. The platform's `links.open` is
 * replaced by a spy in each test, so nothing is really opened and its calls show the final
 * address.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { startApplication } from '../core/applicationForTests'
import { APP_ADDRESS_WITH_PLATFORM } from '../core/config'
import { links } from '../platform/links'
import { strings } from '../translations'
import { checkUrlAndOpen, dial, openWebsite } from './links'

afterEach(() => void vi.restoreAllMocks())

// A line break inside a scheme is not trimmed, and browsers drop it when they read an address, so
// `java\nscript:` has to be refused as it stands. The application's own address passes by being
// equal, whatever its scheme.
test.each([
  ['https://site.com', 'opens'],
  [' HTTP://site.com ', 'opens'],
  ['tel:+100', 'opens'],
  ['mailto:a@b.com', 'opens'],
  [APP_ADDRESS_WITH_PLATFORM, 'opens'],
  ['https://site.com', 'is refused by the system'],
  ['javascript:alert(1)', 'is not tried'],
  ['java\nscript:alert(1)', 'is not tried'],
  ['otherapp://pay', 'is not tried'],
  ['site.com', 'is not tried'],
  [undefined, 'is not tried'],
])('the address %j %s', async (address, outcome) => {
  const open = vi.spyOn(links, 'open')
  // An address that is not tried gets the rejecting spy too, but the check throws before the spy
  // is reached.
  if (outcome === 'opens') open.mockResolvedValue()
  else open.mockRejectedValue(new Error('refused'))
  // The error is shown through the running application, so one has to be started before the call.
  const { model } = startApplication()
  await checkUrlAndOpen(address)
  expect(model.snacksCtrl.message).toBe(outcome === 'opens' ? '' : strings('verification.link.error'))
  expect(open.mock.calls).toEqual(outcome === 'is not tried' ? [] : [[address?.trim()]])
})

// `httpd.org` begins with the letters of a scheme but has no colon after them, so it still gets
// one. An empty website opens nothing, which leaves no last call.
test.each([
  ['site.com', 'http://site.com'],
  ['httpd.org', 'http://httpd.org'],
  ['https://site.com/a', 'https://site.com/a'],
  ['', undefined],
])('the website %j is looked for at %j', async (website, address) => {
  const open = vi.spyOn(links, 'open').mockResolvedValue()
  await openWebsite(website)
  expect(open.mock.lastCall?.[0]).toBe(address)
})

// A number that begins with a plus keeps its own country code; otherwise +1 would stand there
// twice.
test.each([
  ['US', '202 555 0143', 'tel:+12025550143'],
  ['US', '+1 202 555 0143', 'tel:+12025550143'],
  ['', '202 555', 'tel:202555'],
])('a phone number of %j written as %j is dialled as %s', async (country_code, number, address) => {
  const open = vi.spyOn(links, 'open').mockResolvedValue()
  await dial({ country_code, number })
  expect(open).toHaveBeenCalledWith(address)
})
