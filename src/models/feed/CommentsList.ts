import { action, computed, makeObservable, observable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { LoadedList } from '../LoadedList'
import { SingleCreation } from '../SingleCreation'
import { Comment } from './Comment'

type CommentRecord = Wire.Comment & { id: string }

/** By which a comment of the user is told from older ones that say the same. */
export interface CommentClue {
  /** What was there before. It is empty as long as the list has not come, and then the date tells. */
  known: ReadonlySet<string>
  since: number
}

/** The comments of one post: threads of a comment and its answers. */
export class CommentsList extends LoadedList<Comment, CommentRecord> {
  /** There is nothing left to comment on. */
  isPostGone = false
  readonly creation = new SingleCreation<CommentClue>()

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
