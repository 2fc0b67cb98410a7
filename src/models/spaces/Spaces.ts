import { makeAutoObservable } from 'mobx'

export class Spaces {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  serialize(): unknown[] {
    return []
  }

  load(_saved: unknown): void {}

  clear(): void {}
}
