import { makeAutoObservable, observable } from 'mobx'
import { anything, list, number, type Of, record, text } from '../../api/records/shape'
import { SingleCreation } from '../SingleCreation'
import type { CommentsList } from './CommentsList'

const comment = {
  message: text,
  /** The id of the comment that it answers. */
  answered: text,
  /** The one that began the thread of that. */
  root: text,
}
/** Another wording of a comment that the server has. `tried` is what of it may have arrived. */
const Rewording = record({ id: text, message: text, tried: text })
const SavedDraft = record({ ...comment, rewording: Rewording, attempt: anything })

type CommentDraft = Pick<Of<typeof SavedDraft>, keyof typeof comment>

interface Written extends CommentDraft {
  /** What is on its way to the server. The next comment can be written meanwhile. */
  sent?: CommentDraft
  /** It has the field as long as it is there. `sent` is what of it is on its way. */
  rewording?: Of<typeof Rewording> & { sent?: string }
}

const CommentClue = record({
  message: text,
  root: text,
  /** What was there before. It is empty as long as the list has not come, and then the date tells. */
  known: list(text),
  since: number,
})
/** By which a comment that may have arrived is told from older ones that say the same. */
export type CommentClue = Of<typeof CommentClue>

/** As if nothing had been sent: what was typed since then follows. */
const whole = ({ sent, ...next }: Written): Written =>
  sent ? { ...sent, ...next, message: [sent.message, next.message].filter(Boolean).join(' ') } : next

/** What is being written below each post. It outlives its screen and the process. */
export class CommentDrafts {
  private readonly byPost = observable.map<string, Written>([], { deep: false })
  private readonly creations = observable.map<string, SingleCreation<CommentClue>>([], { deep: false })

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get(postId: string): Written {
    return this.byPost.get(postId) ?? {}
  }

  keep(postId: string, draft: Written): void {
    if (Object.values(draft).some(Boolean)) this.byPost.set(postId, draft)
    else this.byPost.delete(postId)
    if (!draft.message && !draft.sent) this.creations.delete(postId)
  }

  /** Sends what is written below that post. */
  creationOf(postId: string): SingleCreation<CommentClue> {
    const creation = this.creations.get(postId) ?? new SingleCreation(CommentClue)
    this.creations.set(postId, creation)
    return creation
  }

  /** Makes room for the next comment. */
  send(postId: string): void {
    const { rewording, ...sent } = this.get(postId)
    this.keep(postId, { sent, rewording })
  }

  /** The server has taken what was sent, or the user gets it back. */
  settle(postId: string, isTaken: boolean): void {
    const { sent, ...next } = this.get(postId)
    this.keep(postId, isTaken ? next : whole({ sent, ...next }))
  }

  /** What seemed lost stands below its post after all. */
  recognise(postId: string, list: Pick<CommentsList, 'find' | 'get'>): void {
    const clue = this.creations.get(postId)?.clue
    const { message, sent, rewording } = this.get(postId)
    if (clue && !sent && message === clue.message && list.find(clue)) this.giveUp(postId)
    const { id = '', tried, sent: onItsWay } = rewording ?? {}
    if (tried && !onItsWay && tried === rewording?.message && tried === list.get(id)?.message)
      this.keep(postId, { ...this.get(postId), rewording: undefined })
  }

  /** The user gives up what they have written, but not what they have sent. */
  giveUp(postId: string): void {
    const { sent, rewording } = this.get(postId)
    this.keep(postId, { sent, rewording })
  }

  drop(postId: string): void {
    this.byPost.delete(postId)
    this.creations.delete(postId)
  }

  serialize(): Record<string, Of<typeof SavedDraft>> {
    const drafts = [...this.byPost].map(([postId, written]) => {
      const attempt = this.creations.get(postId)?.serialize()
      return [postId, { ...whole(written), ...(attempt && { attempt }) }] as const
    })
    return Object.fromEntries(drafts.filter(([, { message, rewording }]) => message?.trim() || rewording))
  }

  load(saved: unknown): void {
    if (typeof saved !== 'object' || saved === null) return
    for (const [postId, value] of Object.entries(saved)) {
      const { attempt, ...draft } = SavedDraft(value) ?? {}
      if (!draft.message && !draft.rewording?.id) continue
      this.keep(postId, draft)
      if (draft.message) this.creationOf(postId).load(attempt)
    }
  }

  clear(): void {
    this.byPost.clear()
    this.creations.clear()
  }
}
