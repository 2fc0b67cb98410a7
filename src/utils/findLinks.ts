import { LinkifyIt } from 'linkify-it'

interface FoundLink {
  /** Where it stands in the text. */
  start: number
  end: number
  /** As it is written. */
  text: string
  /** What opens it: with a scheme, which people leave out. */
  url: string
}

const finder = new LinkifyIt({ fuzzyLink: true })

/** Most texts hold none of what every address does, and to see that takes no time. */
const partOfAddress = /[.:/@]\S/

/** Each link is a control, and thousands of them would keep whoever reads the text waiting. */
const MOST = 200

/** The first web addresses and e-mail addresses of a text, in its order. */
export const findLinks = (text: string): FoundLink[] => {
  const found = (partOfAddress.test(text) && finder.match(text)) || []
  return found
    .slice(0, MOST)
    .map(({ index, lastIndex, raw, url }) => ({ start: index, end: lastIndex, text: raw, url }))
}
