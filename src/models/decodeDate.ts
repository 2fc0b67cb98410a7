/** A server's date in milliseconds, 0 when there is none. */
export const decodeDate = (date = ''): number => Math.max(0, Date.parse(date) || 0)
