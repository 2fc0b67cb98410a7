import { makeAutoObservable, observableShallow } from 'mobx'
import { list, type Of, oneOf, record, text } from '../../api/records/shape'
import type { ChatAddress, ChatAttachment } from '../../platform/chatService'
import { currentTime } from '../../utils/currentTime'

const LetterState = {
  /** Waiting for its turn or on its way. */
  Sending: 'sending',
  /** To be tried again by itself. */
  Unanswered: 'unanswered',
  /** The same, but the service has stumbled over it for so long that what is written after it goes first. */
  Overtaken: 'overtaken',
  /** For good. */
  Refused: 'refused',
} as const
type LetterState = (typeof LetterState)[keyof typeof LetterState]

const attachment = {
  type: text,
  image_url: text,
  asset_url: text,
  title: text,
  mime_type: text,
}
const SavedLetter = record({
  id: text,
  type: text,
  chatId: text,
  /** The chat of the message that this one answers. */
  within: text,
  text,
  attachments: list(record(attachment)),
  createdAt: text,
  state: oneOf(LetterState),
})
const SavedPledge = record({ id: text, type: text, chatId: text })
const Saved = record({ letters: list(SavedLetter), pledges: list(SavedPledge) })

/** A message that the service does not have yet, as far as anybody knows. */
export interface Letter {
  id: string
  chat: ChatAddress
  text: string
  attachments: ChatAttachment[]
  createdAt: string
  state: LetterState
}

/** A message that is taken back: it tells of a decision that may fail, or its writer has given it up on its way. */
export interface Pledge {
  id: string
  chat: ChatAddress
}

const newId = (): string =>
  `${currentTime().toString(36)}-${Array.from({ length: 4 }, () => Math.random().toString(36).slice(2, 8)).join('-')}`

const chatOf = ({
  type = '',
  chatId = '',
  within,
}: { within?: string } & Of<typeof SavedPledge>): ChatAddress => ({
  type,
  id: chatId,
  ...(within && { within: { type, id: within } }),
})

/** What the user has written and the chat service does not have yet. It outlives the process. */
export class ChatOutbox {
  letters: Letter[] = []
  pledges: Pledge[] = []

  constructor() {
    makeAutoObservable(this, { letters: observableShallow, pledges: observableShallow }, { autoBind: true })
  }

  lettersTo(chatId: string): Letter[] {
    return this.letters.filter(({ chat }) => chat.id === chatId)
  }

  write({ type, id, within }: ChatAddress, written: string, attachments: ChatAttachment[] = []): Letter {
    const letter: Letter = {
      id: newId(),
      chat: { type, id, ...(within && { within: { type, id: within.id } }) },
      text: written,
      attachments,
      createdAt: new Date(currentTime()).toISOString(),
      state: LetterState.Sending,
    }
    this.letters.push(letter)
    return letter
  }

  setState({ id }: Letter, state: LetterState): void {
    this.letters = this.letters.map(letter => (letter.id === id ? { ...letter, state } : letter))
  }

  /** Whatever found no way before is tried again. */
  resume(): void {
    for (const letter of this.letters)
      if (letter.state === LetterState.Unanswered || letter.state === LetterState.Overtaken)
        this.setState(letter, LetterState.Sending)
  }

  /** Before something new is written there: what found no way keeps its place ahead of that. */
  resumeTo(chatId: string): void {
    for (const letter of this.lettersTo(chatId))
      if (letter.state === LetterState.Unanswered) this.setState(letter, LetterState.Sending)
  }

  drop({ id }: Pick<Letter, 'id'>): void {
    this.letters = this.letters.filter(letter => letter.id !== id)
  }

  has({ id }: Letter): boolean {
    return this.letters.some(letter => letter.id === id)
  }

  /** From now on the message is taken back unless `settle` says that it may stand. */
  pledge({ type, id }: ChatAddress, messageId = newId()): Pledge {
    const pledge = { id: messageId, chat: { type, id } }
    this.pledges.push(pledge)
    return pledge
  }

  settle({ id }: Pledge): void {
    this.pledges = this.pledges.filter(pledge => pledge.id !== id)
  }

  serialize(): Of<typeof Saved> {
    return {
      letters: this.letters.map(({ chat, ...letter }) => ({
        ...letter,
        type: chat.type,
        chatId: chat.id,
        within: chat.within?.id,
      })),
      pledges: this.pledges.map(({ id, chat }) => ({ id, type: chat.type, chatId: chat.id })),
    }
  }

  load(stored: unknown): void {
    const { letters = [], pledges = [] } = Saved(stored) ?? {}
    this.letters = letters.flatMap(letter => {
      const {
        id,
        text: written = '',
        attachments = [],
        createdAt = '',
        state = LetterState.Unanswered,
      } = letter
      return id ? { id, chat: chatOf(letter), text: written, attachments, createdAt, state } : []
    })
    this.pledges = pledges.flatMap(pledge => (pledge.id ? { id: pledge.id, chat: chatOf(pledge) } : []))
  }

  clear(): void {
    this.letters = []
    this.pledges = []
  }
}
