/** Someone's names in a row, as far as they are known. */
export const fullName = (...names: (string | undefined)[]): string =>
  names.flatMap(name => name?.trim() || []).join(' ')

interface Person {
  first_name?: string
  last_name?: string
  profile_space?: { name?: string }
}

/** What others call somebody. Whoever has signed up as a business has no name but that of its page. */
export const personName = ({ first_name, last_name, profile_space }: Person = {}): string =>
  fullName(first_name, last_name) || profile_space?.name || ''
