/*
 * Fills in and changes the form of a community, both from the Business tab and as the last part of
 * a business's sign-up. `openForm` signs the owner in and opens an empty form or that of an
 * existing community, and `fillTeaHouse` walks through the steps of the sheet for the tests that
 * need a complete one. The backend's rules refuse or delay single requests, and its log tells what
 * was really sent. Most other tests look at one habit of the inputs, such as focus, selection, the
 * room left by the keyboard, or the question asked before changes are dropped.
 */
import type { Page } from '@playwright/test'
import type { LoggedRequest } from '../backend/Backend.ts'
import { test as base, curtainLifted, expect, saved } from './application'

const core = '/core/api/v1'

const test = base.extend<{ openForm(which: 'new' | 'first'): Promise<void> }>({
  /** The form of a new community, or of the first that Emma has. */
  openForm: async ({ open, page }, use) =>
    use(async which => {
      await open()
      await page.evaluate(() => window.device.signIn('owner'))
      await page.getByRole('tab', { name: 'Business' }).click()
      if (which === 'new') return button(page, 'Create a new community').click()
      await button(page, 'More').first().click()
      await page.getByRole('menuitem', { name: 'Edit business' }).click()
    }),
})

/**
 * A string has to be the whole name of the button, a pattern may match a part. That matters for
 * fields whose name grows with their value, such as "Name, Tea House".
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' })
const next = (page: Page) => button(page, 'Next').click()

const choosePhoto = async (page: Page) => {
  await button(page, 'Add photo').click()
  // The wait starts before the click and is awaited after it. Started later, it could miss a file
  // chooser that opens at once.
  const asked = page.waitForEvent('filechooser')
  await page.getByRole('menuitem', { name: 'Open Image Library' }).click()
  await (await asked).setFiles('backend/media/places/lake_cover.jpg')
  await button(page, 'Done').click()
}

/** Everything but the photo, from the name to Monday's hours. The page is in sight, the sheet is closed. */
const fillTeaHouse = async (page: Page) => {
  await button(page, /^Name/).click()
  // One text per step, in the order of the steps, each sent off with Enter to whichever input has
  // the focus. The description after them is followed by Next instead.
  for (const text of ['Tea House', 'tea.house', '12025550123', 'tea@house.example', 'tea.example']) {
    await page.keyboard.type(text)
    await page.keyboard.press('Enter')
  }
  await page.keyboard.type('Forty kinds of tea')
  await next(page)
  // A part of the street is enough to get suggestions. The address counts as chosen once the map
  // is there, so Next waits for that.
  await page.keyboard.type('Harb')
  await button(page, 'Harbour Street, Lindhaven').click()
  await expect(button(page, 'Unlock the map')).toBeVisible()
  await next(page)
  for (const topic of ['Cafés', 'Sport', 'Books']) await page.getByRole('checkbox', { name: topic }).click()
  // Three topics are the limit: with Cafés, Sport and Books chosen, a fourth can no longer be
  // ticked.
  await expect(page.getByRole('checkbox', { name: 'Music' })).toBeDisabled()
  await next(page)
  await button(page, 'Add opening hours').last().click()
  await page.getByRole('textbox', { name: 'Monday, 9:00' }).click()
  // Bare hours are completed when the input is left: 9 becomes 09:00 through Tab, and 21 becomes
  // 21:00 through Next.
  await page.keyboard.type('9')
  await page.keyboard.press('Tab')
  await page.keyboard.type('21')
  await next(page)
  await expect(page.getByText('09:00 — 21:00')).toBeAttached()
}

test('a new community goes through all its steps, and a refused last request is all that is sent again', async ({
  openForm,
  page,
  backend,
  expectErrors,
}) => {
  await openForm('new')
  // `force` makes the click without waiting for Save to be ready for it, as the form is still
  // empty.
  await button(page, 'Save').click({ force: true })
  await expect(page.getByText('Fill in the required field')).toHaveCount(4)
  await expect(page.getByText('Please choose a topic')).toBeAttached()
  await choosePhoto(page)

  await fillTeaHouse(page)

  // Two rules for one path, the first without a status. The first change of a tab gets through
  // that way, and the 500 meets the next one.
  await backend.control('rules', { method: 'PATCH', path: `${core}/tabs/*` })
  await backend.control('rules', { method: 'PATCH', path: `${core}/tabs/*`, status: 500 })
  expectErrors(/status of 500/)
  const sent = async () => {
    const requests = await backend.control<LoggedRequest[]>('requests')
    return requests.filter(({ method, path }) => method !== 'GET' && /\/(spaces|tabs)/.test(path)).length
  }
  // The second click of the pair must send nothing of its own, or the count below would exceed 3.
  await button(page, 'Save').dblclick()
  await expect(page.getByRole('alert')).toContainText('Not saved yet: Opening hours')
  expect(await sent()).toBe(3)
  await button(page, 'Save').click()
  await expect(page.getByText('Your community is ready')).toBeVisible()
  // One more than before: only the refused change went out again. Repeating all three requests
  // would have made it 6.
  expect(await sent()).toBe(4)
  await page.getByRole('tab', { name: 'Contacts' }).click()
  await expect(page.getByText('09:00 — 21:00')).toBeVisible()
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('tab', { name: 'Business' })).toHaveAttribute('aria-selected', 'true')
  await page.mouse.move(180, 500)
  // The list may have to be scrolled several times before the new community shows. The short
  // timeout lets each round fail quickly and turn the wheel again.
  await expect(async () => {
    await page.mouse.wheel(0, 800)
    await expect(page.getByText('Tea House', { exact: true })).toBeVisible({ timeout: 300 })
  }).toPass()
})

test('nothing is asked of whoever changed nothing, and nothing changed is lost without a question', async ({
  openForm,
  page,
}) => {
  await openForm('first')
  const description = button(page, /^Description/)
  await description.click()
  await button(page, 'Back').first().click()
  // The sheet was opened and closed without a change, so there is nothing to save, and the back
  // button below leaves without asking.
  await expect(button(page, 'Save')).toBeDisabled()
  await page.evaluate(() => window.device.back())
  await expect(description).toHaveCount(0)

  await openForm('first')
  await description.click()
  await page.getByRole('dialog').getByRole('textbox', { name: 'Description' }).fill('Coffee by the lake')
  // The first press of the phone's button closes the sheet, the second one leaves the page.
  await page.evaluate(() => window.device.back())
  await page.evaluate(() => window.device.back())
  // Cancel answers the question by staying, and the changed text has to be there still. Only Close
  // followed by Reset gives it up.
  await button(page, 'Cancel').click()
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await expect(button(page, 'Description, Coffee by the lake')).toBeVisible()
  await button(page, 'Close').click()
  await button(page, 'Reset').click()
  await expect(description).toHaveCount(0)
})

test('a message leads away from a half-filled sheet, which waits and still stands before the page', async ({
  openForm,
  page,
}) => {
  await openForm('new')
  await button(page, /^Name/).click()
  await page.keyboard.type('Tea House')
  // Acts as a message that was tapped while the sheet is open, and puts another screen on top of
  // it.
  await page.evaluate(() => window.device.push({ screen: 'MembershipChats' }, 'opened'))
  await expect(page.getByRole('heading', { name: 'Requests and chats' })).toBeVisible()
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('dialog').getByRole('textbox', { name: 'Name' })).toHaveValue('Tea House')
  // The sheet is still the topmost thing to close. This press takes only the sheet away, and the
  // page keeps the name without asking anything.
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await expect(button(page, 'Name, Tea House')).toBeVisible()
})

test('whoever wants the phone to find the address hears why it may not, and of no empty field', async ({
  openForm,
  page,
}) => {
  await openForm('new')
  await button(page, /^Address/).click()
  await expect(page.getByRole('textbox', { name: 'Address' })).toBeFocused()
  await button(page, 'Use my location').click()
  await expect(page.getByRole('alertdialog')).toContainText('to fill in the address')
  // Tapping the button takes the focus from an empty required input, which must not count as an
  // attempt to go on without an address.
  await expect(page.getByText('Fill in the required field')).toHaveCount(0)
})

test('the keyboard hides neither the last address that was found nor the day that is written', async ({
  openForm,
  page,
}) => {
  // Stands in for the phone's keyboard by making the viewport lower: 460 leaves 352 of the 812
  // pixels, and 0 gives the full height back.
  const keyboard = (height: number) => page.setViewportSize({ width: 375, height: 812 - height })
  await openForm('new')
  await button(page, /^Address/).click()
  await page.keyboard.type('Street')
  const last = button(page, /Street, Lindhaven/).last()
  await last.waitFor()
  await keyboard(460)
  await page.mouse.move(180, 200)
  // The list has to scroll far enough for its last entry to stand wholly above the keyboard, hence
  // the ratio of 1 below.
  await page.mouse.wheel(0, 500)
  await expect(last).toBeInViewport({ ratio: 1 })
  await last.click()
  await expect(page.getByRole('textbox', { name: 'Address' }).last()).toHaveValue(/Street, Lindhaven/)
  await keyboard(0)
  await button(page, 'Back').first().click()
  await button(page, 'Add opening hours').click()
  const sunday = page.getByRole('textbox', { name: 'Sunday, 21:00' })
  await sunday.click()
  await keyboard(300)
  await expect(sunday).toBeInViewport({ ratio: 1 })
})

test('other opening hours take the place of those that stand there', async ({ openForm, page }) => {
  await openForm('first')
  await button(page, 'Change opening hours').click()
  const monday = page.getByRole('textbox', { name: 'Monday, 9:00' })
  await monday.click()
  const selected = () =>
    monday.evaluate(input => {
      const { selectionStart, selectionEnd } = input as HTMLInputElement
      return Number(selectionEnd) - Number(selectionStart)
    })
  // A selection of five characters covers the whole of a time such as 08:00, so the digits typed
  // next replace it instead of being added to it.
  await expect.poll(selected).toBe('08:00'.length)
  await page.keyboard.type('0930')
  await expect(monday).toHaveValue('09:30')
})

test('whoever is quick types the closing time as soon as its input is tapped', async ({ openForm, page }) => {
  await openForm('first')
  await button(page, 'Change opening hours').click()
  const from = page.getByRole('textbox', { name: 'Sunday, 9:00' })
  const to = page.getByRole('textbox', { name: 'Sunday, 21:00' })
  await from.click()
  await page.keyboard.type('10')
  await to.click()
  // Typed without waiting for the focus to arrive. The first digits must already go to the closing
  // time, while the opening time is completed to 10:00.
  await page.keyboard.type('16')
  await expect(from).toHaveValue('10:00')
  // The pause made by the check above must not select the 16 again: 30 is added to it and gives
  // 16:30.
  await page.keyboard.type('30')
  await expect(to).toHaveValue('16:30')
})

test('an opening time without a closing one says why it is not saved', async ({ openForm, page }) => {
  await openForm('first')
  await button(page, 'Change opening hours').click()
  await page.getByRole('textbox', { name: 'Sunday, 9:00' }).fill('10')
  await page.evaluate(() => window.device.back())
  await button(page, 'Save').click()
  // Being in the document is not enough. The message has to be in sight after Save, wherever the
  // page was scrolled to.
  await expect(page.getByText('Please add a closing time to each opening time')).toBeInViewport()
})

test('a double tap on Next leads one step on, which has no error yet', async ({ openForm, page }) => {
  await openForm('new')
  await button(page, /^Name/).click()
  await page.keyboard.type('Tea House')
  // The second click of the pair comes when the first has already led on. It must neither reach
  // step 3 nor complain about the empty nickname.
  await button(page, 'Next').dblclick()
  await expect(page.getByText('2 of 9')).toBeVisible()
  await expect(page.getByRole('textbox', { name: /^Nickname/ })).toBeFocused()
  await page.keyboard.type('tea.house')
  await page.keyboard.press('Enter')
  // The same with the keyboard: the second Enter meets the empty phone step and has to be ignored.
  await page.keyboard.press('Enter')
  await expect(page.getByText('3 of 9')).toBeVisible()
  await expect(page.getByRole('textbox', { name: /^Phone/ })).toBeFocused()
  await expect(page.getByRole('alert').filter({ visible: true })).toHaveCount(0)
})

test('a business signs up, over a restart and a taken nickname, and reaches the tabs', async ({
  open,
  page,
  expectErrors,
}) => {
  await open()
  await page.evaluate(() => window.device.signIn('newcomer'))
  // A function, because the same choice has to be made again after the reload.
  const choose = () => page.getByText('To search for new clients').click()
  await choose()
  for (const text of ['See what', 'Keep up', 'Talk to', 'Share your']) await page.getByText(text).click()
  await button(page, 'Start').click()
  await fillTeaHouse(page)
  // The closing time is the last thing that was filled in, so waiting for it covers what was typed
  // before it.
  await saved(page, '21:00')
  await page.reload()
  await curtainLifted(page)
  await choose()
  await expect(page.getByText('09:00 — 21:00')).toBeAttached()
  // `fillTeaHouse` leaves the photo out, so this first Continue must not get past the form. The
  // photo is added right after it.
  await button(page, 'Continue').click()
  await choosePhoto(page)

  await button(page, /^Nickname/).click()
  await page.getByRole('dialog').getByRole('textbox').first().fill('@emma.lind')
  await button(page, 'Back').first().click()
  // No rule is set for this. The backend itself refuses the nickname, and the form then has to
  // show the reason at the field and accept another one.
  expectErrors(/status of 422/)
  await button(page, 'Continue').click()
  await expect(page.getByRole('alert').first()).toHaveText('This nickname is taken')
  await button(page, /^Nickname/).click()
  await page.getByRole('dialog').getByRole('textbox').first().fill('@tea.house')
  await button(page, 'Back').first().click()
  await button(page, 'Continue').click()
  await expect(page.getByRole('tab', { name: 'Location' })).toHaveAttribute('aria-selected', 'true')
})

test('a slow deletion shows that it runs, and closes nothing that its owner has gone on to', async ({
  openForm,
  backend,
  page,
}) => {
  const spaces = () => page.evaluate(() => window.device.application.model.mySpacesList.list.length)
  await openForm('first')
  const before = await spaces()
  // The answer takes 2.5 seconds, which leaves time to see the disabled buttons, close the page
  // and begin a letter.
  await backend.control('rules', { method: 'DELETE', path: `${core}/spaces/*`, delay: 2500 })
  const remove = button(page, 'Delete community')
  await remove.click()
  await button(page, 'Delete').click()
  await expect(remove).toBeDisabled()
  await expect(button(page, 'Save')).toBeDisabled()
  await button(page, 'Close').click()

  await page.evaluate(() => window.device.application.navigateToSupport())
  const letter = page.getByRole('textbox')
  await letter.fill('Half a')
  await button(page, 'Back').last().click()
  await expect(page.getByRole('alertdialog')).toBeVisible()
  // Longer than the delay of 2.5 seconds, so the deletion ends while the question about the letter
  // is open. Neither the question nor the letter may be closed by it.
  await page.waitForTimeout(3000)
  await button(page, 'Cancel').click()
  await expect(letter).toHaveValue('Half a')
  // Shows that the deletion did go through in the meantime, without which the untouched letter
  // would prove nothing.
  expect(await spaces()).toBe(before - 1)
})
