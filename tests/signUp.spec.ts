/*
 * Drives a newcomer through the sign-up in the browser, against a backend whose answers a test can
 * bend with rules. The `openForm` fixture does all that comes before the form, and the first three
 * tests go on from there: over a failing request, over Back and a reload, and over a nickname that
 * is refused. The slider tests at the end need no sign-in. They show the slides by themselves
 * through `look` and run the same drags once per locale, with the sign of the distance turned
 * round.
 */
import type { Page } from '@playwright/test'
import type { LoggedRequest } from '../backend/Backend.ts'
import { test as base, curtainLifted, expect, saved } from './application'

const core = '/core/api/v1'

const test = base.extend<{ openForm(): Promise<void> }>({
  /** Signs a newcomer in, who comes as a person, and passes the slides. */
  openForm: async ({ open, page }, use) =>
    use(async () => {
      // Nothing here happens until a test calls the function, so a test can still prepare the
      // backend first. It also lets the body use `press` and `form`, which are declared further
      // down but set by then.
      await open()
      await page.evaluate(() => window.device.signIn('newcomer'))
      await page.getByText('Personal').click()
      // Each click waits until its text can be tapped, so a slide that does not lead on to the
      // next one stops the test here.
      for (const text of ['See what', 'Keep up', 'Talk to', 'Share your']) await page.getByText(text).click()
      await press(page, 'Start')
      await expect(page.getByRole('heading', form)).toBeVisible()
    }),
})

/**
 * Without `exact`, a name would also match every button whose name merely contains it, and a click
 * on several matches fails.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
const sheet = (page: Page) => page.getByRole('dialog')
const form = { name: 'Verify your profile' }

/** What the journey fills in, by the placeholders in the order of the steps. */
const typed = {
  '@Create a nickname': '@anna.lund',
  'Enter a first name': 'Anna',
  'Enter a last name': 'Lund',
  'What do you do?': 'Potter',
  'Tell people about yourself': 'Bowls and cups',
}

test('a step that fails keeps everything typed, and the next attempt reaches the tabs with one page', async ({
  openForm,
  page,
  backend,
  expectErrors,
}) => {
  await openForm()
  await page.getByRole('button', { name: /nickname/i }).click()
  await expect(sheet(page).getByRole('textbox', { name: 'Nickname' })).toBeFocused()
  // The keys go to whatever has the focus. Enter therefore has to lead on to the next input, or
  // two texts would end up in one.
  for (const text of ['anna.lund', 'Anna', 'Lund', 'Potter']) {
    await page.keyboard.type(text)
    await page.keyboard.press('Enter')
  }
  await page.keyboard.type('Bowls and cups')
  await press(page, 'Next')
  await expect(sheet(page)).toHaveCount(0)

  // The rule gives no `times`, and the second Continue below counts on the first request having
  // used it up.
  await backend.control('rules', { path: `${core}/verification_requests`, status: 500 })
  expectErrors(/status of 500/)
  await press(page, 'Continue')
  await expect(page.getByRole('alert')).toContainText('An error has occurred')
  // The last step of the sheet may still be fading out above.
  for (const [placeholder, text] of Object.entries(typed))
    await expect(page.getByPlaceholder(placeholder).first()).toHaveValue(text)

  await press(page, 'Continue')
  const location = page.getByRole('tab', { name: 'Location' })
  await expect(location).toHaveAttribute('aria-selected', 'true')
  // Nothing leads back into the sign-up.
  await page.evaluate(() => window.device.back())
  await expect(location).toBeVisible()
  await expect(page.getByRole('heading', form)).toHaveCount(0)
  // The log covers both attempts. A retry that began from scratch would leave two POSTs to the
  // spaces here.
  const requests = await backend.control<LoggedRequest[]>('requests')
  expect(requests.filter(({ method, path }) => method === 'POST' && path === `${core}/spaces`)).toHaveLength(
    1,
  )
})

test('what was typed waits behind Back and a restart, without the slides', async ({
  openForm,
  page,
  expectErrors,
}) => {
  await openForm()
  await page.getByRole('button', { name: /nickname/i }).click()
  // A locator looks its element up at each use, so this one still finds the input in the document
  // that comes after the reload.
  const nickname = sheet(page).getByRole('textbox', { name: 'Nickname' })
  await nickname.click()
  for (const text of ['emma.lind', 'Anna', 'Lund']) {
    await page.keyboard.type(text)
    await page.keyboard.press('Enter')
  }
  await sheet(page).getByRole('button', { name: 'Back' }).first().click()
  await expect(sheet(page)).toHaveCount(0)
  await press(page, 'Back')
  await page.getByText('Personal').click()
  await expect(page.getByPlaceholder('Enter a last name')).toHaveValue('Lund')

  // Has to come before the reload, since what is not stored by then cannot come back.
  await saved(page, 'Lund')
  await page.reload()
  await curtainLifted(page)
  // One tap leads straight to the form this time. Slides in between would keep the placeholder
  // below from being found.
  await page.getByText('Personal').click()
  await expect(page.getByPlaceholder('Enter a last name')).toHaveValue('Lund')

  expectErrors(/status of 422/)
  await press(page, 'Continue')
  await page.getByRole('button', { name: /nickname/i }).click()
  await expect(nickname).toBeFocused()
  await expect(sheet(page).getByRole('alert')).toHaveText('This nickname is taken')
})

test('the sheet says what is wrong, and the back button leaves the sheet alone', async ({
  openForm,
  page,
}) => {
  await openForm()
  await page.getByRole('button', { name: /nickname/i }).click()
  const nickname = sheet(page).getByRole('textbox', { name: 'Nickname' })
  await expect(nickname).toBeFocused()
  await nickname.pressSequentially('anna-lund')
  await expect(sheet(page).getByRole('alert')).toHaveCount(0)
  // `force` skips the wait for an element that is ready to be clicked, so the tap is made even if
  // Next counts as disabled.
  await sheet(page).getByText('Next').click({ force: true })
  await expect(sheet(page).getByRole('alert')).toContainText('Nicknames can only use letters')
  await expect(nickname).toBeFocused()
  await nickname.fill('@anna_lund')
  await press(page, 'Next')
  await expect(sheet(page).getByRole('textbox', { name: 'First name' })).toBeFocused()

  await page.evaluate(() => window.device.back())
  await expect(sheet(page)).toHaveCount(0)
  await expect(page.getByRole('heading', form)).toBeVisible()
  await expect(page.getByRole('button', { name: 'Nickname, @anna_lund' })).toBeVisible()
  await expect(page.getByText('Fill in the required field')).toHaveCount(2)
})

// The sign of the movement that brings the next slide. In English `drag(-250)` runs from x = 312
// to 62, in Arabic `drag(250)` runs from 62 to 312.
for (const [locale, forwards] of [
  ['en', -1],
  ['ar', 1],
] as const)
  test.describe(`slides in ${locale}`, () => {
    test.use({ locale })

    test('follow the finger in the direction of reading, and two quick taps skip none', async ({
      look,
      page,
    }) => {
      await look('Slider 1/full')
      const picture = (slide: number) => page.locator(`img[src*="slide_${slide}"]`)
      const drag = async (distance: number) => {
        await page.mouse.move(187 - distance / 2, 300)
        await page.mouse.down()
        await page.mouse.move(187 + distance / 2, 300, { steps: 8 })
        await page.mouse.up()
      }
      await expect(picture(2)).toBeAttached()
      await drag(forwards * 250)
      await expect(picture(2)).toBeInViewport({ ratio: 0.99 })
      await drag(forwards * 250)
      await expect(picture(3)).toBeInViewport({ ratio: 0.99 })
      await drag(forwards * -250)
      await expect(picture(2)).toBeInViewport({ ratio: 0.99 })
      await page.mouse.dblclick(187, 300)
      await expect(picture(3)).toBeInViewport({ ratio: 0.99 })
      // The second tap could still take effect late. Slide 3 has to be there after the pause too,
      // not just in passing.
      await page.waitForTimeout(400)
      await expect(picture(3)).toBeInViewport({ ratio: 0.99 })
    })
  })
