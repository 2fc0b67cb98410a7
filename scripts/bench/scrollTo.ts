import { moveFor } from './steps'

/** Points in a second of a list that a finger has flicked. */
const SPEED = 2000

const longest = (): Element => {
  const [list] = [...document.querySelectorAll('div')].filter(
    ({ scrollHeight, clientHeight }) => clientHeight > 0 && scrollHeight > 10 * clientHeight,
  )
  if (!list) throw new Error('There is no long list')
  return list
}

/** Scrolls the list on the page as a finger does. Gives back where its lower edge has come to. */
export const scrollTo = async (offset: number): Promise<number> => {
  const list = longest()
  const start = list.scrollTop
  await moveFor((Math.abs(offset - start) / SPEED) * 1000, progress => {
    list.scrollTop = start + progress * (offset - start)
  })
  return list.scrollTop + list.clientHeight
}
