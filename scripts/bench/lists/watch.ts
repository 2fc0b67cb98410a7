import { framesLost } from '../framesLost'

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

/** Scrolls the list to its end. Its own idea of its height is a guess until then, and nothing to go by. */
export const framesLostInScroll = async (): Promise<number> => {
  const list = longest()
  const scroll = (from: number, to: number) =>
    framesLost((Math.abs(to - from) / SPEED) * 1000, progress => {
      list.scrollTop = from + progress * (to - from)
    })
  // The first rows that are used again have the code compiled, which is not what is measured here.
  await scroll(0, LENGTH / 20)
  await scroll(LENGTH / 20, 0)
  const lost = await scroll(0, LENGTH)
  if (list.scrollTop + list.clientHeight < LENGTH) throw new Error(`The list stopped at ${list.scrollTop}`)
  return lost
}
