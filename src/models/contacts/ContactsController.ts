import { makeAutoObservable, observable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { forgetLoad } from '../../core/operations/loadInto'
import type { Root } from '../../core/Root'
import type { ContactsPermission, PhoneContact } from '../../platform/contacts/types'
import { locale, strings } from '../../translations'
import { plainText } from '../../utils/plainText'
import { ProxyField } from '../kit/ProxyField'
import type { Space } from '../spaces/Space'
import { InviteUserContact, UserContact } from './UserContact'

export interface ContactsSection {
  /** Its heading. */
  key: string
  data: readonly UserContact[]
}

/** The people of the phone's own address book, and who of them uses the application. */
export class ContactsController {
  readonly model: Root
  phoneContacts: readonly PhoneContact[] = []
  /** The users found among them, as soon as the service has told of any. */
  registeredContacts?: readonly Wire.MatchedContact[] = undefined
  /** What the user has last said to it in this run. */
  permission?: ContactsPermission = undefined
  loading = false
  /** Who of the phone book is here could not be asked. */
  failed = false
  searchString = ''
  readonly searchField = new ProxyField({
    getter: () => this.searchString,
    setter: text => this.setSearchString(text),
  })
  /** The pages of the users, by the users. */
  private readonly pages = observable.map<string, string>()

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(
      this,
      { model: false, searchField: false, phoneContacts: observableRef, registeredContacts: observableRef },
      { autoBind: true },
    )
  }

  /** There are contacts that may be shown: those of the phone, or who was found on another one. */
  get hasAccess(): boolean {
    return this.permission ? this.permission === 'granted' : Boolean(this.registeredContacts?.length)
  }

  /** Only the system's settings can change that. */
  get isRefusedForGood(): boolean {
    return this.permission === 'refusedForGood'
  }

  /** Nobody can tell yet who is still to be invited. */
  get isAwaited(): boolean {
    return this.loading && !this.registeredContacts
  }

  /** In the order of the phone book. Whoever was found on another phone of the user follows. */
  get contacts(): UserContact[] {
    const found = new Map(this.registeredContacts?.map(contact => [contact.recordId ?? '', contact]))
    const known = this.phoneContacts.map(entry => {
      const registered = found.get(entry.id)
      found.delete(entry.id)
      return new UserContact(entry.id, entry, registered, this.pageOf)
    })
    const others = [...found].map(([id, contact]) => new UserContact(id, undefined, contact, this.pageOf))
    return [...known, ...others]
  }

  /** Users stand under their initials, and all others together at the end. */
  get sections(): ContactsSection[] {
    const headings = new Map<string, string>()
    const headingOf = (initial: string): string => {
      const heading = headings.get(initial) ?? initial.toLocaleUpperCase(locale)
      headings.set(initial, heading)
      return heading
    }
    const byHeading = new Map<string, UserContact[]>()
    const others: UserContact[] = []
    for (const contact of this.contacts) {
      const [initial] = contact.registeredContact ? contact.displayName : ''
      const key = initial && headingOf(initial)
      if (!key) others.push(contact)
      else if (!byHeading.get(key)?.push(contact)) byHeading.set(key, [contact])
    }
    const users = [...byHeading].map(([key, data]) => ({ key, data }))
    const { compare } = new Intl.Collator(locale)
    return [
      { key: strings('common.invite'), data: [new InviteUserContact()] },
      ...users.sort((one, other) => compare(one.key, other.key)),
      ...(others.length
        ? [{ key: strings(this.isAwaited ? 'contacts.title' : 'invite.borvanite'), data: others }]
        : []),
    ]
  }

  get filteredSections(): ContactsSection[] {
    const text = plainText(this.searchString.trim())
    if (!text) return this.sections
    return this.sections.flatMap(({ key, data }) => {
      const found = data.filter(({ displayName }) => plainText(displayName).includes(text))
      return found.length ? { key, data: found } : []
    })
  }

  /** Whose pages are still to be read. Whoever had none may have signed up since. */
  get usersWithoutPage(): string[] {
    return [...new Set(this.registeredContacts?.map(({ id }) => id))].filter(id => !this.pages.get(id))
  }

  /** Before the end of their sign-up users have no page, and nobody can call them or write to them. */
  isSigningUp(userId: string): boolean {
    return this.pages.get(userId) === ''
  }

  private pageOf(userId: string): Space | undefined {
    return this.model.spaces.get(this.pages.get(userId) ?? '')
  }

  setSearchString(text: string): void {
    this.searchString = text
  }

  setPermission(permission: ContactsPermission): void {
    this.permission = permission
  }

  setPhoneContacts(contacts: readonly PhoneContact[]): void {
    this.phoneContacts = contacts
  }

  setRegisteredContacts(contacts: readonly Wire.MatchedContact[]): void {
    this.registeredContacts = contacts
  }

  setPage(userId: string, spaceId: string): void {
    this.pages.set(userId, spaceId)
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setFailed(failed: boolean): void {
    this.failed = failed
  }

  clear(): void {
    forgetLoad(this)
    this.failed = false
    this.phoneContacts = []
    this.registeredContacts = undefined
    this.pages.clear()
    this.permission = undefined
    this.searchString = ''
  }
}
