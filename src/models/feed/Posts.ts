import { observable, runInAction } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { HeldElsewhere } from '../HeldElsewhere'
import { News } from './News'

/**
 * Every post that is shown or listed anywhere: one id is one object, so whatever happens to it on one screen is true on
 * all of them. A post goes from here with the last list or screen that holds it.
 */
export class Posts extends HeldElsewhere<News> {
  /** Their lists hold them on until they are read again, and show them no longer. */
  readonly goneIds = observable.set<string>()

  constructor(model: Root) {
    super(id => {
      const post = new News(model)
      post.id = id
      post.setComments(model.entityComments.get(id))
      return post
    })
  }

  addFromApi(record: Wire.Post): News {
    const post = this.open(record.id)
    post.setFromApi(record)
    return post
  }

  setGone(id: string): void {
    this.get(id)?.noteChange()
    runInAction(() => this.goneIds.add(id))
  }

  clear(): void {
    super.clear()
    runInAction(() => this.goneIds.clear())
  }
}
