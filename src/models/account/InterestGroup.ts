/*
 * Holds interests in a group, with a flag on each for the user's choice. Refilling and cloning
 * both build new `Interest` objects, so changing the flags of a clone leaves its source as it was.
 */
import { makeAutoObservable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'

export class Interest {
  readonly id: string
  name = ''
  select = false

  constructor({ id, name = '' }: Wire.Interest, select = false) {
    this.id = id
    this.name = name
    this.select = select
    makeAutoObservable(this, {}, { autoBind: true })
  }

  setSelected(select: boolean): void {
    this.select = select
  }
}

export class InterestGroup {
  id = ''
  key = ''
  name = ''
  interests: Interest[] = []

  constructor(record?: Wire.InterestGroup) {
    makeAutoObservable(this, {}, { autoBind: true })
    if (record) this.setFromApi(record)
  }

  /** Interests that stay keep the user's choice. */
  setFromApi({ id, key = '', name = '', interests = [] }: Wire.InterestGroup): void {
    // Must be read before the list is replaced: with i1 selected, a record of i1 and i2 gives i1
    // selected and i2 not.
    const selected = new Set(this.interests.filter(({ select }) => select).map(interest => interest.id))
    this.id = id
    this.key = key
    this.name = name
    this.interests = interests.map(interest => new Interest(interest, selected.has(interest.id)))
  }

  clone(): InterestGroup {
    // The constructor would start interests unselected, so they are copied afterwards with their
    // flags.
    const copy = new InterestGroup({ id: this.id, key: this.key, name: this.name })
    copy.interests = this.interests.map(interest => new Interest(interest, interest.select))
    return copy
  }
}
