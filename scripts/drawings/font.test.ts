/*
 * Rebuilds the font in memory and compares it byte for byte with the saved file, so changed
 * drawings need a newly made font.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { buildFont } from './font.ts'

test('the font that comes with the application holds the drawings of assets/icons, in the order of the glyphs', async () => {
  const made = Buffer.from(await buildFont())
  expect(made.equals(readFileSync('assets/fonts/appicons.ttf'))).toBe(true)
})
