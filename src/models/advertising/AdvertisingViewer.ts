/*
 * Keeps one viewer of an advertisement as an observable object, filled from a server record by
 * `setFromApi`.
 */
import { makeAutoObservable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { fullName } from '../../utils/fullName'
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
    this.name = fullName(record.firstName, record.lastName)
    // Missing values become empty text, so filling the same object again leaves nothing behind
    // from the earlier record.
    this.avatar = record.avatar ?? ''
    this.spaceId = record.profileSpaceId ?? ''
    this.profession = record.profileSpaceProfession ?? ''
  }
}
