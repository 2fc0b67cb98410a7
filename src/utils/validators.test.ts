/*
 * Tries the checks of aliases, e-mails, websites and video names on short tables of good and bad
 * texts, and makes sure that the e-mail pattern stays fast on long ones.
 */
import { expect, test, vi } from 'vitest'
import { checkFileIsVideo, validateAlias, validateEmail, validateWebsite } from './validators'

// Messages come back as their keys, so the tables do not depend on a language.
vi.mock('../translations', () => ({ strings: (key: string) => key }))

test.each([
  ['', 'verification.require.error'],
  ['@', 'verification.require.error'],
  ['@a-bc', 'nickname.rules'],
  ['anna', 'nickname.rules'],
  ['@аня', 'nickname.rules'],
  ['@ab', 'nickname.length'],
  ['@1234', 'nickname.numbers.error'],
  ['@_abc', 'nickname.start.error'],
  ['@abc.', 'nickname.end.error'],
  ['@a.b_c', undefined],
])('alias %j: %s', (alias, error) => {
  expect(validateAlias(alias)).toBe(error)
})

test.each([
  ['', false],
  ['anna', false],
  ['anna@home', false],
  ['anna@home.c', false],
  ['.anna@home.com', false],
  ['anna..b@home.com', false],
  ['anna b@home.com', false],
  ['anna@home.com', true],
  ['anna.b-c+shop@mail.home.info', true],
])('e-mail %j: %s', (text, valid) => {
  expect(validateEmail(text)).toBe(valid)
})

test('no text, however long, holds the application up', () => {
  const before = process.threadCpuUsage()
  for (const long of ['a'.repeat(5000), `a@${'a.'.repeat(2500)}`, `${'a.'.repeat(2500)}@`])
    validateEmail(long)
  const { user, system } = process.threadCpuUsage(before)
  // The usage is in microseconds, so this is half a second of the thread's own work, and waiting
  // does not count.
  expect(user + system).toBeLessThan(500_000)
})

test.each([
  ['site.com', true],
  ['http://site.com/a?b=c', true],
  ['httpbin.org', true],
  ['not a site', false],
  ['https://', false],
  ['', false],
])('website %j: %s', async (text, valid) => {
  expect(await validateWebsite(text)).toBe(valid)
})

test('the extension tells a video', () => {
  // "removal.jpg" contains "mov", but not as its extension, and "mp4" has no dot.
  expect(['a.MP4', 'b.mov', 'removal.jpg', 'mp4', ''].map(checkFileIsVideo)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ])
})
