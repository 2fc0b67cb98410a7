import { createAtom } from 'mobx'

/** Milliseconds. Words such as "5 minutes" stay true for so long. */
const PACE = 30_000

let clock: ReturnType<typeof setInterval>
const passing = createAtom(
  'time',
  () => {
    clock = setInterval(() => passing.reportChanged(), PACE)
  },
  () => clearInterval(clock),
)

/** Whoever shows something of it is drawn again as time passes. */
export const currentTime = (): number => {
  passing.reportObserved()
  return Date.now()
}
