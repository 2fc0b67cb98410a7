/*
 * Writes the launch animation as Lottie JSON. Shapes of the logo become groups, groups become
 * layers, and pairs of frame and value given to `moving` say when each part changes. The parts
 * overlap in time: the line is drawn until frame 66, the dot lands from 58 to 94, its wave spreads
 * until 108, and the letters start at 84.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { mark, word } from './logo.ts'
import { disc, fill, group, layer, moving, paths, still, stroke } from './lottie.ts'
import { ink } from './scenery.ts'

const SIZE = 335
/**
 * At 60 frames a second this lasts three seconds.
 */
const FRAMES = 180
/** The launch picture shows the mark at this size in the middle of the screen, as the first frame does. */
export const MARK_SCALE = 5
const WORD_SCALE = 1.72

const middle = still([12, 12])

/** The pale mark of the launch picture is drawn over in violet, its dot lands, the name appears. */
const splash = () => {
  const { line, width, dot } = mark
  const ghost = group([...paths(line), stroke('#E4DBFF', still(width))])
  const ghostDot = group([disc(dot.x, dot.y, dot.radius * 2), fill('#E4DBFF')])
  const pen = group([
    ...paths(line),
    {
      ty: 'tm',
      s: still(0),
      e: moving(
        [
          [4, 0],
          [66, 100],
        ],
        0.5,
      ),
      o: still(0),
      m: 1,
    },
    stroke(
      ink.violet,
      still(width),
      moving([
        [3, 0],
        [6, 100],
      ]),
    ),
  ])
  // As both anchor and position, this makes the dot and the wave grow around the dot's own centre
  // and not around the corner of the drawing.
  const center = still([dot.x, dot.y])
  const landing = group([disc(dot.x, dot.y, dot.radius * 2), fill(ink.violet)], {
    anchor: center,
    position: center,
    scale: moving([
      [58, [0, 0]],
      [72, [128, 128]],
      [84, [92, 92]],
      [94, [100, 100]],
    ]),
  })
  const wave = group(
    [
      disc(dot.x, dot.y, 30),
      stroke(
        ink.lilac,
        moving([
          [68, 1.6],
          [108, 0.2],
        ]),
        moving([
          [67, 0],
          [70, 55],
          [108, 0],
        ]),
      ),
    ],
    {
      anchor: center,
      position: center,
      scale: moving(
        [
          [66, [20, 20]],
          [108, [118, 118]],
        ],
        0.2,
      ),
    },
  )
  const letters = word.letters.map((letter, index) => {
    // Each letter starts 3.5 frames after the one before: the third starts at 91 and is in place
    // at 115.
    const start = 84 + index * 3.5
    const ink24 = letter.dot
      ? [group([disc(letter.dot.x, letter.dot.y, letter.dot.radius * 2), fill(ink.dark)])]
      : []
    // Centres the whole word: half of the free width, then the letter's own offset, both at the
    // scale of the word.
    const x = (SIZE - word.length * WORD_SCALE) / 2 + letter.x * WORD_SCALE
    return layer(
      `letter ${index + 1}`,
      FRAMES,
      [group([...paths(letter.line), stroke(ink.dark, still(word.width))]), ...ink24],
      {
        position: moving(
          [
            [start, [x, 282]],
            [start + 24, [x, 268]],
          ],
          0.25,
        ),
        scale: still([WORD_SCALE * 100, WORD_SCALE * 100]),
        opacity: moving([
          [start, 0],
          [start + 18, 100],
        ]),
      },
    )
  })
  const size = MARK_SCALE * 100
  // Shared by the mark and the wave, so the wave stays around the dot while the mark swells from
  // 500 to 525 percent and back.
  const place = {
    anchor: middle,
    position: still([SIZE / 2, SIZE / 2]),
    scale: moving([
      [64, [size, size]],
      [76, [size * 1.05, size * 1.05]],
      [92, [size, size]],
    ]),
  }
  // Lottie draws the first layer on top, so the letters lie over the mark and the mark over its
  // wave. The same goes for the groups in a layer, where the violet parts cover the pale ones.
  return {
    v: '5.6.6',
    fr: 60,
    ip: 0,
    op: FRAMES,
    w: SIZE,
    h: SIZE,
    nm: 'splash',
    ddd: 0,
    assets: [],
    layers: [
      ...letters,
      layer('mark', FRAMES, [landing, pen, ghostDot, ghost], place),
      layer('wave', FRAMES, [wave], place),
    ].map((one, index) => ({ ind: index + 1, ...one })),
  }
}

export const makeSplash = (): void => {
  mkdirSync('assets/animations', { recursive: true })
  writeFileSync('assets/animations/splash.json', JSON.stringify(splash()))
}
