/*
 * Keeps brands with a tick each and decides which of them a search finds. Server records go
 * through setFromApi, which leaves the tick alone, so reading a record again does not undo a
 * choice.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { anyHolds } from '../SearchableList'
import { Catalogue } from './Catalogue'

export class Brand {
  id = ''
  shortName = ''
  logo = ''
  space?: Wire.Brand['space'] = undefined
  checked = false

  constructor(record?: Wire.Brand) {
    // Only the reference to the space is observed: a new object is noticed, a change inside the
    // old one is not.
    makeAutoObservable(this, { space: observableRef }, { autoBind: true })
    if (record) this.setFromApi(record)
  }

  setFromApi(record: Wire.Brand): void {
    this.id = record.id
    this.shortName = record.short_name ?? ''
    this.logo = record.logo ?? ''
    this.space = record.space
  }

  setChecked(checked: boolean): void {
    this.checked = checked
  }

  clone(): Brand {
    // A record has no field for the tick, so it is copied on its own below.
    const copy = new Brand({ id: this.id, short_name: this.shortName, logo: this.logo, space: this.space })
    copy.checked = this.checked
    return copy
  }
}

/** The catalogue of brands. */
export class BrandsList extends Catalogue<Brand, Wire.Brand> {
  constructor() {
    super(() => new Brand())
  }

  /** A search finds only brands that belong to a space. */
  protected matches({ space, shortName }: Brand, text: string): boolean {
    return Boolean(space) && anyHolds([shortName, space?.name], text)
  }
}
