import type { PhoneContact, PhoneContacts } from './types'

let permitted = true
let entries: PhoneContact[] = []

export const phoneContacts: PhoneContacts = {
  requestPermission: async () => permitted,
  read: async () => entries,
  async add(contact) {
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

export const permitPhoneContacts = (permission: boolean): void => {
  permitted = permission
}
