import { action, computed, makeObservable, observable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { LoadedList } from '../LoadedList'
import { Comment } from './Comment'

type CommentRecord = Wire.Comment & { id: string }

/** The comments of one post: threads of a comment and its answers. */
export class CommentsList extends LoadedList<Comment, CommentRecord> {
  /** There is nothing left to comment on. */
  isPostGone = false
  /** What was there before the user sent a comment to which no answer has come. */
  idsBefore?: readonly string[] = undefined

  constructor(model: Root) {
    super(() => new Comment(model))
    makeObservable(this, {
      isPostGone: observable,
      comments: computed,
      rootComments: computed,
      setPostGone: action,
    })
  }

  setPostGone(): void {
    this.isPostGone = true
  }

  /** The oldest first. */
  get comments(): Comment[] {
    return [...this.list].sort((a, b) => Number(a.id) - Number(b.id))
  }

  /** Deleted ones too. */
  get rootComments(): Comment[] {
    return this.comments.filter(({ rootId }) => !rootId)
  }

  get firstComment(): Comment | undefined {
    return this.rootComments.find(({ isDeleted }) => !isDeleted)
  }

  getAnswers(rootId: string): Comment[] {
    return this.comments.filter(comment => comment.rootId === rootId)
  }

  setFromApi(records: readonly Wire.Comment[]): void {
    this.syncFromApi(records.map(record => ({ ...record, id: String(record.comment_id) })))
  }
}
