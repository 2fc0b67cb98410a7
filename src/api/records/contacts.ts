import { entity, type Of, text } from './shape.ts'

/** A registered user found in the phone book; `recordId` is the entry that matched. */
export const MatchedContact = entity({ recordId: text, firstName: text, lastName: text })
export type MatchedContact = Of<typeof MatchedContact>

export interface PhoneBookEntry {
  recordId: string
  firstName: string
  lastName: string
  phoneNumbers: string[]
  emailAddresses: string[]
}
