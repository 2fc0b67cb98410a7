/*
 * Runs isUnder on addresses that resemble the home address but differ in host, port, scheme or
 * folder.
 */
import { expect, test } from 'vitest'
import { isUnder } from './isUnder'

const home = 'https://chat.test/ui'

// With closing slashes added, `/uids/` does not begin with `/ui/`, so that address is refused.
test.each([
  ['https://chat.test/ui', true],
  ['https://chat.test/ui/?direct=42', true],
  ['https://chat.test/ui/talk#end', true],
  ['https://chat.test/uids', false],
  ['https://chat.test/ui/../admin', false],
  ['https://chat.test.evil.test/ui', false],
  ['https://chat.test@evil.test/ui', false],
  ['https://chat.test:8443/ui', false],
  ['http://chat.test/ui', false],
  ['about:blank', false],
  ['', false],
])('%s belongs to the chat: %s', (address, expected) => {
  expect(isUnder(address, home)).toBe(expected)
})
