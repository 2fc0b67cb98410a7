import { framesLost } from '../framesLost'

const SCROLL_TIME = 38_000

const longest = (): Element => {
  const [list] = [...document.querySelectorAll('div')].filter(
    ({ scrollHeight, clientHeight }) => clientHeight > 0 && scrollHeight > 10 * clientHeight,
  )
  if (!list) throw new Error('There is no long list')
  return list
}

/** Scrolls the list to its end, as fast as a finger flicks it. */
export const framesLostInScroll = (): Promise<number> => {
  const list = longest()
  return framesLost(SCROLL_TIME, progress => {
    list.scrollTop = progress * (list.scrollHeight - list.clientHeight)
  })
}
