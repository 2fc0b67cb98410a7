import { makeAutoObservable } from 'mobx'

export class GetStreamChats {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  clear(): void {}
}
