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
await studio.close()
