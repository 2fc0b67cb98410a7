import { makeAutoObservable } from 'mobx'
import type { Root } from '../../core/Root'

export class PaymentController {
  readonly model: Root

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  clear(): void {}
}
