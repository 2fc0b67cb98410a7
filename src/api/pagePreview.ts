import { appProvider } from '../core/appProvider'
import { send } from '../platform/http'
import { Queue } from './Queue'
import { whileMoving } from './whileMoving'

/** What a web page says of itself. */
export interface PagePreview {
  title?: string
  siteName?: string
  description?: string
  images: string[]
}

const PATIENCE = 10_000
const pages = new Queue(2)

const signs: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: ' ' }
const readable = (html: string): string =>
  html
    .replace(/&(?:#(\d+)|#x([\da-f]+)|(\w+));/gi, (written, decimal, hex, name) => {
      const code = decimal ? Number(decimal) : Number.parseInt(hex, 16)
      return name ? (signs[name] ?? written) : code <= 0x10ffff ? String.fromCodePoint(code) : ''
    })
    .trim()

const attribute = (tag: string, name: string): string => {
  const [, , value = ''] = new RegExp(`\\s${name}\\s*=\\s*(["'])(.*?)\\1`, 'is').exec(tag) ?? []
  return readable(value)
}

/** Reads the head of a page, whatever else it holds. */
export const readPreview = (html: string): PagePreview => {
  const preview: Record<string, string[]> = {}
  for (const [tag] of html.matchAll(/<meta\s[^>]*>/gi)) {
    const name = attribute(tag, 'property') || attribute(tag, 'name')
    const content = attribute(tag, 'content')
    if (content) preview[name] = [...(preview[name] ?? []), content]
  }
  const [, title = ''] = /<title[^>]*>(.*?)<\/title>/is.exec(html) ?? []
  return {
    title: preview['og:title']?.[0] ?? readable(title),
    siteName: preview['og:site_name']?.[0],
    description: (preview['og:description'] ?? preview.description)?.[0],
    images: (preview['og:image'] ?? []).filter(url => /^https?:/i.test(url)),
  }
}

/** Asks a page of somebody else's for its preview. It learns nothing of the user. */
export const loadPreview = (url: string): Promise<PagePreview> =>
  pages.run(() =>
    whileMoving(PATIENCE, appProvider.application.epoch.signal, async signal => {
      const { status, text } = await send({ method: 'GET', url, headers: { Accept: 'text/html' }, signal })
      if (status !== 200) throw new Error(`${url} answered ${status}`)
      return readPreview(text)
    }),
  )
