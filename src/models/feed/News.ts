import { makeAutoObservable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'

/** A post. */
export class News {
  id = ''

  constructor(record?: Wire.Post) {
    makeAutoObservable(this, {}, { autoBind: true })
    if (record) this.setFromApi(record)
  }

  setFromApi(record: Wire.Post): void {
    this.id = record.id
  }
}
