/*
 * Edits a copy of the chosen interests and compares its selection with the ids selected at the
 * start, so the original groups stay untouched while the user chooses.
 */
import { makeAutoObservable } from 'mobx'
import { isEqual } from '../../utils/isEqual'
import type { InterestGroups } from './InterestGroups'

/** All interests there are, with those of the user chosen among them. `loadInto` fills it. */
export class InterestsChoice {
  readonly interestGroups: InterestGroups
  loading = false
  failed = false
  private readonly selectedIds: readonly string[]

  constructor(chosen: InterestGroups) {
    this.interestGroups = chosen.clone()
    // Taken once as the baseline for `hasChanges`; later edits to the copy do not move it.
    this.selectedIds = chosen.selectedIds
    makeAutoObservable<this, 'selectedIds'>(this, { selectedIds: false }, { autoBind: true })
  }

  get hasChanges(): boolean {
    return !isEqual(this.interestGroups.selectedIds, this.selectedIds)
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setFailed(failed: boolean): void {
    this.failed = failed
  }
}
