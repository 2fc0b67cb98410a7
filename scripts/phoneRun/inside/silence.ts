import { host } from './host'

/** For answers that a system may owe to the application. */
export const mayRefuse = (): void => {
  if (host.refuses) throw new Error('The system refuses')
}

/** What native code answers that nobody has written an answer for. */
export const silence = {
  value: undefined,
  now: () => undefined,
  later: async () => {
    mayRefuse()
    return null
  },
}
