import { makeAutoObservable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'

/** A person in a list, shown by their own page. */
export class User {
  id = ''
  firstName = ''
  lastName = ''
  avatar = ''
  spaceId = ''
  name = ''
  deleted = false
  isBanned = false

  constructor(record?: Wire.User4Lists) {
    makeAutoObservable(this, {}, { autoBind: true })
    if (record) this.setFromApi(record)
  }

  setFromApi(record: Wire.User4Lists): void {
    const { profile_space: page } = record
    this.id = record.id
    this.firstName = record.first_name ?? ''
    this.lastName = record.last_name ?? ''
    this.avatar = page?.avatar ?? ''
    this.spaceId = page?.id ?? ''
    this.name = page?.name ?? ''
    this.deleted = Boolean(record.deleted || page?.deleted)
    this.isBanned = Boolean(record.is_banned || page?.is_banned)
  }
}
