import { action, makeObservable, observable } from 'mobx'
import type { Root } from '../../core/Root'
import { SpacePage } from './SpacePage'

/** So many pages keep what they have read. */
const MOST_KEPT = 20

/** The pages that the user has opened. Whoever comes back to one finds it as it was. */
export class SpacePages {
  /** Grows whenever others may have changed what the user sees and may do: what was asked for earlier is outdated. */
  round = 0
  private readonly model: Root
  private readonly pages = new Map<string, SpacePage>()

  constructor(model: Root) {
    this.model = model
    makeObservable(this, { round: observable, setOutdated: action })
  }

  setOutdated(): void {
    this.round++
  }

  get list(): SpacePage[] {
    return [...this.pages.values()]
  }

  /** The page of that space, if the user has opened it. */
  get(spaceId?: string): SpacePage | undefined {
    return this.list.find(page => page.spaceId === spaceId)
  }

  /** The page of that space, which is now the latest. */
  open(spaceId: string): SpacePage {
    const page = this.pages.get(spaceId) ?? new SpacePage(this.model, spaceId)
    this.pages.delete(spaceId)
    this.pages.set(spaceId, page)
    const [earliest = ''] = this.pages.keys()
    if (this.pages.size > MOST_KEPT) this.pages.delete(earliest)
    return page
  }

  clear(): void {
    this.pages.clear()
  }
}
