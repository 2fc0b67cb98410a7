/**
 * Draws every sample of every screen and control, in three languages, into one contact sheet:
 *
 *   npm run look                      everything
 *   npm run look -- Welcome Button    samples whose name begins so; `--lang=ru,ar` for some languages
 *   npm run look -- --text=1.5        as on a phone whose user has set larger texts
 *   npm run look -- --size=320x568    as on a phone of this size
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { type BrowserContext, chromium } from '@playwright/test'
import sharp from 'sharp'
import { startBackend } from '../backend/index.ts'
import { chromiumPath, graphics } from './lib/browser.ts'
import { buildForWeb, serveFolder } from './lib/webBuild.ts'

const BUNDLE = 'build/development'
const OUTPUT = 'build/look'
const LABEL = 28
/**
 * With three languages, a row of nine holds three samples.
 */
const COLUMNS = 9

const options = process.argv.slice(2)
const wanted = options.filter(text => !text.startsWith('--'))
/**
 * The 3 stands for the two dashes and the equals sign: `--lang=ru,ar` leaves `ru,ar`. If an option
 * is given twice, the first counts.
 */
const option = (name: string) => options.find(text => text.startsWith(`--${name}=`))?.slice(name.length + 3)
const languages = (option('lang') ?? 'en,ru,ar').split(',')
const textSize = option('text') ?? ''
const [width = 0, height = 0] = (option('size') ?? '375x812').split('x').map(Number)

buildForWeb(BUNDLE)
const { server, url } = await serveFolder(BUNDLE)
const backend = await startBackend({ port: 0 })
const browser = await chromium.launch({ executablePath: chromiumPath(), args: graphics })

const list = await browser.newPage({ viewport: { width, height } })
await list.goto(`${url}/?look=`)
/**
 * Opened with an empty `look`, the application leaves the names of its samples on `window`.
 */
const names = await list.evaluate(() => (window as unknown as { sampleNames: string[] }).sampleNames)
const chosen = names.filter(name => !wanted.length || wanted.some(start => name.startsWith(start)))
if (!chosen.length) {
  console.error(`No sample's name begins with ${wanted.join(' or ')}.`)
  process.exit(1)
}

/**
 * Errors that pages report are printed at the end but do not fail the run; only a picture that was
 * not drawn does.
 */
const problems: string[] = []
const draw = async (name: string, language: string, context: BrowserContext): Promise<Buffer> => {
  const page = await context.newPage()
  page.on('pageerror', error => problems.push(`${name} ${language}: ${error.message}`))
  page.on('console', message => {
    if (message.type() === 'error') problems.push(`${name} ${language}: ${message.text()}`)
  })
  await page.goto(`${url}/?backend=${backend.port}&text=${textSize}&look=${encodeURIComponent(name)}`)
  await page.waitForLoadState('networkidle')
  // `status` is also `loaded` before any font has been asked for, hence the look at `size`.
  await page.waitForFunction(() => document.fonts.size > 0 && document.fonts.status === 'loaded')
  await page.waitForTimeout(600)
  // An image that does not finish within three seconds is no reason to give up; the picture is
  // taken without it.
  await page
    .waitForFunction(() => [...document.images].every(image => image.complete), null, { timeout: 3000 })
    .catch(() => {})
  await page.waitForTimeout(100)
  // On a busy machine a page may still be at work on what it has loaded.
  await page.evaluate(() => new Promise<unknown>(idle => requestIdleCallback(idle, { timeout: 5000 })))
  if (await page.locator('canvas[aria-busy]').count()) {
    // A map rests a while before it puts the pictures into its markers.
    await page.waitForTimeout(4000)
    await page.locator('canvas[aria-busy=false]').waitFor()
  }
  return await page.screenshot()
}

mkdirSync(OUTPUT, { recursive: true })
const jobs = chosen.flatMap(name => languages.map(language => ({ name, language })))
const pictures: Buffer[] = []
const failed: string[] = []
/**
 * Shared by the six workers below. Nothing is awaited between reading and raising it, so no job is
 * taken twice.
 */
let next = 0
await Promise.all(
  Array.from({ length: 6 }, async () => {
    for (let at = next++; at < jobs.length; at = next++) {
      const job = jobs[at]
      if (!job) continue
      const file = `${OUTPUT}/${job.name.replaceAll('/', '-')}-${job.language}.png`
      // Goes first, so that a failed drawing does not leave the picture of an earlier run behind.
      rmSync(file, { force: true })
      // A context of its own for each job, because the language belongs to the context.
      const context = await browser.newContext({
        viewport: { width, height },
        locale: job.language,
        reducedMotion: 'reduce',
      })
      try {
        const picture = await draw(job.name, job.language, context)
        // Stored by job number, so the sheet keeps its order whichever worker is done first.
        pictures[at] = picture
        writeFileSync(file, picture)
      } catch (error) {
        // One failure does not stop the others; the worker goes on with the next job.
        failed.push(`${job.name} ${job.language} was not drawn: ${String(error).split('\n')[0]}`)
      } finally {
        await context.close()
      }
    }
  }),
)
await browser.close()
server.close()
await backend.stop()

/**
 * Fewer jobs than columns make a narrower sheet.
 */
const columns = Math.min(COLUMNS, jobs.length)
const label = (text: string) =>
  Buffer.from(
    `<svg width="${width}" height="${LABEL}"><text x="4" y="19" font-family="sans-serif" font-size="15">${text}</text></svg>`,
  )
await sharp({
  create: {
    width: columns * (width + 12),
    height: Math.ceil(jobs.length / columns) * (height + LABEL + 12),
    channels: 3,
    background: '#d8d8de',
  },
})
  .composite(
    jobs.flatMap(({ name, language }, at) => {
      // Each cell is the picture plus 12 pixels of gap, and the label's height on top. At 375 by
      // 812, job 10 is in the second column of the second row, at left 393 and top 858.
      const left = (at % columns) * (width + 12) + 6
      const top = Math.floor(at / columns) * (height + LABEL + 12) + 6
      // A job without a picture keeps its cell, with only the label in it, so the others do not
      // move up.
      const picture = pictures[at]
      return [
        { input: label(`${name} ${language}${picture ? '' : ' was not drawn'}`), left, top },
        ...(picture ? [{ input: picture, left, top: top + LABEL }] : []),
      ]
    }),
  )
  .png()
  .toFile(`${OUTPUT}/sheet.png`)

console.log(`${jobs.length - failed.length} pictures, together in ${OUTPUT}/sheet.png`)
// The set prints a message once, however often a page has repeated it.
for (const problem of new Set([...failed, ...problems])) console.log(problem)
if (failed.length) process.exitCode = 1
