import { type SoundName, soundFiles } from './files'
import type { Sound } from './types'

/** A sound that the application carries with it. An endless one plays until it is stopped. */
export const createSound = (name: SoundName, isEndless = false): Sound => {
  let audio: HTMLAudioElement | undefined
  return {
    play() {
      if (typeof Audio === 'undefined' || (audio && !audio.paused)) return
      audio ??= new Audio(soundFiles[name]())
      audio.loop = isEndless
      audio.currentTime = 0
      // A browser is silent until its user has touched the page. What it could not load counts as playing for ever.
      audio.play().catch(() => {
        if (audio?.error) audio = undefined
      })
    },
    stop: () => audio?.pause(),
  }
}
