/*
 * A list of users bound to one post; refreshing hands the list itself to the application.
 */
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { UsersList } from './UsersList'

/** Who has commented on a post. */
export class CommentedUsersList extends UsersList {
  readonly postId: string

  constructor(model: Root, postId: string) {
    super(model)
    this.postId = postId
  }

  /**
   * An arrow function keeps `this` when passed on alone.
   */
  readonly onRefresh = (): Promise<void> => appProvider.application.getEntityCommentedUsers(this)
}
