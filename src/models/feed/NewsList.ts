import { makeAutoObservable } from 'mobx'
import type { Root } from '../../core/Root'

export class NewsList {
  readonly model: Root
  readonly paginationLimit: number

  constructor(model: Root, options: { paginationLimit: number; spaceId?: string }) {
    this.model = model
    this.paginationLimit = options.paginationLimit
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  clear(): void {}

  destroy(): void {}
}
