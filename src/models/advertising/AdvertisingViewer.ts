import { makeAutoObservable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { LoadedList } from '../LoadedList'

export type AdvertisingViewers = LoadedList<AdvertisingViewer, Wire.AdvertisingViewedData>

/** Somebody who has seen an advertisement. */
export class AdvertisingViewer {
  id = ''
  name = ''
  avatar = ''
  spaceId = ''
  profession = ''

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  setFromApi(record: Wire.AdvertisingViewedData): void {
    this.id = record.id
    this.name = [record.firstName, record.lastName].filter(Boolean).join(' ')
    this.avatar = record.avatar ?? ''
    this.spaceId = record.profileSpaceId ?? ''
    this.profession = record.profileSpaceProfession ?? ''
  }
}
