import { readdir } from 'node:fs/promises'

const TABLES = new URL('../../src/translations/', import.meta.url)

const textsOf = async (language: string): Promise<Record<string, string>> => {
  const files = (await readdir(new URL(`${language}/`, TABLES))).filter(name => name !== 'index.ts')
  const modules = await Promise.all(files.map(name => import(new URL(`${language}/${name}`, TABLES).href)))
  return Object.assign({}, ...modules.flatMap(module => Object.values(module)))
}

/** The English texts by those of another language. */
export const englishOf = async (language: string): Promise<Map<string, string>> => {
  const [theirs, english] = await Promise.all([textsOf(language), textsOf('en')])
  return new Map(Object.entries(theirs).map(([key, text]) => [text, english[key] ?? text]))
}
