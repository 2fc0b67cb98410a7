import { MatchedContact, type PhoneBookEntry } from '../records/contacts'
import { chat, many, request } from '../request'

export const contactsRequests = {
  saveUserContacts: request(
    ({ country, contacts }: { country: string; contacts: PhoneBookEntry[] }) =>
      chat.post('/user/contacts', { country, contacts }),
    many(MatchedContact),
  ),
  getUserContacts: request(() => chat.get('/user/contacts'), many(MatchedContact)),
}
