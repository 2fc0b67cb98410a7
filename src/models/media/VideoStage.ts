import { makeAutoObservable, observableRef } from 'mobx'

interface Playable {
  setPlaying(playing: boolean): void
}

/** One video of the whole application has a player: the one that was started last. */
class VideoStage {
  video?: Playable = undefined

  constructor() {
    makeAutoObservable(this, { video: observableRef }, { autoBind: true })
  }

  take(video: Playable): void {
    if (this.video === video) return
    this.video?.setPlaying(false)
    this.video = video
  }

  leave(video: Playable): void {
    video.setPlaying(false)
    if (this.video === video) this.video = undefined
  }
}

export const videoStage = new VideoStage()
