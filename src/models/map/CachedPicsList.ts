import { makeAutoObservable } from 'mobx'

export class CachedPicsList {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  serialize(): Record<string, unknown> {
    return {}
  }

  load(_saved: unknown): void {}
}
