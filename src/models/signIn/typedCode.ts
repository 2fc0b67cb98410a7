import { parseDigits } from 'libphonenumber-js'

/** What was typed into a text that still stands there, or else the whole new text. */
const typedInto = (before: string, after: string): string => {
  const length = after.length - before.length
  const at = [...before].findIndex((digit, place) => digit !== after[place])
  const start = at < 0 ? before.length : at
  return length > 0 && after.slice(start + length) === before.slice(start)
    ? after.slice(start, start + length)
    : after
}

/**
 * A one-time code out of its input. A pasted one may come with blanks or with a whole sentence around it. Whoever
 * types on while a refused one still stands there begins the next.
 */
export const typedCode = (text: string, length: number, refused: string): string =>
  typedInto(refused, parseDigits(text)).slice(0, length)
