import { actionBound, computed, makeObservable, observable } from 'mobx'
import { locale } from '../../translations'
import { type Entity, EntityList } from '../EntityList'
import { ProxyField } from '../kit/ProxyField'

export interface Tickable {
  readonly checked: boolean
  setChecked(checked: boolean): void
  clone(): this
}

/** Everything of a kind that the server offers, to search in and to tick some of. */
export abstract class Catalogue<E extends Entity<R> & Tickable, R extends { id: string }> extends EntityList<
  E,
  R
> {
  loading = false
  searchString = ''
  readonly searchField = new ProxyField({
    getter: () => this.searchString,
    setter: text => this.setSearchString(text),
  })

  constructor(create: () => E) {
    super(create)
    makeObservable(this, {
      loading: observable,
      searchString: observable,
      filtered: computed,
      checked: computed,
      hasChecked: computed,
      clearChecked: actionBound,
      setLoading: actionBound,
      setSearchString: actionBound,
    })
  }

  /** Whether a search finds it. The text is in lower case. */
  protected abstract matches(item: E, text: string): boolean

  get checked(): E[] {
    return this.list.filter(({ checked }) => checked)
  }

  get checkedIds(): string[] {
    return this.checked.map(({ id }) => id)
  }

  get hasChecked(): boolean {
    return this.checked.length > 0
  }

  /** What the search finds. */
  get filtered(): E[] {
    const wanted = this.searchString.trim().toLocaleLowerCase(locale)
    return this.searchString ? this.list.filter(item => this.matches(item, wanted)) : this.list
  }

  clearChecked(): void {
    for (const item of this.list) item.setChecked(false)
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setSearchString(text: string): void {
    this.searchString = text
  }
}
