// Phones would count on from a month or day that does not exist.
const isoDate = /^\d{4}-(0[1-9]|1[0-2])-(0[1-9]|[12]\d|3[01])/

/** A server's date in milliseconds, 0 when there is none. */
export const decodeDate = (value: unknown): number => {
  const time = typeof value === 'string' && isoDate.test(value) ? Date.parse(value) : value
  return typeof time === 'number' && Number.isFinite(time) ? Math.max(0, Math.trunc(time)) : 0
}
