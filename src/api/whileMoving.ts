/**
 * Runs one exchange until it has stood still for the given time. Work that reports its steps through
 * `moved` may take as long as it needs; for all other work this is its whole time.
 */
export const whileMoving = async <T>(
  patience: number,
  ended: AbortSignal | undefined,
  run: (signal: AbortSignal, moved: () => void) => Promise<T>,
): Promise<T> => {
  const control = new AbortController()
  const abort = () => control.abort()
  if (ended?.aborted) throw new Error('Nobody waits for this any more')
  ended?.addEventListener('abort', abort)
  let timer = setTimeout(abort, patience)
  const moved = () => {
    clearTimeout(timer)
    timer = setTimeout(abort, patience)
  }
  try {
    return await run(control.signal, moved)
  } catch (failure) {
    throw control.signal.aborted ? new Error(`Nothing moved for ${patience} ms`) : failure
  } finally {
    clearTimeout(timer)
    ended?.removeEventListener('abort', abort)
  }
}
