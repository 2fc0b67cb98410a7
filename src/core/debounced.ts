import { appProvider } from './appProvider'

interface Debounced<Args extends unknown[]> {
  (...args: Args): void
  /** What was asked for and has not begun yet never does. */
  cancel(): void
}

/** Runs once a burst of calls has been over for so long, with what the last one said. */
export const debounced = <Args extends unknown[]>(
  run: (...args: Args) => void,
  milliseconds: number,
): Debounced<Args> => {
  let cancel: (() => void) | undefined
  const call = (...args: Args) => {
    cancel?.()
    cancel = appProvider.application.epoch.later(() => run(...args), milliseconds)
  }
  return Object.assign(call, { cancel: () => cancel?.() })
}
