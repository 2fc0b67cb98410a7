import { actionBound, makeAutoObservable, observable, observableRef, observableShallow } from 'mobx'
import { list, number, type Of, record, text } from '../../api/records/shape'
import { type ChatAttachment, ChatMessage } from '../../platform/chatService'
import { keptPicture } from '../kit/keptPicture'
import type { PickedMedia } from '../media/PickedMedia'

/** A picture or file that goes along with the next message. It is sent as soon as it is picked. */
export class DraftAttachment {
  readonly media: Pick<PickedMedia, 'url' | 'filename' | 'mime' | 'size'>
  /** Where the service keeps it, once it is there. */
  address = ''
  /** Between 0 and 1. */
  progress = 0
  failed = false
  /** Ends when the user takes it out again. */
  readonly stay = new AbortController()

  constructor(media: DraftAttachment['media'], address = '') {
    this.media = media
    this.address = address
    makeAutoObservable(this, { media: false, stay: false }, { autoBind: true })
  }

  get isPicture(): boolean {
    return this.media.mime.startsWith('image/')
  }

  setProgress(progress: number): void {
    this.progress = progress
  }

  setAddress(address: string): void {
    this.address = address
  }

  setFailed(failed: boolean): void {
    this.failed = failed
  }

  /** How the message names it. */
  get attachment(): ChatAttachment {
    const { filename, mime, size } = this.media
    return this.isPicture
      ? { type: 'image', image_url: this.address, title: filename }
      : { type: 'file', asset_url: this.address, title: filename, mime_type: mime, file_size: size }
  }
}

/** Texts and files that are not sent yet. */
interface Written {
  text: string
  attachments: DraftAttachment[]
  /** The message whose text is being changed. */
  edited?: ChatMessage
  /** What had to give way to that change: another one, or at last the next message. */
  aside?: Written
}

/** What waits is saved too, and may still get a picture. */
const setAside = (written: Written): Written => observable(written, {}, { deep: false })

const nothing = (): Written => ({ text: '', attachments: [], edited: undefined, aside: undefined })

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
}

/** What is being written in one chat. */
export class ChatDraft implements Written {
  text = ''
  attachments: DraftAttachment[] = []
  edited?: ChatMessage = undefined
  aside?: Written = undefined
  /** On their way to the service. Should the process end before they arrive, the user goes on with them. */
  private sent: Change[] = []
  /** They could not be made, and come back once the user writes nothing else or turns to the message. */
  private waiting: Change[] = []
  /** The user has written on since the latest change began or was sent. */
  private isTouched = false

  constructor() {
    makeAutoObservable<this, 'sent' | 'waiting'>(
      this,
      {
        edited: observableRef,
        attachments: observableShallow,
        aside: observableRef,
        sent: observableShallow,
        waiting: observableShallow,
      },
      { autoBind: true },
    )
  }

  get isEmpty(): boolean {
    return !this.text.trim() && this.attachments.length === 0
  }

  get canSend(): boolean {
    return !this.isEmpty && this.attachments.every(({ address }) => address !== '')
  }

  setText(written: string): void {
    this.text = written
    this.isTouched = true
  }

  /** Nothing that the user has written gives way to it. */
  offer(written: string): void {
    if (this.isEmpty) this.text = written
  }

  /** It goes with the next message, also while the user changes another one. */
  attach(attachment: DraftAttachment): void {
    const { letter } = this
    letter.attachments = [...letter.attachments, attachment]
    this.isTouched = true
  }

  detach(attachment: DraftAttachment): void {
    attachment.stay.abort()
    this.attachments = this.attachments.filter(other => other !== attachment)
  }

  /** Whoever is changing it already goes on with what they have written. */
  edit(edited: ChatMessage): void {
    const { text: written, attachments } = this
    const isUntouched = this.edited?.text === written
    if (this.edited?.id === edited.id && !isUntouched) {
      // The field hears of it once more, and takes the focus.
      this.edited = { ...edited }
      return
    }
    const aside = isUntouched
      ? this.aside
      : setAside({ text: written, attachments, edited: this.edited, aside: this.aside })
    const text = this.waiting.find(change => change.edited.id === edited.id)?.text ?? edited.text ?? ''
    this.waiting = this.waiting.filter(change => change.edited.id !== edited.id)
    Object.assign(this, { text, attachments: [], edited, aside, isTouched: false })
  }

  /** The latest change of a message is the one that counts. */
  send(change: Change): void {
    const { id } = change.edited
    this.forget(id)
    this.sent.push(change)
    for (let at: Written = this; at.aside; ) {
      if (at.aside.edited?.id === id) at.aside = at.aside.aside
      else at = at.aside
    }
    this.isTouched = false
  }

  /** What was made of that message before does not come back, whatever becomes of it. */
  forget(messageId: string): void {
    const isOther = ({ edited }: Change) => edited.id !== messageId
    this.sent = this.sent.filter(isOther)
    this.waiting = this.waiting.filter(isOther)
  }

  /** A message reads as its writer has changed it, though the service may still have to hear of that. */
  withChange(message: ChatMessage): ChatMessage {
    const change = this.sent.find(({ edited }) => edited.id === message.id)
    return change ? { ...message, text: change.text } : message
  }

  /** Until it is settled, or the user has changed the message once more or deleted it. */
  isSending(change: Change): boolean {
    return this.sent.includes(change)
  }

  settle(change: Change): void {
    this.sent = this.sent.filter(other => other !== change)
  }

  /** What was on its way when the process ended has arrived after all. */
  recognise(messages: readonly ChatMessage[]): void {
    const { edited, text: written } = this
    const now = messages.find(({ id }) => id === edited?.id)
    if (now && now.text === written && edited?.text !== written) this.clear()
    this.takeUp()
  }

  /** There is a change that waits, and nothing that the user is writing. */
  get canTakeUp(): boolean {
    return this.waiting.length > 0 && !this.edited && (this.isEmpty || !this.isTouched)
  }

  takeUp(): void {
    const next = this.canTakeUp && this.waiting.shift()
    if (next) this.resume(next)
  }

  /** The change could not be made. The user may be writing something else by now. */
  editAgain(change: Change): void {
    this.waiting.push(change)
  }

  private resume({ edited, text: written }: Change): void {
    this.edit(edited)
    this.text = written
  }

  /** It was sent or given up, and what was being written before a change comes back. */
  clear(): void {
    Object.assign(this, this.aside ?? nothing())
  }

  /** The message whose text is being changed has been deleted. What the user has made of it joins the next one. */
  outlive(): void {
    const { text: written, edited } = this
    this.clear()
    if (written === edited?.text) return
    const { letter } = this
    letter.text = [letter.text, written].filter(Boolean).join('\n')
  }

  /** The next message, below all changes. */
  private get letter(): Written {
    let letter: Written = this
    while (letter.aside) letter = letter.aside
    return letter
  }

  private get changes(): Change[] {
    const changes: Change[] = []
    for (let at: Written = this; at.aside; at = at.aside)
      if (at.edited && at.text !== at.edited.text) changes.unshift({ edited: at.edited, text: at.text })
    return [...this.sent, ...this.waiting, ...changes]
  }

  get isWorthKeeping(): boolean {
    const { text: written, attachments } = this.letter
    return written.trim() !== '' || attachments.length > 0 || this.changes.length > 0
  }

  serialize(): Of<typeof SavedDraft> {
    const { text: written, attachments } = this.letter
    return {
      text: written,
      files: attachments.map(({ address, media: { url, filename, mime, size } }) => ({
        ...(address ? { address } : { url }),
        filename,
        mime,
        size,
      })),
      changes: this.changes,
    }
  }

  load({ text: written = '', files = [], changes = [] }: Of<typeof SavedDraft>): void {
    this.text = written
    this.attachments = files.flatMap(({ address, filename = '', mime = '', size = 0 }) =>
      address ? new DraftAttachment({ url: address, filename, mime, size }, address) : [],
    )
    for (const { edited, text: changed = '' } of changes) {
      if (edited) this.resume({ edited, text: changed })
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
