import { host } from './host'

/** What native code answers that nobody has written an answer for. */
export const silence = {
  value: undefined,
  now: () => undefined,
  later: async () => {
    if (host.refuses) throw new Error('The system refuses')
    return null
  },
}
