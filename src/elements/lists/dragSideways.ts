/*
 * Turns the mouse, and on request its wheel, into changes of a strip's `scrollLeft`. A press on
 * the strip notes where it began; moves and the release are heard on the window, so a drag goes on
 * outside the strip.
 */
import { isRTL } from '../../translations'
import { CLICK } from '../../utils/pressGate'
import { ignoreClick } from './followPull'

/** The press that a strip follows: one that lies in another comes first. */
let taken: MouseEvent | undefined

/** Lets a mouse move a strip as a finger does. Gives back what ends that. */
export const dragSideways = (strip: HTMLElement, followsWheel: boolean): (() => void) => {
  let start: { x: number; y: number; offset: number } | undefined
  let isDragged = false

  const press = (event: MouseEvent) => {
    // The event bubbles from the inner strip to the outer, which finds it in `taken` and stays
    // still. A strip with nothing to scroll leaves the press to the outer one.
    if (event.button !== 0 || event === taken || strip.scrollWidth <= strip.clientWidth) return
    taken = event
    start = { x: event.clientX, y: event.clientY, offset: strip.scrollLeft }
  }
  const move = (event: MouseEvent) => {
    if (!start) return
    const distance = event.clientX - start.x
    if (!isDragged) {
      // A move that is more vertical than sideways gives up the whole press, not just this event.
      if (Math.abs(event.clientY - start.y) > Math.max(CLICK, Math.abs(distance))) start = undefined
      if (!start || Math.abs(distance) <= CLICK) return
      isDragged = true
      strip.style.userSelect = 'none'
    }
    event.preventDefault()
    // From an offset of 100, a mouse 30 to the right gives 70.
    strip.scrollLeft = start.offset - distance
  }
  const release = () => {
    if (isDragged) ignoreClick()
    start = undefined
    isDragged = false
    strip.style.userSelect = ''
  }
  const roll = (event: WheelEvent) => {
    const { scrollLeft } = strip
    strip.scrollLeft += isRTL ? -event.deltaY : event.deltaY
    // Once the end is reached `scrollLeft` stays as it was, and the page gets the wheel.
    if (strip.scrollLeft !== scrollLeft && event.cancelable) event.preventDefault()
  }

  const end = new AbortController()
  const { signal } = end
  strip.addEventListener('mousedown', press, { signal })
  window.addEventListener('mousemove', move, { signal })
  window.addEventListener('mouseup', release, { signal })
  strip.addEventListener('dragstart', event => event.preventDefault(), { signal })
  if (followsWheel) strip.addEventListener('wheel', roll, { signal, passive: false })
  return () => end.abort()
}
