import { TINODE_CHATS_URL } from '../../core/config'
import { GetStreamChannelType } from './chatKinds'
import { WebChatPage } from './WebChatPage'

/** One conversation of the web chat: with a user, or the main one of a space. */
export class ChannelController {
  readonly page = new WebChatPage()
  readonly type: string
  /** The other user, or the space. */
  readonly userId: string

  constructor(userId: string, type: string) {
    this.userId = userId
    this.type = type
  }

  get isDirectChat(): boolean {
    return this.type === GetStreamChannelType.Direct
  }

  get address(): string {
    return `${TINODE_CHATS_URL}?${this.isDirectChat ? 'direct' : 'main_space'}=${encodeURIComponent(this.userId)}`
  }
}
