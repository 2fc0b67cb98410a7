import { computed, makeObservable, override } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { LoadedList } from '../LoadedList'
import { User } from './User'

/** People who did something, without those whom the user has blocked. */
export abstract class UsersList extends LoadedList<User, Wire.User4Lists> {
  readonly model: Root

  constructor(model: Root) {
    super(() => new User())
    this.model = model
    makeObservable(this, { users: computed, isEmpty: override })
  }

  abstract readonly onRefresh: () => Promise<void>

  get users(): User[] {
    const { complaints } = this.model
    return this.list.filter(({ id, spaceId }) => !complaints.hidesSpace({ id: spaceId, userId: id }))
  }

  get isEmpty(): boolean {
    return this.users.length === 0
  }
}
