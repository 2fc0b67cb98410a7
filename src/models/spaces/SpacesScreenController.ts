import { makeAutoObservable } from 'mobx'
import type { Root } from '../../core/Root'
import { SpacesScreenViewMode } from '../enumerations'

/** The tab that finds spaces, as a list or on the map. */
export class SpacesScreenController {
  readonly model: Root
  isMapView = false
  /** The space that the user last opened from the list. */
  lastWatchedSpaceId = ''

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  setViewMode(mode: SpacesScreenViewMode): void {
    this.isMapView = mode === SpacesScreenViewMode.Map
  }

  setLastWatchedSpaceId(id: string): void {
    this.lastWatchedSpaceId = id
  }

  destroy(): void {}
}
