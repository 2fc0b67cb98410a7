import { makeAutoObservable } from 'mobx'

export class SpotlightTourController {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get isActive(): boolean {
    return false
  }

  serialize(): Record<string, unknown> {
    return {}
  }

  load(_saved: unknown): void {}

  clear(): void {}
}
