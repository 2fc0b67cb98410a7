import { actionBound, makeAutoObservable, observable, observableRef, observableShallow } from 'mobx'
import { list, number, type Of, record, text } from '../../api/records/shape'
import { ChatMessage } from '../../platform/chatService'
import { keptPicture } from '../kit/keptPicture'
import { DraftAttachment } from './DraftAttachment'

const SavedDraft = record({
  text,
  files: list(record({ address: text, url: text, filename: text, mime: text, size: number })),
  /** The latest stands last. */
  changes: list(record({ edited: ChatMessage, text })),
})

type SavedFile = NonNullable<Of<typeof SavedDraft>['files']>[number]

/** Another text for a message that the service has. */
interface Change {
  edited: ChatMessage
  text: string
  /**
   * What has failed comes back once the user writes nothing else or turns to the message. Should the process end before
   * a change has arrived, the user goes on with it.
   */
  state: 'begun' | 'sent' | 'failed'
}

const changeOf = (change: Change): Change => observable(change, { edited: observableRef })

/** What is being written in one chat: the next message, and above it whatever the user is changing. */
export class ChatDraft {
  private letter = ''
  private files: DraftAttachment[] = []
  /** The latest stands last. */
  private changes: Change[] = []
  /** The user has written on since the latest change began or was sent. */
  private isTouched = false

  constructor() {
    makeAutoObservable<this, 'files' | 'changes'>(
      this,
      { files: observableShallow, changes: observableShallow },
      { autoBind: true },
    )
  }

  private get begun(): Change | undefined {
    return this.changes.findLast(({ state }) => state === 'begun')
  }

  /** The message whose text is being changed. */
  get edited(): ChatMessage | undefined {
    return this.begun?.edited
  }

  get text(): string {
    return this.begun?.text ?? this.letter
  }

  get attachments(): DraftAttachment[] {
    return this.begun ? [] : this.files
  }

  get isEmpty(): boolean {
    return !this.text.trim() && this.attachments.length === 0
  }

  get canSend(): boolean {
    return !this.isEmpty && this.attachments.every(({ address }) => address !== '')
  }

  setText(written: string): void {
    if (this.begun) this.begun.text = written
    else this.letter = written
    this.isTouched = true
  }

  /** Nothing that the user has written gives way to it. */
  offer(written: string): void {
    if (this.isEmpty) this.setText(written)
  }

  /** It goes with the next message, also while the user changes another one. */
  attach(attachment: DraftAttachment): void {
    this.files.push(attachment)
    this.isTouched = true
  }

  detach(attachment: DraftAttachment): void {
    attachment.stay.abort()
    this.files = this.files.filter(other => other !== attachment)
  }

  /** Whoever has begun to change it already goes on with what they have written. */
  edit(edited: ChatMessage): void {
    if (this.begun?.text === this.begun?.edited.text) this.drop(this.begun)
    const known = this.changes.findLast(({ edited: { id }, state }) => id === edited.id && state !== 'sent')
    this.drop(known)
    const written = known?.text ?? edited.text ?? ''
    // The field takes the focus for each new one.
    this.changes.push(changeOf({ edited: { ...edited }, text: written, state: 'begun' }))
    this.isTouched = false
  }

  /** The latest change of a message is the one that counts. */
  send(edited: ChatMessage, written: string): Change {
    const change = changeOf({ edited, text: written, state: 'sent' })
    this.changes = [...this.changes.filter(other => other.edited.id !== edited.id), change]
    this.isTouched = false
    return change
  }

  /** What was made of that message before does not come back, whatever becomes of it. */
  forget(messageId: string): void {
    this.changes = this.changes.filter(({ edited, state }) => edited.id !== messageId || state === 'begun')
  }

  /** A message reads as its writer has changed it, though the service may still have to hear of that. */
  withChange(message: ChatMessage): ChatMessage {
    const change = this.changes.find(({ edited, state }) => edited.id === message.id && state === 'sent')
    return change ? { ...message, text: change.text } : message
  }

  /** Until it is settled, or the user has changed the message once more or deleted it. */
  isSending(change: Change): boolean {
    return this.changes.includes(change)
  }

  settle(change: Change, isMade: boolean): void {
    if (isMade) this.drop(change)
    else change.state = 'failed'
  }

  /** What was on its way when the process ended has arrived after all. */
  recognise(messages: readonly ChatMessage[]): void {
    const isMade = ({ edited, text: written }: Change) =>
      edited.text !== written && messages.some(now => now.id === edited.id && now.text === written)
    this.changes = this.changes.filter(change => !isMade(change))
    this.takeUp()
  }

  private get failed(): Change | undefined {
    return this.changes.find(({ state }) => state === 'failed')
  }

  /** There is a change that has failed, and nothing that the user is writing. */
  get canTakeUp(): boolean {
    return this.failed !== undefined && !this.begun && (this.isEmpty || !this.isTouched)
  }

  takeUp(): void {
    if (this.canTakeUp && this.failed) this.edit(this.failed.edited)
  }

  /** It was sent or given up, and what was being written before a change comes back. */
  clear(): void {
    if (this.begun) this.drop(this.begun)
    else Object.assign(this, { letter: '', files: [] })
  }

  /** The message whose text is being changed has been deleted. What the user has made of it joins the next one. */
  outlive(): void {
    const { begun } = this
    this.drop(begun)
    if (begun && begun.text !== begun.edited.text)
      this.letter = [this.letter, begun.text].filter(Boolean).join('\n')
  }

  private drop(change?: Change): void {
    this.changes = this.changes.filter(other => other !== change)
  }

  private get realChanges(): Change[] {
    return this.changes.filter(({ edited, text: written }) => edited.text !== written)
  }

  get isWorthKeeping(): boolean {
    return this.letter.trim() !== '' || this.files.length > 0 || this.realChanges.length > 0
  }

  serialize(): Of<typeof SavedDraft> {
    return {
      text: this.letter,
      files: this.files.map(({ address, media: { url, filename, mime, size } }) => ({
        ...(address ? { address } : { url }),
        filename,
        mime,
        size,
      })),
      changes: this.realChanges.map(({ edited, text: written }) => ({ edited, text: written })),
    }
  }

  load({ text: written = '', files = [], changes = [] }: Of<typeof SavedDraft>): void {
    this.letter = written
    this.files = files.flatMap(({ address, filename = '', mime = '', size = 0 }) =>
      address ? new DraftAttachment({ url: address, filename, mime, size }, address) : [],
    )
    for (const { edited, text: changed = '' } of changes) {
      if (!edited) continue
      this.edit(edited)
      this.setText(changed)
    }
    for (const file of files) if (!file.address) void this.findAgain(file)
  }

  /** The process ended before it was sent, which the user can ask for once more if it is still on the device. */
  private async findAgain({ url, filename = '', mime = '', size = 0 }: SavedFile): Promise<void> {
    const kept = await keptPicture(url)
    if (!kept) return
    const attachment = new DraftAttachment({ url: kept, filename, mime, size })
    attachment.setFailed(true)
    this.attach(attachment)
  }
}

/** What is being written in each chat. It outlives screens, connections and the process. */
export class ChatDrafts {
  private readonly byId = observable.map<string, ChatDraft>([], { deep: false })

  constructor() {
    // Views begin a draft while they are drawn.
    makeAutoObservable(this, { open: actionBound }, { autoBind: true })
  }

  open(chatId: string): ChatDraft {
    const known = this.byId.get(chatId)
    if (known) return known
    const draft = new ChatDraft()
    this.byId.set(chatId, draft)
    return draft
  }

  serialize(): Record<string, object> {
    const written = [...this.byId].filter(([, draft]) => draft.isWorthKeeping)
    return Object.fromEntries(written.map(([id, draft]) => [id, draft.serialize()]))
  }

  load(saved: unknown): void {
    if (typeof saved !== 'object' || saved === null) return
    for (const [id, value] of Object.entries(saved)) {
      const draft = SavedDraft(value)
      if (draft) this.open(id).load(draft)
    }
  }

  clear(): void {
    this.byId.clear()
  }
}
