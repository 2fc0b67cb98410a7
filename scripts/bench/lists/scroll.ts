import { scrollTo } from '../scrollTo'

/** A thousand rows in points. */
const LENGTH = 76_000

/** The first rows that are used again have the code compiled, which happens once. */
export const scrollABit = async (): Promise<void> => {
  await scrollTo(LENGTH / 20)
  await scrollTo(0)
}

/** The list's own idea of its height is a guess until the end, and nothing to go by. */
export const scrollToEnd = async (): Promise<void> => {
  const end = await scrollTo(LENGTH)
  if (end < LENGTH) throw new Error(`The list stopped at ${end}`)
}
