import { makeAutoObservable } from 'mobx'
import type { Root } from '../../core/Root'

export class CallHistoryList {
  readonly model: Root

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  serialize(): unknown[] {
    return []
  }

  load(_saved: unknown): void {}

  clear(): void {}
}
