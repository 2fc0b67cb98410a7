/*
 * Follows a crop from the finger to the saved pixels. The first tests find what a finger grips on
 * a fixed frame and how a drag then changes that frame within the picture. The later ones fit a
 * photo into a box, turn a frame on it into photo pixels and shrink the result to the largest size
 * allowed.
 */
import { expect, test } from 'vitest'
import { dragFrame, type Frame, fitInto, gripAt, middleSquare, pixelsUnder, shrinkInto } from './cropFrame'

const picture = { width: 300, height: 400 }
/**
 * Its right and bottom edges are both at 220, which leaves room on every side of the picture.
 */
const frame: Frame = { x: 100, y: 100, width: 120, height: 120 }
const at = (x: number, y: number, width: number, height = width): Frame => ({ x, y, width, height })

// The reach is 24 on both sides of an edge, so 238 still holds the edge at 220, while 20 is too
// far from the one at 100. A square is resized by its corners only: a single edge moves it.
test.each([
  // Where the finger lands, and what it then holds of a square and of a free frame.
  { point: [160, 160], square: [0, 0], free: [0, 0] },
  { point: [102, 98], square: [-1, -1], free: [-1, -1] },
  { point: [238, 210], square: [1, 1], free: [1, 1] },
  { point: [100, 160], square: [0, 0], free: [-1, 0] },
  { point: [160, 240], square: [0, 0], free: [0, 1] },
  { point: [20, 100], square: [0, 0], free: [0, 0] },
  { point: [100, 300], square: [0, 0], free: [0, 0] },
] as const)('a finger at $point', ({ point: [x, y], square, free }) => {
  expect(gripAt(frame, x, y, false)).toEqual({ x: square[0], y: square[1] })
  expect(gripAt(frame, x, y, true)).toEqual({ x: free[0], y: free[1] })
})

test('the middle of a small frame moves it', () => {
  // The reach inside shrinks to a third of the length, here 10, so 15 touches no edge. With the
  // full 24 it would count as the first edge on both axes.
  expect(gripAt(at(0, 0, 30), 15, 15, true)).toEqual({ x: 0, y: 0 })
})

// A square takes the mean of the two wanted sides: 160 and 140 give 150. The edge opposite the
// grip stays put, so a side of 100 held at the top left starts at 220 - 100 = 120. The upward drag
// has 200 of room across and 220 in height; the square takes the lesser.
test.each([
  { does: 'moves', grip: [0, 0], way: [10, -20], square: at(110, 80, 120), free: at(110, 80, 120) },
  {
    does: 'stops at the edges',
    grip: [0, 0],
    way: [999, -999],
    square: at(180, 0, 120),
    free: at(180, 0, 120),
  },
  {
    does: 'grows from a corner',
    grip: [1, 1],
    way: [40, 20],
    square: at(100, 100, 150),
    free: at(100, 100, 160, 140),
  },
  {
    does: 'shrinks from a corner',
    grip: [-1, -1],
    way: [30, 10],
    square: at(120, 120, 100),
    free: at(130, 110, 90, 110),
  },
  {
    does: 'ends with the picture',
    grip: [1, -1],
    way: [999, -999],
    square: at(100, 20, 200),
    free: at(100, 0, 200, 220),
  },
  {
    does: 'stays large enough',
    grip: [-1, 1],
    way: [999, -999],
    square: at(156, 100, 64),
    free: at(156, 100, 64),
  },
] as const)('a frame $does', ({ grip, way, square, free }) => {
  const drag = (isFree: boolean) =>
    dragFrame(frame, { x: grip[0], y: grip[1] }, { x: way[0], y: way[1] }, picture, isFree)
  expect(drag(false)).toEqual(square)
  expect(drag(true)).toEqual(free)
})

test('an edge leaves the other side alone', () => {
  // The grip is 0 on the vertical axis, which cancels the 50 that the finger strayed.
  expect(dragFrame(frame, { x: 1, y: 0 }, { x: 30, y: 50 }, picture, true)).toEqual(at(100, 100, 150, 120))
})

test.each([
  { photo: [4000, 3000], frame: 'square', pixels: at(500, 0, 3000), result: 1280 },
  { photo: [3000, 4000], frame: 'square', pixels: at(0, 500, 3000), result: 1280 },
  { photo: [4001, 2999], frame: 'square', pixels: at(501, 0, 2999), result: 1280 },
  { photo: [640, 480], frame: 'square', pixels: at(80, 0, 480), result: 480 },
  { photo: [12000, 30], frame: 'square', pixels: at(5985, 0, 30), result: 30 },
])('the pixels of a $frame on a photo of $photo', ({ photo: [width = 0, height = 0], pixels, result }) => {
  const size = { width, height }
  const shown = fitInto({ width: 327, height: 700 }, size)
  // A photo of 4000 by 3000 is shown 327 wide and 245.25 high. The square starts at 40.875, and
  // the scale of 4000 / 327 brings that to pixel 500.
  const cut = pixelsUnder(middleSquare(shown), shown, size)
  expect(cut).toEqual(pixels)
  expect(shrinkInto({ width: 1280, height: 1280 }, cut)).toEqual({ width: result, height: result })
})

test('a whole photo keeps its shape', () => {
  const size = { width: 3000, height: 4000 }
  const shown = fitInto({ width: 327, height: 700 }, size)
  // The width is the tighter limit: 327 / 3000 is 0.109, and 4000 times that is 436.
  expect(shown).toEqual({ width: 327, height: 436 })
  expect(pixelsUnder({ x: 0, y: 0, ...shown }, shown, size)).toEqual({ x: 0, y: 0, ...size })
  expect(shrinkInto({ width: 1280, height: 1280 }, size)).toEqual({ width: 960, height: 1280 })
})
