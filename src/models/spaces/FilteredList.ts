import { action, actionBound, computed, makeObservable, when } from 'mobx'
import { isEqual } from '../../utils/isEqual'
import type { Entity } from '../EntityList'
import type { ProxyField } from '../kit/ProxyField'
import type { Catalogue, Tickable } from './Catalogue'

/**
 * What a picker edits in place of a catalogue: a copy, filled as soon as the catalogue has loaded. The catalogue
 * changes only when the user applies the choice.
 */
export abstract class FilteredList<
  E extends Entity<R> & Tickable,
  R extends { id: string },
  C extends Catalogue<E, R>,
> {
  readonly sourceList: C
  readonly list: C
  private readonly disposer: () => void

  constructor(sourceList: C, empty: C) {
    this.sourceList = sourceList
    this.list = empty
    makeObservable(this, { hasChanges: computed, apply: actionBound })
    const fill = action(() => {
      for (const item of sourceList.list) empty.put(item.clone())
    })
    this.disposer = when(() => !sourceList.loading && !this.failed, fill)
  }

  /** Loads the catalogue. */
  abstract load(): Promise<void>

  get searchField(): ProxyField {
    return this.list.searchField
  }

  get checked(): E[] {
    return this.list.checked
  }

  get checkedIds(): string[] {
    return this.list.checkedIds
  }

  get nothingFound(): boolean {
    return this.list.nothingFound
  }

  get hasChanges(): boolean {
    return !isEqual(this.checkedIds, this.sourceList.checkedIds)
  }

  get loading(): boolean {
    return this.sourceList.loading
  }

  /** There is no catalogue, not even an earlier one. */
  get failed(): boolean {
    return this.sourceList.failed && this.sourceList.ids.length === 0
  }

  clearChecked(): void {
    this.list.clearChecked()
  }

  /** Writes the choice back, to whatever the catalogue still offers. */
  apply(): void {
    for (const { id, checked } of this.list.list) this.sourceList.get(id)?.setChecked(checked)
  }

  destroy(): void {
    this.disposer()
  }
}
