/** A collapsed text of more lines than this is not cut. */
const READ_MORE_COUNT_ROWS = 3

/** The beginning of a text, back to the end of a word. */
const cutLastWord = (text: string, length: number): string => {
  const beginning = text.slice(0, Math.max(0, length))
  const blank = beginning.lastIndexOf(' ')
  return blank < 0 ? beginning : beginning.slice(0, blank)
}

/** What a view of so many rows shows of a text until it is unfolded. */
export const cutTextByLength = (text: string, length: number, rows?: number): string => {
  if (!rows || rows >= READ_MORE_COUNT_ROWS) return text.replace(/\r\n|\n|\r/g, ' \n')
  const endsWord = text[length] === ' ' || text[length + 1] === ' '
  return endsWord ? text.slice(0, Math.max(0, length)) : cutLastWord(text, length)
}
