/*
 * Checks how the phone book of the device is matched with the members of the application, and what
 * can be done with each entry. The contacts and the permission to read them are set on
 * window.device before the contacts screen is opened, since the screen works with what it finds
 * there. The first test goes from a refused permission through inviting, searching and adding to a
 * change of user. The second slows down the loading of people and still expects calls and chats to
 * be offered.
 */
import { expect, inTown, test } from './application'

test.use(inTown)

test('people find their friends in the phone book, call, write, invite and add others', async ({
  open,
  page,
  expectErrors,
}) => {
  expectErrors(/ERR_INTERNET|Failed to fetch/)
  const button = (name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true })
  await open()
  await page.evaluate(async () => {
    const { contacts, signIn, application } = window.device
    // A thousand entries whose number belongs to no member, so they can be invited but not called.
    // Their number also makes the list long enough to need scrolling.
    const others = Array.from({ length: 1000 }, (_, at) => ({
      firstName: `Friend ${at}`,
      phoneNumbers: ['5'],
    }))
    // The first number leads to another member, the second is that of the member signed in. That
    // one is listed too, but gets no button to call, which is why exactly one is counted below.
    const known = [
      { firstName: 'Emmy', phoneNumbers: ['202 555 0101'] },
      { firstName: 'My own', phoneNumbers: ['202 555 0102'] },
    ]
    contacts.set([...known, ...others])
    contacts.permit('refused')
    await signIn('member')
    application.navigateToCallHistoryScreen()
  })
  await button('Call').click()
  const refused = page.getByText('Let Borvanite see your contacts')
  await expect(refused).toBeVisible()
  // After a plain refusal the application may ask again; after a final one it can merely point to
  // the settings.
  await page.evaluate(() => window.device.contacts.permit('refusedForGood'))
  await refused.click()
  // The permission is changed before the settings are opened, so that it is already there when the
  // application looks again.
  await page.evaluate(() => window.device.contacts.permit('granted'))
  await page.getByText('Open settings').click()

  const emma = button(/^Emmy/)
  await expect(emma).toContainText('Baker')
  await expect(button(/^My own/)).toBeVisible()
  await expect(button(/^Call,/)).toHaveCount(1)
  await button('Invite, Friend 0').click()
  expect(await page.evaluate(() => window.device.textMessages)).toEqual([
    { numbers: ['5'], text: expect.stringMatching(/ https:/) },
  ])
  await button('Invite by link').click()
  await expect.poll(() => page.evaluate(() => window.device.shared.length)).toBe(1)

  const search = page.getByRole('textbox', { name: 'Search' })
  await search.fill('friend 99')
  await expect(emma).toBeHidden()
  // The search ignores case and finds eleven: Friend 99 and Friend 990 to 999, of which this is
  // the last.
  await button('Invite, Friend 999').scrollIntoViewIfNeeded()
  await search.fill('nobody')
  await expect(page.getByText('Nobody found')).toBeVisible()

  await button('New contact').click()
  await button('Save').click()
  // One message each for the first name and the last name, both still empty.
  await expect(page.getByText('Fill in the required field')).toHaveCount(2)
  await page.getByRole('textbox', { name: 'Enter a first name' }).fill('Daniel')
  // Enter moves on to the next field, so the last name is typed without a click.
  await page.keyboard.press('Enter')
  await page.keyboard.type('Moss')
  await button('Save').dblclick()
  // The search for "nobody" would hide this entry, so saving has to have ended it.
  await expect(emma).toBeVisible()
  await search.fill('moss')
  await expect(page.getByText('Daniel Moss')).toHaveCount(1)
  await search.fill('')

  await emma.click()
  await expect(page.getByRole('heading', { name: 'Emma' }).first()).toBeVisible()
  await page.evaluate(() => window.device.back())
  await expect(emma).toBeVisible()
  await button('Chat').click()
  await expect(emma).toBeHidden()

  // Someone else signs in on the same device with an empty phone book. Nothing of the previous
  // member's contacts may be left in the list.
  await page.evaluate(async () => {
    window.device.signOut()
    window.device.contacts.set([])
    await window.device.signIn('owner')
    window.device.application.navigateToContactsScreen()
  })
  await expect(button('Invite by link')).toBeVisible()
  await expect(page.getByText(/^(Emmy|Friend)/)).toHaveCount(0)
})

test('whoever is found in the phone book can be called and written to before their page has come', async ({
  open,
  page,
  backend,
}) => {
  await open()
  // The people are held back for three seconds, so the buttons must work with what the phone book
  // itself tells.
  await backend.control('rules', { path: '/core/api/v1/users', delay: 3000, times: 0 })
  await page.evaluate(async () => {
    const { contacts, signIn, application } = window.device
    contacts.set([{ firstName: 'Emmy', phoneNumbers: ['202 555 0101'] }])
    contacts.permit('granted')
    await signIn('member')
    application.navigateToContactsScreen()
  })
  // A call needs the connection to the call service, which comes up some time after signing in.
  // Pressing earlier would test something else.
  await expect
    .poll(() => page.evaluate(() => window.device.application.model.connectyCubeAuthController.isConnected))
    .toBe(true)
  await page.getByRole('button', { name: 'Call, Emmy' }).click()
  // This browser has none.
  await expect(page.getByText('The microphone is needed')).toBeVisible()
  await page.getByRole('button', { name: 'Chat, Emmy' }).click()
  await expect(page.getByRole('heading', { name: 'Chat', exact: true })).toBeVisible()
})
