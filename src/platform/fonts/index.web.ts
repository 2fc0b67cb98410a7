import { families } from './families'

/** Milliseconds. Whoever has no fonts by then reads in those of the browser until they come. */
const PATIENCE = 12_000

let loading: Promise<unknown> | undefined

const load = (family: string, file: string, weight: number): Promise<unknown> => {
  const face = new FontFace(family, `url(${file})`, { weight: `${weight}` })
  document.fonts.add(face)
  return face.load()
}

/** The page's own means: the phones' library has it work out its styles anew for each face. */
export const loadFonts = (): Promise<unknown> => {
  loading ??= Promise.race([
    Promise.allSettled(
      families.flatMap(({ fontFamily, fontDefinitions }) =>
        fontDefinitions.map(({ path, weight }) => load(fontFamily, path, weight)),
      ),
    ),
    new Promise(late => setTimeout(late, PATIENCE)),
  ])
  return loading
}
