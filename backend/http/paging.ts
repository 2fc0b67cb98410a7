interface Page<T> {
  items: T[]
  cursor: string | null
}

/**
 * The part of a list that follows a cursor. A cursor names the last item given, so that nothing is
 * skipped or repeated when the list grows meanwhile; its place serves when that item has gone. A list
 * never ends without a cursor: the next page is simply empty.
 */
export const pageOf = <T extends { id: string }>(
  list: T[],
  limit: number,
  after?: string | null,
): Page<T> => {
  const [id, place = '0'] = after ? Buffer.from(after, 'base64').toString().split('@') : []
  const found = list.findIndex(item => item.id === id)
  const start = found < 0 ? Number(place) || 0 : found + 1
  const items = list.slice(start, start + (limit || list.length))
  const last = items.at(-1)
  return {
    items,
    cursor: last ? Buffer.from(`${last.id}@${start + items.length}`).toString('base64') : (after ?? null),
  }
}
