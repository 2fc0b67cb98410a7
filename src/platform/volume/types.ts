/** The loudness that the user has set with the phone's buttons, from 0 to 1. */
export interface SystemVolume {
  get(): Promise<number>
  set(volume: number): void
  watch(listener: (volume: number) => void): () => void
}
