import { makeAutoObservable } from 'mobx'

export class SnacksController {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  destroy(): void {}
}
