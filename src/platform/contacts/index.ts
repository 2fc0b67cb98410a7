/*
 * Reads and adds entries of the phone's address book, turning the library's nullable names into
 * empty strings and its labelled numbers and addresses into plain lists.
 */
import { Contact, ContactField, requestPermissionsAsync } from 'expo-contacts'
import type { PhoneContacts } from './types'

/**
 * Only the listed details are fetched, so whatever read() takes from a contact, apart from its id,
 * must be named here.
 */
const fields = [
  ContactField.GIVEN_NAME,
  ContactField.FAMILY_NAME,
  ContactField.PHONES,
  ContactField.EMAILS,
] as const

export const phoneContacts: PhoneContacts = {
  async requestPermission() {
    const { granted, canAskAgain } = await requestPermissionsAsync()
    if (granted) return 'granted'
    return canAskAgain ? 'refused' : 'refusedForGood'
  },
  async read() {
    const contacts = await Contact.getAllDetails([...fields])
    // flatMap drops a number or address without a value: '1', undefined, '2' become ['1', '2'].
    return contacts.map(({ id, givenName, familyName, phones, emails }) => ({
      id,
      firstName: givenName ?? '',
      lastName: familyName ?? '',
      phoneNumbers: phones.flatMap(({ number }) => number ?? []),
      emailAddresses: emails.flatMap(({ address }) => address ?? []),
    }))
  },
  async add({ firstName, lastName, phoneNumbers, emailAddresses }) {
    await Contact.create({
      givenName: firstName,
      familyName: lastName,
      phones: phoneNumbers.map(number => ({ label: 'work', number })),
      emails: emailAddresses.map(address => ({ label: 'work', address })),
    })
  },
}
