import { makeAutoObservable } from 'mobx'

export class GetStreamClient {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  destroy(): void {}
}
