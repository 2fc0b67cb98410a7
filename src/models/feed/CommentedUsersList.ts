import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { UsersList } from './UsersList'

/** Who has commented on a post. */
export class CommentedUsersList extends UsersList {
  readonly entityId: string

  constructor(model: Root, entityId: string) {
    super(model)
    this.entityId = entityId
  }

  readonly onRefresh = (): Promise<void> => appProvider.application.getEntityCommentedUsers(this.entityId)
}
