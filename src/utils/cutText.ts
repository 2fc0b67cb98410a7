/** A collapsed text of more lines than this is not cut. */
const READ_MORE_COUNT_ROWS = 3

/** What a view of so many rows shows of a text until it is unfolded: whole words, if there are any. */
export const cutTextByLength = (text: string, length: number, rows?: number): string => {
  if (!rows || rows >= READ_MORE_COUNT_ROWS) return text.replace(/\r\n|\n|\r/g, ' \n')
  const blank = text.lastIndexOf(' ', length)
  return text.slice(0, Math.max(0, blank < 0 ? length : blank))
}
