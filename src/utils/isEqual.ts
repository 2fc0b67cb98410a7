const isEmpty = (value: unknown): boolean => {
  if (value === undefined || value === null || value === '') return true
  // Whoever watches a list hears of its length, and never of its keys.
  if (Array.isArray(value)) return value.length === 0
  return Object.getPrototypeOf(value) === Object.prototype && Object.keys(value).length === 0
}

/**
 * Whether a form's value is still the stored one. Two empty values are equal, whatever their kind; lists
 * are equal in any order.
 */
export const isEqual = (a: unknown, b: unknown): boolean => {
  if (isEmpty(a) && isEmpty(b)) return true
  if (Array.isArray(a) && Array.isArray(b)) {
    const [inA, inB] = [new Set(a), new Set(b)]
    return (
      a.length === b.length && a.every(element => inB.has(element)) && b.every(element => inA.has(element))
    )
  }
  return a === b
}
