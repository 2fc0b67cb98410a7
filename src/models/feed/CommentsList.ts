import { action, computed, makeObservable, observable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { LoadedList } from '../LoadedList'
import { fromNowOn, SingleCreation } from '../SingleCreation'
import { Comment } from './Comment'

type CommentRecord = Wire.Comment & { id: string }

/** By which a comment of the user is told from older ones that say the same. */
export interface CommentClue {
  /** What was there before. It is empty as long as the list has not come, and then the date tells. */
  known: ReadonlySet<string>
  since: number
}

/** What the user has just sent. */
export interface SentComment {
  readonly comment: Comment
  readonly clue: CommentClue
  /** The server has taken it, so the next answer holds it. */
  isTaken: boolean
}

/** The comments of one post: threads of a comment and its answers. */
export class CommentsList extends LoadedList<Comment, CommentRecord> {
  readonly model: Root
  /** There is nothing left to comment on. */
  isPostGone = false
  readonly creation = new SingleCreation<CommentClue>()
  /** Shown until the server's own ones are there. */
  private sent: readonly SentComment[] = []

  constructor(model: Root) {
    super(() => new Comment(model))
    this.model = model
    makeObservable<this, 'sent'>(this, {
      isPostGone: observable,
      sent: observableRef,
      comments: computed,
      rootComments: computed,
      setPostGone: action,
      addSent: action,
      dropSent: action,
      setFromApi: action,
    })
  }

  setPostGone(): void {
    this.isPostGone = true
  }

  /** The oldest first. */
  get comments(): Comment[] {
    const sent = this.sent.filter(one => !this.holds(one))
    return [
      ...[...this.list].sort((a, b) => Number(a.id) - Number(b.id)),
      ...sent.map(({ comment }) => comment),
    ]
  }

  /** Deleted ones too. */
  get rootComments(): Comment[] {
    return this.comments.filter(({ rootId }) => !rootId)
  }

  get firstComment(): Comment | undefined {
    return this.rootComments.find(({ isDeleted }) => !isDeleted)
  }

  getAnswers(rootId: string): Comment[] {
    return rootId ? this.comments.filter(comment => comment.rootId === rootId) : []
  }

  get newClue(): CommentClue {
    return { known: new Set(this.ids), since: fromNowOn() }
  }

  /** The user sees it at once. What they send again may be there already. */
  addSent(record: Wire.Comment4Export): SentComment {
    const comment = new Comment(this.model)
    comment.setFromApi({ ...record, created_at: new Date().toISOString() })
    const sent = { comment, clue: this.creation.clue ?? this.newClue, isTaken: false }
    this.sent = [...this.sent, sent]
    return sent
  }

  dropSent(sent: SentComment): void {
    this.sent = this.sent.filter(other => other !== sent)
  }

  /** Whether the server's own one is there. */
  holds({ comment: { authorSpaceId, message, rootId }, clue: { known, since } }: SentComment): boolean {
    return this.list.some(
      comment =>
        (known.size ? !known.has(comment.id) : comment.createdAt >= since) &&
        comment.authorSpaceId === authorSpaceId &&
        comment.message === message &&
        comment.rootId === rootId,
    )
  }

  setFromApi(records: readonly Wire.Comment[]): void {
    this.sent = this.sent.filter(({ isTaken }) => !isTaken)
    this.syncFromApi(records.map(record => ({ ...record, id: String(record.comment_id) })))
  }
}
