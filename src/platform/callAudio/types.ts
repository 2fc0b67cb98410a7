export interface CallAudio {
  /** Sound goes the way of a call from now on, not that of music. */
  start(media: 'audio' | 'video'): void
  stop(): void
  /** Otherwise one holds the phone to the ear. */
  setLoudspeaker(isLoud: boolean): void
}
