import { makeAutoObservable } from 'mobx'

/** The chats in which requests to spaces and brands are settled. */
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

  clear(): void {
    this.unreadAdminChannelsCount = 0
    this.unreadBrandRequestsChannelsCount = 0
    this.unreadBrandRequestsChannelsFrozenCount = 0
  }
}
