/** Contact sheets in `build/drawings`, to judge the drawings by: `node scripts/drawings/sheets.ts`. */
import { mkdirSync, writeFileSync } from 'node:fs'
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
await studio.close()
