import { makeAutoObservable } from 'mobx'
import type { Root } from '../../core/Root'

/** The map of spaces. */
export class MapViewController {
  readonly model: Root
  /** The spaces of the cluster that the user opened. */
  spaceIdsInSelectedCluster: readonly string[] = []

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  clearAllSelectedSpaces(): void {
    this.spaceIdsInSelectedCluster = []
  }

  destroy(): void {}
}
