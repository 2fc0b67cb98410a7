import type { Sound } from '../sounds/types'

export interface CallAudio {
  /** Sound goes the way of a call from now on, not that of music. */
  start(media: 'audio' | 'video'): void
  stop(): void
  /** Otherwise one holds the phone to the ear. */
  setLoudspeaker(isLoud: boolean): void
  /** What a caller hears until there is an answer. It goes the way of the call. */
  readonly dialing: Sound
}
