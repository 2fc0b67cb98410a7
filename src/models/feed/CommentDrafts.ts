import { makeAutoObservable, observable } from 'mobx'
import { type Of, record, text } from '../../api/records/shape'

const CommentDraft = record({
  message: text,
  /** The id of the comment that it answers. */
  answered: text,
  /** The one that began the thread of that. */
  root: text,
})
type CommentDraft = Of<typeof CommentDraft>

interface Written extends CommentDraft {
  /** What is on its way to the server. The next comment can be written meanwhile. */
  sent?: CommentDraft
}

/** As if nothing had been sent: what was typed since then follows. */
const whole = ({ sent, ...next }: Written): CommentDraft =>
  sent ? { ...sent, ...next, message: [sent.message, next.message].filter(Boolean).join(' ') } : next

/** What is being written below each post. It outlives its screen and the process. */
export class CommentDrafts {
  private readonly byPost = observable.map<string, Written>([], { deep: false })

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get(postId: string): Written {
    return this.byPost.get(postId) ?? {}
  }

  keep(postId: string, draft: Written): void {
    this.byPost.set(postId, draft)
  }

  /** Makes room for the next comment. */
  send(postId: string): void {
    this.keep(postId, { sent: this.get(postId) })
  }

  /** The server has taken what was sent, or the user gets it back. */
  settle(postId: string, isTaken: boolean): void {
    const { sent, ...next } = this.get(postId)
    this.keep(postId, isTaken ? next : whole({ sent, ...next }))
  }

  /** The user gives up what they have written, but not what they have sent. */
  giveUp(postId: string): void {
    this.keep(postId, { sent: this.get(postId).sent })
  }

  drop(postId: string): void {
    this.byPost.delete(postId)
  }

  serialize(): Record<string, CommentDraft> {
    const drafts = [...this.byPost].map(([postId, written]) => [postId, whole(written)] as const)
    return Object.fromEntries(drafts.filter(([, { message }]) => message?.trim()))
  }

  load(saved: unknown): void {
    if (typeof saved !== 'object' || saved === null) return
    for (const [postId, value] of Object.entries(saved)) {
      const draft = CommentDraft(value)
      if (draft?.message) this.keep(postId, draft)
    }
  }

  clear(): void {
    this.byPost.clear()
  }
}
