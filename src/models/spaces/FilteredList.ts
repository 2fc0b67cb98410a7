import { actionBound, computed, makeObservable, observable, observableRef, runInAction, when } from 'mobx'
import { isEqual } from '../../utils/isEqual'
import type { Entity } from '../EntityList'
import { ProxyField } from '../kit/ProxyField'
import type { Catalogue, Tickable } from './Catalogue'

/**
 * What a picker edits in place of a catalogue: a copy, made as soon as the catalogue has loaded. The catalogue
 * changes only when the user applies the choice.
 */
export abstract class FilteredList<
  E extends Entity<R> & Tickable,
  R extends { id: string },
  C extends Catalogue<E, R> & { clone(): C },
> {
  readonly sourceList: C
  list: C
  searchString = ''
  readonly searchField = new ProxyField({
    getter: () => this.searchString,
    setter: text => this.setSearchString(text),
  })
  private readonly disposer: () => void

  constructor(sourceList: C, empty: C) {
    this.sourceList = sourceList
    this.list = empty
    makeObservable<this, 'filtered'>(this, {
      list: observableRef,
      searchString: observable,
      filtered: computed,
      hasChanges: computed,
      setSearchString: actionBound,
      apply: actionBound,
    })
    this.disposer = when(
      () => !sourceList.loading,
      () => runInAction(() => (this.list = sourceList.clone())),
    )
  }

  protected get filtered(): E[] {
    return this.list.search(this.searchString)
  }

  get checked(): E[] {
    return this.list.checked
  }

  get checkedIds(): string[] {
    return this.list.checkedIds
  }

  get hasChecked(): boolean {
    return this.list.hasChecked
  }

  get isEmptyList(): boolean {
    return this.filtered.length === 0
  }

  get nothingFound(): boolean {
    return this.isEmptyList && this.searchString !== ''
  }

  get hasChanges(): boolean {
    return !isEqual(this.checkedIds, this.sourceList.checkedIds)
  }

  get loading(): boolean {
    return this.sourceList.loading
  }

  setSearchString(text: string): void {
    this.searchString = text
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
