import { createSound } from '../sounds'
import type { CallAudio } from './types'

/** A computer has no earpiece. */
export const callAudio: CallAudio = {
  start() {},
  stop() {},
  setLoudspeaker() {},
  dialing: createSound('dialing', true),
}
