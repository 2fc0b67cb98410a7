/** Texts by key. */
export type Texts = Readonly<Record<string, string>>

/** All texts of one language. The first screen waits for them, and an object would take far longer to grow so large. */
export const joinTexts = (...tables: Texts[]): ReadonlyMap<string, string> => {
  const all = new Map<string, string>()
  for (const table of tables) for (const key in table) all.set(key, table[key] ?? key)
  return all
}
