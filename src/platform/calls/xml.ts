/** An element as the calls service's line speaks it: it holds either a text or other elements. */
export interface Element {
  name: string
  attributes: Record<string, string>
  children: Element[]
  text: string
}

export const element = (
  name: string,
  attributes: Record<string, string> = {},
  content: string | Element[] = '',
): Element => {
  const isText = typeof content === 'string'
  return { name, attributes, children: isText ? [] : content, text: isText ? content : '' }
}

/**
 * Read both ways: `encode` looks up the name of a sign, `decode` the sign of a name. `#13` serves
 * only for writing, as `decode` works out numbers itself.
 */
const entities: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", '#13': '\r' }

/** Readers drop a carriage return that stands as it is, and descriptions of media need it. */
const encode = (text: string): string =>
  text.replace(/[&<>"'\r]/g, sign => `&${Object.keys(entities).find(name => entities[name] === sign)};`)

const decode = (text: string): string =>
  text.replace(/&(#x?)?(\w+);/g, (whole, code, name) => {
    // Unknown names stay as they were written.
    if (!code) return entities[name] ?? whole
    const point = Number.parseInt(name, code === '#x' ? 16 : 10)
    // `&#x41;` gives 65 and so "A". Zero, unreadable numbers and those past the end of Unicode
    // stay as text, since `fromCodePoint` throws beyond that range.
    return point > 0 && point <= 0x10ffff ? String.fromCodePoint(point) : whole
  })

export const writeXml = ({ name, attributes, children, text }: Element): string => {
  const tag = [name, ...Object.entries(attributes).map(([key, value]) => `${key}="${encode(value)}"`)].join(
    ' ',
  )
  const content = encode(text) + children.map(writeXml).join('')
  return content ? `<${tag}>${content}</${name}>` : `<${tag}/>`
}

/**
 * Matches either a whole tag or a run of text up to the next `<`.
 */
const PIECE = /<(\/)?([\w:.-]+)((?:\s+[\w:.-]+\s*=\s*(?:"[^"]*"|'[^']*'))*)\s*(\/)?>|([^<]+)/g
const ATTRIBUTE = /([\w:.-]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/g

/** The element that a text consists of, or nothing when it is none. */
export const readXml = (source: string): Element | undefined => {
  // A nameless holder for the outermost element. Text outside that element lands here and is
  // dropped.
  const root = element('')
  // The elements not yet closed, innermost last. Text and children go to the last one.
  const open = [root]
  for (const [, closes, name = '', attributes = '', isEmpty, text] of source.matchAll(PIECE)) {
    const parent = open.at(-1)
    if (!parent) return undefined
    if (text !== undefined) parent.text += decode(text)
    else if (closes) {
      // `<a><b></a>` fails here, because `b` is the one still open.
      if (open.pop()?.name !== name) return undefined
    } else {
      const pairs = [...attributes.matchAll(ATTRIBUTE)].map(([, key, double, single]) => [
        key,
        decode(double ?? single ?? ''),
      ])
      const child = element(name, Object.fromEntries(pairs))
      parent.children.push(child)
      // An empty element has no closing tag that could take it off again.
      if (!isEmpty) open.push(child)
    }
  }
  // Only the holder may be left. `<a><b></b>` leaves `a` open as well, so it gives nothing.
  return open.length === 1 ? root.children[0] : undefined
}

export const childOf = (parent: Element | undefined, name: string): Element | undefined =>
  parent?.children.find(child => child.name === name)
