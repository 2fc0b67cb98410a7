import type { PhoneContact, PhoneContacts } from './types'

let permitted = true
let entries: PhoneContact[] = []

export const phoneContacts: PhoneContacts = {
  requestPermission: async () => permitted,
  read: async () => entries,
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
