import { action, computed, makeObservable, observable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { currentTime } from '../../utils/currentTime'
import { LoadedList } from '../LoadedList'
import { fromNowOn } from '../SingleCreation'
import { Comment } from './Comment'
import type { CommentClue } from './CommentDrafts'

type CommentRecord = Wire.Comment & { id: string }

/** What the user has just sent. */
interface SentComment {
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
  /** Shown until the server's own ones are there. */
  private sent: readonly SentComment[] = []

  constructor(model: Root) {
    super(() => new Comment(model))
    this.model = model
    makeObservable<this, 'answers' | 'sent'>(this, {
      isPostGone: observable,
      sent: observableRef,
      comments: computed,
      rootComments: computed,
      answers: computed,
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
    return this.rootComments.find(({ notice }) => !notice)
  }

  /** By the ids of the comments that they answer. */
  private get answers(): Map<string, Comment[]> {
    const answers = new Map<string, Comment[]>()
    for (const comment of this.comments) {
      const thread = answers.get(comment.rootId)
      if (thread) thread.push(comment)
      else answers.set(comment.rootId, [comment])
    }
    return answers
  }

  getAnswers(rootId: string): readonly Comment[] {
    return (rootId && this.answers.get(rootId)) || []
  }

  /** By which a comment that is sent now will be known. */
  clueOf({ comment: message, root_comment_id: root }: Wire.Comment4Export): CommentClue {
    return { message, root: String(root || ''), known: [...this.ids], since: fromNowOn() }
  }

  /** The user sees it at once. What they send again may be there already, as `clue` tells. */
  addSent(record: Wire.Comment4Export, clue = this.clueOf(record)): SentComment {
    const comment = new Comment(this.model)
    comment.setFromApi({ ...record, created_at: new Date(currentTime()).toISOString() })
    const sent = { comment, clue, isTaken: false }
    this.sent = [...this.sent, sent]
    return sent
  }

  dropSent(sent: SentComment): void {
    this.sent = this.sent.filter(other => other !== sent)
  }

  /** Whether the server's own one is there. */
  holds({ comment, clue }: SentComment): boolean {
    return this.find({ ...clue, message: comment.message }) !== undefined
  }

  /** The user's comment that an earlier attempt has made. */
  find({ message, root, known = [], since = 0 }: CommentClue): Comment | undefined {
    return this.list.find(
      comment =>
        comment.isMine &&
        comment.message === message &&
        comment.rootId === root &&
        (known.length ? !known.includes(comment.id) : comment.createdAt >= since),
    )
  }

  setFromApi(records: readonly Wire.Comment[]): void {
    this.sent = this.sent.filter(({ isTaken }) => !isTaken)
    this.syncFromApi(records.map(record => ({ ...record, id: String(record.comment_id) })))
  }
}
