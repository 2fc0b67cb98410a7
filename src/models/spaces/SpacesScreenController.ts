import { makeAutoObservable } from 'mobx'
import type { Root } from '../../core/Root'

/** The tab that finds spaces, as a list or on the map. */
export class SpacesScreenController {
  readonly model: Root
  isMapView = false

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  setViewMode(mode: 'list' | 'map'): void {
    this.isMapView = mode === 'map'
  }

  destroy(): void {}
}
