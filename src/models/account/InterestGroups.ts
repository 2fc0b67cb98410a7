/*
 * Derives one flat selection from the interests of all groups in the list, along with its ids and
 * whether the limit is reached. The flags live in the interests themselves, so changing one there
 * updates the computed values. A clone gets its own groups and can be edited apart from its
 * source.
 */
import { action, actionBound, computed, makeObservable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { EntityList } from '../EntityList'
import { type Interest, InterestGroup } from './InterestGroup'

const MOST_INTERESTS = 10

/** Interests by their group: those of a user, or all there are with the user's choice among them. */
export class InterestGroups extends EntityList<InterestGroup, Wire.InterestGroup> {
  constructor() {
    super(() => new InterestGroup())
    makeObservable(this, {
      interests: computed,
      selected: computed,
      selectedIds: computed,
      selectorIsBlocked: computed,
      setFromApi: actionBound,
      setFromClone: actionBound,
      selectAll: action,
    })
  }

  get interests(): Interest[] {
    return this.list.flatMap(group => group.interests)
  }

  get selected(): Interest[] {
    return this.interests.filter(({ select }) => select)
  }

  get selectedIds(): string[] {
    return this.selected.map(({ id }) => id)
  }

  /**
   * Turns true at the tenth selected interest. `selectAll` does not consult it and can go beyond
   * ten.
   */
  get selectorIsBlocked(): boolean {
    return this.selected.length >= MOST_INTERESTS
  }

  /**
   * A missing argument counts as an empty list and changes nothing.
   */
  setFromApi(records: readonly Wire.InterestGroup[] = []): void {
    for (const record of records) this.addFromApi(record)
  }

  /** Those of the selection, with the names by which they are shown. */
  serialize(): Wire.InterestGroup[] {
    // A group with nothing selected stays in the result, with an empty list of interests.
    return this.list.map(({ id, key, name, interests }) => {
      const selected = interests.filter(({ select }) => select)
      return {
        id,
        key,
        name,
        interests: selected.map(interest => ({ id: interest.id, name: interest.name })),
      }
    })
  }

  setFromClone(other: InterestGroups): void {
    // Without the clone both lists would share the same flags.
    for (const group of other.list) this.put(group.clone())
  }

  selectAll(): void {
    for (const interest of this.interests) interest.setSelected(true)
  }

  clone(): InterestGroups {
    const copy = new InterestGroups()
    copy.setFromClone(this)
    return copy
  }
}
