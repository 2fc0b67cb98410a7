/*
 * Scans the source files, tests left out, for quoted, dotted keys inside the brackets of
 * `strings(…)` calls and looks each up in the English table.
 */
import { globSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { en } from './en/en'

/** The keys written out between the brackets of every `strings(…)` call. */
const keysInCode = (source: string): string[] =>
  [...source.matchAll(/\bstrings\(([^()]*)\)/g)]
    .flatMap(([, inside = '']) => [...inside.matchAll(/'([^'\n]+\.[^'\n]+)'/g)])
    .map(([, key = '']) => key)

test('every text that the code asks for exists in English', () => {
  const files = globSync('src/**/*.{ts,tsx}', { exclude: ['**/*.test.ts'] })
  const missing = files.flatMap(file =>
    keysInCode(readFileSync(file, 'utf8'))
      .filter(key => !en.has(key))
      .map(key => `${file}: ${key}`),
  )
  // Without files nothing would be missing, and the next check would pass unearned.
  expect(files.length).toBeGreaterThan(0)
  expect(missing).toEqual([])
})
