/**
 * The form of a counted noun that goes with a number. All languages share the rule of 1, 2 to 4, and the rest;
 * where a language needs fewer forms, its texts are equal. Pass the keys ".one", ".many" and ".other".
 */
export const Pluralize = (count: number, one: string, few: string, many: string): string => {
  const lastTwo = Math.trunc(Math.abs(count)) % 100
  const last = lastTwo % 10
  if (lastTwo >= 11 && lastTwo <= 19) return many
  if (last === 1) return one
  return last >= 2 && last <= 4 ? few : many
}
