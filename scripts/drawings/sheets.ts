/** Contact sheets in `build/drawings`, to judge the drawings by: `npx node scripts/drawings/sheets.ts`. */
import { globSync, mkdirSync, writeFileSync } from 'node:fs'
import { basename } from 'node:path'
import sharp from 'sharp'
import { glyphNames } from '../../src/utils/glyphs.ts'
import { glyph, ink } from './scenery.ts'
import { Studio } from './studio.ts'

/**
 * This path and the others are relative, so the script has to be started in the root of the
 * repository.
 */
const OUTPUT = 'build/drawings'
mkdirSync(OUTPUT, { recursive: true })
/**
 * One browser is enough, since the sheets are drawn one after another. The scale of 2 makes each
 * file twice as wide as the width given for it.
 */
const studio = await Studio.open(2, 1)

/**
 * The studio puts its own styles first, so these rules for `body` win over them.
 */
const sheet = async (name: string, width: number, height: number, style: string, cells: string[]) => {
  const html = `<style>body{background:#fff;padding:10px;gap:10px;font-size:9px;color:${ink.dark};${style}}</style>${cells.join('')}`
  writeFileSync(`${OUTPUT}/${name}.png`, await studio.draw({ width, height, html }))
}

await sheet(
  'font',
  1240,
  1120,
  'display:grid;grid-template-columns:repeat(10,1fr)',
  glyphNames.map(name => {
    // Names with `text` or `card_panel` are shown once at 40px, the others in three sizes side by
    // side.
    const sizes = /text|card_panel/.test(name) ? [40] : [16, 24, 48]
    const drawn = sizes.map(size => glyph(name, size, ink.dark)).join('')
    return `<div style="text-align:center;overflow:hidden;border:1px solid #eee;height:80px"><p style="display:flex;align-items:center;justify-content:center;gap:8px;height:62px">${drawn}</p>${name}</div>`
  }),
)

/**
 * The files hold three pixels for each one shown, so 528 pixels give a width of 176. Sorting keeps
 * the places on the sheet steady, and Promise.all keeps that order.
 */
const pictures = await Promise.all(
  globSync('assets/images/**/*@3x.png')
    .sort()
    .map(async path => ({ path, width: (await sharp(path).metadata()).width / 3 })),
)
const cell = ({ path, width }: (typeof pictures)[number]) =>
  `<div><img src="/${path}" width="${width}" style="display:block">${basename(path, '@3x.png')}</div>`
const flow = 'display:flex;flex-wrap:wrap;align-items:end'
const isSlide = ({ path }: { path: string }) => path.includes('onboarding')
await sheet('pictures', 1240, 1480, flow, pictures.filter(picture => !isSlide(picture)).map(cell))
await sheet('slides', 1570, 1310, flow, pictures.filter(isSlide).map(cell))

/** Frames of animations, as a player of the whole format shows them. */
const frames = async (
  name: string,
  width: number,
  height: number,
  chosen: { path: string; frame: number }[],
  [cellWidth, cellHeight]: readonly [number, number],
) => {
  // Twice as many canvas pixels as CSS pixels, to match the scale of the studio and stay sharp.
  const canvases = chosen.map(
    ({ path, frame }) =>
      `<canvas data-path="/assets/animations/${path}.json" data-frame="${frame}" width="${cellWidth * 2}" height="${cellHeight * 2}" style="width:${cellWidth}px;height:${cellHeight}px;outline:1px solid #eee"></canvas>`,
  )
  // The page marks itself as ready only after every canvas has loaded its animation, jumped to its
  // frame and had 300ms to paint it.
  const html = `<body style="background:#fff;display:flex;flex-wrap:wrap;gap:6px;padding:6px">${canvases.join('')}
    <script type="module">
      import { DotLottie } from '/node_modules/@lottiefiles/dotlottie-web/dist/index.js'
      DotLottie.setWasmUrl('/node_modules/@lottiefiles/dotlottie-web/dist/dotlottie-player.wasm')
      await Promise.all([...document.querySelectorAll('canvas')].map(async canvas => {
        const data = await (await fetch(canvas.dataset.path)).text()
        const player = new DotLottie({ canvas, data, autoplay: false })
        await new Promise((loaded, failed) => {
          player.addEventListener('load', loaded)
          player.addEventListener('loadError', ({ error }) => failed(error))
        })
        player.setFrame(Number(canvas.dataset.frame))
        await new Promise(drawn => setTimeout(drawn, 300))
      }))
      document.body.dataset.ready = 'yes'
    </script>`
  // Loading the page is not enough, as the players work on after that. If an animation fails to
  // load, the mark never appears and the wait ends in an error.
  const until = '[data-ready]'
  writeFileSync(`${OUTPUT}/${name}.png`, await studio.draw({ width, height, html, until }))
}
/**
 * Frames of a splash that has 180, so 179 is the last one.
 */
const moments = [0, 12, 30, 40, 50, 60, 66, 72, 78, 86, 94, 102, 110, 118, 126, 134, 142, 179]
await frames(
  'splash',
  1244,
  628,
  moments.map(frame => ({ path: 'splash', frame })),
  [200, 200],
)
const streets = ['en', 'ru', 'ar'].map(language => ({ path: `onboarding_${language}`, frame: 0 }))
await frames('first_slides', 1150, 362, streets, [375, 347])
// Open browsers would keep the script from ending.
await studio.close()
