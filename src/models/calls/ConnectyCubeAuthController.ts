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

  /** The external id is the user's id in this application. */
  async findUserByExternalId(externalId: string): Promise<{ id: number }> {
    throw new Error(`No calls service to look for ${externalId}`)
  }

  logout(): void {}

  clear(): void {
    this.isConnected = false
  }
}
