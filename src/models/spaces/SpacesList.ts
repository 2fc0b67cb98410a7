import { actionBound, makeObservable, observable, override } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { EntityList } from '../EntityList'
import { Space } from './Space'

/** Some spaces in an order of their own. The list keeps objects of its own beside those of the shared store. */
export class SpacesList extends EntityList<Space, Wire.Space> {
  readonly model: Root
  loading = false

  constructor(model: Root) {
    super(() => new Space())
    this.model = model
    makeObservable(this, {
      loading: observable,
      setLoading: actionBound,
      actualizeSpace: actionBound,
      clear: override,
    })
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  /** Brings the list's own object up to date, when it holds that space. */
  actualizeSpace(record: Wire.Space): void {
    this.get(record.id)?.setFromApi(record)
  }

  clear(): void {
    super.clear()
    this.loading = false
  }
}
