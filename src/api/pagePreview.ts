import { appProvider } from '../core/appProvider'
import { readPage } from '../platform/http/readPage'
import { publicAddress } from '../utils/publicAddress'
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
const MOST_TAGS = 300
const LONGEST_TEXT = 2000
const pages = new Queue(2)

const signs = new Map(Object.entries({ amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: ' ' }))
const readable = (html: string): string =>
  html
    .slice(0, LONGEST_TEXT)
    .replace(/&(?:#(\d+)|#x([\da-f]+)|(\w+));/gi, (written, decimal, hex, name) => {
      const code = decimal ? Number(decimal) : Number.parseInt(hex, 16)
      return name ? (signs.get(name) ?? written) : code <= 0x10ffff ? String.fromCodePoint(code) : ''
    })
    .trim()

/** A page may have many tags, so the patterns are made once. */
const attribute = (name: string) => {
  const pattern = new RegExp(`\\s${name}\\s*=\\s*(["'])(.*?)\\1`, 'is')
  return (tag: string): string => readable(pattern.exec(tag)?.[2] ?? '')
}
const [property, nameOf, contentOf] = [attribute('property'), attribute('name'), attribute('content')]

/**
 * Reads the head of a page. No pattern looks beyond the next tag, and no more is looked at than any real page has to
 * say: whoever reads a post waits for it, and anybody can write one.
 */
export const readPreview = (html: string): PagePreview => {
  const said = new Map<string, string[]>()
  let tags = 0
  for (const [tag] of html.matchAll(/<meta\s[^<>]*>/gi)) {
    if (++tags > MOST_TAGS) break
    const name = property(tag) || nameOf(tag)
    const content = contentOf(tag)
    if (content && !said.get(name)?.push(content)) said.set(name, [content])
  }
  const [, title = ''] = /<title[^<>]*>([^<]*)/i.exec(html) ?? []
  return {
    title: said.get('og:title')?.[0] ?? readable(title),
    siteName: said.get('og:site_name')?.[0],
    description: (said.get('og:description') ?? said.get('description'))?.[0],
    images: (said.get('og:image') ?? []).flatMap(url => publicAddress(url) ?? []),
  }
}

/** Asks somebody else's page for its preview. */
export const loadPreview = (url: string): Promise<PagePreview> =>
  pages.run(() =>
    whileMoving(PATIENCE, appProvider.application.epoch.signal, async signal =>
      readPreview(await readPage(url, BEGINNING, signal)),
    ),
  )
