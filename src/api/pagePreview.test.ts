/*
 * Checks what `readPreview` takes from a complete page, from odd fragments, and how long it needs
 * for large repetitive input.
 */
import { expect, test } from 'vitest'
import { placePage } from '../../backend/pages/place.ts'
import { readPreview } from './pagePreview'

test('a page tells its name, what it is about and how it looks', () => {
  const cover = 'https://media.example/cover.jpg'
  const page = placePage({ id: '5', name: 'Bread & "More"', description: "It's fresh", cover })
  expect(readPreview(page)).toEqual({
    title: 'Bread & "More"',
    siteName: 'Bread & "More"',
    description: "It's fresh",
    images: [cover],
  })
})

// `&constructor;` has to stay as written: names are looked up in a Map, where a plain object would
// find an inherited member.
test.each([
  ['<title>\n Caf&#233; &constructor; &#x1F600;</title>', { title: 'Café &constructor; 😀', images: [] }],
  [`<META content='Tea' NAME="description">`, { description: 'Tea' }],
  ['<meta property="og:image" content="javascript:alert(1)">', { images: [] }],
  ['<meta property="og:image" content="http://192.168.1.1/reboot">', { images: [] }],
  ['<meta property="og:title" content="">&#99999999999;', { title: '' }],
  ['', { title: '', images: [] }],
])('%s is read as far as it can be', (html, preview) => {
  // Only the members that a row names are compared, but a named `images` must match as a whole, so
  // `[]` means that the address was refused.
  expect(readPreview(html)).toMatchObject(preview)
})

test('a page that is made to take long does not', () => {
  const pieces = ['<meta ', '<title ', '<title>', '&', '<meta content="', '<meta name=a content="a">']
  const start = performance.now()
  // Each piece grows to about 500,000 characters: "&" is repeated 500,000 times, "<title>" with
  // its seven characters 71,428 times. A pattern that searched to the end from every start would
  // take quadratic time, and all the pieces share one limit.
  for (const piece of pieces) readPreview(piece.repeat(500_000 / piece.length))
  expect(performance.now() - start).toBeLessThan(200)
})
