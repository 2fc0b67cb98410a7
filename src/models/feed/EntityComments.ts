import { action, makeObservable, observable } from 'mobx'
import type { Root } from '../../core/Root'
import { CommentsList } from './CommentsList'

/** The comments of every post that were loaded, by the id of the post. */
export class EntityComments {
  readonly model: Root
  readonly byId = observable.map<string, CommentsList>([], { deep: false })

  constructor(model: Root) {
    this.model = model
    makeObservable(this, { open: action, clear: action })
  }

  get(entityId: string): CommentsList | undefined {
    return this.byId.get(entityId)
  }

  /** The list of a post, empty until it is loaded. */
  open(entityId: string): CommentsList {
    const list = this.get(entityId) ?? new CommentsList(this.model)
    this.byId.set(entityId, list)
    return list
  }

  clear(): void {
    this.byId.clear()
  }
}
