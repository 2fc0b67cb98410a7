import type { Wire } from '../../api/ServerTypes'
import { operations } from './operations'

export const contactsOperations = operations({
  getUserContacts(): Promise<Wire.MatchedContact[]> {
    return this.api.call('getUserContacts')
  },
})
