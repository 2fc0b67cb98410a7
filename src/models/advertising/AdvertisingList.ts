import type { Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { LoadedList } from '../LoadedList'
import { AdvertisingNew } from './AdvertisingNew'

export class AdvertisingList extends LoadedList<AdvertisingNew, Wire.Advertising> {
  readonly model: Root

  constructor(model: Root) {
    super(() => new AdvertisingNew())
    this.model = model
  }

  get empty(): boolean {
    return this.isEmpty
  }
}
