import { makeAutoObservable, observable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'

export class AdvertisingList {
  readonly model: Root
  readonly byId = observable.map<string, Wire.Advertising>([], { deep: false })

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  get empty(): boolean {
    return this.byId.size === 0
  }

  setFromApi(advertisements: readonly Wire.Advertising[]): void {
    this.byId.replace(advertisements.map(advertisement => [advertisement.id, advertisement]))
  }

  clear(): void {
    this.byId.clear()
  }
}
