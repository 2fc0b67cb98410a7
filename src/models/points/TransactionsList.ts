import { makeAutoObservable } from 'mobx'

export class TransactionsList {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  clear(): void {}
}
