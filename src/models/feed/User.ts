import { makeAutoObservable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Space } from '../spaces/Space'

/** A person in a list, shown by their own page. */
export class User {
  id = ''
  firstName = ''
  lastName = ''
  private page?: Space = undefined
  private record?: Wire.User4Lists = undefined

  constructor() {
    makeAutoObservable<this, 'page' | 'record'>(
      this,
      { page: observableRef, record: observableRef },
      { autoBind: true },
    )
  }

  get spaceId(): string {
    return this.page?.id ?? ''
  }

  get name(): string {
    return this.page?.name ?? ''
  }

  get avatar(): string {
    return this.page?.avatar ?? ''
  }

  get deleted(): boolean {
    return Boolean((this.page ?? this.record)?.deleted)
  }

  get isBanned(): boolean {
    return Boolean(this.page ? this.page.isBanned : this.record?.is_banned)
  }

  setFromApi(record: Wire.User4Lists): void {
    this.id = record.id
    this.firstName = record.first_name ?? ''
    this.lastName = record.last_name ?? ''
    this.record = record
    this.page = appProvider.application.model.spaces.addPerson(record)
  }
}
