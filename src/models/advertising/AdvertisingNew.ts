import { makeAutoObservable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'

/** An advertisement: a story that people around a place are shown. */
export class AdvertisingNew {
  id = ''
  archived = false
  currentViews = 0

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  setFromApi({ id, archived = false, currentViews = 0 }: Wire.Advertising): void {
    this.id = id
    this.archived = archived
    this.currentViews = currentViews
  }
}
