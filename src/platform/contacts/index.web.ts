/*
 * Keeps a phone book and the answer to the permission question in memory for the browser, where
 * the two setters at the end replace them.
 */
import type { ContactsPermission, PhoneContact, PhoneContacts } from './types'

let permission: ContactsPermission = 'granted'
let entries: PhoneContact[] = []

export const phoneContacts: PhoneContacts = {
  requestPermission: async () => permission,
  read: async () => entries,
  async add(contact) {
    // A new array leaves lists that read() gave out earlier unchanged.
    entries = [...entries, { id: String(entries.length + 1), ...contact }]
  },
}

export const setPhoneContacts = (next: Partial<PhoneContact>[]): void => {
  entries = next.map((entry, at) => ({
    id: String(at + 1),
    firstName: '',
    lastName: '',
    phoneNumbers: [],
    emailAddresses: [],
    ...entry,
  }))
}

export const permitPhoneContacts = (next: ContactsPermission): void => {
  permission = next
}
