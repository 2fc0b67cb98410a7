const isoDate = /^\d{4}-\d{2}-\d{2}/

/** A server's date in milliseconds, 0 when there is none. */
export const decodeDate = (value: unknown): number => {
  const time = typeof value === 'string' && isoDate.test(value) ? Date.parse(value) : value
  return typeof time === 'number' && Number.isFinite(time) ? Math.max(0, Math.trunc(time)) : 0
}
