/*
 * Turns HTML into PNG pictures with a small pool of Chromium pages. Studio.open starts the
 * browsers and gives each a page whose requests are answered with files of the repository. draw
 * takes an idle page or waits in a queue for one, fills it, waits until everything is painted and
 * passes the page on after the screenshot. Callers may start any number of drawings at once, but
 * close must come after the last one.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { type Browser, chromium, type Page } from '@playwright/test'
import { chromiumPath } from '../lib/browser.ts'
import { contentTypeOf } from '../lib/webBuild.ts'

const FONTS = [
  ['Ubuntu', 400, 'node_modules/@expo-google-fonts/ubuntu/400Regular/Ubuntu_400Regular.ttf'],
  ['Ubuntu', 500, 'node_modules/@expo-google-fonts/ubuntu/500Medium/Ubuntu_500Medium.ttf'],
  ['Ubuntu', 700, 'node_modules/@expo-google-fonts/ubuntu/700Bold/Ubuntu_700Bold.ttf'],
  ['Noto Sans Arabic', 400, 'scripts/drawings/fonts/NotoSansArabic-Regular.ttf'],
  ['Noto Sans Arabic', 700, 'scripts/drawings/fonts/NotoSansArabic-Bold.ttf'],
  // Only the characters that the pictures have.
  ['Noto Sans CJK', 400, 'scripts/drawings/fonts/NotoSansCJK-Regular.otf'],
  ['Noto Sans CJK', 700, 'scripts/drawings/fonts/NotoSansCJK-Bold.otf'],
  ['appicons', 400, 'assets/fonts/appicons.ttf'],
] as const

/**
 * Comes before the HTML of a picture, so rules there can override it. `border-box` makes borders
 * count towards the given sizes, and hidden overflow keeps scroll bars out.
 */
const STYLE = `
  ${FONTS.map(
    ([family, weight, path]) =>
      `@font-face { font-family: '${family}'; font-weight: ${weight}; src: url(/${path}) }`,
  ).join('\n')}
  * { box-sizing: border-box; margin: 0 }
  body { font-family: Ubuntu, 'Noto Sans Arabic', 'Noto Sans CJK', sans-serif; overflow: hidden }
`

interface Sheet {
  width: number
  height: number
  html: string
  /** Something on the page that tells that it is ready. */
  until?: string
}

/**
 * Browsers that draw pages of HTML as pictures; addresses in the pages are paths in the repository. One
 * browser draws one picture at a time, so there are several.
 */
export class Studio {
  private readonly idle: Page[]
  /**
   * Filled only while no page is idle; the drawing that has waited longest is served first.
   */
  private readonly waiting: ((page: Page) => void)[] = []
  private readonly browsers: Browser[]

  private constructor(browsers: Browser[], pages: Page[]) {
    this.browsers = browsers
    this.idle = pages
  }

  static async open(scale: number, count = 6): Promise<Studio> {
    const launch = () => chromium.launch({ executablePath: chromiumPath() })
    const browsers = await Promise.all(Array.from({ length: count }, launch))
    return new Studio(browsers, await Promise.all(browsers.map(browser => blankPage(browser, scale))))
  }

  async draw({ width, height, html, until }: Sheet): Promise<Buffer> {
    const page = this.idle.pop() ?? (await new Promise<Page>(free => this.waiting.push(free)))
    await page.setViewportSize({ width: Math.ceil(width), height: Math.ceil(height) })
    // Replaces the content but keeps the address of the page, so paths that start with a slash
    // still lead to the route set up in blankPage.
    await page.setContent(`<style>${STYLE}</style>${html}`, { waitUntil: 'load' })
    // The load event doesn't promise that fonts are ready to use or images decoded, and a
    // screenshot taken too early could lack them.
    await page.evaluate(async () => {
      await document.fonts.ready
      await Promise.all([...document.images].map(image => image.decode()))
      // Two frames later the page is painted at its new size.
      await new Promise(painted => requestAnimationFrame(() => requestAnimationFrame(painted)))
    })
    if (until) await page.waitForSelector(until)
    // What the HTML leaves unpainted stays transparent.
    const picture = await page.screenshot({ omitBackground: true })
    // The page goes straight to the next drawing in the queue, and only becomes idle if there is
    // none.
    const next = this.waiting.shift()
    if (next) next(page)
    else this.idle.push(page)
    return picture
  }

  async close(): Promise<void> {
    await Promise.all(this.browsers.map(browser => browser.close()))
  }
}

const blankPage = async (browser: Browser, scale: number): Promise<Page> => {
  const page = await browser.newPage({ deviceScaleFactor: scale })
  // Problems inside the page would otherwise go unnoticed and show only as gaps in a picture.
  page.on('console', message => message.type() === 'error' && console.error(message.text()))
  page.on('pageerror', error => console.error(error.message))
  page.on('requestfailed', request => console.error(`Not found: ${request.url()}`))
  await page.route('http://studio/**', async route => {
    const path = decodeURIComponent(new URL(route.request().url()).pathname)
    // The start page has no file; it is an empty document that gives the page its address.
    if (path === '/') return route.fulfill({ contentType: 'text/html', body: '' })
    const body = await readFile(join(process.cwd(), path))
    return route.fulfill({ contentType: contentTypeOf(path), body })
  })
  // Has to follow the route, which answers this very request.
  await page.goto('http://studio/')
  return page
}
