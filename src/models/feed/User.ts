import { makeAutoObservable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { Space } from '../spaces/Space'

/** An account that is closed may have lost its page. */
const pageOf = (record: Wire.User4Lists): Space =>
  appProvider.application.model.spaces.addPerson(record) ??
  new Space({ id: '', deleted: record.deleted, is_banned: record.is_banned })

/** A person in a list, shown by their own page. */
export class User {
  readonly id: string
  space: Space

  constructor(record: Wire.User4Lists) {
    this.id = record.id
    this.space = pageOf(record)
    makeAutoObservable(this, { id: false, space: observableRef }, { autoBind: true })
  }

  setFromApi(record: Wire.User4Lists): void {
    this.space = pageOf(record)
  }
}
