import { makeAutoObservable } from 'mobx'

export class MentionSuggestionsList {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  clear(): void {}
}
