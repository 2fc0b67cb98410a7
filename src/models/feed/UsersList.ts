/*
 * Narrows a loaded list of people, each time `list` is worked out, to those whom the user's
 * complaints do not hide.
 */
import { makeObservable, override } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { LoadedList } from '../LoadedList'
import { User } from './User'

/** People who did something, without those whom the user has blocked. */
export abstract class UsersList extends LoadedList<User, Wire.User4Lists> {
  readonly model: Root

  constructor(model: Root) {
    super(record => new User(record))
    this.model = model
    makeObservable(this, { list: override })
  }

  abstract readonly onRefresh: () => Promise<void>

  /**
   * `User.setFromApi` can replace `space`, so the page's id is read here and not remembered from
   * loading.
   */
  get list(): User[] {
    const { complaints } = this.model
    return super.list.filter(({ id, space }) => !complaints.hidesSpace({ id: space.id, userId: id }))
  }
}
