/*
 * Exercises the web chat that runs in an iframe and its exchange with the surrounding page: wishes
 * posted by the chat, pushes from the phone, and outside pages loaded in the frame. Chats opened
 * from a page or a push lie above the one in the tab, and Back uncovers them one at a time. The
 * tests therefore work on the last iframe, and sign in through openChats or directly before they
 * touch it.
 */
import type { Page } from '@playwright/test'
import { curtainLifted, expect, saved, test } from './application'

/**
 * The locator is resolved anew at each use, so a stored result follows whichever iframe is last at
 * that moment. After a push it means the new chat, after Back the one beneath.
 */
const frameOf = (page: Page) => page.locator('iframe').last().contentFrame()

const openChats = async (page: Page) => {
  await page.evaluate(() => window.device.signIn('owner'))
  await page.getByRole('tab', { name: 'Chats' }).click()
  // Waiting for the name inside the frame means callers find a chat that has loaded and knows its
  // user.
  await expect(frameOf(page).getByText('Signed in as Emma')).toBeVisible()
}

test('the chats open in their tab and from pages, and what they ask for happens', async ({ page, open }) => {
  await open()
  await openChats(page)
  const chat = frameOf(page)
  await chat.getByText('Daniel Moreau').click()
  await expect(chat.getByRole('heading', { name: 'Daniel Moreau' })).toBeVisible()
  // The keys go to the page as a whole, so the click has to put the focus into the field of the
  // frame first.
  await chat.getByPlaceholder('Message').click()
  await page.keyboard.type('See you there')
  await page.keyboard.press('Enter')
  await expect(chat.getByText('See you there')).toBeVisible()
  await chat.getByText('Signed in as Emma').click()
  await chat.getByRole('button', { name: 'mute', exact: true }).click()
  // The notice is looked for in the page, not in the frame, which shows that the wish crossed from
  // the chat to the application.
  await expect(page.getByText('Notifications from Team are muted.')).toBeVisible()
  await chat.getByRole('link', { name: 'All chats' }).click()
  // The link's name joins the person and the latest message, so the list must have taken up what
  // was just sent.
  await expect(chat.getByRole('link', { name: 'Daniel Moreau See you there' })).toBeVisible()
  await chat.getByText('Daniel Moreau').click()
  await chat.getByText('Signed in as Emma').click()
  await chat.getByRole('button', { name: 'navigate' }).click()

  // Without exact the name would match as a substring and regardless of case.
  await page.getByRole('button', { name: 'Chat', exact: true }).click()
  await expect(page.getByRole('heading', { name: 'Chat', exact: true })).toBeVisible()
  await expect(frameOf(page).getByRole('heading', { name: 'Daniel Moreau' })).toBeVisible()
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByRole('heading', { name: 'Chat', exact: true })).toHaveCount(0)
})

test('the chat of a place opens from its page, and from a message of the phone above all chats', async ({
  page,
  open,
  backend,
}) => {
  await open()
  await page.evaluate(() => window.device.signIn('member'))
  await saved(page, 'Daniel')
  const name = 'Little Harbour Bakery'
  const { spaces } = await backend.control<{ spaces: { id: string; name?: string }[] }>('state')
  const id = spaces.find(space => space.name === name)?.id ?? ''
  await page.evaluate(spaceId => window.device.push({ screen: 'Space', spaceId }, 'opened'), id)
  await page.getByRole('button', { name: 'Chat', exact: true }).click()
  await expect(frameOf(page).getByRole('heading', { name })).toBeVisible()

  await page.evaluate(space => window.device.push({ type: 'main_space', id: space }, 'launch'), id)
  await curtainLifted(page)
  await expect(frameOf(page).getByRole('heading', { name })).toBeVisible()
  // This conversation opens above the one of the place. The first Back must return to the place
  // and the second to the list of all chats, which fixes the order of the stack.
  await page.evaluate(() => window.device.push({ type: 'direct', id: '1' }, 'opened'))
  await expect(frameOf(page).getByRole('heading', { name: 'Emma Lind' })).toBeVisible()
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(frameOf(page).getByRole('heading', { name })).toBeVisible()
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(frameOf(page).getByPlaceholder('Search')).toBeVisible()
})

test('what is typed in a conversation outlives the messages of the phone', async ({ page, open }) => {
  await open()
  await openChats(page)
  const push = (payload: Record<string, string>) =>
    page.evaluate(message => window.device.push(message, 'opened'), payload)
  await push({ type: 'direct', id: '2' })
  const field = frameOf(page).getByPlaceholder('Message')
  await field.fill('Half a letter')
  for (const screen of ['CommunityScreen', 'Spaces']) {
    await push({ screen })
    // The chat has to be covered before going back, otherwise the field could be read before the
    // other screen ever appeared.
    await expect(page.getByRole('heading', { name: 'Chat', exact: true })).toBeHidden()
    await page.evaluate(() => window.device.back())
    await expect(field).toHaveValue('Half a letter')
  }
  // The same conversation once more is the one that is open.
  await push({ type: 'direct', id: '2' })
  await expect(field).toHaveValue('Half a letter')
  // A single Back reaches the list, so the repeated message has not stacked a second copy of the
  // conversation.
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(frameOf(page).getByPlaceholder('Search')).toBeVisible()
})

test('whoever leaves the chat before somebody to call is found calls nobody', async ({
  page,
  open,
  backend,
}) => {
  await open()
  await openChats(page)
  await page.evaluate(() => window.device.push({ type: 'direct', id: '2' }, 'opened'))
  await frameOf(page).getByText('Signed in as Emma').click()
  // Slow answers for spaces keep the search for somebody to call running, so that Back can be
  // pressed in the middle of it.
  await backend.control('rules', { path: '/core/api/v1/spaces/*', times: 0, delay: 1000 })
  await frameOf(page).getByRole('button', { name: 'call', exact: true }).click()
  await expect(page.getByRole('alertdialog', { name: 'Loading' })).toBeVisible()
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  // The wait is longer than the delay of 1000 ms, so the late answer has come by the time the End
  // button is looked for. Checking earlier would pass even if a call were about to start.
  await page.waitForTimeout(1500)
  await expect(page.getByRole('button', { name: 'End' })).toHaveCount(0)
})

test('an outside page in the chat learns nothing, is not heard, and is left by a button', async ({
  page,
  open,
  backend,
}) => {
  const asked: string[] = []
  await page.context().route('https://example.com/**', async route => {
    const headers = await route.request().allHeaders()
    // Address and headers are kept together, as a token could travel in either of them.
    asked.push(route.request().url() + JSON.stringify(headers))
    // These are wishes posted by the outside page itself: a change of address, a call, a notice
    // and the contacts. The application must carry out none of them.
    const wishes = [
      { address: `http://localhost:${backend.port}/chat/ui` },
      { type: 'call', spaceId: '1' },
      { type: 'mute', text: 'Team' },
      { type: 'contacts' },
    ]
    // The target '*' lets the message reach the parent whatever its origin, so ignoring it is left
    // to the receiver.
    const script = `for (const wish of ${JSON.stringify(wishes)}) parent.postMessage(JSON.stringify(wish), '*')`
    await route.fulfill({ contentType: 'text/html', body: `<h1>Outside</h1><script>${script}</script>` })
  })
  await open()
  await openChats(page)
  const token = await page.evaluate(() => window.device.application.model.session.accessToken)
  const chat = frameOf(page)
  await chat.getByText('Signed in as Emma').click()
  await chat.getByRole('link', { name: 'A page outside the chat' }).click()
  await expect(chat.getByRole('heading', { name: 'Outside' })).toBeVisible()

  const back = page.getByRole('button', { name: 'Back' })
  await expect(back).toBeVisible()
  expect(token).not.toBe('')
  // Exactly one request proves that the page went through the route; with an empty list the check
  // for the token would pass without showing anything.
  expect(asked).toHaveLength(1)
  expect(asked.join()).not.toContain(token)
  // A mute that was obeyed would show this notice, as it does when the chat itself asks.
  await expect(page.getByText('Notifications from')).toHaveCount(0)
  await expect(page.getByRole('tab', { name: 'Chats' })).toHaveAttribute('aria-selected', 'true')
  const { isLoading, hasCall } = await page.evaluate(() => {
    // Only the two flags are copied out, because the result of evaluate has to be serialised on
    // its way to the test.
    const { isLoading, hasCall } = window.device.application.model.callServiceController
    return { isLoading, hasCall }
  })
  expect([isLoading, hasCall]).toEqual([false, false])

  await back.click()
  // The same locator now finds the chat again in place of the outside page, and the Back button
  // goes away with that page.
  await expect(chat.getByText('Signed in as Emma')).toBeVisible()
  await expect(back).toHaveCount(0)
})

test('the way out of an outside page is open, whatever was left in another chat', async ({ page, open }) => {
  await page.context().route('https://example.com/**', route => route.fulfill({ body: 'Outside' }))
  await open()
  await openChats(page)
  const leave = async () => {
    await frameOf(page).getByText('Signed in as Emma').click()
    await frameOf(page).getByRole('link', { name: 'A page outside the chat' }).click()
    await expect(frameOf(page).getByText('Outside')).toBeVisible()
  }
  await leave()
  // The tab's frame stays on the outside page while a second chat opens above it, and then that
  // one is led outside too.
  await page.evaluate(() => window.device.push({ type: 'direct', id: '2' }, 'opened'))
  await expect(frameOf(page).getByRole('heading', { name: 'Daniel Moreau' })).toBeVisible()
  await leave()
  // More than one Back button may match here, and a click on several matches would be an error,
  // hence the first.
  await page.getByRole('button', { name: 'Back' }).first().click()
  await expect(page.locator('iframe')).toHaveCount(1)
  // The remaining frame is the tab's, still outside. Its own Back must work although another chat
  // was opened and closed above it meanwhile.
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(frameOf(page).getByPlaceholder('Search')).toBeVisible()
})
