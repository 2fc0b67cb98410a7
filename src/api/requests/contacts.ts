/*
 * Exchanges phone book entries for matched contacts through the `chat` family, whose confidential
 * mark keeps names and numbers out of logs.
 */
import { MatchedContact, type PhoneBookEntry } from '../records/contacts'
import { chat, many, request, unasked } from '../request'

export const contactsRequests = {
  saveUserContacts: request(
    ({ country, contacts }: { country: string; contacts: PhoneBookEntry[] }) =>
      unasked(chat.post('/user/contacts', { country, contacts })),
    many(MatchedContact),
  ),
  getUserContacts: request(() => chat.get('/user/contacts'), many(MatchedContact)),
}
