import { findLinks } from '../../../utils/findLinks'

/** Somebody named in a text: what stands there, and who it means. */
interface Mention<S> {
  term?: string
  space?: S
}

type TextPiece<S> =
  | { kind: 'words'; text: string }
  | { kind: 'link'; text: string; address: string }
  /** Without a space the text only looks like the name of one. */
  | { kind: 'mention'; text: string; space?: S }

/** More of them would keep whoever reads the text waiting: each link and each name is a control. */
const MOST_PIECES = 500

/** What may hold a name. Longer ones are not looked for: the terms and the text come from strangers. */
const MARKED = /@[^\s@]{1,60}/g
const goesOn = /^[\p{L}\p{N}_]/u

/** Finds the names in a text, whatever their capitals, in time that grows with its length alone. */
const finderOf = <S>(mentions: readonly Mention<S>[]) => {
  const spaces = new Map<string, S | undefined>()
  for (const { term = '', space } of mentions) if (!spaces.has(term)) spaces.set(term, space)
  const terms = new Set(Array.from(spaces.keys(), term => term.toLowerCase()))
  return function* (text: string): Generator<{ start: number; text: string; space?: S }> {
    if (!mentions.length) return
    for (const { 0: marked, index: start } of text.matchAll(MARKED))
      for (let length = marked.length; length > 1; length--) {
        const found = marked.slice(0, length)
        if (!terms.has(found.toLowerCase()) || goesOn.test(text.slice(start + length, start + length + 2)))
          continue
        yield { start, text: found, space: spaces.get(found) }
        break
      }
  }
}

/** A text as it is shown: its addresses can be opened, and whoever is mentioned goes by their name. */
export const textPieces = <S extends { name?: string }>(
  text: string,
  mentions: readonly Mention<S>[] = [],
): TextPiece<S>[] => {
  const findMentions = finderOf(mentions)
  const pieces: TextPiece<S>[] = []
  const add = (words: string) => {
    if (words) pieces.push({ kind: 'words', text: words })
  }
  const addWithMentions = (words: string) => {
    let end = 0
    for (const { start, text, space } of findMentions(words)) {
      if (pieces.length > MOST_PIECES) break
      add(words.slice(end, start))
      end = start + text.length
      pieces.push({ kind: 'mention', text: space?.name || text, space })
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
