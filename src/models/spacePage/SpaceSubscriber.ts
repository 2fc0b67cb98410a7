import { makeAutoObservable, observableRef } from 'mobx'
import type { SpaceType, Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Space } from '../spaces/Space'

/** A space that follows another one, or is followed by it. */
export class SpaceSubscriber {
  id = ''
  categories?: Wire.SpaceSubscriber['categories'] = undefined
  private space?: Space = undefined

  constructor() {
    makeAutoObservable<this, 'space'>(
      this,
      { categories: observableRef, space: observableRef },
      { autoBind: true },
    )
  }

  get name(): string {
    return this.space?.name ?? ''
  }

  get avatar(): string {
    return this.space?.avatar ?? ''
  }

  get profession(): string {
    return this.space?.profession ?? ''
  }

  get type(): SpaceType | undefined {
    return this.space?.type
  }

  get isBanned(): boolean {
    return this.space?.isBanned ?? false
  }

  setFromApi(record: Wire.SpaceSubscriber): void {
    this.id = record.id
    this.categories = record.categories
    this.space = appProvider.application.model.spaces.addFromRow(record)
  }
}
