import { makeAutoObservable } from 'mobx'

export class Complaints {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  clear(): void {}
}
