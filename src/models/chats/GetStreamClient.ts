import { makeAutoObservable } from 'mobx'

export class GetStreamClient {
  /** Chats with something unread; each chat counts in one of them. */
  unreadAdminChannelsCount = 0
  unreadBrandRequestsChannelsCount = 0
  unreadBrandRequestsChannelsFrozenCount = 0

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  async connect(): Promise<void> {}

  disconnect(): void {}

  /** The service pushes the user's messages to this device from now on. */
  saveNotificationToken(_token: string): void {}

  /** To be called while the user is still connected. */
  deleteNotificationToken(): void {}

  destroy(): void {}
}
