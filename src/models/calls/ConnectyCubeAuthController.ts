import { makeAutoObservable } from 'mobx'
import type { Root } from '../../core/Root'

export class ConnectyCubeAuthController {
  readonly model: Root
  isConnected = false

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  init(): void {}

  async connect(): Promise<void> {}

  logout(): void {}

  clear(): void {
    this.isConnected = false
  }
}
