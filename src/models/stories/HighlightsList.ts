import { makeAutoObservable } from 'mobx'

export class HighlightsList {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  clear(): void {}
}
