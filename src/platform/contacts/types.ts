/** One entry of the phone book. */
export interface PhoneContact {
  id: string
  firstName: string
  lastName: string
  phoneNumbers: string[]
  emailAddresses: string[]
}

export type NewPhoneContact = Omit<PhoneContact, 'id'>

/** Whoever has refused for good is not asked again, and can only change it in the system's settings. */
export type ContactsPermission = 'granted' | 'refused' | 'refusedForGood'

export interface PhoneContacts {
  /** Asks the user if the system still does. */
  requestPermission(): Promise<ContactsPermission>
  read(): Promise<PhoneContact[]>
  add(contact: NewPhoneContact): Promise<void>
}
