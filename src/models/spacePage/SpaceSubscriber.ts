/*
 * Ties a row of followers to the space it stands for. The space is opened by id once, in the
 * constructor; later records replace only the categories here, and go to the shared collection for
 * the rest.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Space } from '../spaces/Space'

/** A space that follows another one, or is followed by it. */
export class SpaceSubscriber {
  readonly id: string
  readonly space: Space
  categories?: Wire.SpaceSubscriber['categories'] = undefined

  constructor({ id }: Wire.SpaceSubscriber) {
    this.id = id
    this.space = appProvider.application.model.spaces.open(id)
    makeAutoObservable(this, { id: false, space: false, categories: observableRef }, { autoBind: true })
  }

  setFromApi(record: Wire.SpaceSubscriber): void {
    this.categories = record.categories
    appProvider.application.model.spaces.addFromRow(record)
  }
}
