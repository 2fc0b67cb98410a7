import { findLinks } from '../../../utils/findLinks'

/** Somebody named in a text: what stands there, and who it means. */
export interface Mention<S> {
  term?: string
  space?: S
}

type TextPiece<S> =
  | { kind: 'words'; text: string }
  | { kind: 'link'; text: string; address: string }
  /** Without a space the text only looks like the name of one. */
  | { kind: 'mention'; text: string; space?: S }

const escaped = (term: string): string => term.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&')

/** Terms come from other users' posts, so they are looked for as they are written. */
const patternOf = (terms: string[]): RegExp | undefined =>
  terms.length ? new RegExp(`(?:${terms.map(escaped).join('|')})(?![\\p{L}\\p{N}_])`, 'giu') : undefined

/** A text as it is shown: its addresses can be opened, and whoever is mentioned goes by their name. */
export const textPieces = <S extends { name?: string }>(
  text: string,
  mentions: readonly Mention<S>[] = [],
): TextPiece<S>[] => {
  const pattern = patternOf(mentions.flatMap(({ term }) => term || []))
  const pieces: TextPiece<S>[] = []
  const add = (words: string) => {
    if (words) pieces.push({ kind: 'words', text: words })
  }
  const addWithMentions = (words: string) => {
    let end = 0
    for (const match of pattern ? words.matchAll(pattern) : []) {
      add(words.slice(end, match.index))
      end = match.index + match[0].length
      const space = mentions.find(({ term }) => term === match[0])?.space
      pieces.push({ kind: 'mention', text: space?.name || match[0], space })
    }
    add(words.slice(end))
  }
  let end = 0
  for (const link of findLinks(text)) {
    addWithMentions(text.slice(end, link.start))
    end = link.end
    pieces.push({ kind: 'link', text: link.text.replace(/\/$/, ''), address: link.url })
  }
  addWithMentions(text.slice(end))
  return pieces
}
