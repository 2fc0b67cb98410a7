import { createAtom } from 'mobx'

/** Milliseconds. Words such as "5 seconds" are behind by no more than that. */
const PACE = 5000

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
