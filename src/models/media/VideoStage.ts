import { makeAutoObservable, observableRef } from 'mobx'

interface Playable {
  stop(place?: object): void
}

/** One video of the whole application has a player: the one that was started last. */
class VideoStage {
  video?: Playable = undefined
  /** Where on the screen it is, for a video that may be shown in several places. */
  place?: object = undefined

  constructor() {
    makeAutoObservable(this, { video: observableRef, place: observableRef }, { autoBind: true })
  }

  take(video: Playable, place?: object): void {
    if (this.video !== video) this.video?.stop()
    this.video = video
    this.place = place
  }

  leave(video: Playable, place?: object): void {
    video.stop(place)
    if (this.video === video && this.place === place) this.video = undefined
  }
}

export const videoStage = new VideoStage()
