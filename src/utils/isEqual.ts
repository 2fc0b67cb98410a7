const isEmpty = (value: unknown): boolean => {
  if (value === undefined || value === null || value === '') return true
  const isRecord = Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype
  return isRecord && Object.keys(value).length === 0
}

/**
 * Whether a form's value is still the stored one. Two empty values are equal, whatever their kind; lists
 * are equal in any order.
 */
export const isEqual = (a: unknown, b: unknown): boolean => {
  if (isEmpty(a) && isEmpty(b)) return true
  if (Array.isArray(a) && Array.isArray(b)) return isEqualArraysBy(a, b, element => element)
  return a === b
}

/** Compares lists by a key of their elements, in any order. */
export const isEqualArraysBy = <T>(
  a: readonly T[],
  b: readonly T[],
  key: (element: T) => unknown,
): boolean => {
  if (a.length !== b.length) return false
  const ofA = new Set(a.map(key))
  const ofB = new Set(b.map(key))
  return a.every(element => ofB.has(key(element))) && b.every(element => ofA.has(key(element)))
}
