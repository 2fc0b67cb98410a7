import { makeAutoObservable, observable } from 'mobx'
import { isUnknown, noteChange } from '../../core/lateAnswers'
import type { ChatAddress, ChatState } from '../../platform/chatService'
import { ChatChannel } from './ChatChannel'
import { GetStreamChannelType } from './chatKinds'

/** Every chat that has been read, each one once. All lists and screens show these. */
export class GetStreamChats {
  private readonly byId = observable.map<string, ChatChannel>([], { deep: false })
  /** Chats that were taken from the user, or taken away altogether, and when. */
  private readonly gone = observable.map<string, number>()

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get channelList(): ChatChannel[] {
    return [...this.byId.values()]
  }

  get(id: string): ChatChannel | undefined {
    return this.byId.get(id)
  }

  isGone(id: string): boolean {
    return this.gone.has(id)
  }

  addFromApi(state: ChatState, ownId: string): ChatChannel | undefined {
    const { id, type = '' } = state.channel ?? {}
    if (!id) return undefined
    const channel = this.byId.get(id) ?? new ChatChannel({ id, type })
    channel.setFromApi(state, ownId)
    // It has been taken away since, though it still counts in the page that names it.
    if (isUnknown(this.gone.get(id) ?? 0)) return channel
    this.byId.set(id, channel)
    this.gone.delete(id)
    return channel
  }

  remove({ id }: Pick<ChatAddress, 'id'>): void {
    this.byId.delete(id)
    this.gone.set(id, noteChange())
  }

  /** Whoever turns to a chat again asks again: it may have been given back unheard. */
  forgetGone(id: string): void {
    this.gone.delete(id)
  }

  /** Nothing is told any more: whoever opens one of them reads it again. */
  setUnwatched(): void {
    for (const channel of this.byId.values()) channel.setUnwatched()
  }

  private unreadOf(...types: GetStreamChannelType[]): ChatChannel[] {
    const kinds: readonly string[] = types
    return this.channelList.filter(
      ({ type, unread, isCounted }) => isCounted && unread > 0 && kinds.includes(type),
    )
  }

  /** Archived letters to administrators do not count. */
  get unreadAdmin(): ChatChannel[] {
    return this.unreadOf(GetStreamChannelType.SpaceAdministration).filter(({ isFrozen }) => !isFrozen)
  }

  /** Archived or not. */
  get unreadBrandRequests(): ChatChannel[] {
    const { BrandRequest, BrandAmbassadorRequest } = GetStreamChannelType
    return this.unreadOf(BrandRequest, BrandAmbassadorRequest)
  }

  clear(): void {
    this.byId.clear()
    this.gone.clear()
  }
}
