/*
 * Holds the answer of one search together with a loading flag, and exposes both to MobX observers.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { forgetLoad } from '../../core/operations/loadInto'

/** The spaces that the last search for a mention has found. */
export class MentionSuggestionsList {
  mentions: readonly Wire.Space[] = []
  loading = false

  constructor() {
    // Only replacing `mentions` is observed, so a change inside the array would go unnoticed.
    makeAutoObservable(this, { mentions: observableRef }, { autoBind: true })
  }

  setFromApi(spaces: readonly Wire.Space[]): void {
    this.mentions = spaces
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  clear(): void {
    forgetLoad(this)
    this.mentions = []
  }
}
