/*
 * Holds brands as observable entries that are filled from server records and written back under
 * the server's field names.
 */
import { makeAutoObservable } from 'mobx'
import type { Wire } from '../../../api/ServerTypes'
import { EntityList } from '../../EntityList'

export class SpaceBrand {
  id = ''
  shortName = ''
  logo = ''
  /** The brand's own space. */
  spaceId = ''

  constructor(record?: Wire.Brand) {
    makeAutoObservable(this, {}, { autoBind: true })
    if (record) this.setFromApi(record)
  }

  /** A brand without its space is not ready to be shown. */
  setFromApi(record: Wire.Brand): void {
    this.id = record.id
    // Only the id is taken then: a new brand keeps empty texts, while one filled earlier keeps its
    // name, logo and space, so a shorter record does not wipe them.
    if (!record.space_id) return
    this.shortName = record.short_name ?? ''
    this.logo = record.logo ?? ''
    this.spaceId = record.space_id
  }

  serialize(): Wire.Brand {
    return { id: this.id, short_name: this.shortName, logo: this.logo, space_id: this.spaceId }
  }
}

export class SpaceBrands extends EntityList<SpaceBrand, Wire.Brand> {
  constructor(records?: readonly Wire.Brand[]) {
    super(() => new SpaceBrand(), records)
  }

  serialize(): Wire.Brand[] {
    return this.list.map(brand => brand.serialize())
  }
}
