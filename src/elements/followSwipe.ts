/** Points that a finger moves before it means something, and further up or down than which it scrolls. */
const SLOP = 10
/** Points that turn a page, and how many milliseconds a quick swipe counts for more. */
const ENOUGH = 75
const MOMENTUM = 200

interface Swipe {
  onPress(): void
  onStart(): void
  /** How far to the right, in points. */
  onMove(distance: number): void
  /** The way it went: 1 is to the right, and 0 was not far enough. */
  onRelease(turn: number): void
}

/** Follows a finger or a mouse that drags something sideways. Gives back what ends that. */
export const followSwipe = (frame: HTMLElement, { onPress, onStart, onMove, onRelease }: Swipe) => {
  let start: PointerEvent | undefined
  let last: PointerEvent | undefined
  let speed = 0
  let isSwiping = false

  const press = (event: PointerEvent) => {
    // Two fingers make a picture larger.
    if (!event.isPrimary) return release()
    if (event.button !== 0) return
    start = last = event
    speed = 0
    onPress()
  }
  const move = (event: PointerEvent) => {
    if (!start || !last || !event.isPrimary) return
    const distance = event.clientX - start.clientX
    if (!isSwiping) {
      if (Math.abs(event.clientY - start.clientY) > Math.max(SLOP, Math.abs(distance))) start = undefined
      if (!start || Math.abs(distance) <= SLOP) return
      isSwiping = true
      onStart()
    }
    speed = (event.clientX - last.clientX) / Math.max(1, event.timeStamp - last.timeStamp)
    last = event
    onMove(distance)
  }
  const release = (event?: PointerEvent) => {
    if (isSwiping && start && last) {
      const distance = last.clientX - start.clientX
      // Whoever has held still before letting go meant no more than that.
      const push = event && event.timeStamp - last.timeStamp < MOMENTUM / 2 ? MOMENTUM * speed : 0
      const way = distance * push > 0 ? distance + push : distance
      onRelease(event && Math.abs(way) >= ENOUGH ? Math.sign(way) : 0)
    }
    start = undefined
    isSwiping = false
  }

  const end = new AbortController()
  const { signal } = end
  frame.addEventListener('pointerdown', press, { signal })
  window.addEventListener('pointermove', move, { signal })
  window.addEventListener('pointerup', event => event.isPrimary && release(event), { signal })
  window.addEventListener('pointercancel', () => release(), { signal })
  frame.addEventListener('dragstart', event => event.preventDefault(), { signal })
  return () => end.abort()
}
