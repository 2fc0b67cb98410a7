/*
 * Reports how far a finger or a mouse has pulled a scroll view down from its top. Touch and mouse
 * events feed the same `press`, `move` and `release`, which share the starting point and two
 * flags; `onRelease` follows only if a pull had begun.
 */
import { CLICK } from '../../utils/pressGate'

type Point = Pick<MouseEvent, 'clientX' | 'clientY'>

interface Pull {
  /** How far, in points, since the list is at its top. */
  onPull(distance: number): void
  onRelease(): void
}

/** Follows a finger or a mouse that drags a scroll view down at its top. Gives back what ends that. */
export const followPull = (frame: HTMLElement, { onPull, onRelease }: Pull): (() => void) => {
  let start: Point | undefined
  let isPressed = false
  let isPulling = false

  const press = (point?: Point) => {
    start = point
    isPressed = true
  }
  const move = (event: Event, point: Point | undefined, slop = 0) => {
    if (!isPressed || !point) return
    // While the list is scrolled there is no start, so the distance counts from where the pointer
    // is when the top is reached, not from the press.
    if (frame.firstElementChild?.scrollTop) start = undefined
    else start ??= point
    if (!start) return
    const distance = point.clientY - start.clientY
    if (!isPulling) {
      // A finger that has gone 5 across and 3 down is not pulling, and nothing counts until the
      // next press.
      if (Math.abs(point.clientX - start.clientX) > Math.max(slop, Math.abs(distance))) isPressed = false
      if (!isPressed || distance <= slop) return
      isPulling = true
      frame.style.userSelect = 'none'
    }
    if (event.cancelable) event.preventDefault()
    // Back above its start a pull stays a pull, of distance 0.
    onPull(Math.max(0, distance))
  }
  const release = () => {
    const hasPulled = isPulling
    isPressed = false
    isPulling = false
    frame.style.userSelect = ''
    if (hasPulled) onRelease()
    return hasPulled
  }

  const end = new AbortController()
  const { signal } = end
  frame.addEventListener('touchstart', ({ touches }) => press(touches[0]), { signal, passive: true })
  // `move` cancels the event to keep the browser from scrolling, which a passive listener could
  // not do.
  frame.addEventListener('touchmove', event => move(event, event.touches[0]), { signal, passive: false })
  frame.addEventListener('touchend', release, { signal })
  frame.addEventListener('touchcancel', release, { signal })

  frame.addEventListener('mousedown', event => event.button === 0 && press(event), { signal })
  window.addEventListener('mousemove', event => move(event, event, CLICK), { signal })
  // The click comes after `mouseup`, so it is swallowed only when that ended a pull.
  window.addEventListener('mouseup', () => release() && ignoreClick(), { signal })
  frame.addEventListener('dragstart', event => event.preventDefault(), { signal })
  return () => end.abort()
}

/** What lies under a released mouse has not been clicked. */
export const ignoreClick = () =>
  window.addEventListener('click', event => event.stopPropagation(), {
    capture: true,
    once: true,
    signal: AbortSignal.timeout(50),
  })
