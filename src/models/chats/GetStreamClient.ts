import { makeAutoObservable } from 'mobx'

/** The chats in which requests to spaces and brands are settled. */
export class GetStreamClient {
  unreadAdminChannelsCount = 0
  unreadBrandRequestsChannelsCount = 0
  unreadBrandRequestsChannelsFrozenCount = 0

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  clear(): void {
    this.unreadAdminChannelsCount = 0
    this.unreadBrandRequestsChannelsCount = 0
    this.unreadBrandRequestsChannelsFrozenCount = 0
  }
}
