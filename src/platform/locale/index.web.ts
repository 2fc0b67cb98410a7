/** The language tags that the user prefers, the best first. */
export const preferredLanguages = (): string[] =>
  typeof navigator === 'undefined' ? ['en'] : [...(navigator.languages ?? ['en'])]
