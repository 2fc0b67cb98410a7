import { unattended } from '../core/operations/operations'

/** How long an answer may keep its control from being pressed again. */
const LONGEST_WORK = 1000

/** Two taps of one hasty finger are no further apart than this, in milliseconds and in points. */
const DOUBLE_TAP = { time: 300, distance: 24 }

/** A mouse that moves further than so many points has dragged something, and clicked nothing. */
export const CLICK = 5

/** What a phone's or a browser's event tells of a press; each has its own name for the time. */
interface Tap {
  pageX: number
  pageY: number
  timestamp?: number
  timeStamp?: number
  /** Which of several quick clicks it is. Only browsers count them. */
  detail?: number
}

const timeOf = ({ timestamp, timeStamp }: Tap): number => timestamp ?? timeStamp ?? performance.now()

const isSecondTap = (tap: Tap, first: Tap): boolean =>
  (tap.detail ?? 2) > 1 &&
  timeOf(tap) - timeOf(first) < DOUBLE_TAP.time &&
  Math.hypot(tap.pageX - first.pageX, tap.pageY - first.pageY) < DOUBLE_TAP.distance

/** The last press on the whole screen. */
let last: { control: object; tap: Tap } | undefined

/**
 * Each control has one. It runs what a tap asks for, and ignores further taps while that is at work: but not
 * for long, since an answer may never come. What nobody waits for with a finger on a button may have more patience.
 * It also ignores the second tap of a double tap whose first has only just brought the control under the finger.
 */
export const createPressGate = (patience = LONGEST_WORK) => {
  let startedAt = Number.NEGATIVE_INFINITY
  const press = (run: () => unknown, tap?: Tap): void => {
    if (tap) {
      const before = last
      const strayed = before && before.control !== press && isSecondTap(tap, before.tap)
      // The whole event would keep a screen in memory, with all that stood on it.
      const { pageX, pageY } = tap
      last = { control: strayed ? before.control : press, tap: { pageX, pageY, timeStamp: timeOf(tap) } }
      if (strayed) return
    }
    const now = performance.now()
    if (now - startedAt < patience) return
    const work = run()
    if (!(work instanceof Promise)) return
    startedAt = now
    unattended(
      work.finally(() => {
        startedAt = Number.NEGATIVE_INFINITY
      }),
    )
  }
  return press
}
