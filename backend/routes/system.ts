/*
 * Serves the smaller endpoints beside the main records: update check, support requests, logs, call
 * notifications, referrals and the matching of a phone's address book. Bodies pass through a
 * record shape first, and the handlers then read or change the shared state directly. Referral
 * routes meet in one list: a user's entry is made when first asked for, and clicks and
 * registrations raise its counters by code. The contacts routes check their extra keys before they
 * touch anything.
 */
import { randomUUID } from 'node:crypto'
import type * as Wire from '../../src/api/records/index.ts'
import { anything, list, record, text } from '../../src/api/records/shape.ts'
import { bare, data, invalid, nothing, unauthorized } from '../http/answers.ts'
import { forClients, forUsers, type UserAsk } from '../http/router.ts'
import type { Referral, State, User } from '../state.ts'

const Call = record({ userIds: list(text), callInfo: anything })
const Entry = record({ recordId: text, phoneNumbers: list(text), emailAddresses: list(text) })
const PhoneBook = record({ country: text, contacts: list(Entry) })
const Code = record({ code: text })
const Logs = record({ requests: list(anything) })

/**
 * The entry is made on the first request for the code or the statistics, and later calls find the
 * same one, so a code that was handed out stays valid.
 */
const referralOf = (state: State, { id }: User): Referral => {
  const known = state.referrals.find(({ user_id }) => user_id === id)
  if (known) return known
  // The first eight characters of a UUID are the hexadecimal digits before its first hyphen, so
  // the code holds no hyphen.
  const code = randomUUID().slice(0, 8).toUpperCase()
  const referral = { user_id: id, code, installed: 0, registered: 0, communityCreated: 0 }
  state.referrals.push(referral)
  return referral
}

/**
 * A code that no entry holds changes nothing and gets the same empty answer. No entry is made
 * here, since without a user there is nobody to own it.
 */
const count = (state: State, json: unknown, step: 'installed' | 'registered') => {
  const referral = state.referrals.find(({ code }) => code === Code(json)?.code)
  if (referral) referral[step] += 1
  return bare({})
}

/** The contacts service wants the token and its own key beside the usual authorization. */
const checkKeys = ({ headers }: UserAsk): void => {
  const token = headers.authorization?.toString().replace('Bearer ', '')
  if (headers['x-borvanite-token'] !== token || !headers['x-borvanite-apikey']) throw unauthorized()
}

/** Phone numbers are written in many ways; the last nine digits tell them apart well enough. */
const digits = (phone = '') => phone.replace(/\D/g, '').slice(-9)

/**
 * Taking owner_id out of each record keeps it from the answer, which holds just what the upload
 * returned.
 */
const contactsOf = ({ state, user }: UserAsk): Wire.MatchedContact[] =>
  state.contacts.flatMap(({ owner_id, ...contact }) => (owner_id === user.id ? [contact] : []))

export const systemRoutes = [
  ...forClients('/core/api/v1', {
    'GET /updates/check': ({ state }) => {
      const { update } = state.settings
      return data(
        update === 'none'
          ? { update_available: false, detail: { type: 'regular' } }
          : { update_available: true, detail: { type: update } },
      )
    },
    /** Also for people whose account is closed. */
    'POST /support_requests': ({ backend, state, form, user }) => {
      // The sender may be unknown here, so user_id can stay undefined. The files go to the
      // backend, and the request stores what keep returns for each.
      state.support_requests.push({
        user_id: user?.id,
        body: form.text('support_request[body]') ?? '',
        attachments: form.files('support_request[attachments][]').map(file => backend.keep(file)),
      })
      return nothing()
    },
  }),
  ...forUsers('/services/logger/v1', {
    'POST /collector': ({ state, json }) => {
      state.logs.push(...(Logs(json)?.requests ?? []))
      return nothing()
    },
  }),
  ...forUsers('/core/monetization-api/v1', {
    'POST /notification/call': ({ state, json, user }) => {
      const { userIds, callInfo } = Call(json) ?? {}
      // An empty list of users is refused like a missing one, and both give the error under
      // callInfo.
      if (!userIds?.length || !callInfo) throw invalid({ callInfo: "can't be blank" })
      state.call_notifications.push({ user_id: user.id, userIds, callInfo })
      return nothing()
    },
    'GET /referral/encode': ({ state, user }) => bare({ code: referralOf(state, user).code }),
    'GET /referral/stats': ({ state, user }) => {
      const { installed, registered, communityCreated } = referralOf(state, user)
      return bare({ installed, registered, communityCreated } satisfies Wire.ReferralInfo)
    },
    'POST /referral/register': ({ state, json }) => count(state, json, 'registered'),
  }),
  ...forClients('/core/monetization-api/v1', {
    'POST /referral/click': ({ state, json }) => count(state, json, 'installed'),
  }),
  ...forUsers('/chat/api/v1', {
    'GET /user/contacts': ask => {
      checkKeys(ask)
      return bare(contactsOf(ask))
    },
    'POST /user/contacts': ask => {
      checkKeys(ask)
      const { state, json, user } = ask
      const entries = PhoneBook(json)?.contacts ?? []
      const found = entries.flatMap(({ recordId, phoneNumbers = [], emailAddresses = [] }) => {
        // Numbers match by their last nine digits: "+1 202 555 1101" and "(202) 555-1101" both
        // become 025551101. The checks for an existing phone and email matter, because a user
        // without a phone would otherwise equal an entry whose number has no digits.
        const person = state.users.find(
          ({ phone, email, deleted }) =>
            !deleted &&
            (phoneNumbers.some(number => phone && digits(number) === digits(phone)) ||
              emailAddresses.some(address => email && address.toLowerCase() === email.toLowerCase())),
        )
        if (!person) return []
        return [{ recordId, id: person.id, firstName: person.first_name, lastName: person.last_name }]
      })
      // An upload replaces what this user sent before under the same recordId, even when the entry
      // no longer matches anybody. Records not mentioned and those of other owners stay, so
      // sending the same book twice leaves no duplicates.
      const others = state.contacts.filter(
        ({ owner_id, recordId }) =>
          owner_id !== user.id || !entries.some(entry => entry.recordId === recordId),
      )
      state.contacts = [...others, ...found.map(contact => ({ ...contact, owner_id: user.id }))]
      return bare(found satisfies Wire.MatchedContact[])
    },
  }),
]
