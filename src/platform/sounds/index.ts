import { createVideoPlayer, type VideoPlayer } from 'expo-video'
import { type SoundName, soundFiles } from './files'
import type { Sound } from './types'

/** A sound that the application carries with it. An endless one plays until it is stopped. */
export const createSound = (name: SoundName, isEndless = false): Sound => {
  let player: VideoPlayer | undefined
  return {
    play() {
      if (!player) {
        player = createVideoPlayer(soundFiles[name]())
        player.loop = isEndless
        player.staysActiveInBackground = true
      }
      if (player.playing) return
      player.currentTime = 0
      player.play()
    },
    stop: () => player?.pause(),
  }
}
