/*
 * A users list tied to one post id: refreshing passes the list itself to the application, which
 * reads `postId` from it.
 */
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { UsersList } from './UsersList'

/** Who likes a post. */
export class LikedUsersList extends UsersList {
  readonly postId: string

  constructor(model: Root, postId: string) {
    super(model)
    this.postId = postId
  }

  readonly onRefresh = (): Promise<void> => appProvider.application.getLikedUsers(this)
}
