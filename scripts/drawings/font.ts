import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { Readable } from 'node:stream'
import svg2ttf from 'svg2ttf'
import { SVGIcons2SVGFontStream } from 'svgicons2svgfont'
import { glyphNames } from '../../src/utils/glyphs.ts'

// A whole number of units for the 24 grid of the icons and for the 1024 units of the card panels.
const EM = 6144
const FIRST = 0xf000

/** The icon font: `assets/icons/<glyph>.svg`, one code point after the other. */
export const buildFont = async (): Promise<Uint8Array> => {
  const stream = new SVGIcons2SVGFontStream({
    fontName: 'appicons',
    fontHeight: EM,
    descent: 0,
    normalize: true,
  })
  let svg = ''
  const done = new Promise<void>((resolve, reject) => {
    stream.on('data', (part: Buffer) => {
      svg += part
    })
    stream.on('end', resolve)
    stream.on('error', reject)
  })
  glyphNames.forEach((name, index) => {
    const path = `assets/icons/${name}.svg`
    if (!existsSync(path)) throw new Error(`The glyph ${name} has no drawing.`)
    const glyph = Readable.from([readFileSync(path)]) as Readable & { metadata: object }
    glyph.metadata = { name, unicode: [String.fromCodePoint(FIRST + index)] }
    stream.write(glyph)
  })
  stream.end()
  await done
  return svg2ttf(svg, { ts: 0 }).buffer
}

export const makeFont = async (): Promise<void> => {
  mkdirSync('assets/fonts', { recursive: true })
  writeFileSync('assets/fonts/appicons.ttf', await buildFont())
}
