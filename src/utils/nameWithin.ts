const leftwards = /[\p{Script=Arabic}\p{Script=Hebrew}]/u
const rightwards = /(?![\p{Script=Arabic}\p{Script=Hebrew}])\p{L}/u

/** Words, the name behind them that is written in the other direction, and the quote that closes it. */
export const nameWithin = (line: string): [before: string, name: string, after: string] | undefined => {
  const [left, right] = [line.search(leftwards), line.search(rightwards)]
  if (left < 0 || right < 0) return undefined
  const start = Math.max(left, right)
  const rest = line.slice(start)
  if ((left < right ? leftwards : rightwards).test(rest)) return undefined
  const end = /[»”]$/.test(rest) ? rest.length - 1 : rest.length
  return [line.slice(0, start), rest.slice(0, end), rest.slice(end)]
}
