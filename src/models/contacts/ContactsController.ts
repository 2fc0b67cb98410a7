import { makeAutoObservable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'

/** The people of the phone's own address book who use the application too. */
export class ContactsController {
  readonly model: Root
  registeredContacts: readonly Wire.MatchedContact[] = []
  /** The user has shared the address book. */
  hasAccess = false
  isLoading = false

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false, registeredContacts: observableRef }, { autoBind: true })
  }

  /** Brings back the matches of the last time the address book was shared. */
  async init(): Promise<void> {
    this.setLoading(true)
    try {
      this.setRegisteredContacts(await appProvider.application.getUserContacts())
    } catch {
      appProvider.application.logger.error('Can not save contacts')
    }
    this.setLoading(false)
  }

  private setRegisteredContacts(contacts: readonly Wire.MatchedContact[]): void {
    if (contacts.length === 0) return
    this.hasAccess = true
    this.registeredContacts = contacts
  }

  private setLoading(isLoading: boolean): void {
    this.isLoading = isLoading
  }

  clear(): void {
    this.registeredContacts = []
    this.hasAccess = false
    this.isLoading = false
  }
}
