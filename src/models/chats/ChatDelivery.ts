import { runInAction, when } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import type { ChatAddress, ChatMessage } from '../../platform/chatService'
import type { Letter, Pledge } from './ChatOutbox'

/**
 * Milliseconds after which a message is tried again that the service stumbles over or has no time for. What was written
 * after it waits so long for its turn, and no longer.
 */
const PAUSES = [1000, 2000, 5000, 10_000, 20_000]
/** An answer can get lost while the line stands. Then nothing but time says when to try again. */
const NEXT_TRY = 20_000

interface Decision {
  /** What the chat is told. */
  text: string
  decide(): Promise<unknown>
}

/**
 * Brings what stands in the outbox to the chat service, the messages of each chat one after another, and takes back what
 * is not to stand there. Whatever is on its way for a user who signs out ends with the epoch.
 */
export class ChatDelivery {
  private readonly model: Root
  /** The chats into which something is being sent. */
  private busy = new Set<string>()
  /** Decisions on their way. */
  private deciding = new Set<string>()
  /** Messages to be taken back that were not there yet. */
  private missing = new Set<string>()
  /** The latest change of each message that is being changed. */
  private changes = new Map<string, Promise<unknown>>()
  private cancelNextTry?: () => void

  constructor(model: Root) {
    this.model = model
  }

  /** Whatever found no way to the service before. */
  deliver(): void {
    const { chatOutbox } = this.model
    this.cancelNextTry?.()
    chatOutbox.resume()
    for (const id of new Set(chatOutbox.letters.map(({ chat }) => chat.id))) void this.deliverTo(id)
    for (const pledge of chatOutbox.pledges) if (!this.deciding.has(pledge.id)) void this.settle(pledge)
  }

  private deliverLater(): void {
    this.cancelNextTry?.()
    this.cancelNextTry = appProvider.application.epoch.later(() => this.deliver(), NEXT_TRY)
  }

  async deliverTo(chatId: string): Promise<void> {
    const { busy } = this
    if (busy.has(chatId)) return
    busy.add(chatId)
    const next = () => this.model.chatOutbox.lettersTo(chatId).find(({ state }) => state === 'sending')
    for (let letter = next(); letter; letter = next()) await this.send(letter)
    busy.delete(chatId)
  }

  /** For a chat that is about to close and takes no message any more. Resolves once nothing is on its way. */
  async deliverLastTo(chatId: string): Promise<void> {
    const { chatOutbox } = this.model
    chatOutbox.resumeTo(chatId)
    void this.deliverTo(chatId)
    const isOnItsWay = () => chatOutbox.lettersTo(chatId).some(({ state }) => state === 'sending')
    await appProvider.application.epoch.guard(when(() => !isOnItsWay()))
  }

  private async send(letter: Letter, attempt = 0): Promise<void> {
    const { chatOutbox, getStreamClient, getStreamChats } = this.model
    const { epoch, logger } = appProvider.application
    const { id, chat, text, attachments } = letter
    try {
      const message = await getStreamClient
        .ask('sendMessage', { chat, message: { id, text, attachments } })
        .then(answer => answer.message)
        // It may have arrived before, when the answer got lost.
        .catch(error => this.find(letter, error))
      runInAction(() => {
        if (message) getStreamChats.get((chat.within ?? chat).id)?.receive(message, message.user?.id ?? '')
        chatOutbox.drop(letter)
      })
    } catch (error) {
      if (!ApiError.isApiError(error) || !error.httpStatus) {
        logger.info('A message waits for the network', error)
        for (const waiting of chatOutbox.lettersTo(chat.id))
          if (waiting.state === 'sending') chatOutbox.setState(waiting, 'unanswered')
        this.deliverLater()
      } else if (!ApiError.isPassing(error)) chatOutbox.setState(letter, 'refused')
      else if (attempt === PAUSES.length) {
        chatOutbox.setState(letter, 'overtaken')
        this.deliverLater()
      } else {
        await new Promise<void>(resolve => epoch.later(resolve, PAUSES[attempt] ?? 0))
        if (chatOutbox.has(letter)) await this.send(letter, attempt + 1)
      }
    }
  }

  private async find({ id, chat }: Letter, refusal: unknown): Promise<ChatMessage> {
    if (!ApiError.isApiError(refusal) || !refusal.httpStatus) throw refusal
    const { messages } = await this.model.getStreamClient.ask('getMessages', { chat, around: id })
    const found = messages?.find(message => message.id === id)
    if (found) return found
    throw refusal
  }

  /** Changes a message once the change before has its answer, so that none overtakes another. */
  async change<T>(messageId: string, send: () => Promise<T>): Promise<T> {
    const { changes } = this
    const turn = Promise.allSettled([changes.get(messageId)]).then(send)
    changes.set(messageId, turn)
    try {
      return await turn
    } finally {
      if (changes.get(messageId) === turn) changes.delete(messageId)
    }
  }

  /** The message may have been on its way for longer than anybody waited. */
  giveUp(letter: Letter): void {
    const { chatOutbox } = this.model
    const { id, chat, state } = letter
    chatOutbox.drop(letter)
    if (state !== 'refused') void this.settle(chatOutbox.pledge(chat.within ?? chat, id), true)
  }

  /**
   * Tells the chat of a decision and then makes it, since a decided chat takes no more messages. When the decision
   * fails, the message is taken back.
   */
  async decide(chat: ChatAddress, { text, decide }: Decision): Promise<void> {
    const { chatOutbox, getStreamClient } = this.model
    await this.deliverLastTo(chat.id)
    const pledge = chatOutbox.pledge(chat)
    const { id } = pledge
    this.deciding.add(id)
    await getStreamClient
      .ask('sendMessage', { chat, message: { id, text, attachments: [] } })
      .catch(error => appProvider.application.logger.info('The chat was not told of the decision', error))
    try {
      await decide()
      chatOutbox.settle(pledge)
    } catch (error) {
      void this.settle(pledge, ApiError.isRefusal(error))
      throw error
    } finally {
      this.deciding.delete(id)
    }
  }

  /** Takes a message back that is not to stand. Whether a decision was made, the chat tells by being closed. */
  private async settle(pledge: Pledge, isRefused = false): Promise<void> {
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
        if (this.missing.delete(id)) return chatOutbox.settle(pledge)
        this.missing.add(id)
      }
      this.deliverLater()
    }
  }

  /** What is still on its way knows only what belongs to its own user. */
  clear(): void {
    this.cancelNextTry?.()
    this.busy = new Set()
    this.deciding = new Set()
    this.missing = new Set()
    this.changes = new Map()
  }
}
