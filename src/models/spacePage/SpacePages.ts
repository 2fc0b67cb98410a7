import { action, makeObservable, observable } from 'mobx'
import type { Root } from '../../core/Root'
import { HeldElsewhere } from '../HeldElsewhere'
import { SpacePage } from './SpacePage'

/** So many pages keep what they have read, also when no screen shows them any longer. */
const MOST_KEPT = 20

/** The pages that the user has opened. Whoever comes back to one finds it as it was. */
export class SpacePages extends HeldElsewhere<SpacePage> {
  /** Grows whenever others may have changed what the user sees and may do: what was asked for earlier is outdated. */
  round = 0
  private latest: SpacePage[] = []

  constructor(model: Root) {
    super(spaceId => new SpacePage(model, spaceId))
    makeObservable(this, { round: observable, setOutdated: action })
  }

  setOutdated(): void {
    this.round++
  }

  /** The page of that space, which is now the latest. */
  open(spaceId: string): SpacePage {
    const page = super.open(spaceId)
    this.latest = [page, ...this.latest.filter(other => other !== page)].slice(0, MOST_KEPT)
    return page
  }

  clear(): void {
    super.clear()
    this.latest = []
  }
}
