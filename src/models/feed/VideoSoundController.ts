import { makeAutoObservable } from 'mobx'
import type { Root } from '../../core/Root'
import { systemVolume } from '../../platform/volume'

/** What a switch turns on when the phone itself is silent. */
const QUIET = 0.1

/** Whether videos have sound, and how loud it is. They begin without, and follow the phone's buttons. */
export class VideoSoundController {
  readonly model: Root
  soundMuted = true
  /** From 0 to 1. */
  volume = 0
  /** What the sound returns to when it is switched on. */
  initialVolume = 0
  private stopWatching: () => void

  constructor(model: Root) {
    this.model = model
    let isOver = false
    this.stopWatching = () => {
      isOver = true
    }
    makeAutoObservable<this, 'stopWatching'>(this, { model: false, stopWatching: false }, { autoBind: true })
    const follow = (volume: number) => {
      if (isOver) return
      this.setInitialVolume(volume)
      this.setVolume(volume)
      this.stopWatching = systemVolume.watch(this.onSystemVolume)
    }
    void systemVolume.get().then(follow, () => follow(0))
  }

  private onSystemVolume(volume: number): void {
    if (!this.model.appCtrl?.isAppInActiveStatus) this.soundMuted = true
    if (volume === this.volume && volume > 0) return
    this.setSoundMuted(volume <= 0)
    this.volume = Math.max(0, volume)
  }

  /** The user's switch. */
  toggleSoundMuted(muted: boolean): void {
    this.soundMuted = muted
    if (muted) {
      this.initialVolume = this.volume
      this.volume = 0
      return
    }
    this.volume = this.initialVolume || QUIET
    if (!this.initialVolume) systemVolume.set(QUIET)
  }

  /** Advertisements have sound unless the user has switched it off. */
  checkForMuteAndVolumeAndSetMutedOff(): void {
    if (this.volume) this.setSoundMuted(false)
  }

  /** During a call only the user's switch turns the sound on: the other side is to be heard. */
  setSoundMuted(muted: boolean): void {
    if (muted || !this.model.callServiceController.isActiveCall) this.soundMuted = muted
  }

  setVolume(volume: number): void {
    this.volume = volume
  }

  setInitialVolume(volume: number): void {
    this.initialVolume = volume
  }

  destroy(): void {
    this.stopWatching()
  }
}
