/*
 * Composes each picture as SVG text around the application's mark and has sharp turn it into a
 * PNG. Shapes are placed in units that do not depend on the size in pixels, so one description
 * serves any size. The paths are relative, so this has to run from the root of the project.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import sharp from 'sharp'
import { mark } from './logo.ts'
import { ink } from './scenery.ts'
import { MARK_SCALE } from './splash.ts'

const violet = `<defs><linearGradient id="violet" x2="0.6" y2="1"><stop stop-color="#9560FF"/><stop offset="1" stop-color="${ink.blue}"/></linearGradient></defs>`

/**
 * Read the transforms from right to left: the point 12, 12 of the mark moves to the origin, is
 * scaled there, and then goes to x, y. At 500 and a scale of 28.5, a point 10 to the right of it
 * lands at 785.
 */
const logo = (x: number, y: number, scale: number, color: string): string =>
  `<g transform="translate(${x} ${y}) scale(${scale}) translate(-12 -12)"><path d="${mark.line}" fill="none" stroke="${color}" stroke-width="${mark.width}" stroke-linecap="round" stroke-linejoin="round"/><circle cx="${mark.dot.x}" cy="${mark.dot.y}" r="${mark.dot.radius}" fill="${color}"/></g>`

const draw = async (path: string, size: number, content: string, unit = 1024): Promise<void> => {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 ${unit} ${unit}">${violet}${content}</svg>`
  writeFileSync(`${path}.png`, await sharp(Buffer.from(svg)).png({ compressionLevel: 9 }).toBuffer())
}

/** The pictures that the phone and the browser show outside the application. */
export const makeAppIcon = async (): Promise<void> => {
  mkdirSync('assets/app', { recursive: true })
  const ground = '<path fill="url(#violet)" d="M0 0H1024V1024H0Z"/>'
  await draw('assets/app/icon', 1024, ground + logo(500, 512, 28.5, '#fff'))
  // Android cuts its mask out of the middle two thirds.
  await draw('assets/app/adaptive_icon', 1024, ground + logo(504, 512, 19.5, '#fff'))
  // This one is laid out in 160 units, so each becomes three pixels and 80 is the middle.
  await draw('assets/app/launch', 480, logo(80, 80, MARK_SCALE, '#E4DBFF'), 160)
  await draw(
    'assets/app/favicon',
    48,
    `<rect width="1024" height="1024" rx="230" fill="url(#violet)"/>${logo(500, 512, 32, '#fff')}`,
  )
  // An iPhone's call screen takes its shape, and colours it.
  await draw('modules/calls/ios/logo_callkit', 120, logo(512, 512, 38, '#fff'))
}
