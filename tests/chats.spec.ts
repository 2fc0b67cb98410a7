/*
 * Drives the chat screens in a browser against a test backend, and where two people are involved
 * opens a second window, so that what one does is checked on the other's screen. Chats are put
 * into the backend before sign-in, so that the app loads them from the start, while rules that
 * slow or break requests are set right before the step they are meant for. Chats are mostly opened
 * by pushing a message into `window.device`, not by tapping through lists. What changes on its own
 * time, such as the badge, is polled.
 */
import type { FileChooser, Page } from '@playwright/test'
import type { ChannelController } from '../src/models/chats/ChannelController'
import { curtainLifted, expect, inTown, saved, secondWindow, signIn, test } from './application'

// Holds for all tests of the file: their browser context starts with the options of `inTown`, a
// geolocation and permissions among them.
test.use(inTown)

/** The chat between Emma, who owns a café, and Daniel, who has written to its administrators. */
const LETTERS = { type: 'space_admins', id: 'admins-1' }

/** As a message of the phone does that the user taps. */
const openChat = (page: Page, chat: { type: string; id: string }, how: 'opened' | 'launch' = 'opened') =>
  page.evaluate(([channel, way]) => window.device.push({ channel }, way), [
    JSON.stringify(chat),
    how,
  ] as const)

/**
 * The click gives the field the focus that `keyboard.type` needs, and typing adds to what the
 * field already holds instead of replacing it. It returns right after the press on the button, so
 * callers have to await the text where they need it.
 */
const write = async (page: Page, text: string) => {
  await page.getByRole('textbox', { name: 'Write a message' }).click()
  await page.keyboard.type(text)
  await page.getByRole('button', { name: 'Send message' }).click()
}

/**
 * Reads the number once. It changes only after requests and events have come through, so the tests
 * wrap this in `expect.poll`.
 */
const badge = (page: Page) => page.evaluate(() => window.device.badge)

// The badge goes 10, 9, 10, 9: Emma opens the chat, leaves it, gets an answer while she is away,
// and opens it again.
test('two windows talk to each other, and the badge follows', async ({ page, open, backend, browser }) => {
  await open()
  await signIn(page, 'owner')
  const daniel = await secondWindow(browser, backend.port, 'member')
  await openChat(daniel, LETTERS)
  // This number follows from the chats that the backend starts with. The test of the failing list
  // of chats awaits the same 10, so a change to that data touches both.
  const before = 10
  await expect.poll(() => badge(page)).toBe(before)

  await openChat(page, LETTERS)
  // An older message in view shows that the chat has loaded, before its effect on the badge is
  // awaited.
  await expect(page.getByText('We print menus and signs')).toBeVisible()
  await expect.poll(() => badge(page)).toBe(before - 1)
  await write(page, 'Come by on Monday')
  await expect(daniel.getByText('Come by on Monday')).toBeVisible()

  // What arrives under another screen is not read.
  await page.getByRole('button', { name: 'Back' }).click()
  // Emma's window stands outside the chat now, so the message has to raise her badge from 9 back
  // to 10.
  await write(daniel, 'At nine?')
  await expect.poll(() => badge(page)).toBe(before)
  await openChat(page, LETTERS)
  await expect(page.getByText('At nine?')).toBeVisible()
  await expect.poll(() => badge(page)).toBe(before - 1)

  // A delay of 800 ms between press and release makes this a long press, which opens the reactions
  // and actions of a message.
  await page.getByText('At nine?').click({ delay: 800 })
  await page.getByRole('checkbox', { name: '👍' }).click()
  await expect(daniel.getByText('👍')).toBeVisible()

  // Whoever changes a message goes on by writing.
  await page.getByText('Come by on Monday').click({ delay: 800 })
  // Without `exact`, `getByText` takes any text that contains the word, in upper or lower case.
  await page.getByText('Edit', { exact: true }).click()
  // The focus is part of what is tested, and the typing below relies on it: there is no click, so
  // the keys go wherever the focus is. They land behind the old text, which gives "Come by on
  // Monday at eight".
  await expect(page.getByRole('textbox', { name: 'Write a message' })).toBeFocused()
  await page.keyboard.type(' at eight')
  await page.getByRole('button', { name: 'Send message' }).click()
  await expect(daniel.getByText('Come by on Monday at eight')).toBeVisible()
  // The second window has a context of its own, apart from the one behind `page`, so the test
  // closes it itself.
  await daniel.context().close()
})

test('whoever deletes the message that they are changing writes on in a new one', async ({
  page,
  open,
  backend,
}) => {
  await open()
  // The message belongs to user 1, as whom the owner signs in, since the menu has to offer both
  // "Edit" and "Delete" for it.
  await backend.control('chats', { id: LETTERS.id, messages: [{ user_id: '1', text: 'We close at six' }] })
  await signIn(page, 'owner')
  await openChat(page, LETTERS)
  const field = page.getByRole('textbox', { name: 'Write a message' })
  // Long-presses the message and picks an action. `first()` is there because Playwright refuses to
  // click when a locator matches several elements, and the text may stand on the page twice while
  // the message is being changed.
  const choose = async (action: string) => {
    await page.getByText('We close at six').first().click({ delay: 800 })
    await page.getByText(action, { exact: true }).click()
  }
  await choose('Edit')
  // Awaited before typing, so that the keys are added to the old text and not to a field that is
  // still empty.
  await expect(field).toHaveValue('We close at six')
  await page.keyboard.type(' today')

  // What is typed outlives the process.
  await saved(page, 'We close at six today')
  // The reload follows only after the wait for the saved text. Without that wait it could overtake
  // the writing of the draft, and the field would come back without " today".
  await page.reload()
  await curtainLifted(page)
  await openChat(page, LETTERS)
  await expect(field).toHaveValue('We close at six today')

  // The field still holds the change to this very message. Once the message is gone there is
  // nothing left to change, so the next text has to go out as a new message.
  await choose('Delete')
  await expect(page.getByText('We close at six', { exact: true })).toHaveCount(0)
  await field.fill('We are open until eight')
  await page.getByRole('button', { name: 'Send message' }).click()
  // The empty field comes first: it shows that the text was taken for sending, so what is found
  // next is the message itself.
  await expect(field).toHaveValue('')
  await expect(page.getByText('We are open until eight')).toBeVisible()
})

test('a message shows at once that it was changed or deleted, however slow the network is', async ({
  page,
  open,
  backend,
}) => {
  await open()
  await backend.control('chats', { id: LETTERS.id, messages: [{ user_id: '1', text: 'We close at six' }] })
  await signIn(page, 'owner')
  await openChat(page, LETTERS)
  // A locator is looked up anew at each use and matches part of a text, so this one still finds
  // the message after it has become "We close at six today".
  const message = page.getByText('We close at six')
  const choose = async (action: string) => {
    await message.click({ delay: 800 })
    await page.getByText(action, { exact: true }).click()
  }
  // The hold of 5000 is longer than the 2000 that the checks below allow. What they see in that
  // time cannot come from the server's answer, so the app must have shown it by itself.
  await backend.control('rules', { path: '/getstream/messages/*', hold: 5000, times: 0 })
  await choose('Edit')
  await page.keyboard.type(' today')
  await page.getByRole('button', { name: 'Send message' }).click()
  await expect(message).toHaveText('We close at six today', { timeout: 2000 })
  await choose('Delete')
  // Nobody presses what fades.
  await expect(message).toHaveCSS('pointer-events', 'none', { timeout: 2000 })
  // In the end the message is gone from the page altogether, not just faded out.
  await expect(message).toHaveCount(0)
})

test('a change that fails comes back once its writer pauses, and mixes with no other message', async ({
  page,
  open,
  backend,
  expectErrors,
}) => {
  // Chromium logs a failed request with the words "status of 500". The pattern is given before
  // anything can fail.
  expectErrors(/status of 500/)
  await open()
  await backend.control('chats', { id: LETTERS.id, messages: [{ user_id: '1', text: 'We close at six' }] })
  await signIn(page, 'owner')
  await openChat(page, LETTERS)
  // A rule without `times` strikes once: it breaks the change below, and the messages sent
  // afterwards go through.
  await backend.control('rules', { path: '/getstream/messages/*', status: 500 })
  await page.getByText('We close at six').click({ delay: 800 })
  await page.getByText('Edit', { exact: true }).click()
  await page.keyboard.type(' today')
  await page.getByRole('button', { name: 'Send message' }).click()
  // Typed without waiting for the outcome of the change. When the failure comes, the field already
  // holds these new words, and the failed change must neither replace them nor be joined to them.
  await page.keyboard.type('Bring the keys')
  await expect(page.getByText('An error has occurred')).toBeVisible()
  // Sending empties the field for a moment, but the next words follow at once. The failed change
  // has to wait, or it would get mixed into "And the lamp".
  await page.getByRole('button', { name: 'Send message' }).click()
  await page.keyboard.type('And the lamp')
  await page.getByRole('button', { name: 'Send message' }).click()
  // Exact matches prove that the three texts stand apart: the first message is back to its old
  // wording, and neither of the new ones has taken in a part of the change.
  for (const text of ['We close at six', 'Bring the keys', 'And the lamp'])
    await expect(page.getByText(text, { exact: true }).first()).toBeVisible()
  // Only now that nothing more is typed does the failed change return to the field, with its "
  // today", ready to be sent again.
  const field = page.getByRole('textbox', { name: 'Write a message' })
  await expect(field).toHaveValue('We close at six today')
})

test('whoever turns away from a request for a brand is back at the list of brands', async ({
  page,
  open,
}) => {
  await open()
  await signIn(page, 'owner')
  const begin = page.getByRole('button', { name: 'Create a brand' })
  // Goes from the list to the form. It starts with a click on `begin`, so a second call also
  // proves that closing the form led back to the list. The focus is awaited because the typing
  // that follows has no click of its own.
  const openForm = async () => {
    await begin.click()
    await page.getByRole('button', { name: 'Continue' }).click()
    await expect(page.getByRole('textbox', { name: 'About your brand' })).toBeFocused()
  }
  await page.getByRole('button', { name: 'Brands' }).click()
  await openForm()
  await page.getByRole('button', { name: 'Close' }).click()
  await openForm()
  await page.keyboard.type('We are many')
  await page.getByRole('button', { name: 'Send message' }).click()
  await expect(page.getByText('We are many')).toBeVisible()
  // The request has been sent and shows as a message. One step back must reach the list, not the
  // form in which it was written.
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(begin).toBeVisible()
})

test('photos and a file go along with a message', async ({ page, open, backend, browser }) => {
  await open()
  await signIn(page, 'owner')
  const daniel = await secondWindow(browser, backend.port, 'member')
  // Both windows have the chat open before anything is sent, so Daniel's side has to show the
  // message as it arrives.
  for (const phone of [page, daniel]) await openChat(phone, LETTERS)
  // Opens the menu, picks a way to attach and hands over the files. The wait for the file chooser
  // starts before the clicks and is awaited after them, as the event could otherwise pass
  // unnoticed. The menu has to be hidden at the end, because the next call opens it again.
  const attach = async (way: string, files: Parameters<FileChooser['setFiles']>[0]) => {
    const asked = page.waitForEvent('filechooser')
    await page.getByRole('button', { name: 'Attachments' }).click()
    await page.getByText(way).click()
    await (await asked).setFiles(files)
    await expect(page.getByText(way)).toBeHidden()
  }
  await attach('Open Image Library', ['backend/media/stories/06.jpg', 'backend/media/places/lake_cover.jpg'])
  // This file exists only in memory, so nothing has to lie on the disk. The pictures above are
  // read from paths relative to the working directory.
  await attach('Files', { name: 'menu.txt', mimeType: 'text/plain', buffer: Buffer.from('Soup') })
  await page.getByRole('button', { name: 'Send message' }).click()
  await expect(daniel.getByText('menu.txt')).toBeVisible()
  // The digit after "Picture" picks out the images, so the text file is not counted among the two.
  const pictures = daniel.getByRole('button', { name: /^Picture \d/ })
  await expect(pictures).toHaveCount(2)

  // Whoever has saved one of them goes on looking at them.
  await pictures.first().click()
  const gallery = daniel.getByRole('dialog', { name: 'Photo' })
  // The menu is opened from within the gallery, but its items are looked up on the whole page.
  await gallery.getByRole('button', { name: 'More' }).click()
  await daniel.getByRole('menuitem', { name: 'Save' }).click()
  await expect(daniel.getByText('Photo saved')).toBeVisible()
  await expect(gallery).toBeVisible()
  await gallery.getByRole('button', { name: 'More' }).click()
  // Each step back closes just the uppermost layer: this one takes away the menu and leaves the
  // gallery, the next one closes the gallery.
  await daniel.evaluate(() => window.device.back())
  await expect(daniel.getByRole('menuitem')).toHaveCount(0)
  await expect(gallery).toBeVisible()
  await daniel.evaluate(() => window.device.back())
  await expect(gallery).toHaveCount(0)
  await daniel.context().close()
})

test('a photo that could not be sent comes into view, since its message waits for it', async ({
  page,
  open,
  backend,
  expectErrors,
}) => {
  expectErrors(/status of 500/)
  await open()
  await signIn(page, 'owner')
  await openChat(page, LETTERS)
  const path = '/getstream/channels/*/image'
  // The order of the two rules decides which photo fails. The first five uploads use up this one
  // and are merely delayed, so the sixth meets the status 500 below.
  await backend.control('rules', { path, delay: 1, times: 5 })
  await backend.control('rules', { path, status: 500 })
  const asked = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Attachments' }).click()
  await page.getByText('Open Image Library').click()
  // The same picture six times, which makes six uploads, one more than the first rule covers.
  await (await asked).setFiles(Array(6).fill('backend/media/stories/06.jpg'))
  const again = page.getByRole('button', { name: 'Refresh' })
  // The button for another try belongs to the last photo. A ratio of 1 asks for all of it to be in
  // view without the test having scrolled there.
  await expect(again).toBeInViewport({ ratio: 1 })
  await again.click()
  await page.getByRole('button', { name: 'Send message' }).click()
  // Six photos go out, while the message shows four of them as buttons.
  await expect(page.getByRole('button', { name: /^Picture \d/ })).toHaveCount(4)
})

test('a chat follows messages that come all at once', async ({ page, open, backend, request }) => {
  await open()
  await signIn(page, 'owner')
  await openChat(page, LETTERS)
  await expect(page.getByText('We print menus and signs')).toBeVisible()
  // The state of the backend gives Daniel's id and token, with which the test posts straight to
  // the server. That is faster than typing in a second window, and the speed is the point here.
  const { users } = await backend.control<{
    users: { id: string; first_name: string; getstream_token: string }[]
  }>('state')
  const daniel = users.find(({ first_name }) => first_name === 'Daniel')
  const address = `http://localhost:${backend.port}/getstream/channels/${LETTERS.type}/${LETTERS.id}/message`
  const say = (text: string) =>
    request.post(address, {
      params: { user_id: daniel?.id ?? '', api_key: 'any' },
      headers: { authorization: daniel?.getstream_token ?? '' },
      data: { message: { text } },
    })
  // Numbered from 1 to 12, so that `/^12\. /` below matches the last message alone. Each post is
  // awaited before the next, which keeps their order.
  const texts = Array.from(
    { length: 12 },
    (_, at) => `${at + 1}. ${'The long table by the river is free. '.repeat(4)}`,
  )
  // Many lines each, so that the way to the end grows faster than the list moves.
  for (const text of texts) expect((await say(text)).ok()).toBe(true)
  // The whole of the last message has to be in view, not just its upper edge.
  await expect(page.getByText(/^12\. /)).toBeInViewport({ ratio: 1 })
})

test('whoever is at the first message stays there while older ones arrive', async ({
  page,
  open,
  backend,
}) => {
  await open()
  // The sentence is repeated 0 to 7 times, so the heights differ: number 70 has 210 % 8 = 2
  // sentences, number 69 has 207 % 8 = 7. A list that reckoned with equal heights would lose its
  // place.
  const messages = Array.from({ length: 120 }, (_, at) => ({
    user_id: '1',
    text: `${at}. ${'The long table is free. '.repeat((at * 3) % 8)}`,
  }))
  await backend.control('chats', { id: LETTERS.id, messages })
  await signIn(page, 'owner')
  await openChat(page, LETTERS)
  await expect(page.getByText(/^119\. /)).toBeInViewport()
  // Set after the chat has loaded, so that only the older messages are late. The delay leaves time
  // to reach the top and measure there before they arrive.
  await backend.control('rules', { path: '/getstream/*', delay: 2000, times: 0 })
  // The chat first loads the latest 50 of the 120 messages, 70 to 119, so number 70 is the
  // uppermost one until older ones come.
  const first = page.getByText(/^70\. /)
  // The wheel acts on what lies under the pointer, so the pointer has to be over the list.
  await page.mouse.move(180, 400)
  // One turn of the wheel may not reach the top, so it is repeated until the message is in view.
  // The short timeout keeps each try brief.
  await expect(async () => {
    await page.mouse.wheel(0, -5000)
    await expect(first).toBeInViewport({ timeout: 100 })
  }).toPass()
  // Rounded, so that fractions of a pixel do not count as a move.
  const placeOf = async () => Math.round((await first.boundingBox())?.y ?? 0)
  const place = await placeOf()
  // Number 69 is the latest of the older messages. It has to be in the page, but not in view, as
  // it belongs above the place where the reader is.
  await expect(page.getByText(/^69\. /)).toBeAttached()
  // Leaves time for a late shift of the layout, which a measurement right after the arrival would
  // miss.
  await page.waitForTimeout(500)
  expect(await placeOf()).toBe(place)
})

test('older messages that do not come can be asked for again', async ({
  page,
  open,
  backend,
  expectErrors,
}) => {
  expectErrors(/status of 500/)
  await open()
  const messages = Array.from({ length: 80 }, (_, at) => ({ user_id: '1', text: `${at}. It is free` }))
  await backend.control('chats', { id: LETTERS.id, messages })
  await signIn(page, 'owner')
  await openChat(page, LETTERS)
  await expect(page.getByText(/^79\. /)).toBeInViewport()
  // The first 50 messages, 30 to 79, are there already, so this single failure hits the request
  // for the older ones.
  await backend.control('rules', { path: '/getstream/channels/*', status: 500 })
  const refresh = page.getByRole('button', { name: 'Refresh' })
  await page.mouse.move(180, 400)
  await expect(async () => {
    await page.mouse.wheel(0, -5000)
    await expect(refresh).toBeInViewport({ timeout: 100 })
  }).toPass()
  await refresh.click()
  // The latest message of the older part, which shows that the second request brought it and that
  // it joins on to number 30.
  await expect(page.getByText(/^29\. /)).toBeAttached()
  await expect(refresh).toHaveCount(0)
})

test('a chat opens at the first new message, however many there are', async ({ page, open, backend }) => {
  await open()
  // All come from user 2 and not from the owner, so they are new to her, and they are more than
  // the 50 that a chat loads at first.
  const messages = Array.from({ length: 120 }, (_, at) => ({ user_id: '2', text: `${at}. Is it free?` }))
  await backend.control('chats', { id: LETTERS.id, messages })
  await signIn(page, 'owner')
  await openChat(page, LETTERS)
  await expect(page.getByText('New message')).toBeInViewport()
  // Exact, because "0. Is it free?" is also the end of "10. Is it free?" and "110. Is it free?".
  await expect(page.getByText('0. Is it free?', { exact: true })).toBeInViewport()
  await expect(page.getByText('119. Is it free?')).not.toBeInViewport()
})

test('a list of chats that fails can be asked for again, though the unread ones are known', async ({
  page,
  open,
  backend,
  expectErrors,
}) => {
  expectErrors(/status of 500/)
  await open()
  await signIn(page, 'owner')
  // Once the badge shows 10, the unread chats have been loaded. A rule set earlier could be spent
  // on that request instead of on the list.
  await expect.poll(() => badge(page)).toBe(10)
  await backend.control('rules', { path: '/getstream/channels', status: 500 })
  await page.evaluate(() => window.device.application.navigateToMembershipChatsScreen(true))
  const refresh = page.getByRole('button', { name: 'Refresh' })
  // A chat that is already known stays on the screen next to the button, so the failure neither
  // empties the list nor passes in silence.
  await expect(page.getByText('“Lantern Coffee”')).toBeVisible()
  await refresh.click()
  await expect(refresh).toHaveCount(0)
})

test('whoever searches from further down in a list of chats can pause while typing', async ({
  page,
  open,
  backend,
}) => {
  await open()
  // Written one after another, so the chat with the highest number is the latest and stands at the
  // top.
  for (let at = 0; at < 30; at++) {
    const chat = { id: `more-${at}`, type: 'space_admins', author: '2', moderators: ['1'] }
    const data = { name: `Place ${at}`, space_name: `Place ${at}` }
    await backend.control('chats', { ...chat, data, messages: [{ user_id: '2', text: 'Hello' }] })
  }
  await signIn(page, 'owner')
  await page.evaluate(() => window.device.application.navigateToMembershipChatsScreen(true))
  const row = (at: number) => page.getByText(`“Place ${at}”`)
  await expect(row(29)).toBeInViewport()
  await page.mouse.move(180, 500)
  await page.mouse.wheel(0, 900)
  // The list must really have been scrolled, or the search would start from the top anyway and
  // prove nothing.
  await expect(row(29)).not.toBeInViewport()
  await page.getByRole('textbox', { name: 'Search' }).click()
  // Matches Place 1 and Place 10 to 19. Of these 19 is the latest, so it has to be in view
  // although the list was scrolled down before.
  await page.keyboard.type('Place 1')
  await expect(row(19)).toBeInViewport()
  // Typed after a pause and without another click: the field must have kept its focus while the
  // results changed. "Place 17" then leaves out row 19.
  await page.keyboard.type('7')
  await expect(row(19)).toHaveCount(0)
  await expect(row(17)).toBeInViewport()
})

test('a letter to administrators outlives a refusal, a lost network and a restart, and arrives once', async ({
  page,
  open,
  backend,
  expectErrors,
}) => {
  // Wider than the patterns for a status of 500, since requests here are also cut off without any
  // status.
  expectErrors(/Failed to load resource/)
  await open()
  await signIn(page, 'member')
  const { spaces } = await backend.control<{ spaces: { id: string; name: string }[] }>('state')
  const spaceId = spaces.find(({ name }) => name === 'Lindhaven Runners')?.id ?? ''
  const text = 'Do you need shirts?'
  const field = page.getByRole('textbox', { name: 'Your question or offer' })
  // Opens the space anew each time, as the reload closes the form. The button is the last of its
  // name, and the focus at the end lets the caller type or read at once.
  const openForm = async () => {
    await page.evaluate(id => window.device.push({ screen: 'Space', spaceId: id }, 'opened'), spaceId)
    // The posts have such a button too.
    await expect(page.getByRole('heading', { name: 'Lindhaven Runners' })).toBeVisible()
    await page.getByRole('button', { name: 'More' }).last().click()
    await page.getByText('Write to administrator').click()
    await expect(field).toBeFocused()
  }
  await openForm()
  await page.keyboard.type(text)
  await saved(page, text)
  await page.reload()
  await curtainLifted(page)
  await openForm()
  await expect(field).toHaveValue(text)
  // Hits the creation of the chat. With no chat to hold the letter, the text must stay in the
  // form.
  await backend.control('rules', { path: '/core/api/v1/getstream_channels', status: 500 })
  const send = page.getByRole('button', { name: 'Send message' })
  await send.click()
  await expect(page.getByText('An error has occurred')).toBeVisible()
  await expect(field).toHaveValue(text)

  // This path leaves out the creation of the chat, which now succeeds, while the message itself is
  // lost on its way. Hence "Not sent" instead of an error in the form.
  await backend.control('rules', { path: '/getstream/*', times: 0, drop: 'before' })
  await send.click()
  await expect(page.getByText('Not sent')).toBeVisible()
  // As a message, and no more as what was typed into the form.
  await saved(page, String.raw`text\":\"${text}`)
  // The quotes are escaped in the saved text because the message is JSON within a JSON string. The
  // plain words would not do for that wait: the draft of the form had them too.
  await page.reload()
  await curtainLifted(page)
  // Removes all rules, so the network is back before the app returns to the foreground.
  await backend.control('rules', undefined, 'DELETE')
  await page.evaluate(() => {
    window.device.leave()
    window.device.return()
  })
  // Collects all messages with this text instead of looking for one, so that a letter sent twice
  // would give a length of 2.
  const arrived = async () =>
    (await backend.control<{ chat_messages: { text: string }[] }>('state')).chat_messages.filter(
      message => message.text === text,
    )
  await expect.poll(arrived).toHaveLength(1)
})

test('writing to administrators again takes the chat with them out of the archive', async ({
  page,
  open,
  backend,
  expectErrors,
}) => {
  expectErrors(/Failed to load resource/)
  await open()
  await signIn(page, 'member')
  const { admins_channels } = await backend.control<{ admins_channels: { id: string; space_id: string }[] }>(
    'state',
  )
  // The defaults keep this from throwing when the list is empty; both ids are then empty strings.
  const [{ id = '', space_id = '' } = {}] = admins_channels
  // A frozen chat is one in the archive, which is where this one has to be before the member
  // writes again.
  await backend.control('chats', { id, frozen: true })
  await backend.control('rules', { path: '/core/api/v1/getstream_channels', status: 500 })
  await page.evaluate(spaceId => window.device.push({ screen: 'Space', spaceId }, 'opened'), space_id)
  await page.getByRole('button', { name: 'More' }).last().click()
  await page.getByText('Write to administrator').click()
  await expect(page.getByText('An error has occurred')).toBeVisible()
  await expect(page.getByText('This chat has been moved to the archive')).toBeVisible()
  // The rule has struck once, so this second try succeeds and brings back the field that `write`
  // needs.
  await page.getByRole('button', { name: 'Refresh' }).click()
  await write(page, 'Me again')
  await expect(page.getByText('Me again')).toBeVisible()
})

test('an approval that fails leaves no word, and of two who decide one does', async ({
  page,
  open,
  backend,
  browser,
  expectErrors,
}) => {
  expectErrors(/Failed to load resource/)
  await open()
  const { chats } = await backend.control<{ chats: { id: string; type: string; members: object[] }[] }>(
    'state',
  )
  const chat = chats.find(({ type }) => type === 'brand_ambassador_request')
  if (!chat) throw new Error('The town has no request of an ambassador')
  // Makes user 5, as whom Sofia signs in, a second moderator, so that two people can decide on the
  // same request. The state is put back before either signs in.
  chat.members.push({ user_id: '5', is_moderator: true })
  await backend.control('reset', { state: { chats } })
  await signIn(page, 'owner')
  const sofia = await secondWindow(browser, backend.port, 'support')
  for (const window of [page, sofia]) await openChat(window, chat)

  const approve = page.getByRole('button', { name: 'Approve' })
  const told = sofia.getByText('The request has been approved')
  // Limited to PATCH, so that the decision fails while reading the request still works.
  await backend.control('rules', {
    method: 'PATCH',
    path: '/core/api/v1/brand_ambassador_requests/*',
    status: 500,
  })
  await approve.click()
  await expect(page.getByText('An error has occurred')).toBeVisible()
  // Checked after the error has appeared, when the failed attempt is over: the other moderator
  // must not read of an approval that did not happen.
  await expect(told).toHaveCount(0)

  // Sofia can still decide after the failure. Once the second approval succeeds, her buttons have
  // to go.
  await expect(sofia.getByRole('button', { name: 'Decline' })).toBeVisible()
  await approve.click()
  await expect(told).toBeVisible()
  await expect(sofia.getByText('This chat has been moved to the archive')).toBeVisible()
  await expect(sofia.getByRole('button', { name: 'Decline' })).toHaveCount(0)
  await sofia.context().close()
})

test('a message of the phone opens its chat at launch, and the way back leads through its list', async ({
  page,
  open,
  backend,
}) => {
  await open()
  await signIn(page, 'support')
  // The sign-in must be stored first, since the launch below starts the app again and relies on
  // it.
  await saved(page, 'Sofia')
  const { chats } = await backend.control<{ chats: { id: string; type: string }[] }>('state')
  const chat = chats.find(({ type }) => type === 'brand_request')
  if (!chat) throw new Error('The town has no request for a brand')
  await openChat(page, chat, 'launch')
  await curtainLifted(page)
  await page.getByRole('button', { name: 'Move to archive' }).click()
  // The app was launched right into the chat, yet leaving it ends at the list of requests, now
  // empty.
  await expect(page.getByText('There are no requests yet')).toBeVisible()
  await page.getByRole('button', { name: 'Archive' }).click()
  await page.getByText('Application from').click()
  await expect(page.getByText('This chat has been moved to the archive')).toBeVisible()
  // A chat in the archive can be read but not written in, so there is no field at all.
  await expect(page.getByRole('textbox')).toHaveCount(0)
})

test('no step back leads to a chat that was left', async ({ page, open }) => {
  await open()
  await signIn(page, 'support')
  await page.getByRole('tab', { name: 'News' }).click()
  await openChat(page, { type: 'brand_request', id: 'brand-1' })
  await expect(page.getByRole('button', { name: 'Move to archive' })).toBeVisible()
  await page.evaluate(() => window.device.back())
  // Screens further down stay in the page while hidden and may hold the same words, so only
  // visible ones count.
  await expect(page.getByText('Brand requests').filter({ visible: true })).toBeVisible()
  // The second step leaves the list for the tab where it all began, and does not return to the
  // chat.
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('tab', { name: 'News', selected: true })).toBeVisible()
})

test('the people of a chat can be written to, and answers to a message show to both at once', async ({
  page,
  open,
  backend,
  browser,
}) => {
  await open()
  await signIn(page, 'owner')
  const daniel = await secondWindow(browser, backend.port, 'member')
  const { spaces } = await backend.control<{ spaces: { id: string; name: string }[] }>('state')
  const id = spaces.find(({ name }) => name === 'Lantern Coffee')?.id ?? ''
  for (const phone of [page, daniel]) {
    // Runs inside the page and uses the app's own functions. The route that `onSpaceChat` leads to
    // carries the parameters of the chat, which are passed on to the screen of its members.
    await phone.evaluate(async spaceId => {
      const { getSpace, onSpaceChat, navigate, model } = window.device.application
      const space = await getSpace(spaceId)
      if (space) await onSpaceChat(space)
      navigate('ChannelMembers', model.appCtrl?.currentRoute?.params)
    }, id)
    await expect(phone.getByText('Emma Lind')).toBeVisible()
  }
  // In a loop of its own, since Emma's window comes first above, before Daniel's has opened the
  // chat.
  for (const phone of [page, daniel]) await expect(phone.getByText('Daniel Moreau')).toBeVisible()
  await daniel.getByRole('button', { name: 'Chat', exact: true }).click()
  // This chat is shown within an iframe, which locators of the page do not look into by
  // themselves.
  await expect(daniel.locator('iframe').last().contentFrame().getByText('Emma Lind')).toBeVisible()
  await daniel.getByRole('button', { name: 'Back' }).click()
  await expect(daniel.getByRole('heading', { name: 'Members' })).toBeVisible()

  await backend.control('chats', {
    id: `space-${id}`,
    messages: [{ user_id: '1', text: 'Who comes on Sunday?' }],
  })
  for (const phone of [page, daniel]) {
    // Opens the thread of the last message and returns true, or returns false while no message has
    // arrived. Polling repeats it until the first success, so the thread is selected just once.
    const select = () => {
      const { params } = window.device.application.model.appCtrl?.currentRoute ?? {}
      const { ctrl } = (params ?? {}) as { ctrl?: ChannelController }
      const message = ctrl?.channel?.lastMessage
      if (message) ctrl?.selectThread(message)
      return Boolean(message)
    }
    await expect.poll(() => phone.evaluate(select)).toBe(true)
  }
  await write(daniel, 'I do!')
  await expect(page.getByText('I do!')).toBeVisible()

  // Emma's app is in the background while the next answer is sent, so she must catch up on it when
  // she returns.
  await page.evaluate(() => window.device.leave())
  await write(daniel, 'With my sister')
  await expect(daniel.getByText('With my sister')).toBeVisible()
  await page.evaluate(() => window.device.return())
  await expect(page.getByText('With my sister')).toBeVisible()
  await daniel.context().close()
})

test('the archive and each tab of the chats begin with their latest one', async ({ page, open, backend }) => {
  await open()
  // Odd numbers stay active and even ones are frozen, so the latest are 39 among the active and 40
  // in the archive. The greeting is added before the freezing.
  for (let at = 1; at <= 40; at++) {
    const chat = { id: `offer-${at}`, type: 'brand_ambassador_request', author: '2', moderators: ['1'] }
    await backend.control('chats', { ...chat, data: { brand_name: `No. ${at}.` } })
    await backend.control('chats', { id: chat.id, messages: [{ user_id: '2', text: 'Hello' }] })
    await backend.control('chats', { id: chat.id, frozen: at % 2 === 0 })
  }
  await signIn(page, 'owner')
  await page.evaluate(() => void window.device.application.navigateToBrandRequestsScreen())
  // The full stop closes the number: "No. 4." does not match "No. 40.".
  const row = (at: number) => page.getByText(`No. ${at}.`).filter({ visible: true })
  await expect(row(39)).toBeInViewport()
  // Each round scrolls away from row `before`, switches the view and expects row `first` at the
  // top. The second round starts from what the first one left, where 39 is on top again.
  for (const [question, before, first] of [
    ['Ambassadors', 39, 39],
    ['Archive', 39, 40],
  ] as const) {
    await page.mouse.move(180, 500)
    await page.mouse.wheel(0, 600)
    await expect(row(before)).not.toBeInViewport()
    await page.getByText(question, { exact: true }).click()
    await expect(row(first)).toBeInViewport({ ratio: 1 })
  }
})
