import { runInAction } from 'mobx'
import { ApiError } from '../../api/ApiError'
import type { Wire } from '../../api/ServerTypes'
import { ContactCreateForm } from '../../models/contacts/ContactCreateForm'
import { phoneContacts } from '../../platform/contacts'
import type { NewPhoneContact, PhoneContact } from '../../platform/contacts/types'
import { deviceInfo } from '../../platform/deviceInfo'
import { links } from '../../platform/links'
import { composeTextMessage } from '../../platform/textMessage'
import { strings } from '../../translations'
import type { Application } from '../Application'
import { AppScreens } from '../AppScreens'
import { DEFAULT_INVITE_LINK } from '../config'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

/** Shows the phone book as soon as it is read, and asks the service who of it is here. */
const findUsers = async (app: Application): Promise<Wire.MatchedContact[]> => {
  const { contactsController } = app.model
  const permission = await app.visitSystemScreen(phoneContacts.requestPermission)
  contactsController.setPermission(permission)
  if (permission !== 'granted') return []
  const entries = await app.epoch.guard(phoneContacts.read())
  contactsController.setPhoneContacts(entries)
  return app.saveUserContacts(entries)
}

export const contactsOperations = operations({
  navigateToContactsScreen(): void {
    unattended(this.loadContacts())
    // Whoever invites somebody should not have to wait for the link.
    this.model.inviteCtrl.getInviteGenerator()
    this.navigateToTab(AppScreens.Contacts)
  },

  navigateToContactCreateScreen(): void {
    this.navigate(AppScreens.ContactCreate, {
      form: this.model.editDrafts.take('contact', ContactCreateForm),
    })
  },

  /** Who was found when the user last shared a phone book. */
  async getUserContacts(): Promise<void> {
    const { contactsController } = this.model
    // The phone book itself is being read, and knows more.
    if (contactsController.loading) return
    await loadInto(contactsController, this.api.call('getUserContacts'), contacts => {
      if (contacts.length > 0) contactsController.setRegisteredContacts(contacts)
    })
    await this.getContactPages()
  },

  /** Who of a phone book uses the application too. */
  saveUserContacts(entries: PhoneContact[]): Promise<Wire.MatchedContact[]> {
    const contacts = entries.map(({ id, ...entry }) => ({ recordId: id, ...entry }))
    return this.api.call('saveUserContacts', { country: deviceInfo.country, contacts })
  },

  /** Reads the phone book, if the user lets us, and finds those who use the application too. */
  async loadContacts(): Promise<void> {
    const { contactsController } = this.model
    try {
      await loadInto(contactsController, findUsers(this), contactsController.setRegisteredContacts)
    } catch (error) {
      if (ApiError.isApiError(error)) throw error
      this.logger.error('Can not get contacts', error)
    }
    await this.getContactPages()
  },

  /** Leads whoever has refused for good to where they can change their mind. */
  async allowContacts(): Promise<void> {
    await this.visitSystemScreen(links.visitSettings)
    await this.loadContacts()
  },

  async getContactPages(): Promise<void> {
    const { contactsController, spaces } = this.model
    const users = await this.getUsersByIds(contactsController.usersWithoutPage, { background: true })
    runInAction(() => {
      for (const user of users) {
        spaces.addPerson(user)?.setUserId(user.id)
        contactsController.setPage(user.id, user.profile_space?.id ?? '')
      }
    })
  },

  /** Whether the phone book has the new entry. Otherwise the user hears why. */
  async createContact(contact: NewPhoneContact): Promise<boolean> {
    const failed = strings('create_password.alert.description')
    try {
      if ((await this.visitSystemScreen(phoneContacts.requestPermission)) !== 'granted') {
        this.showSnackMessage(failed)
        return false
      }
      await this.epoch.guard(phoneContacts.add(contact))
    } catch (error) {
      this.logger.error('Can not create a contact', error)
      this.showSnackMessage(error instanceof Error && error.message ? `${failed} "${error.message}"` : failed)
      return false
    }
    // Whoever had searched would not see the new one.
    this.model.contactsController.setSearchString('')
    unattended(this.loadContacts())
    return true
  },

  /** Writes a message to somebody who is not here yet; the user sends it. */
  async inviteOverSms(number: string): Promise<void> {
    const link = this.model.inviteCtrl.getInviteGenerator().referralLink || DEFAULT_INVITE_LINK
    try {
      await composeTextMessage({ numbers: [number], text: `${strings('chats.invitation')} ${link}` })
    } catch (error) {
      this.logger.error('Can not write a text message', error)
      this.showSnackMessage(strings('create_password.alert.description'))
    }
  },
})
