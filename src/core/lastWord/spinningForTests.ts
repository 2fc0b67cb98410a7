/** What a store calls something that is on its way. */
const busy =
  /^(loading|sending|changing|isChanging|isDeciding|likeLoading|providerProcessing|isUnderWay|chosenId)$/

/** What a store holds, by its names: the members of an object, the entries of a map or a set. */
const partsOf = (value: object): [unknown, unknown][] => {
  if (value instanceof Promise) return []
  const isCollection = 'forEach' in value && 'size' in value
  return isCollection ? [...(value as Map<unknown, unknown>).entries()] : Object.entries(value)
}

/** Whatever still tells the user to wait, by the way that leads there from the stores. */
export const spinningIn = (root: object): string[] => {
  const seen = new Set<unknown>()
  const look = (value: unknown, way: string): string[] => {
    if (typeof value !== 'object' || value === null || seen.has(value)) return []
    seen.add(value)
    return partsOf(value).flatMap(([name, part]) =>
      busy.test(String(name)) && part ? `${way}.${name}` : look(part, `${way}.${name}`),
    )
  }
  return look(root, '')
}
