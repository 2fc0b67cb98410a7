import { makeAutoObservable } from 'mobx'

export class Session {
  accessToken = ''

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get isAuthorized(): boolean {
    return this.accessToken !== ''
  }

  serialize(): Record<string, unknown> {
    return {}
  }

  load(_saved: unknown): void {}

  clear(): void {
    this.accessToken = ''
  }
}
