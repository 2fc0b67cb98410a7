import { makeAutoObservable } from 'mobx'
import type { Root } from '../../core/Root'

export class GeoPosition {
  readonly model: Root

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  serialize(): Record<string, unknown> {
    return {}
  }

  load(_saved: unknown): void {}
}
