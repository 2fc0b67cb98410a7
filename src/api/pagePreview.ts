import { appProvider } from '../core/appProvider'
import { readPage } from '../platform/http/readPage'
import { Queue } from './Queue'
import { whileMoving } from './whileMoving'

/** What a web page says of itself. */
interface PagePreview {
  title?: string
  siteName?: string
  description?: string
  images: string[]
}

const PATIENCE = 10_000
/** What a page says of itself stands near its beginning. */
const BEGINNING = 500_000
const pages = new Queue(2)

const signs = new Map(Object.entries({ amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: ' ' }))
const readable = (html: string): string =>
  html
    .replace(/&(?:#(\d+)|#x([\da-f]+)|(\w+));/gi, (written, decimal, hex, name) => {
      const code = decimal ? Number(decimal) : Number.parseInt(hex, 16)
      return name ? (signs.get(name) ?? written) : code <= 0x10ffff ? String.fromCodePoint(code) : ''
    })
    .trim()

const attribute = (tag: string, name: string): string => {
  const [, , value = ''] = new RegExp(`\\s${name}\\s*=\\s*(["'])(.*?)\\1`, 'is').exec(tag) ?? []
  return readable(value)
}

/** Reads the head of a page. No pattern looks beyond the next tag, or a page could keep the application busy. */
export const readPreview = (html: string): PagePreview => {
  const said = new Map<string, string[]>()
  for (const [tag] of html.matchAll(/<meta\s[^<>]*>/gi)) {
    const name = attribute(tag, 'property') || attribute(tag, 'name')
    const content = attribute(tag, 'content')
    if (content) said.set(name, [...(said.get(name) ?? []), content])
  }
  const [, title = ''] = /<title[^<>]*>([^<]*)/i.exec(html) ?? []
  return {
    title: said.get('og:title')?.[0] ?? readable(title),
    siteName: said.get('og:site_name')?.[0],
    description: (said.get('og:description') ?? said.get('description'))?.[0],
    images: (said.get('og:image') ?? []).filter(url => /^https?:/i.test(url)),
  }
}

/** Asks somebody else's page for its preview. */
export const loadPreview = (url: string): Promise<PagePreview> =>
  pages.run(() =>
    whileMoving(PATIENCE, appProvider.application.epoch.signal, async signal =>
      readPreview(await readPage(url, BEGINNING, signal)),
    ),
  )
