import { computed, createAtom } from 'mobx'
import { appProvider } from '../core/appProvider'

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

/**
 * By which the services date what they store, whatever the device's own clock says. Whoever shows something of it is
 * drawn again as time passes.
 */
export const currentTime = (): number => {
  passing.reportObserved()
  return appProvider.application.api.now
}

const day = computed(() => new Date(currentTime()).setHours(0, 0, 0, 0))

/** When today began. Whoever shows something of it is drawn again at midnight. */
export const today = (): number => day.get()
