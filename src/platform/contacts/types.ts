/** One entry of the phone book. */
export interface PhoneContact {
  id: string
  firstName: string
  lastName: string
  phoneNumbers: string[]
  emailAddresses: string[]
}

export type NewPhoneContact = Omit<PhoneContact, 'id'>

export interface PhoneContacts {
  /** Asks the user if nobody has asked yet. */
  requestPermission(): Promise<boolean>
  read(): Promise<PhoneContact[]>
  add(contact: NewPhoneContact): Promise<void>
}
