import type { ChatChannel } from '../../models/chats/ChatChannel'
import type { Letter } from '../../models/chats/ChatOutbox'
import { getChatTitle } from '../../models/chats/chatTitles'
import type { ChatAddress, ChatAttachment, ChatMessage } from '../../platform/chatService'
import { strings } from '../../translations'
import { operations } from './operations'

/** So much of a chat is read before it opens. */
const MOST_PAGES = 6

interface Decision {
  /** What the chat is told. */
  message: string
  decide(): Promise<unknown>
}

/** What people do in a request chat. */
export const chatsMessagesOperations = operations({
  /** The message shows at once. It stays, with its text, until the service has it or the user gives it up. */
  sendChatMessage(chat: ChatAddress, text: string, attachments: ChatAttachment[] = []): void {
    const { chatOutbox, chatDelivery } = this.model
    chatOutbox.resumeTo(chat.id)
    chatOutbox.write(chat, text, attachments)
    void chatDelivery.deliverTo(chat.id)
  },

  sendChatMessageAgain(letter: Letter): void {
    const { chatOutbox, chatDelivery } = this.model
    chatOutbox.setState(letter, 'sending')
    void chatDelivery.deliverTo(letter.chat.id)
  },

  giveChatMessageUp(letter: Letter): void {
    this.model.chatDelivery.giveUp(letter)
  },

  /** Whatever found no way to the service before. */
  deliverChatMessages(): void {
    this.model.chatDelivery.deliver()
  },

  async loadOlderChatMessages(chat: ChatChannel): Promise<void> {
    const { oldestId: before, hasOlder } = chat
    if (!before || !hasOlder) return
    chat.setLacksOlder(false)
    try {
      const { messages = [] } = await this.model.getStreamClient.ask('getMessages', { chat, before })
      if (chat.oldestId === before) chat.addOlder(messages)
    } catch (error) {
      chat.setLacksOlder(true)
      throw error
    }
  },

  /** Back to the first new one. Whoever was away for longer than that finds the rest by scrolling. */
  async loadUnreadChatMessages(chat: ChatChannel): Promise<void> {
    const { id } = this.model.profile
    for (let page = 1; page < MOST_PAGES && chat.lacksUnread(id); page++)
      await this.loadOlderChatMessages(chat)
  },

  async loadChatAnswers(answers: ChatChannel): Promise<void> {
    const { getStreamClient, profile } = this.model
    const { messages } = await getStreamClient.ask('getMessages', { chat: answers })
    answers.setFromApi({ messages }, profile.id)
  },

  /** The badge falls at once. Should the service not hear of it, it counts again after the next connection. */
  markChatRead(chat: ChatChannel): void {
    chat.setRead()
    this.model.getStreamClient
      .ask('markRead', chat)
      .catch(error => this.logger.info('The chat service does not know what was read', error))
  },

  /** When the service does not take the new text, the user goes on with it. */
  async editChatMessage(chat: ChatChannel, edited: ChatMessage, text: string): Promise<void> {
    const { id, attachments = [] } = edited
    const own = attachments.filter(({ og_scrape_url }) => !og_scrape_url)
    const draft = this.model.chatDrafts.open(chat.id)
    const change = draft.send(edited, text)
    const send = () => this.model.getStreamClient.ask('editMessage', { id, text, attachments: own })
    const isOvertaken = () => !draft.isSending(change)
    const isMade = await this.changeChatMessage(chat, id, send, now => now?.text === text || isOvertaken())
    // A message that was deleted meanwhile may take the change as well, and nobody would ever read it.
    if (!isOvertaken()) draft.settle(change, isMade && !chat.isDeleted(id))
  },

  deleteChatMessage(chat: ChatChannel, { id }: ChatMessage): Promise<boolean> {
    this.model.chatDrafts.open(chat.id).forget(id)
    return this.changeChatMessage(
      chat,
      id,
      () => this.model.getStreamClient.ask('deleteMessage', { id }),
      now => !now,
    )
  },

  /** One for each user: another takes its place, the same one again takes it back. */
  reactToChatMessage(chat: ChatChannel, message: ChatMessage, type: string): Promise<boolean> {
    const { getStreamClient, profile } = this.model
    const { id } = message
    const isOwn = (now?: ChatMessage) =>
      now?.latest_reactions?.some(reaction => reaction.user_id === profile.id && reaction.type === type) ??
      false
    const wasOwn = isOwn(message)
    return this.changeChatMessage(
      chat,
      id,
      () => getStreamClient.ask(wasOwn ? 'takeReactionBack' : 'react', { id, type }),
      now => isOwn(now) !== wasOwn,
    )
  },

  /** Resolves with whether it was made. */
  async changeChatMessage(
    chat: ChatChannel,
    id: string,
    change: () => Promise<{ message?: ChatMessage }>,
    isMade: (now?: ChatMessage) => boolean,
  ): Promise<boolean> {
    const read = async () => {
      const { messages = [] } = await this.model.getStreamClient.ask('getMessages', { chat, around: id })
      for (const message of messages) chat.take(message)
      return messages.find(message => message.id === id && !message.deleted_at)
    }
    try {
      const answer = await this.confirmed(this.model.chatDelivery.change(id, change), read, isMade)
      if (answer?.message) chat.take(answer.message)
      return true
    } catch (error) {
      this.showRefusal(error)
      return false
    }
  },

  async muteChat(chat: ChatChannel, muted: boolean): Promise<void> {
    const { getStreamClient, profile } = this.model
    try {
      // The service tells by itself whom it has muted.
      const isMuted = async () => getStreamClient.isMuted(chat)
      await this.confirmed(getStreamClient.ask('mute', { chat, muted }), isMuted, now => now === muted)
    } catch (error) {
      return this.showRefusal(error)
    }
    const reader = { userId: profile.id, isSupport: profile.isSupport }
    this.showMuted(getChatTitle(chat, reader).join(' '), muted)
  },

  /** Says whether a chat may disturb the user from now on. */
  showMuted(name: string, muted: boolean): void {
    const state = strings(muted ? 'common.muted' : 'common.unmuted')
    this.showSnackMessage([strings('notifications.from'), name, state].join(' '))
  },

  /** Resolves with whether it was made. */
  async decideInChat(chat: ChatAddress, { message, decide }: Decision): Promise<boolean> {
    try {
      await this.model.chatDelivery.decide(chat, { text: strings(message), decide })
      return true
    } catch (error) {
      this.showUndecided(chat, error)
      return false
    }
  },

  showUndecided({ id }: ChatAddress, error: unknown): void {
    // Somebody else was faster, or the answer got lost.
    if (this.model.getStreamChats.get(id)?.isFrozen)
      this.showSnackMessageWithCloseIcon(strings('common.chat.archived'))
    else this.showRefusal(error)
  },
})
