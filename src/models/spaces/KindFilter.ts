/*
 * Keeps one choice out of four for two switches, profiles and communities, along with the value
 * that editing began with. The switches are read from the choice and written back as a new one, so
 * the two cannot disagree. Changes are judged by comparing the choice with the starting value.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx'
import { SpaceGroupType } from '../../api/ServerTypes'

/**
 * Turns the two switches into one value; both off gives None, which is a value of its own and not
 * the absence of a filter.
 */
const kindFilter = (profiles: boolean, communities: boolean): SpaceGroupType => {
  if (profiles) return communities ? SpaceGroupType.All : SpaceGroupType.SelfEmployed
  return communities ? SpaceGroupType.Community : SpaceGroupType.None
}

/** People, businesses, both or neither: what the lists of spaces and of posts show. */
export class KindFilter {
  filter: SpaceGroupType = SpaceGroupType.All
  /** What a filter sheet began with. */
  sourceFilter: SpaceGroupType = SpaceGroupType.All

  constructor() {
    makeObservable(this, {
      filter: observable,
      sourceFilter: observable,
      hasChanges: computed,
      setFilter: actionBound,
      setSourceFilter: actionBound,
      clearFilter: actionBound,
      onToggleProfileSwitch: actionBound,
      onToggleCommunitySwitch: actionBound,
    })
  }

  get hasChanges(): boolean {
    // Compares values, not steps: a switch turned off and on again leaves no change.
    return this.filter !== this.sourceFilter
  }

  get isFilterAll(): boolean {
    return this.filter === SpaceGroupType.All
  }

  get isFilterCommunity(): boolean {
    return this.filter === SpaceGroupType.Community
  }

  get isFilterSelfEmployed(): boolean {
    return this.filter === SpaceGroupType.SelfEmployed
  }

  get isFilterNone(): boolean {
    return this.filter === SpaceGroupType.None
  }

  get showsProfiles(): boolean {
    return this.isFilterAll || this.isFilterSelfEmployed
  }

  get showsCommunities(): boolean {
    return this.isFilterAll || this.isFilterCommunity
  }

  setFilter(filter: SpaceGroupType): void {
    this.filter = filter
  }

  setSourceFilter(filter: SpaceGroupType): void {
    this.sourceFilter = filter
  }

  clearFilter(): void {
    // The starting value stays, so clearing counts as a change unless the sheet began with All.
    this.setFilter(SpaceGroupType.All)
  }

  onToggleProfileSwitch(): void {
    // From All, this gives kindFilter(false, true), which is Community; a second call gives All
    // again. The other switch keeps its state.
    this.setFilter(kindFilter(!this.showsProfiles, this.showsCommunities))
  }

  onToggleCommunitySwitch(): void {
    this.setFilter(kindFilter(this.showsProfiles, !this.showsCommunities))
  }
}
