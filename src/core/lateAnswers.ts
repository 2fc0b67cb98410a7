/** So many things the user has changed since the start. */
let changes = 0
/** Those that the answer knows which is taken in right now. */
let known = Number.POSITIVE_INFINITY

/** A moment between two changes of the user. */
export const thisMoment = (): number => changes

/** The server has just taken a change of the user. The result stands for it in `isUnknown`. */
export const noteChange = (): number => ++changes

/** Takes in what was asked for at that moment. */
export const asOf = <Result>(moment: number, take: () => Result): Result => {
  const before = known
  known = moment
  try {
    return take()
  } finally {
    known = before
  }
}

/** Whether the answer that is taken in was asked for before that change. It would undo it on the screen. */
export const isUnknown = (change: number): boolean => change > known
