import { makeAutoObservable, observableRef } from 'mobx'
import type { SpaceType, Wire } from '../../api/ServerTypes'

/** A space that follows another one, or is followed by it. */
export class SpaceSubscriber {
  id = ''
  avatar = ''
  name = ''
  profession = ''
  type?: SpaceType = undefined
  categories?: Wire.SpaceSubscriber['categories'] = undefined
  isBanned = false

  constructor(record?: Wire.SpaceSubscriber) {
    makeAutoObservable(this, { categories: observableRef }, { autoBind: true })
    this.setFromApi(record)
  }

  setFromApi(record?: Wire.SpaceSubscriber): void {
    if (!record) return
    this.id = record.id
    this.avatar = record.avatar ?? ''
    this.name = record.name ?? ''
    this.profession = record.profession ?? ''
    this.type = record.type
    this.categories = record.categories
    this.isBanned = Boolean(record.is_banned)
  }
}
