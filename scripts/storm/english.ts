import { readdir } from 'node:fs/promises'
import { shownName } from './controls.ts'

const TABLES = new URL('../../src/translations/', import.meta.url)

const textsOf = async (language: string): Promise<Record<string, string>> => {
  // One file of each language only joins the others, as bundles resolve them.
  const joined = ['index.ts', `${language}.ts`]
  const tables = (await readdir(new URL(`${language}/`, TABLES))).filter(name => !joined.includes(name))
  // Where one word stands for two English ones, it is rather what buttons and tabs say.
  const files = [...tables.filter(name => name !== 'common.ts'), 'common.ts']
  const modules = await Promise.all(files.map(name => import(new URL(`${language}/${name}`, TABLES).href)))
  return Object.assign({}, ...modules.flatMap(module => Object.values(module)))
}

/** The English texts by those of another language. */
export const englishOf = async (language: string): Promise<Map<string, string>> => {
  const [theirs, english] = await Promise.all([textsOf(language), textsOf('en')])
  return new Map(
    Object.entries(theirs).map(([key, text]) => [shownName(text), shownName(english[key] ?? text)]),
  )
}
