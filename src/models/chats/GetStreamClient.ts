import { makeAutoObservable, observable, runInAction, when } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { appProvider } from '../../core/appProvider'
import { CHAT_SERVICE_URL, GETSTREAM_API_KEY } from '../../core/config'
import { asOf, thisMoment } from '../../core/lateAnswers'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import {
  type ChatAddress,
  type ChatEvent,
  ChatService,
  type ChatState,
  type ChatsQuestion,
  type Credentials,
} from '../../platform/chatService'
import type { ChatChannel } from './ChatChannel'
import { GetStreamChannelType } from './chatKinds'

const { Membership, SpaceAdministration, BrandRequest, BrandAmbassadorRequest } = GetStreamChannelType

/** Whose unread messages the badges count. */
const countedKinds: readonly string[] = [SpaceAdministration, BrandRequest, BrandAmbassadorRequest]
/** With these the service says that there is no such chat, or not for this user. Any other failure may pass. */
const CLOSED_TO_USER = [403, 404]
/** Milliseconds after which a request has failed. */
const TIMEOUT = 6000
/** Milliseconds between two attempts to connect. */
const FIRST_PAUSE = 1000
const LONGEST_PAUSE = 30_000
/** What the service gives at a time. */
export const CHATS_AT_ONCE = 30

/** The user's connection to the chats in which requests to spaces and brands are settled. */
export class GetStreamClient {
  readonly chatClient = new ChatService({
    address: CHAT_SERVICE_URL,
    apiKey: GETSTREAM_API_KEY,
    timeout: TIMEOUT,
  })
  /** From the first answer of the service until the user leaves, also while the network is lost. */
  connected = false
  /** How often the line has been opened. Lists read again then, since nobody has told them what happened. */
  connections = 0
  /** The chat on the screen. */
  activeChannel?: ChatAddress = undefined
  private readonly muted = observable.set<string>()
  private readonly model: Root
  private userId = ''
  private attempt?: Promise<void> = undefined
  private notificationToken = ''
  private stopHurrying?: () => void = undefined
  private pause = FIRST_PAUSE
  private cancelNext?: () => void = undefined
  private cancelCount?: () => void = undefined
  /** With a token that the service does not take. The profile holds the one that has taken its place. */
  private refused?: Credentials = undefined

  constructor(model: Root) {
    this.model = model
    makeAutoObservable<
      this,
      | 'model'
      | 'userId'
      | 'attempt'
      | 'notificationToken'
      | 'stopHurrying'
      | 'pause'
      | 'cancelNext'
      | 'cancelCount'
      | 'refused'
    >(
      this,
      {
        chatClient: false,
        ask: false,
        model: false,
        userId: false,
        attempt: false,
        notificationToken: false,
        stopHurrying: false,
        pause: false,
        cancelNext: false,
        cancelCount: false,
        refused: false,
      },
      { autoBind: true },
    )
  }

  get unreadAdminChannelsCount(): number {
    return this.model.getStreamChats.unreadAdmin.length
  }

  /** Archived ones among them. */
  get unreadBrandRequestsChannelsCount(): number {
    return this.model.getStreamChats.unreadBrandRequests.length
  }

  get unreadBrandRequestsChannelsFrozenCount(): number {
    return this.model.getStreamChats.unreadBrandRequests.filter(({ isFrozen }) => isFrozen).length
  }

  /** Whoever asks while an attempt is under way waits for the same one. One that fails is followed by another. */
  connect(): Promise<void> {
    const { logger, missedReads } = appProvider.application
    const { id, getStreamToken } = this.model.profile
    if (!getStreamToken)
      return Promise.reject(new ApiError('NetworkError', 'Profile does not contain streamToken'))
    if (this.userId !== id) this.disconnect()
    if (this.attempt) return this.attempt
    if (this.connected) {
      this.chatClient.hurry()
      void this.load()
      return Promise.resolve()
    }
    logger.info('GetStream.connect - Try to connect')
    this.cancelNext?.()
    const attempt = this.open().finally(() => {
      if (this.attempt !== attempt) return
      this.attempt = undefined
      if (!this.connected) return this.tryAgain()
      // What was asked for meanwhile found nobody.
      if (this.pause > FIRST_PAUSE) missedReads.repeat()
      this.pause = FIRST_PAUSE
    })
    this.userId = id
    this.attempt = attempt
    return attempt
  }

  private tryAgain(): void {
    const { epoch, logger } = appProvider.application
    const next = () => this.connect().catch(error => logger.info('GetStream.connect - Failed again', error))
    this.cancelNext = epoch.later(next, this.pause)
    this.pause = Math.min(this.pause * 2, LONGEST_PAUSE)
  }

  private async open(): Promise<void> {
    const { getProfile, logger, missedReads, deliverChatMessages } = appProvider.application
    const { profile } = this.model
    if (profile.getStreamToken === this.refused?.token) await getProfile()
    const user = { userId: profile.id, token: profile.getStreamToken ?? '' }
    await this.chatClient.connect(user, {
      onEvent: this.onEvent,
      onMuted: ids => runInAction(() => this.muted.replace(ids)),
      onLost: () => this.model.getStreamChats.setUnwatched(),
      onRecovered: () => {
        this.catchUp()
        missedReads.repeat()
      },
      onRefused: reason => {
        logger.error('GetStream - Refused', reason)
        this.refused = user
        if (!this.connected) return
        this.disconnect()
        this.tryAgain()
      },
    })
    logger.info('GetStream.connect - Success connected')
    runInAction(() => {
      this.connected = true
    })
    this.stopHurrying = missedReads.onRepeat(() => {
      this.chatClient.hurry()
      deliverChatMessages()
    })
    if (this.notificationToken) this.addDevice()
    this.catchUp()
  }

  /** The line stands, and nobody has told what happened before. */
  private catchUp(): void {
    this.connections++
    void this.load()
    appProvider.application.deliverChatMessages()
  }

  /** The counts keep their values, and the chats stay readable, until the user is back. */
  disconnect(): void {
    this.cancelNext?.()
    this.stopHurrying?.()
    this.stopHurrying = undefined
    this.attempt = undefined
    this.userId = ''
    this.connected = false
    this.chatClient.disconnect()
    this.model.getStreamChats.setUnwatched()
  }

  /** Reads the unread chats, and the one on the screen. What could not be read stays as it was, and is tried again. */
  private async load(): Promise<void> {
    const { activeChannel } = this
    const active = activeChannel && this.getChannel(activeChannel.type, activeChannel.id)
    const [offers, brands] = await Promise.allSettled([
      this.loadUnread({ type: { $in: [SpaceAdministration] }, frozen: false }),
      this.loadUnread({ type: { $in: [BrandRequest, BrandAmbassadorRequest] } }),
      active,
    ])
    if (!this.connected || [offers, brands].every(({ status }) => status === 'fulfilled')) return
    this.cancelNext?.()
    this.cancelNext = appProvider.application.epoch.later(() => void this.load(), LONGEST_PAUSE)
  }

  private async loadUnread(filter: { type: { $in: readonly string[] }; frozen?: boolean }): Promise<void> {
    const { channelList } = this.model.getStreamChats
    const asked = new Map(channelList.map(channel => [channel, channel.lastMessage]))
    const sort = [{ field: 'has_unread', direction: -1 } as const]
    const question = { filter: { ...filter, members: { $in: [this.userId] } }, sort, limit: CHATS_AT_ONCE }
    const channels = await this.findChats(question)
    runInAction(() => {
      const read = new Set(channels)
      for (const channel of channels) channel.setCounted(true)
      // The unread ones come first, and there may be more of them.
      const mayHaveMore = channels.length === CHATS_AT_ONCE && channels.every(({ unread }) => unread)
      // The others have been read elsewhere or have ended, unless somebody has just written there.
      for (const [channel, last] of asked)
        if (filter.type.$in.includes(channel.type) && !read.has(channel) && channel.lastMessage === last)
          mayHaveMore ? channel.setCounted(false) : channel.setRead()
    })
  }

  /**
   * Sends a request of the chat service, once more when the user's token was refused. The answer to a user who has signed
   * out since never comes.
   */
  readonly ask: ChatService['call'] = async (name, params, options) => {
    const { epoch } = appProvider.application
    let user: Credentials | undefined
    const send = async () => {
      if (!this.connected) await epoch.guard(this.connect())
      user = this.chatClient.user
      return epoch.guard(this.chatClient.call(name, params, options))
    }
    return send().catch(error => {
      if (!user || user !== this.refused) throw error
      return send()
    })
  }

  /** Takes chats in as they were when they were asked for. Whatever has been heard of them since stays. */
  private async read(ask: () => Promise<ChatState[]>): Promise<ChatChannel[]> {
    const { getStreamChats } = this.model
    if (!this.connected) await appProvider.application.epoch.guard(this.connect())
    const moment = thisMoment()
    const states = await ask()
    const take = () => states.flatMap(state => getStreamChats.addFromApi(state, this.userId) ?? [])
    return runInAction(() => asOf(moment, take))
  }

  findChats(question: ChatsQuestion): Promise<ChatChannel[]> {
    return this.read(async () => (await this.ask('findChats', question)).channels ?? [])
  }

  /** Reads a chat anew. */
  async openChat(chat: ChatAddress): Promise<ChatChannel | undefined> {
    const [channel] = await this.read(async () => [await this.ask('openChat', chat)])
    return channel
  }

  /** A chat with everything that is said in it from now on. */
  async getChannel(type: string, id: string): Promise<ChatChannel> {
    const { getStreamChats } = this.model
    const known = getStreamChats.get(id)
    if (known?.isWatched) return known
    const chat = { type: type.toLowerCase(), id }
    try {
      const channel = await this.openChat(chat)
      if (channel) return channel
    } catch (error) {
      if (ApiError.isApiError(error) && CLOSED_TO_USER.includes(error.httpStatus ?? 0))
        getStreamChats.remove(chat)
      throw error
    }
    throw new ApiError('no chat', `The chat service knows no chat ${id}`)
  }

  /** The conversation of the user with another, which begins now if there is none. */
  async createDirectChannel(userId: string): Promise<ChatChannel | undefined> {
    const members = [this.userId, userId].filter(Boolean)
    const question = { type: GetStreamChannelType.Direct, members }
    const [channel] = await this.read(async () => [await this.ask('openChatOf', question)])
    return channel
  }

  setActiveChannel(id: string, type: string): void {
    this.activeChannel = { id, type }
  }

  private onEvent({ kind, chat, data, message }: ChatEvent): void {
    const { getStreamChats, chatOutbox } = this.model
    const channel = getStreamChats.get(chat.id)
    // The service has it, whatever became of the answer to its sender.
    if (message) chatOutbox.drop(message)
    if (kind === 'message' && chatOutbox.pledges.some(({ id }) => id === message?.id))
      appProvider.application.deliverChatMessages()
    if (kind === 'entered' && chat.type === Membership) this.countJoinRequests()
    if (kind === 'left') getStreamChats.remove(chat)
    else if (!channel || kind === 'peopleChanged') {
      channel?.setUnwatched()
      if (channel || countedKinds.includes(chat.type))
        unattended(this.getChannel(chat.type, chat.id).then(({ setCounted }) => setCounted(true)))
    } else if (kind === 'read') channel.setRead()
    else if (kind === 'chatChanged' && data) channel.setData(data)
    else if (kind === 'message' && message) channel.receive(message, this.userId)
    else if (kind === 'messageChanged' && message) channel.take(message)
  }

  /** Somebody wants to join a space of the user. The list on the screen stays, lest a tap approve the wrong one. */
  private countJoinRequests(): void {
    this.cancelCount?.()
    this.cancelCount = when(
      () => !this.model.spaceJoinRequests.isOnScreen,
      () => unattended(appProvider.application.getSpaceJoinRequests()),
    )
  }

  isMuted({ id }: ChatAddress): boolean {
    return this.muted.has(id)
  }

  /** The service pushes the user's messages to this device from now on. */
  saveNotificationToken(token: string): void {
    this.notificationToken = token
    if (this.connected) this.addDevice()
  }

  private addDevice(): void {
    const { logger } = appProvider.application
    this.ask('addDevice', { id: this.notificationToken }).catch(error =>
      logger.error('Can not addDevice for chatClient', error),
    )
  }

  /** Speaks for a user who has signed out. */
  removeDevice(id: string, user: Credentials): Promise<unknown> {
    return this.chatClient.call('removeDevice', { id }, { user })
  }

  /** Sign-out: the next user finds neither chats nor counts of this one. */
  clear(): void {
    this.disconnect()
    this.cancelCount?.()
    this.refused = undefined
    this.notificationToken = ''
    this.activeChannel = undefined
    this.muted.clear()
  }
}
