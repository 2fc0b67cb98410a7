import { makeAutoObservable } from 'mobx'
import type { Root } from './Root'

/** The backend's line to the signed-in user. */
export class Channel {
  readonly model: Root

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  joinChannel(): void {}
  disconnect(): void {}
  destroy(): void {}
}
