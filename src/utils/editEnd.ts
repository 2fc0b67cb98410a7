/** Where the cursor stands after an edit: behind what the new text has in place of a part of the old one. */
export const editEnd = (previous: string, next: string): number => {
  const shorter = Math.min(previous.length, next.length)
  let start = 0
  while (start < shorter && previous[start] === next[start]) start++
  let rest = 0
  while (rest < shorter - start && previous.at(-1 - rest) === next.at(-1 - rest)) rest++
  return next.length - rest
}
