/*
 * Checks how pictures are spread over columns, which corners are rounded and how many pictures the
 * last tile stands for. The layout is drawn as a line of text, so that a whole arrangement can be
 * compared at once.
 */
import { expect, test } from 'vitest'
import { galleryLayout } from './galleryLayout'

/**
 * The address is the index, so the drawing shows where each picture has gone.
 */
const pictures = (count: number) => Array.from({ length: count }, (_, at) => ({ image_url: `${at}` }))
const alone = { isOwn: false, place: 'single', hasText: false } as const

/** Each column in brackets: picture, height, the corners clockwise from the top, and what is behind it. */
const drawn = (...given: Parameters<typeof galleryLayout>) =>
  galleryLayout(...given)
    .map(column => {
      const tiles = column.map(({ url, height, corners, more }) => {
        const { topStart, topEnd, bottomEnd, bottomStart } = corners
        const rounded = [topStart, topEnd, bottomEnd, bottomStart]
          .map(radius => (radius ? 'o' : '.'))
          .join('')
        return `${url} ${height} ${rounded}${more ? ` +${more}` : ''}`
      })
      return `[${tiles.join(', ')}]`
    })
    .join(' ')

// At most four tiles appear, filled row by row across two columns. The number on the last one
// includes its own picture: of 7, three are shown plainly and 4 remain.
test.each([
  [1, '[0 200 ooo.]'],
  [2, '[0 200 o..., 1 200 .oo.]'],
  [3, '[0 200 o...] [1 100 .o.., 2 100 ..o.]'],
  [4, '[0 100 o..., 2 100 ....] [1 100 .o.., 3 100 ..o. +1]'],
  [7, '[0 100 o..., 2 100 ....] [1 100 .o.., 3 100 ..o. +4]'],
])('%i pictures', (count, expected) => {
  expect(drawn(pictures(count), alone)).toBe(expected)
})

test('corners follow the message, and a picture without an address still counts', () => {
  expect(drawn(pictures(1), { ...alone, isOwn: true })).toBe('[0 200 oo.o]')
  expect(drawn(pictures(1), { ...alone, place: 'top' })).toBe('[0 200 oooo]')
  expect(drawn(pictures(1), { ...alone, hasText: true })).toBe('[0 200 oo..]')
  // The picture without an address takes the first place but draws no tile. Picture 1 stays below
  // that gap with its square corners, and four pictures still give `+1`.
  expect(drawn([{}, ...pictures(3)], alone)).toBe('[1 100 ....] [0 100 .o.., 2 100 ..o. +1]')
})
