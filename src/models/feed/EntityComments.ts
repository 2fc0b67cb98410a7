import { makeAutoObservable } from 'mobx'

export class EntityComments {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  clear(): void {}
}
