import type { Page } from '@playwright/test'
import type { State } from '../backend/state.ts'
import { expect, signIn, test } from './application'

const core = '/core/api/v1'
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

const openLetter = (page: Page) => page.evaluate(() => window.device.application.navigateToSupport())
const waysOut = [
  (page: Page) => button(page, 'Back').click(),
  (page: Page) => page.evaluate(() => window.device.back()),
]

test('typing asks, and sending leaves without a question, whichever way out is taken', async ({
  open,
  page,
  backend,
  expectErrors,
}) => {
  await open()
  await signIn(page, 'member')
  const field = page.getByPlaceholder('Describe the problem')
  const question = page.getByRole('alertdialog', { name: 'Reset editing' })
  for (const leave of waysOut) {
    await openLetter(page)
    await field.click()
    await page.keyboard.type('White map')
    await leave(page)
    await expect(question).toBeVisible()
    await button(page, 'Cancel').click()
    await backend.control('rules', { method: 'POST', path: `${core}/support_requests`, hold: 2500 })
    await button(page, 'Continue').click()
    await leave(page)
    await expect(field).toBeHidden()
    await expect(question).toBeHidden()
    // Whoever opens it again sees that it is on its way, and it closes when it has arrived.
    await openLetter(page)
    await expect(field).toHaveValue('White map')
    await expect(button(page, 'Continue')).toBeDisabled()
    await expect(field).toBeHidden()
  }
  const { support_requests: letters } = await backend.control<State>('state')
  expect(letters).toHaveLength(2)

  expectErrors(/500/)
  await openLetter(page)
  await expect(field).toHaveValue('')
  await field.click()
  await page.keyboard.type('Black map')
  await backend.control('rules', {
    method: 'POST',
    path: `${core}/support_requests`,
    hold: 1000,
    status: 500,
  })
  await button(page, 'Continue').click()
  await button(page, 'Back').click()
  await expect(page.getByText('Report a problem: An error has occurred')).toBeVisible()
  await openLetter(page)
  await expect(field).toHaveValue('Black map')
  await button(page, 'Back').click()
  await button(page, 'Reset').click()
  await openLetter(page)
  await expect(field).toHaveValue('')
})
