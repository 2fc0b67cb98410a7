const FRAME = 1000 / 60
const SCROLL_TIME = 38_000

const nextFrame = () => new Promise<number>(requestAnimationFrame)

const longest = (): Element => {
  const [list] = [...document.querySelectorAll('div')].filter(
    ({ scrollHeight, clientHeight }) => clientHeight > 0 && scrollHeight > 10 * clientHeight,
  )
  if (!list) throw new Error('There is no long list')
  return list
}

/** Scrolls the list to its end, as fast as a finger flicks it, and counts the frames that never came. */
export const framesLostInScroll = async (): Promise<number> => {
  const list = longest()
  const start = await nextFrame()
  let [last, lost] = [start, 0]
  while (last - start < SCROLL_TIME) {
    const now = await nextFrame()
    lost += Math.max(0, Math.round((now - last) / FRAME) - 1)
    last = now
    list.scrollTop = ((now - start) / SCROLL_TIME) * (list.scrollHeight - list.clientHeight)
  }
  return lost
}
