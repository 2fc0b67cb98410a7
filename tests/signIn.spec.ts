/*
 * Follows people from the welcome screen through number and code, or through Google, to the tabs.
 * `askForCode` brings a test to the point where the code is due, and the test goes on from there
 * with typed digits, a rule or changed settings on the backend. Several steps type without a
 * click, which also tests that the right field has the focus.
 */
import type { State } from '../backend/state.ts'
import { askForCode, curtainLifted, expect, saved, test } from './application'

/**
 * Matches the message the browser logs for an answer in the four hundreds. Tests that provoke such
 * answers announce it through `expectErrors`.
 */
const refused = /status of 4\d\d/
const firstTab = { name: 'Location' }

test('a number and a code lead to the tabs, and the next start goes there at once', async ({
  open,
  page,
  expectErrors,
}) => {
  expectErrors(refused)
  await open()
  await askForCode(page, '1 202 555 0101')
  await expect(page.getByText('+1 202 555 0101')).toBeVisible()
  const code = page.getByPlaceholder('SMS code')
  await expect(code).toBeFocused()

  await code.click()
  await page.keyboard.type('432')
  // Enter comes after three digits only, and the fourth is typed without another click, so the
  // field must keep its focus. The code 4321 is then refused and the field emptied.
  await page.keyboard.press('Enter')
  await page.keyboard.type('1')
  await expect(page.getByRole('alert')).toContainText('Wrong code')
  await expect(code).toHaveValue('')
  await code.click()
  await page.keyboard.type('1234')
  await expect(page.getByRole('tab', firstTab)).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByRole('alert')).toHaveCount(0)
  // Without this wait the reload could come before the account is stored, and the next start would
  // lead to the welcome screen.
  await saved(page, 'Emma')

  // The script runs before the page's own at the next load and so notices the welcome screen even
  // if it shows for an instant. It leaves its mark in the title, as a later check would come too
  // late.
  await page.addInitScript(() => {
    const watch = new MutationObserver(() => {
      if (!document.body?.textContent?.includes('Sign up')) return
      // Setting the title changes the document too, so the observer has to stop first or it would
      // call itself again and again.
      watch.disconnect()
      document.title = 'Welcome was here'
    })
    watch.observe(document, { subtree: true, childList: true })
  })
  await page.reload()
  await curtainLifted(page)
  await expect(page.getByRole('tab', firstTab)).toBeVisible()
  // Checked last, when the start is over and the mark would have been made.
  await expect(page).not.toHaveTitle('Welcome was here')
})

test('a refused number says so until it is mended, and Enter sends it', async ({
  open,
  page,
  expectErrors,
  backend,
}) => {
  expectErrors(refused)
  await open()
  const body = { errors: { phone: ['has wrong format'] } }
  // The rule answers the first request only; the mended number is judged by the backend itself.
  await backend.control('rules', { path: '/core/*/otps', method: 'POST', status: 422, body })
  await askForCode(page, '1 202 555 01')
  const notice = page.getByRole('alert')
  await expect(notice).toHaveText('Invalid phone format')
  await page.getByRole('textbox').click()
  // Touching the field does not remove the notice, only a change of the number does. Adding '02'
  // turns 555 01 into the complete 555 0102.
  await expect(notice).toBeVisible()
  await page.keyboard.press('End')
  await page.keyboard.type('02')
  await expect(notice).toHaveCount(0)
  await page.keyboard.press('Enter')
  await expect(page.getByPlaceholder('SMS code')).toBeFocused()
})

test('the server decides on a captcha, a call and the length of the code', async ({
  open,
  page,
  backend,
}) => {
  await open()
  const { settings } = await backend.control<State>('state')
  const strict = { otp_captcha_required: true, otp_method: 'flashcall', otp_code: '123456' }
  // The present settings are spread in, so only the three named ones differ.
  await backend.control('reset', { state: { settings: { ...settings, ...strict } } })

  // The captcha ends without a result. The button must then be usable again, or nobody could try a
  // second time.
  await page.evaluate(() => window.device.captcha(undefined))
  await askForCode(page, '12025550102')
  const signIn = page.getByRole('button', { name: 'Sign in', exact: true })
  await expect(signIn).toBeEnabled()
  await page.evaluate(() => window.device.captcha('passed'))
  await signIn.click()

  await expect(page.getByPlaceholder('Last 4 digits')).toBeFocused()
  await expect(page.getByText('We are calling you now')).toBeVisible()
  await expect(page.getByRole('button', { name: /^Repeat call in \d/ })).toBeDisabled()
  // The code has six digits here although the field speaks of the last 4. Sent after the fourth,
  // it would be refused as 1234.
  await page.keyboard.type('123456')
  await expect(page.getByRole('tab', firstTab)).toBeVisible()
})

test('back leads from the code to the number, which can be mended, and from there to the start', async ({
  open,
  page,
}) => {
  await open()
  await askForCode(page, '12025550101')
  await expect(page.getByPlaceholder('SMS code')).toBeFocused()
  await page.getByRole('button', { name: 'Back' }).last().click()
  const number = page.getByRole('textbox')
  await expect(number).toHaveValue('+1 202 555 0101')

  await number.press('End')
  // Two steps left from the end of 0101 and two deletions leave 01 behind the cursor, and 7 and 8
  // go in front of it: 7801. Had the cursor jumped to the end when the number was formatted, 0178
  // would come out.
  for (const key of ['ArrowLeft', 'ArrowLeft', 'Backspace', 'Backspace', '7', '8']) await number.press(key)
  await page.getByRole('button', { name: 'Sign in', exact: true }).click()
  await expect(page.getByText('+1 202 555 7801')).toBeVisible()
  await page.getByRole('button', { name: 'Back' }).last().click()
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('heading', { name: 'Welcome to Borvanite' })).toBeVisible()
})

test('a blocked account can only leave', async ({ open, page, expectErrors }) => {
  expectErrors(refused)
  await open()
  await askForCode(page, '12025550104')
  await expect(page.getByPlaceholder('SMS code')).toBeFocused()
  await page.keyboard.type('1234')
  await expect(page.getByRole('heading', { name: 'Your account is blocked' })).toBeVisible()
  // The block has a screen of its own and must not appear as an error as well.
  await expect(page.getByRole('alert')).toHaveCount(0)
  await page.getByRole('button', { name: 'Sign out' }).click()
  await expect(page.getByRole('button', { name: 'Sign up' })).toBeVisible()
})

test('a guest of a space signs in with Google and chooses an account', async ({ open, page }) => {
  await open()
  // The invitation is followed before signing up, and the sign-up screen must still know of it.
  await page.evaluate(() => window.device.followLink({ spaceId: '157', userId: '1' }))
  await page.getByRole('button', { name: 'Sign up' }).click()
  await expect(page.getByText('You are invited to the community')).toBeVisible()
  await page.getByRole('button', { name: 'Sign in with Google' }).click()
  await page.getByRole('button', { name: 'Accept' }).click()

  await page.getByRole('button', { name: /Business$/ }).click()
  await expect(page.getByRole('dialog')).toContainText('Business profile')
  // Reading about the business profile does not bind anyone: the personal one can still be chosen.
  await page.getByRole('button', { name: 'Got it' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await page.getByText('Personal').click()
  await expect(page.getByText('See what')).toBeVisible()
})
