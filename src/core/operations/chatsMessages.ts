import { runInAction, when } from 'mobx'
import { ApiError } from '../../api/ApiError'
import type { ChatChannel } from '../../models/chats/ChatChannel'
import type { Letter, Pledge } from '../../models/chats/ChatOutbox'
import { getChatTitle } from '../../models/chats/chatTitles'
import type { ChatAddress, ChatAttachment, ChatMessage } from '../../platform/chatService'
import { strings } from '../../translations'
import { operations } from './operations'

/** The chats into which something is being sent, each message after the one before. */
const busy = new Set<string>()
/** Decisions on their way. */
const deciding = new Set<string>()
/** Messages that the service has stumbled over for so long that what is written after them goes first. */
const overtaken = new Set<string>()
/** Messages to be taken back that were not there yet. */
const missing = new Set<string>()

const hasNoAnswer = (error: unknown): boolean => ApiError.isApiError(error) && !error.httpStatus

/**
 * Milliseconds after which a message is tried again that the service stumbles over or has no time for. What was written
 * after it waits so long for its turn, and no longer.
 */
const PAUSES = [1000, 2000, 5000, 10_000, 20_000]
/** An answer can get lost while the line stands. Then nothing but time says when to try again. */
const NEXT_TRY = 20_000
let cancelNextTry: (() => void) | undefined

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
    this.resumeLettersTo(chat.id)
    this.model.chatOutbox.write(chat, text, attachments)
    void this.deliverLettersTo(chat.id)
  },

  /** Whatever found no way before keeps its place ahead of what comes now. */
  resumeLettersTo(chatId: string): void {
    const { chatOutbox } = this.model
    for (const letter of chatOutbox.lettersTo(chatId))
      if (letter.state === 'unanswered' && !overtaken.has(letter.id)) chatOutbox.setState(letter, 'sending')
  },

  /** For a chat that is about to close and takes no message any more. Resolves once nothing is on its way. */
  async deliverLastLettersTo(chatId: string): Promise<void> {
    this.resumeLettersTo(chatId)
    void this.deliverLettersTo(chatId)
    const isOnItsWay = () => this.model.chatOutbox.lettersTo(chatId).some(({ state }) => state === 'sending')
    await this.epoch.guard(when(() => !isOnItsWay()))
  },

  /** Whatever found no way to the service before. */
  deliverChatMessages(): void {
    const { letters, pledges } = this.model.chatOutbox
    cancelNextTry?.()
    for (const letter of letters)
      if (letter.state === 'unanswered') this.model.chatOutbox.setState(letter, 'sending')
    for (const id of new Set(letters.map(({ chat }) => chat.id))) void this.deliverLettersTo(id)
    for (const pledge of pledges) if (!deciding.has(pledge.id)) void this.settlePledge(pledge)
  },

  deliverChatMessagesLater(): void {
    cancelNextTry?.()
    cancelNextTry = this.epoch.later(() => this.deliverChatMessages(), NEXT_TRY)
  },

  sendChatMessageAgain(letter: Letter): void {
    this.model.chatOutbox.setState(letter, 'sending')
    void this.deliverLettersTo(letter.chat.id)
  },

  /** It may have been on its way for longer than anybody waited. */
  giveChatMessageUp(letter: Letter): void {
    const { chatOutbox } = this.model
    const { id, chat, state } = letter
    chatOutbox.drop(letter)
    if (state !== 'refused') void this.settlePledge(chatOutbox.pledge(chat.within ?? chat, id), true)
  },

  async deliverLettersTo(chatId: string): Promise<void> {
    const { chatOutbox } = this.model
    if (busy.has(chatId)) return
    busy.add(chatId)
    const { signal } = this.epoch
    const next = () => chatOutbox.lettersTo(chatId).find(({ state }) => state === 'sending')
    try {
      for (let letter = next(); letter && !signal.aborted; letter = next()) await this.deliverLetter(letter)
    } finally {
      busy.delete(chatId)
      // The next user has written in the same chat meanwhile.
      if (next()) void this.deliverLettersTo(chatId)
    }
  },

  async deliverLetter(letter: Letter, attempt = 0): Promise<void> {
    const { chatOutbox, getStreamClient, getStreamChats } = this.model
    const { id, chat, text, attachments } = letter
    const { signal } = this.epoch
    try {
      if (!getStreamClient.connected) await getStreamClient.connect()
      if (signal.aborted) return
      const message = await getStreamClient.chatClient
        .call('sendMessage', { chat, message: { id, text, attachments } })
        .then(answer => answer.message)
        // It may have arrived before, when the answer got lost.
        .catch(error => this.findChatMessage(letter, error))
      if (signal.aborted) return
      runInAction(() => {
        if (message) getStreamChats.get((chat.within ?? chat).id)?.receive(message, message.user?.id ?? '')
        chatOutbox.drop(letter)
      })
    } catch (error) {
      if (signal.aborted) return
      if (hasNoAnswer(error) || !ApiError.isApiError(error)) {
        this.logger.info('A message waits for the network', error)
        for (const waiting of chatOutbox.lettersTo(chat.id))
          if (waiting.state === 'sending') chatOutbox.setState(waiting, 'unanswered')
        this.deliverChatMessagesLater()
      } else if (!ApiError.isPassing(error)) chatOutbox.setState(letter, 'refused')
      else if (attempt === PAUSES.length) {
        overtaken.add(letter.id)
        chatOutbox.setState(letter, 'unanswered')
        this.deliverChatMessagesLater()
      } else {
        await new Promise<unknown>(resolve => {
          signal.addEventListener('abort', resolve)
          this.epoch.later(() => resolve(undefined), PAUSES[attempt] ?? 0)
        })
        if (!signal.aborted && chatOutbox.has(letter)) await this.deliverLetter(letter, attempt + 1)
      }
    }
  },

  async findChatMessage({ id, chat }: Letter, refusal: unknown): Promise<ChatMessage> {
    if (hasNoAnswer(refusal)) throw refusal
    const { messages } = await this.model.getStreamClient.chatClient.call('getMessages', { chat, around: id })
    const found = messages?.find(message => message.id === id)
    if (found) return found
    throw refusal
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
    const { messages = [] } = await this.model.getStreamClient.ask('getMessages', { chat: answers })
    answers.addOlder(messages)
  },

  /** The badge falls at once. Should the service not hear of it, it counts again after the next connection. */
  markChatRead(chat: ChatChannel): void {
    chat.setRead()
    this.model.getStreamClient
      .ask('markRead', chat)
      .catch(error => this.logger.info('The chat service does not know what was read', error))
  },

  /** When the service does not take the new text, the user goes on with it. */
  async editChatMessage(chat: ChatChannel, message: ChatMessage, text: string): Promise<void> {
    const { id, attachments = [] } = message
    const own = attachments.filter(({ og_scrape_url }) => !og_scrape_url)
    const change = this.model.getStreamClient.ask('editMessage', { id, text, attachments: own })
    const draft = this.model.chatDrafts.open(chat.id)
    const isMade = await this.changeChatMessage(chat, id, change, now => now?.text === text)
    if (!isMade && !draft.edited) draft.edit(message, text)
  },

  deleteChatMessage(chat: ChatChannel, { id }: ChatMessage): Promise<boolean> {
    return this.changeChatMessage(
      chat,
      id,
      this.model.getStreamClient.ask('deleteMessage', { id }),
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
      getStreamClient.ask(wasOwn ? 'takeReactionBack' : 'react', { id, type }),
      now => isOwn(now) !== wasOwn,
    )
  },

  /** Resolves with whether it was made. The chat may tell of it though the answer gets lost. */
  async changeChatMessage(
    chat: ChatChannel,
    id: string,
    change: Promise<{ message?: ChatMessage }>,
    isMade: (now?: ChatMessage) => boolean,
  ): Promise<boolean> {
    try {
      const { message } = await change
      if (message) chat.take(message)
      return true
    } catch (error) {
      if (isMade(chat.messages.find(message => message.id === id))) return true
      this.showRefusal(error)
      return false
    }
  },

  async muteChat(chat: ChatChannel, muted: boolean): Promise<void> {
    const { getStreamClient, profile } = this.model
    try {
      await getStreamClient.ask('mute', { chat, muted })
    } catch (error) {
      // The service may have told of it though the answer got lost.
      if (getStreamClient.isMuted(chat) !== muted) return this.showRefusal(error)
    }
    const reader = { userId: profile.id, isSupport: profile.isSupport }
    this.showMuted(getChatTitle(chat, reader).join(' '), muted)
  },

  /** Says whether a chat may disturb the user from now on. */
  showMuted(name: string, muted: boolean): void {
    const state = strings(muted ? 'common.muted' : 'common.unmuted')
    this.showSnackMessage([strings('notifications.from'), name, state].join(' '))
  },

  /**
   * Tells the chat of a decision and then makes it, since a decided chat takes no more messages. When the decision
   * fails, the message is taken back. Resolves with whether it was made.
   */
  async decideInChat(chat: ChatAddress, { message, decide }: Decision): Promise<boolean> {
    const { chatOutbox, getStreamClient } = this.model
    await this.deliverLastLettersTo(chat.id)
    const pledge = chatOutbox.pledge(chat)
    deciding.add(pledge.id)
    const text = strings(message)
    const told = getStreamClient.ask('sendMessage', {
      chat,
      message: { id: pledge.id, text, attachments: [] },
    })
    await told.catch(error => this.logger.info('The chat was not told of the decision', error))
    try {
      await decide()
      chatOutbox.settle(pledge)
      return true
    } catch (error) {
      void this.settlePledge(pledge, !hasNoAnswer(error))
      this.showUndecided(chat, error)
      return false
    } finally {
      deciding.delete(pledge.id)
    }
  },

  showUndecided({ id }: ChatAddress, error: unknown): void {
    // Somebody else was faster, or the answer got lost.
    if (this.model.getStreamChats.get(id)?.isFrozen)
      this.showSnackMessageWithCloseIcon(strings('common.chat.archived'))
    else this.showRefusal(error)
  },

  /** Takes the message of a decision back that was not made. Whether it was made, the chat tells by being closed. */
  async settlePledge(pledge: Pledge, isRefused = false): Promise<void> {
    const { chatOutbox, getStreamClient, getStreamChats } = this.model
    const { id, chat } = pledge
    try {
      const { channel } = isRefused ? {} : await getStreamClient.ask('openChat', chat)
      if (!channel?.frozen) {
        const { message } = await getStreamClient.ask('deleteMessage', { id })
        if (message) getStreamChats.get(chat.id)?.take(message)
      }
      chatOutbox.settle(pledge)
    } catch (error) {
      if (!ApiError.isPassing(error)) {
        if (missing.delete(id)) return chatOutbox.settle(pledge)
        missing.add(id)
      }
      this.deliverChatMessagesLater()
    }
  },
})
