/** A numeric enumeration that also answers a value with its member's name. */
export const withMemberNames = <T extends Record<string, number>>(members: T): T & Record<number, keyof T> =>
  Object.assign(Object.fromEntries(Object.entries(members).map(([name, value]) => [value, name])), members)
