import { type Language, locale } from '.'

type Form = 'one' | 'few' | 'many'

/** The form that follows a whole number. Where a language has fewer forms, its tables repeat one. */
const rules: Record<Language, (count: number) => Form> = {
  en: count => (count === 1 ? 'one' : 'many'),
  tr: count => (count === 1 ? 'one' : 'many'),
  fr: count => (count <= 1 ? 'one' : 'many'),
  zh: () => 'many',
  ru: count => {
    const last = count % 10
    if (Math.floor(count / 10) % 10 === 1) return 'many'
    if (last === 1) return 'one'
    return last >= 2 && last <= 4 ? 'few' : 'many'
  },
  // The noun follows the last two digits. A pair has a form of its own, which replaces the number; beside one the
  // noun stands in the singular, as after whole hundreds.
  ar: count => {
    const last = count % 100
    if (last <= 2) return 'one'
    return last <= 10 ? 'few' : 'many'
  },
}

/**
 * The form of a counted noun that goes with a number in the interface language; phones lack `Intl.PluralRules`.
 * Most nouns have their forms under the keys ".one", ".many" and ".other", in this order.
 */
export const Pluralize = (count: number, one: string, few: string, many: string): string =>
  ({ one, few, many })[rules[locale](Math.trunc(Math.abs(count)))]
