import { makeAutoObservable } from 'mobx'

export class StartAnimationController {
  playing = true

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  start(): void {
    setTimeout(this.stop, 3000)
  }

  stop(): void {
    this.playing = false
  }
}
