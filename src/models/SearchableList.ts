import { actionBound, computed, makeObservable, observable, override } from 'mobx'
import { plainText } from '../utils/plainText'
import type { Entity } from './EntityList'
import { ProxyField } from './kit/ProxyField'
import { LoadedList } from './LoadedList'

/** A list that is searched on the device. */
export abstract class SearchableList<E extends Entity<R>, R extends { id: string }> extends LoadedList<E, R> {
  searchString = ''
  readonly searchField = new ProxyField({
    getter: () => this.searchString,
    setter: text => this.setSearchString(text),
  })

  constructor(create: (record: R) => E) {
    super(create)
    makeObservable(this, {
      searchString: observable,
      listFiltered: computed,
      setSearchString: actionBound,
      clear: override,
    })
  }

  /** Whether a search finds it. The text is plain. */
  protected abstract matches(item: E, text: string): boolean

  /** What the search finds. */
  get listFiltered(): E[] {
    const sought = plainText(this.searchString.trim())
    return this.searchString ? this.list.filter(item => this.matches(item, sought)) : this.list
  }

  get emptyList(): boolean {
    return this.listFiltered.length === 0
  }

  get nothingFound(): boolean {
    return this.emptyList && this.searchString !== ''
  }

  setSearchString(text: string): void {
    this.searchString = text
  }

  /** The next user has not searched for anything. */
  clear(): void {
    super.clear()
    this.setSearchString('')
    this.searchField.setFocused(false)
  }
}

/** Whether one of the names holds the text, which is plain. */
export const anyHolds = (names: readonly (string | undefined)[], text: string): boolean =>
  names.some(name => plainText(name ?? '').includes(text))
