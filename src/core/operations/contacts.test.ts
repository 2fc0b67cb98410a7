/*
 * Tests how the phone book, the service's matches and the pages of the matched users come together
 * in `contactsController`. Each test fills the phone book, starts an application whose requests
 * are answered from a table by name, and then looks at the sections or at the requests sent.
 * Permission and phone book are set outside the application, so a test that changes the permission
 * has to put it back.
 */
import { expect, test } from 'vitest'
import { permitPhoneContacts, setPhoneContacts } from '../../platform/contacts/index.web'
import { composedTextMessages } from '../../platform/textMessage/index.web'
import { failure, startApplication } from '../applicationForTests'

/**
 * User "u1" gets the page "pageu1" and the profession "Baker u1", so an expected text tells whose
 * page was read.
 */
const page = (id: string) => ({ id, profile_space: { id: `page${id}`, profession: `Baker ${id}` } })
const people = ({ userIds }: { userIds: string[] }) => userIds.map(page)
/**
 * Puts each heading in front of its names, so that one comparison covers the headings, the names
 * and the order of both.
 */
const namesOf = ({ filteredSections }: ReturnType<typeof startApplication>['model']['contactsController']) =>
  filteredSections.map(({ key, data }) => [key, ...data.map(({ displayName }) => displayName)])

test('a phone book of thousands takes a handful of requests, and the next look at it fewer', async () => {
  permitPhoneContacts('granted')
  setPhoneContacts(Array.from({ length: 2000 }, (_, at) => ({ firstName: `Friend ${at}` })))
  // Record ids count from 1 in the order of the phone book: "u0" is matched to record "1", the
  // entry "Friend 0".
  const matches = Array.from({ length: 300 }, (_, at) => ({ id: `u${at}`, recordId: `${at + 1}` }))
  const { app, model, sent } = startApplication({
    saveUserContacts: matches,
    getUserContacts: matches,
    getUsersById: people,
  })
  await app.loadContacts()
  // The whole book goes out in one request, and the pages of the 300 matched users in three.
  expect(sent.map(([name]) => name)).toEqual(['saveUserContacts', ...Array(3).fill('getUsersById')])
  const { sections } = model.contactsController
  // The invitation by link, the 300 matched, and the 1700 left of 2000.
  expect(sections.map(({ data }) => data.length)).toEqual([1, 300, 1700])
  // The last of the 300, so the last of the three requests has been taken in as well.
  expect(sections[1]?.data[299]?.space?.professionOrType).toBe('Baker u299')
  await app.getUserContacts()
  // Four requests until now, and only `getUserContacts` on top: no user is left without a page, so
  // none is asked for.
  expect(sent).toHaveLength(5)
})

test('the page of a friend counts nobody before it has been read, and calls reach them', async () => {
  setPhoneContacts([{ firstName: 'Emma' }])
  const { app, model } = startApplication({
    saveUserContacts: [{ id: 'u1', recordId: '1' }],
    getUsersById: people,
    getSpace: { id: 'pageu1', user_id: 'u1', is_public: false, followers_count: 3 },
  })
  await app.loadContacts()
  const space = model.spaces.get('pageu1')
  expect(space).toMatchObject({ isWhole: false, userId: 'u1' })
  await app.getSpace('pageu1')
  // `space` was taken before the reading, so this also proves that the same object is filled and
  // not replaced.
  expect(space).toMatchObject({ isWhole: true, followersCount: 3 })
})

test('a friend can be reached as soon as they have signed up', async () => {
  setPhoneContacts([{ firstName: 'Emma' }])
  const { app, model, answers } = startApplication({
    saveUserContacts: [{ id: 'u1', recordId: '1' }],
    getUsersById: [{ id: 'u1' }],
  })
  await app.loadContacts()
  // The user came back without a `profile_space`, for which `getContactPages` sets an empty page
  // id.
  expect(model.contactsController.isSigningUp('u1')).toBe(true)
  // The answer changes while the application runs. The second load has to ask for "u1" again to
  // notice.
  answers.getUsersById = people
  await app.loadContacts()
  expect(model.contactsController.isSigningUp('u1')).toBe(false)
  expect(model.contactsController.contacts[0]?.space?.professionOrType).toBe('Baker u1')
})

test('users stand under their initials by the best name that is known, all others at the end', async () => {
  setPhoneContacts([
    { firstName: 'anna', lastName: 'Brown' },
    { lastName: 'Zola' },
    { phoneNumbers: ['+1 202'] },
    { phoneNumbers: ['+1 203'], emailAddresses: ['a@b.c'] },
    { emailAddresses: ['a@b.c'] },
    {},
    { firstName: '🌻 Joanna' },
    { firstName: 'Arthur' },
  ])
  const { app, model } = startApplication({
    saveUserContacts: [
      { id: 'u1', recordId: '1' },
      { id: 'u3', recordId: '3', firstName: 'Bea' },
      { id: 'u7', recordId: '7' },
      { id: 'u8', recordId: '8' },
    ],
    getUsersById: people,
  })
  await app.loadContacts()
  const { contactsController } = model
  // Lower-case "anna" stands under A, and "Bea" is the service's name for record 3, which has only
  // a number. The four unmatched entries follow at the end, where a number goes before an e-mail
  // address and an empty entry is "unknown".
  expect(namesOf(contactsController)).toEqual([
    ['Invite', 'Invite by link'],
    ['🌻', '🌻 Joanna'],
    ['A', 'anna Brown', 'Arthur'],
    ['B', 'Bea'],
    ['Invite to Borvanite', 'Zola', '+1 203', 'a@b.c', 'unknown'],
  ])
  // Case doesn't matter and the match may be inside a name: "ANN" finds "anna" and also "Joanna".
  contactsController.setSearchString('ANN')
  expect(namesOf(contactsController)).toEqual([
    ['🌻', '🌻 Joanna'],
    ['A', 'anna Brown'],
  ])
})

test('the phone book shows although nobody can be found in it, and not once it is refused', async () => {
  setPhoneContacts([{ firstName: 'Emma' }])
  const { app, model } = startApplication({
    saveUserContacts: failure(),
    getUserContacts: [{ id: 'u1', recordId: '1' }],
    getUsersById: people,
    getReferralCode: failure(),
  })
  // The phone book is stored before the service is asked, so it remains when that request fails
  // and the load rejects.
  await expect(app.loadContacts()).rejects.toThrow()
  const { contactsController } = model
  expect([contactsController.hasAccess, contactsController.loading]).toEqual([true, false])
  expect(namesOf(contactsController).at(-1)).toEqual(['Invite to Borvanite', 'Emma'])

  await app.inviteOverSms('+1 202')
  // The request for the referral code fails, so the text carries the default link.
  expect(composedTextMessages().at(-1)?.text).toMatch(/ https:\/\/invite\.example\.com\/app$/)

  permitPhoneContacts('refused')
  await app.loadContacts()
  // The service still knows who was found before, and tells it at every return to the application.
  await app.getUserContacts()
  expect([contactsController.hasAccess, contactsController.loading]).toEqual([false, false])
  // The permission outlives this test, and the ones below need to read the phone book.
  permitPhoneContacts('granted')
})

test('nobody is to be invited before it is known who is here', async () => {
  setPhoneContacts([{ firstName: 'Emma' }, { firstName: 'Zoe' }])
  // Takes the promise's `resolve` later on, so that the test decides when the service answers.
  let answer = (_: unknown) => {}
  const { app, model } = startApplication({
    saveUserContacts: () =>
      new Promise(resolve => {
        answer = resolve
      }),
    getUsersById: people,
  })
  const { contactsController } = model
  const loaded = app.loadContacts()
  // Polled because permission and reading come first. Until the service has answered, the heading
  // is the neutral "Contacts", without an invitation.
  await expect.poll(() => namesOf(contactsController).at(-1)).toEqual(['Contacts', 'Emma', 'Zoe'])
  answer([{ id: 'u1', recordId: '1' }])
  await loaded
  expect(namesOf(contactsController).slice(1)).toEqual([
    ['E', 'Emma'],
    ['Invite to Borvanite', 'Zoe'],
  ])
})

test('a phone book that is on its way belongs to the user who has shared it', async () => {
  setPhoneContacts([{ firstName: 'Emma' }])
  let answer = (_: unknown) => {}
  const { app, model } = startApplication({
    saveUserContacts: () =>
      new Promise(resolve => {
        answer = resolve
      }),
  })
  void app.loadContacts()
  await expect.poll(() => model.contactsController.phoneContacts.length).toBe(1)
  app.epoch.end()
  model.clear()
  answer([{ id: 'u1', recordId: '1' }])
  // Gives the late answer one turn of the event loop to run through. If it were still written to
  // the store, the check below would see it.
  await new Promise(resolve => setTimeout(resolve))
  expect([model.contactsController.contacts, model.contactsController.hasAccess]).toEqual([[], false])
})
