/** What a store calls something that is on its way. */
const busy = /^(loading|sending|changing|isChanging|isDeciding|likeLoading|providerProcessing|isUnderWay)$/

/** Whatever still tells the user to wait, by the way that leads there from the stores. */
export const spinningIn = (root: object): string[] => {
  const seen = new Set<unknown>()
  const found: string[] = []
  const look = (value: unknown, way: string): void => {
    if (typeof value !== 'object' || value === null || seen.has(value) || value instanceof Promise) return
    seen.add(value)
    if (value instanceof Map || Symbol.toStringTag in value) {
      if (Symbol.iterator in value)
        for (const [at, item] of [...(value as Iterable<unknown>)].entries())
          look(Array.isArray(item) ? item[1] : item, `${way}[${at}]`)
    } else if (Array.isArray(value)) value.forEach((item, at) => look(item, `${way}[${at}]`))
    for (const name of Object.keys(value)) {
      const member = (value as Record<string, unknown>)[name]
      if (busy.test(name) && member) found.push(`${way}.${name}`)
      else look(member, `${way}.${name}`)
    }
  }
  look(root, 'model')
  return found
}
