/*
 * Makes short looping videos with a tune out of drawn frames. Each `draw` function returns the
 * HTML for a moment of the loop; `makeVideos` has the studio draw all frames, saves the first as
 * the cover and pipes them to ffmpeg together with the sound. `turn` and `passing` supply the
 * motion, and they close the loop only with whole numbers of rounds. The drawings keep no state
 * between frames: those with chance in them start the same `dice` anew each time, so that things
 * move instead of flickering.
 */
import { spawn } from 'node:child_process'
import { mkdirSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { emoji } from '../scenery.ts'
import { playTune } from '../sounds.ts'
import type { Studio } from '../studio.ts'
import { dice, layer, standing, vignette } from './photo.ts'

/**
 * Frames per second, both for counting the frames and for ffmpeg; 4 seconds make 80 frames.
 */
const RATE = 20

interface Video {
  file: string
  about: string
  width: number
  height: number
  duration: number
  tune: readonly number[]
  /** The picture at a moment from 0 to 1; the end meets the beginning. */
  draw: (moment: number, width: number, height: number) => string
}

/**
 * Swings between -1 and 1, `times` times in one loop. A fraction in `times` would make a jump
 * where the end meets the beginning.
 */
const turn = (moment: number, times = 1) => Math.sin(moment * 2 * Math.PI * times)
/** A place on a band that moves past and comes again. */
const passing = (start: number, moment: number, rounds: number) => (((start - moment * rounds) % 1) + 1) % 1

const ride: Video['draw'] = (moment, w, h) => {
  // The band is wider than the picture by `size` on both sides, so that a thing jumps back to the
  // start while it is out of sight. The negative moment makes it move to the right: one that
  // starts at 0.2 is at 0.7 after half a round.
  const row = (codes: string[], rounds: number, size: number, ground: number, blur: number) =>
    codes
      .map((code, index) =>
        emoji(code, size, {
          x: passing(index / codes.length, -moment, rounds) * (w + size * 2) - size,
          y: ground - size * 0.44,
          style: `filter:blur(${blur}px)`,
        }),
      )
      .join('')
  const bump = turn(moment, 8) * h * 0.004
  // Clouds and mountains go round once, trees twice, the strokes on the road and the flowers four
  // times. The nearer it is, the faster it passes, and that gives the depth.
  return `${layer('inset:0;background:linear-gradient(#8ECFF5,#fff 76%)')}
    ${row(['2601-fe0f', '2601-fe0f', '2601-fe0f'], 1, w * 0.2, h * 0.24, 1)}
    ${row(['26f0-fe0f', '1f3d4-fe0f', '26f0-fe0f', '1f3d4-fe0f'], 1, w * 0.42, h * 0.66, 2)}
    ${layer(`left:0;right:0;top:${h * 0.63}px;bottom:0;background:linear-gradient(#A8DE9A,#5FB265 40%)`)}
    ${row(['1f333', '1f332', '1f3e1', '1f333', '1f332'], 2, w * 0.24, h * 0.72, 0.6)}
    ${layer(`left:0;right:0;top:${h * 0.76}px;height:${h * 0.15}px;background:#8C8797`)}
    ${[0, 1, 2, 3, 4, 5].map(n => layer(`left:${passing(n / 6, -moment, 4) * w * 1.2 - w * 0.1}px;top:${h * 0.83}px;width:${w * 0.09}px;height:${h * 0.011}px;border-radius:9px;background:#fff`)).join('')}
    ${standing('1f6b4-1f3fb-200d-2640-fe0f', w * 0.5, h * 0.865 + bump, w * 0.44)}
    ${row(['1f33b', '1f33f', '1f337', '1f33f'], 4, w * 0.13, h * 1.01, 0)}`
}

const coffee: Video['draw'] = (moment, w, h) => {
  const roll = dice('steam')
  const edge = h * 0.6
  // Place, size and phase are the same in each frame, and only the brightness changes with the
  // moment, between 0.10 and 0.42.
  const lights = Array.from({ length: 10 }, () => {
    const [x, y, size, phase] = [roll() * w, roll() * edge * 0.8, w * (0.06 + roll() * 0.12), roll()]
    return layer(
      `left:${x}px;top:${y}px;width:${size}px;height:${size}px;border-radius:50%;background:rgba(255,240,205,${0.26 + 0.16 * turn(moment + phase)})`,
    )
  }).join('')
  // Nine puffs spread over one rise. Each grows on its way up, and its opacity is 0 at both ends
  // and 0.5 halfway, which hides the jump from top to bottom.
  const steam = Array.from({ length: 9 }, (_, index) => {
    const rise = passing(index / 9, -moment, 1)
    const size = w * (0.07 + rise * 0.16)
    const x = w * (0.46 + 0.05 * Math.sin(rise * 7 + index)) - size / 2
    return layer(
      `left:${x}px;top:${h * (0.53 - rise * 0.3)}px;width:${size}px;height:${size * 1.4}px;border-radius:50%;background:#fff;opacity:${0.5 * Math.sin(rise * Math.PI)};filter:blur(${w * 0.025}px)`,
    )
  }).join('')
  return `${layer('inset:0;background:linear-gradient(165deg,#fff -60%,#E3B78F 60%)')}${lights}
    ${emoji('1fab4', w * 0.5, { x: w * 0.2, y: edge - w * 0.2, style: `filter:blur(${w * 0.014}px)` })}
    ${emoji('1f6cb-fe0f', w * 0.5, { x: w * 0.82, y: edge - w * 0.2, style: `filter:blur(${w * 0.014}px)` })}
    ${layer(`left:0;right:0;top:${edge}px;bottom:0;background:linear-gradient(#A87550,#7C5138 26%)`)}
    ${standing('2615', w * 0.48, h * 0.77, w * 0.56)}${steam}
    ${standing('1f950', w * 0.8, h * 0.83, w * 0.34)}${standing('1f36a', w * 0.17, h * 0.84, w * 0.27)}`
}

const party: Video['draw'] = (moment, w, h) => {
  const roll = dice('balloons')
  const balloons = Array.from({ length: 8 }, (_, index) => {
    const [size, hue] = [w * (0.12 + roll() * 0.1), Math.floor(roll() * 360)]
    const rise = passing(index / 8 + roll() * 0.06, -moment, 1)
    // Steps of 0.37 keep balloons that follow each other apart: 0, 0.37, 0.74, 0.11 and so on.
    const x = w * ((index * 0.37) % 1) + turn(moment + index / 8, 2) * w * 0.014
    return emoji('1f388', size, {
      x,
      y: h * 1.15 - rise * h * 1.35,
      turn: turn(moment + index / 5, 2) * 5,
      style: `filter:hue-rotate(${hue}deg)`,
    })
  }).join('')
  // `start` sets height, sway and angle of a piece at once. It turns by 720 degrees in a loop, two
  // whole turns, and so ends as it began.
  const paper = Array.from({ length: 36 }, () => {
    const [x, start, size] = [roll() * w, roll(), w * (0.008 + roll() * 0.01)]
    const color = ['#7134F3', '#FF814A', '#FFC24B', '#00D085', '#F15BB5'][Math.floor(roll() * 5)]
    return layer(
      `left:${x + turn(moment + start, 2) * w * 0.02}px;top:${passing(start, -moment, 1) * h * 1.1 - h * 0.05}px;width:${size}px;height:${size * 1.7}px;border-radius:1px;background:${color};transform:rotate(${(start + moment) * 720}deg)`,
    )
  }).join('')
  return `${layer('inset:0;background:linear-gradient(#C9B5FB,#FFE3D4 74%)')}
    ${['1f3e1', '1f333', '1f332', '1f333', '1f3e0'].map((code, index) => emoji(code, w * 0.2, { x: w * (0.1 + index * 0.2), y: h * 0.68, style: 'filter:blur(1.2px)' })).join('')}
    ${layer(`left:0;right:0;top:${h * 0.76}px;bottom:0;background:linear-gradient(#A8DE9A,#62B368 60%)`)}
    ${balloons}${standing('1f382', w * 0.5, h * (0.95 - 0.012 * Math.abs(turn(moment, 4))), w * 0.3)}${standing('1f389', w * 0.8, h * 0.97, w * 0.18)}${standing('1f381', w * 0.2, h * 0.97, w * 0.18)}${paper}`
}

export const videos: Video[] = [
  {
    file: 'videos/ride.mp4',
    about: 'a ride past the mountains',
    width: 640,
    height: 640,
    duration: 4,
    tune: [69, 73, 76, 81, 78, 76, 73, 76, 66, 69, 73, 78, 76, 73, 71, 73],
    draw: ride,
  },
  {
    file: 'videos/coffee.mp4',
    about: 'a cup of coffee on a quiet morning',
    width: 540,
    height: 960,
    duration: 4,
    tune: [57, 64, 69, 73, 62, 66, 69, 74],
    draw: coffee,
  },
  {
    file: 'videos/party.mp4',
    about: 'the birthday of our street',
    width: 720,
    height: 480,
    duration: 4,
    tune: [76, 76, 78, 76, 81, 80, 76, 73, 78, 78, 80, 78, 83, 81, 78, 76],
    draw: party,
  },
]

/** The picture that stands for a video until it plays: its first frame. */
export const coverOf = (file: string): string => file.replace('.mp4', '.jpg')

/** Needs `ffmpeg`; without it the videos stay as they are. */
export const makeVideos = async (studio: Studio, folder: string): Promise<void> => {
  mkdirSync(`${folder}/videos`, { recursive: true })
  for (const { file, width, height, duration, tune, draw } of videos) {
    // All videos share this one file. That works because the loop waits for each encoder to end
    // before the next tune is written.
    const sound = join(tmpdir(), 'tune.wav')
    writeFileSync(sound, playTune(tune, duration))
    const pictures = await Promise.all(
      Array.from({ length: duration * RATE }, (_, frame) => {
        // The last of 80 frames shows 79/80, not 1, since moment 1 looks like moment 0 and the
        // loop would rest there for a frame.
        const html = layer(
          'inset:0;overflow:hidden',
          draw(frame / (duration * RATE), width, height) + vignette,
        )
        return studio.draw({ width, height, html })
      }),
    )
    // Split at spaces below, so no value in here may contain one. The first input is the pictures
    // from standard input, the second the sound.
    const input = `-v error -y -f image2pipe -framerate ${RATE} -i - -i ${sound}`
    // `yuv420p` is what most players can show, and with it x264 needs an even width and height.
    // `faststart` puts the index at the front, so that playing can begin before all is loaded.
    const output =
      '-c:v libx264 -preset veryslow -crf 27 -pix_fmt yuv420p -c:a aac -b:a 48k -movflags +faststart'
    // Written before the encoder starts, so the first video gets a new cover even where ffmpeg is
    // missing.
    if (pictures[0])
      await sharp(pictures[0])
        .flatten()
        .jpeg({ quality: 80 })
        .toFile(`${folder}/${coverOf(file)}`)
    const encoder = spawn('ffmpeg', [...input.split(' '), ...output.split(' '), `${folder}/${file}`], {
      stdio: ['pipe', 'inherit', 'inherit'],
    })
    const missing = await new Promise<boolean>((resolve, reject) => {
      // Comes when ffmpeg cannot be started. A promise settles once, so a `close` after it changes
      // nothing.
      encoder.on('error', () => resolve(true))
      encoder.on('close', code =>
        code ? reject(new Error(`ffmpeg could not make ${file}.`)) : resolve(false),
      )
      // Writing to an encoder that is missing or has ended raises an error here, which would end
      // the whole process if nobody listened. The two events above report the outcome.
      encoder.stdin.on('error', () => undefined)
      for (const picture of pictures) encoder.stdin.write(picture)
      encoder.stdin.end()
    })
    // The remaining videos would need ffmpeg as well, so the loop ends here without failing.
    if (missing) {
      console.warn('There is no ffmpeg here: the videos of the town stay as they are.')
      return
    }
  }
}
