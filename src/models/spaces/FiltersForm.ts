import type { KindFilter } from './KindFilter'

/** What the filters sheet edits: a copy of shared filters, which follow only when the user applies it. */
export abstract class FiltersForm<Filters extends KindFilter = KindFilter> {
  readonly filters: Filters
  /** The keys of what the sheet is called, and of what the two kinds are. */
  abstract readonly texts: { title: string; profiles: string; communities: string }

  constructor(filters: Filters) {
    this.filters = filters
  }

  /** Nobody wants to see nothing. */
  get canApply(): boolean {
    return this.filters.hasChanges && !this.filters.isFilterNone
  }

  abstract readonly apply: () => void
}
