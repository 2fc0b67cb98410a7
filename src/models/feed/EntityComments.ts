import type { Root } from '../../core/Root'
import { HeldElsewhere } from '../HeldElsewhere'
import { CommentsList } from './CommentsList'

/** The comments of each post, by its id. The post and whatever shows its comments hold them. */
export class EntityComments extends HeldElsewhere<CommentsList> {
  private readonly model: Root
  /** Where a comment may have arrived, though no answer has: its list knows by what to find it. */
  private readonly uncertain = new Map<string, CommentsList>()

  constructor(model: Root) {
    super(() => new CommentsList(model))
    this.model = model
  }

  /** The list of a post, empty until it is loaded. */
  open(postId: string): CommentsList {
    const list = super.open(postId)
    this.model.posts.get(postId)?.setComments(list)
    return list
  }

  /** For after an attempt to send a comment. */
  keepWhileUncertain(postId: string, list: CommentsList): void {
    if (list.creation.clue) this.uncertain.set(postId, list)
    else this.uncertain.delete(postId)
  }

  clear(): void {
    super.clear()
    this.uncertain.clear()
  }
}
