/** Contact sheets in `build/drawings`, to judge the drawings by: `node scripts/drawings/sheets.ts`. */
import { globSync, mkdirSync, writeFileSync } from 'node:fs'
import { basename } from 'node:path'
import sharp from 'sharp'
import { glyphNames } from '../../src/utils/glyphs.ts'
import { Studio } from './studio.ts'

const OUTPUT = 'build/drawings'
mkdirSync(OUTPUT, { recursive: true })
const studio = await Studio.open(2, 1)

const glyph = (index: number, size: number) =>
  `<span style="font:${size}px/1 appicons">&#x${(0xf000 + index).toString(16)};</span>`
const font = `<style>@font-face{font-family:appicons;src:url(/assets/fonts/appicons.ttf)}
  body{background:#fff;display:grid;grid-template-columns:repeat(10,1fr);gap:6px;padding:8px;color:#161318}
  div{font-size:9px;text-align:center;overflow:hidden;border:1px solid #eee;height:84px}
  p{display:flex;align-items:center;justify-content:center;gap:8px;height:64px}</style>
  ${glyphNames
    .map((name, index) => {
      const wide = /text|card_panel/.test(name)
      return `<div><p>${(wide ? [40] : [16, 24, 48]).map(size => glyph(index, size)).join('')}</p>${name}</div>`
    })
    .join('')}`
writeFileSync(`${OUTPUT}/font.png`, await studio.draw({ width: 1240, height: 1100, html: font }))

const images = globSync('assets/images/**/*@3x.png').sort()
const sizes = await Promise.all(images.map(async path => ({ path, ...(await sharp(path).metadata()) })))
for (const slides of [false, true]) {
  const chosen = sizes.filter(({ path }) => path.includes('onboarding') === slides)
  const html = `<body style="background:#fff;display:flex;flex-wrap:wrap;gap:14px;padding:10px;align-items:end">${chosen
    .map(
      ({ path, width }) =>
        `<div style="font-size:9px"><img src="/${path}" width="${width / 3}" style="display:block">${basename(path, '@3x.png')}</div>`,
    )
    .join('')}`
  writeFileSync(
    `${OUTPUT}/${slides ? 'slides' : 'pictures'}.png`,
    await studio.draw({ width: slides ? 1570 : 1160, height: slides ? 1300 : 1300, html }),
  )
}

/** Frames of an animation, as the player of the browser build shows them. */
const frames = (path: string, width: number, height: number, chosen: number[]) => `
  <body style="background:#fff;display:flex;flex-wrap:wrap;gap:6px;padding:6px">
  ${chosen.map(frame => `<canvas data-frame="${frame}" width="${width * 2}" height="${height * 2}" style="width:${width}px;height:${height}px;outline:1px solid #eee"></canvas>`).join('')}
  <script type="module">
    import { DotLottie } from '/node_modules/@lottiefiles/dotlottie-web/dist/index.js'
    DotLottie.setWasmUrl('/node_modules/@lottiefiles/dotlottie-web/dist/dotlottie-player.wasm')
    const data = await (await fetch('/${path}')).text()
    const all = [...document.querySelectorAll('canvas')].map(canvas => new Promise(drawn => {
      const player = new DotLottie({ canvas, data, autoplay: false, useFrameInterpolation: true })
      player.addEventListener('load', () => { player.setFrame(Number(canvas.dataset.frame)); setTimeout(drawn, 300) })
      player.addEventListener('loadError', event => { console.error(event.error); drawn() })
    }))
    await Promise.all(all)
    document.body.dataset.ready = 'yes'
  </script>`
const times = [0, 12, 30, 40, 50, 60, 66, 72, 78, 86, 94, 102, 110, 118, 126, 134, 142, 179]
writeFileSync(
  `${OUTPUT}/splash.png`,
  await studio.draw({
    width: 1240,
    height: 640,
    html: frames('assets/animations/splash.json', 200, 200, times),
    until: '[data-ready]',
  }),
)
await studio.close()
