/*
 * Keeps no state, so clearing it changes nothing.
 */
import { makeAutoObservable } from 'mobx'

export class SpaceJoinRequestsList {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  clear(): void {}
}
