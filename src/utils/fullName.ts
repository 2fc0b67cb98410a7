/** Someone's names in a row, as far as they are known. */
export const fullName = (...names: (string | undefined)[]): string =>
  names.flatMap(name => name?.trim() || []).join(' ')
