import { makeAutoObservable } from 'mobx'

export class Profile {
  id = ''
  verified = false

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  serialize(): Record<string, unknown> {
    return {}
  }

  load(_saved: unknown): void {}

  clear(): void {}

  destroy(): void {}
}
