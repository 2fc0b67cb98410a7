import { makeAutoObservable } from 'mobx'

export class SocialCountersList {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  clear(): void {}
}
