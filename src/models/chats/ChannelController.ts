import { makeAutoObservable, observableRef } from 'mobx'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { TINODE_CHATS_URL } from '../../core/config'
import type { ChatMember, ChatMessage } from '../../platform/chatService'
import type { ChatChannel } from './ChatChannel'
import { GetStreamChannelType } from './chatKinds'
import { WebChatPage } from './WebChatPage'

/**
 * One conversation of the web chat: with a user, or the main one of a space. The chat service keeps a chat beside
 * it, which is read only where its people or its threads are shown.
 */
export class ChannelController {
  readonly page = new WebChatPage()
  readonly type: string
  /** The other user, or the space. */
  readonly userId: string
  readonly channelId: string
  /** What somebody types there, only the page knows. So nothing but going back may close it. */
  readonly hasChanges = true
  /** The chat could not be read. */
  failed = false
  /** The message whose answers are shown. */
  thread?: ChatMessage = undefined

  constructor(userId: string, type: string, channelId = userId) {
    this.userId = userId
    this.type = type
    this.channelId = channelId
    makeAutoObservable(
      this,
      {
        page: false,
        type: false,
        userId: false,
        channelId: false,
        hasChanges: false,
        thread: observableRef,
      },
      { autoBind: true },
    )
  }

  get isDirectChat(): boolean {
    return this.type === GetStreamChannelType.Direct
  }

  get address(): string {
    return `${TINODE_CHATS_URL}?${this.isDirectChat ? 'direct' : 'main_space'}=${encodeURIComponent(this.userId)}`
  }

  get channel(): ChatChannel | undefined {
    return appProvider.application.model.getStreamChats.get(this.channelId)
  }

  get members(): readonly ChatMember[] {
    return this.channel?.members ?? []
  }

  get channelName(): string {
    if (!this.isDirectChat) return this.channel?.data.name ?? ''
    const { id } = appProvider.application.model.profile
    return this.members.find(({ user }) => user && user.id !== id)?.user?.name ?? ''
  }

  setFailed(failed: boolean): void {
    this.failed = failed
  }

  selectThread(message: ChatMessage): void {
    this.thread = message
    const backTo = { screen: AppScreens.Channel, params: this.routeParams }
    appProvider.application.navigate(AppScreens.Thread, { ctrl: this, backTo })
  }

  /** Each conversation has a screen of its own, and is found again there. */
  get routeParams(): { ctrl: ChannelController; key: string } {
    return { ctrl: this, key: this.address }
  }
}
