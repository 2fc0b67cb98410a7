import { moveFor } from '../steps'

/** A thousand rows in points, and the points in a second of a list that a finger has flicked. */
const LENGTH = 76_000
const SPEED = 2000

const longest = (): Element => {
  const [list] = [...document.querySelectorAll('div')].filter(
    ({ scrollHeight, clientHeight }) => clientHeight > 0 && scrollHeight > 10 * clientHeight,
  )
  if (!list) throw new Error('There is no long list')
  return list
}

const scroll = (from: number, to: number): Promise<void> => {
  const list = longest()
  return moveFor((Math.abs(to - from) / SPEED) * 1000, progress => {
    list.scrollTop = from + progress * (to - from)
  })
}

/** The first rows that are used again have the code compiled, which happens once. */
export const scrollABit = async (): Promise<void> => {
  await scroll(0, LENGTH / 20)
  await scroll(LENGTH / 20, 0)
}

/** The list's own idea of its height is a guess until the end, and nothing to go by. */
export const scrollToEnd = async (): Promise<void> => {
  await scroll(0, LENGTH)
  const { scrollTop, clientHeight } = longest()
  if (scrollTop + clientHeight < LENGTH) throw new Error(`The list stopped at ${scrollTop}`)
}
