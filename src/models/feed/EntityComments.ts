import type { Root } from '../../core/Root'
import { HeldElsewhere } from '../HeldElsewhere'
import { CommentsList } from './CommentsList'

/** The comments of each post, by its id. The post and whatever shows its comments hold them. */
export class EntityComments extends HeldElsewhere<CommentsList> {
  private readonly model: Root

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
}
