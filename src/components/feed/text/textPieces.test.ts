/*
 * Checks how textPieces splits a text into words, links and mentions, and that it stays fast on
 * hostile input. The first group turns the pieces into one marked string and compares it with the
 * expected one. The last test repeats short patterns into long texts and limits the pieces and the
 * time.
 */
import { expect, test } from 'vitest'
import { textPieces } from './textPieces'

const bakery = { id: '1', name: 'Bakery' }
const tricky = { id: '2', name: 'Tricky' }
const mentions = [
  { term: '@bak', space: bakery },
  { term: '@a(b', space: tricky },
  { term: '@пекарня', space: bakery },
  { term: '@bak.ery', space: tricky },
]

/** Mentions stand in angle brackets, followed by whom they open; links in square ones. */
const shown = (text: string): string =>
  textPieces(text, mentions)
    .map(piece => {
      if (piece.kind === 'words') return piece.text
      return piece.kind === 'link'
        ? `[${piece.text}|${piece.address}]`
        : `<${piece.text}|${piece.space?.id ?? ''}>`
    })
    .join('')

test.each([
  ['a mention goes by the name', 'Hi @bak!', 'Hi <Bakery|1>!'],
  ['the longest name counts, without the end of the sentence', '@bak.ery. @bak.', '<Tricky|2>. <Bakery|1>.'],
  ['letters of any script end no mention', '@baker @пекарня @пекарнями', '@baker <Bakery|1> @пекарнями'],
  ['a term that looks like a pattern', 'see @a(b and @aab', 'see <Tricky|2> and @aab'],
  ['other capitals open nothing', '@BAK', '<@BAK|>'],
  [
    'an address keeps its capitals',
    'Go to HTTPS://Site.org/Path/?Q=@bak now',
    'Go to [HTTPS://Site.org/Path/?Q=@bak|HTTPS://Site.org/Path/?Q=@bak] now',
  ],
  [
    'what has no scheme gets one',
    'site.org/ or a@site.org',
    '[site.org|http://site.org/] or [a@site.org|mailto:a@site.org]',
  ],
])('%s', (_, text, expected) => {
  expect(shown(text)).toBe(expected)
})

test('a text that is made to take long does not', () => {
  const many = Array.from({ length: 5000 }, (_, at) => ({ term: `@${'a'.repeat(at % 50)}${at}` }))
  const start = performance.now()
  for (const piece of ['@', '@a', '@a.', 'a', '@0 ', 'a.com ', 'http://', 'a@b.c ']) {
    const text = piece.repeat(100_000 / piece.length)
    const pieces = textPieces(text, many)
    expect(pieces.length).toBeLessThan(600)
    expect(pieces.map(each => each.text).join('')).toBe(text)
  }
  // One second covers all eight texts together.
  expect(performance.now() - start).toBeLessThan(1000)
})
