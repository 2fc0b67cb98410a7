/*
 * Adds ticks to a searchable list. Both what is ticked and the clearing of it work on the whole
 * list, not on what a search leaves visible, so a hidden item keeps its tick and still counts.
 */
import { actionBound, computed, makeObservable } from 'mobx'
import type { Entity } from '../EntityList'
import { SearchableList } from '../SearchableList'

export interface Tickable {
  readonly checked: boolean
  setChecked(checked: boolean): void
  /**
   * Pickers edit such copies, so a copy must carry the tick along and must not share it with its
   * original.
   */
  clone(): this
}

/** Everything of a kind that the server offers, to search in and to tick some of. */
export abstract class Catalogue<
  E extends Entity<R> & Tickable,
  R extends { id: string },
> extends SearchableList<E, R> {
  constructor(create: () => E) {
    super(create)
    makeObservable(this, { checked: computed, hasChecked: computed, clearChecked: actionBound })
  }

  get checked(): E[] {
    return this.list.filter(({ checked }) => checked)
  }

  get checkedIds(): string[] {
    return this.checked.map(({ id }) => id)
  }

  get hasChecked(): boolean {
    return this.checked.length > 0
  }

  clearChecked(): void {
    for (const item of this.list) item.setChecked(false)
  }
}
