import { actionBound, computed, makeAutoObservable, makeObservable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { EntityList } from '../EntityList'

export class Brand {
  id = ''
  shortName = ''
  logo = ''
  space?: Wire.Brand['space'] = undefined
  checked = false

  constructor() {
    makeAutoObservable(this, { space: observableRef }, { autoBind: true })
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
}

/** The catalogue of brands, to tick some of. */
export class BrandsList extends EntityList<Brand, Wire.Brand> {
  constructor() {
    super(() => new Brand())
    makeObservable(this, { checkedIds: computed, clearChecked: actionBound })
  }

  get checkedIds(): string[] {
    return this.list.filter(({ checked }) => checked).map(({ id }) => id)
  }

  clearChecked(): void {
    for (const brand of this.list) brand.setChecked(false)
  }
}
