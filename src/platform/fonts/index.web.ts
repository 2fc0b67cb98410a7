import ranges from '@fontsource/inter/unicode.json'
import { findBestAvailableLanguage } from '../../translations'
import { appicons, type Face, families, weightOf } from './families'
import { type Letters, webFiles } from './webFiles'

/** Milliseconds. Whoever has no fonts by then reads in those of the browser until they come. */
const PATIENCE = 12_000

/** What the interface is written in. The browser fetches other letters with the first text that has some. */
const lettersOf: Record<string, Letters[]> = { ru: ['latin', 'cyrillic'], tr: ['latin', 'latin-ext'] }

/** Milliseconds. */
const RETRY = 3000

/** After a failure a browser would do without the file for as long as the page is open. */
const add = (family: string, file: string, descriptors?: FontFaceDescriptors): FontFace => {
  const face = new FontFace(family, `url(${file})`, descriptors)
  document.fonts.add(face)
  const again = () => {
    document.fonts.delete(face)
    add(family, file, descriptors)
  }
  face.loaded.catch(() => setTimeout(again, RETRY))
  return face
}

const addLetters = (family: string, face: Face): FontFace[] => {
  const needed = lettersOf[findBestAvailableLanguage()] ?? ['latin']
  const files = Object.entries(webFiles[face]) as [Letters, string][]
  return files.flatMap(([letters, file]) => {
    const added = add(family, file, { weight: `${weightOf(face)}`, unicodeRange: ranges[letters] })
    return needed.includes(letters) ? added : []
  })
}

const load = (): Promise<unknown> => {
  const letters = Object.entries(families).flatMap(([family, faces]) =>
    faces.flatMap(face => addLetters(family, face)),
  )
  return Promise.allSettled([add('appicons', appicons), ...letters].map(face => face.load()))
}

let loading: Promise<unknown> | undefined

/** The page's own means: the phones' library has it work out its styles anew for each face. */
export const loadFonts = (): Promise<unknown> => {
  loading ??= Promise.race([load(), new Promise(late => setTimeout(late, PATIENCE))])
  return loading
}
