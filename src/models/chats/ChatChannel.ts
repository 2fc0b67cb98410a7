import { makeAutoObservable, observableRef } from 'mobx'
import { isUnknown, noteChange } from '../../core/lateAnswers'
import {
  type ChatAddress,
  type ChatData,
  type ChatMember,
  type ChatMessage,
  type ChatState,
  MESSAGES_AT_ONCE,
} from '../../platform/chatService'

const timeOf = ({ created_at = '' }: ChatMessage): string => created_at

const isNewer = (one: ChatMessage, other: ChatMessage): boolean =>
  (one.updated_at ?? '') > (other.updated_at ?? '')

/** One chat of the service, as far as it has been read. */
export class ChatChannel implements ChatAddress {
  readonly id: string
  readonly type: string
  readonly within?: ChatAddress
  data: ChatData
  members: readonly ChatMember[] = []
  /** The user is of the side that decides. */
  isModerator = false
  /** From the oldest to the newest, those among them that have been deleted, since late news may still speak of them. */
  private held: readonly ChatMessage[] = []
  hasOlder = true
  /** The older ones were asked for and never came. */
  lacksOlder = false
  /** Messages of others that the user has not seen. */
  unread = 0
  /** The badges count it. What only a list has found is no news, or they would climb with every page of that. */
  isCounted = false
  /** A decision of the user is on its way, whatever screen it was made on. */
  isDeciding = false
  /** Everything that happens here is told, since the connection stands. */
  isWatched = false
  /** When the user last read it, and when it was last said to have changed, for answers that come later. */
  private lastReading = 0
  private lastChange = 0

  constructor({ id, type, within }: ChatAddress) {
    this.id = id
    this.type = type
    this.within = within
    this.data = { id, type }
    makeAutoObservable<this, 'held' | 'lastReading' | 'lastChange'>(
      this,
      {
        id: false,
        type: false,
        within: false,
        data: observableRef,
        members: observableRef,
        held: observableRef,
        lastReading: false,
        lastChange: false,
      },
      { autoBind: true },
    )
  }

  get messages(): readonly ChatMessage[] {
    return this.held.filter(({ deleted_at, parent_id }) => !deleted_at && (this.within || !parent_id))
  }

  /** What has been heard of the answers to one of its messages. */
  answersTo(messageId: string): readonly ChatMessage[] {
    return this.held.filter(({ parent_id }) => parent_id === messageId)
  }

  get lastMessage(): ChatMessage | undefined {
    return this.messages.at(-1)
  }

  /** Where the reader left off, as far as it has been read. */
  firstUnread(userId: string): ChatMessage | undefined {
    return this.unread ? this.messages.filter(({ user }) => user?.id !== userId).at(-this.unread) : undefined
  }

  /** The reader left off further up than has been read. */
  lacksUnread(userId: string): boolean {
    return this.hasOlder && this.unread > 0 && !this.firstUnread(userId)
  }

  get lastMessageAt(): string {
    return this.lastMessage?.created_at ?? this.data.last_message_at ?? ''
  }

  get isFrozen(): boolean {
    return this.data.frozen ?? false
  }

  has(messageId: string): boolean {
    return this.held.some(({ id }) => id === messageId)
  }

  /** As far as that has been heard. */
  isDeleted(messageId: string): boolean {
    return this.held.some(({ id, deleted_at }) => id === messageId && deleted_at)
  }

  /** The chat as the service says it is. Whatever has been heard since that was written stays. */
  setFromApi(state: ChatState, ownId: string): void {
    const { channel, members, membership, read, messages = [] } = state
    if (channel && !isUnknown(this.lastChange)) this.data = channel
    if (members) this.members = members
    this.isModerator = membership?.is_moderator ?? false

    const [first] = messages
    const last = messages.at(-1)
    const newer = this.held.filter(message => !last || timeOf(message) > timeOf(last))
    const before = this.held.filter(message => first && timeOf(message) < timeOf(first))
    // Between what is held and what has come, something may be missing.
    const meets = this.held.some(({ id }) => id === first?.id)
    const known = new Map(this.held.map(message => [message.id, message]))
    const current = messages.map(message => {
      const old = known.get(message.id)
      return old && isNewer(old, message) ? old : message
    })
    if (!meets) this.hasOlder = messages.length >= MESSAGES_AT_ONCE
    this.held = [...(meets ? before : []), ...current, ...newer]

    const own = read?.find(({ user }) => user?.id === ownId)
    const since = newer.filter(({ user, deleted_at }) => user?.id !== ownId && !deleted_at)
    if (own && !isUnknown(this.lastReading)) this.unread = (own.unread_messages ?? 0) + since.length
    this.isWatched = true
  }

  setData(data: ChatData): void {
    this.data = { ...this.data, ...data }
    this.lastChange = noteChange()
  }

  /** Somebody has written, here or on another of the user's devices. */
  receive(message: ChatMessage, ownId: string): void {
    const isOwn = message.user?.id === ownId
    if (isOwn) this.setRead()
    else if (!this.has(message.id) && !message.parent_id) {
      this.unread++
      this.isCounted = true
    }
    this.take(message)
  }

  /** A message is as it says, unless something later is known. */
  take(message: ChatMessage): void {
    const at = this.held.findIndex(({ id }) => id === message.id)
    const known = this.held[at]
    if (known) {
      if (isNewer(known, message)) return
      if (message.deleted_at && !known.deleted_at && this.unread) this.countOut(known)
      this.held = this.held.with(at, message)
      return
    }
    const [oldest] = this.held
    // It would stand above a gap.
    if (oldest && this.hasOlder && timeOf(message) < timeOf(oldest)) return
    const place = this.held.findLastIndex(other => timeOf(other) <= timeOf(message)) + 1
    this.held = this.held.toSpliced(place, 0, message)
  }

  /** An unread message that is deleted was never to be read. */
  private countOut(message: ChatMessage): void {
    const newest = this.messages.slice(-this.unread)
    if (newest.includes(message)) this.unread--
  }

  setDeciding(isDeciding: boolean): void {
    this.isDeciding = isDeciding
  }

  setCounted(isCounted: boolean): void {
    this.isCounted = isCounted
  }

  setLacksOlder(lacks: boolean): void {
    this.lacksOlder = lacks
  }

  /** The next messages above the oldest. */
  addOlder(messages: readonly ChatMessage[]): void {
    this.hasOlder = messages.length >= MESSAGES_AT_ONCE
    this.held = [...messages.filter(({ id }) => !this.has(id)), ...this.held]
  }

  get oldestId(): string | undefined {
    return this.held[0]?.id
  }

  setRead(): void {
    this.unread = 0
    this.lastReading = noteChange()
  }

  setUnwatched(): void {
    this.isWatched = false
  }
}
