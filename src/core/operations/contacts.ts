import type { Wire } from '../../api/ServerTypes'
import { AppScreens } from '../AppScreens'
import { operations } from './operations'

export const contactsOperations = operations({
  navigateToContactsScreen(): void {
    this.navigateToTab(AppScreens.Contacts)
  },

  getUserContacts(): Promise<Wire.MatchedContact[]> {
    return this.api.call('getUserContacts')
  },
})
