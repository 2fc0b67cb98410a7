import { readFile } from 'node:fs/promises'
import { extname, join } from 'node:path'
import { type Browser, type BrowserContext, chromium, type Page } from '@playwright/test'
import { chromiumPath } from '../lib/browser.ts'

const TYPES: Record<string, string> = {
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
}

const FONTS = [
  ['Ubuntu', 400, 'node_modules/@expo-google-fonts/ubuntu/400Regular/Ubuntu_400Regular.ttf'],
  ['Ubuntu', 500, 'node_modules/@expo-google-fonts/ubuntu/500Medium/Ubuntu_500Medium.ttf'],
  ['Ubuntu', 700, 'node_modules/@expo-google-fonts/ubuntu/700Bold/Ubuntu_700Bold.ttf'],
  ['Noto Sans Arabic', 400, 'scripts/drawings/fonts/NotoSansArabic-Regular.ttf'],
  ['Noto Sans Arabic', 700, 'scripts/drawings/fonts/NotoSansArabic-Bold.ttf'],
  ['appicons', 400, 'assets/fonts/appicons.ttf'],
] as const

const STYLE = `
  ${FONTS.map(
    ([family, weight, path]) =>
      `@font-face { font-family: '${family}'; font-weight: ${weight}; src: url(/${path}) }`,
  ).join('\n')}
  * { box-sizing: border-box; margin: 0 }
  body { font-family: Ubuntu, 'Noto Sans Arabic', sans-serif; overflow: hidden }
`

export interface Sheet {
  width: number
  height: number
  html: string
  /** Something on the page that tells that it is ready. */
  until?: string
}

/** A browser that draws pages of HTML as pictures; addresses in them are paths in the repository. */
export class Studio {
  private readonly idle: Page[] = []
  private readonly waiting: ((page: Page) => void)[] = []
  private readonly browser: Browser
  private readonly context: BrowserContext

  private constructor(browser: Browser, context: BrowserContext) {
    this.browser = browser
    this.context = context
  }

  static async open(scale: number, pages = 6): Promise<Studio> {
    const browser = await chromium.launch({ executablePath: chromiumPath() })
    const context = await browser.newContext({ deviceScaleFactor: scale })
    await context.route('http://studio/**', async route => {
      const path = decodeURIComponent(new URL(route.request().url()).pathname)
      if (path === '/') return route.fulfill({ contentType: 'text/html', body: '' })
      const body = await readFile(join(process.cwd(), path))
      return route.fulfill({ contentType: TYPES[extname(path)] ?? 'application/octet-stream', body })
    })
    const studio = new Studio(browser, context)
    for (let count = 0; count < pages; count++) {
      const page = await context.newPage()
      page.on('console', message => message.type() === 'error' && console.error(message.text()))
      page.on('pageerror', error => console.error(error.message))
      page.on('requestfailed', request => console.error(`Not found: ${request.url()}`))
      await page.goto('http://studio/')
      studio.idle.push(page)
    }
    return studio
  }

  async draw({ width, height, html, until }: Sheet): Promise<Buffer> {
    const page = this.idle.pop() ?? (await new Promise<Page>(free => this.waiting.push(free)))
    await page.setViewportSize({ width: Math.ceil(width), height: Math.ceil(height) })
    await page.setContent(`<style>${STYLE}</style>${html}`, { waitUntil: 'load' })
    await page.evaluate(async () => {
      await document.fonts.ready
      await Promise.all([...document.images].map(image => image.decode()))
    })
    if (until) await page.waitForSelector(until)
    const picture = await page.screenshot({ omitBackground: true })
    const next = this.waiting.shift()
    if (next) next(page)
    else this.idle.push(page)
    return picture
  }

  async close(): Promise<void> {
    await this.context.close()
    await this.browser.close()
  }
}
