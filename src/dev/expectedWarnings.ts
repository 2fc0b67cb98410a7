/** Routes carry the very objects that their screens show. Nobody writes them down or reads them back. */
const EXPECTED = 'Non-serializable values were found in the navigation state'

/** Every other warning is shown. */
export const silenceExpectedWarnings = (): void => {
  const { warn } = console
  console.warn = (...said: unknown[]) => {
    if (!String(said[0]).startsWith(EXPECTED)) warn(...said)
  }
}
