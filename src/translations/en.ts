/** English, the reference: every key that any language holds. */
export const en: Record<string, string> = {
  'common.privacy': 'Privacy policy',
  'common.register': 'Sign up',
  'common.signin': 'Sign in',
  'common.terms': 'User agreement',
}
