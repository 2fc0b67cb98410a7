import { makeAutoObservable } from 'mobx'
import type { Wire } from '../../../api/ServerTypes'

export const NFT_CATEGORY = 'NFT'

export class Category {
  id = ''
  name = ''
  /** Ticked in a picker. */
  checked = false
  /** The main one of its space. */
  primary = false

  constructor(record?: Wire.Category) {
    makeAutoObservable(this, {}, { autoBind: true })
    if (record) this.setFromApi(record)
  }

  /** The catalogue says nothing of `primary`, and so leaves it. */
  setFromApi({ id, name = '', primary = this.primary }: Wire.Category): void {
    this.id = id
    this.name = name
    this.primary = primary
  }

  setChecked(checked: boolean): void {
    this.checked = checked
  }

  setPrimary(primary: boolean): void {
    this.primary = primary
  }

  clone(): Category {
    const copy = new Category(this.serialize())
    copy.checked = this.checked
    return copy
  }

  serialize(): Required<Wire.Category> {
    return { id: this.id, name: this.name, primary: this.primary }
  }
}
