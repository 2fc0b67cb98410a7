/*
 * Checks how menus, sheets, alerts and the snack bar close, follow one another and share the
 * screen. Most tests open a sample with look, then tap, or step back through window.device. What
 * is left is counted by role, and as roles leave out hidden elements, a count of 0 means gone or
 * hidden. Several tests act without waiting in between, because haste is what they are about; an
 * added wait would empty them.
 */
import type { Locator, Page } from '@playwright/test'
import { expect, test } from './application'

const back = (page: Page) => page.evaluate(() => window.device.back())

test('a tap beside a menu closes it, and the next one already reaches the page', async ({ look, page }) => {
  await look('Modal menu/full')
  const menu = page.getByRole('menu')
  await expect(menu).toBeVisible()
  // The promise is wrapped in an object because a bare one would be awaited here, before the taps
  // that settle it.
  const reached = await page.evaluateHandle(() => ({
    menu: new Promise(resolve =>
      document.addEventListener('click', ({ target }) => {
        // If no tap hits an element with this text, the promise stays open and the test runs into
        // its timeout. Otherwise it yields the menu around the target, which is null for the page.
        const isPage = (target as Element).textContent?.includes('Privacy policy')
        if (isPage) resolve((target as Element).closest('[role=menu]'))
      }),
    ),
  }))
  await page.mouse.click(20, 700)
  // Follows at once, without waiting for the menu to be gone.
  await page.mouse.click(100, 60)
  expect(await reached.evaluate(({ menu }) => menu)).toBeNull()
  await expect(menu).toHaveCount(0)
})

test('only a sheet that allows it closes by a tap above it; the back press closes both', async ({
  look,
  page,
}) => {
  const sheet = page.getByRole('dialog')
  await look('Modal sheet/full')
  await expect(sheet).toBeVisible()
  // The same tap as on the second sample below; here the sheet has to stay, there it has to go.
  await page.mouse.click(180, 200)
  await expect(sheet.getByRole('button', { name: 'Apply' })).toBeInViewport()
  await back(page)
  await expect(sheet).toHaveCount(0)

  await look('Modal menu of iOS/full')
  await expect(sheet).toBeVisible()
  await page.mouse.click(180, 200)
  await expect(sheet).toHaveCount(0)
})

test('an alert stays until it is answered', async ({ look, page }) => {
  await look('Modal alert/full')
  const alert = page.getByRole('alertdialog')
  await back(page)
  await page.mouse.click(20, 20)
  await expect(alert).toBeVisible()
  await alert.getByRole('button').click()
  await expect(alert).toHaveCount(0)
})

test('the tab key stays inside a dialog', async ({ open, page }) => {
  await open()
  await page.getByRole('button', { name: 'Sign in' }).click()
  await page.getByRole('button', { name: 'Sign in with phone number' }).click()
  const dialog = page.getByRole('alertdialog')
  await expect(dialog.getByRole('button')).toHaveCount(4)
  // A set keeps the order of first arrival, so ten presses, about two rounds through four buttons,
  // leave each text once. The comparison then proves both the order and that nothing outside the
  // dialog was reached.
  const reached = new Set<string | null | undefined>()
  for (let presses = 0; presses < 10; presses++) {
    await page.keyboard.press('Tab')
    reached.add(
      await page
        .locator(':focus')
        .textContent({ timeout: 100 })
        .catch(() => null),
    )
  }
  // Between the last button and the first one the browser has the focus.
  expect([...reached].filter(Boolean)).toEqual(await dialog.getByRole('button').allTextContents())
})

// The page behind these samples opens its modal again by its button and by a step back.

const anyModal = '[aria-modal], [role=alertdialog], [role=menu]:not([aria-modal] *)'

/**
 * A control without a box counts as lying at 0, 0.
 */
const middleOf = async (control: Locator): Promise<[x: number, y: number]> => {
  const { x = 0, y = 0, width = 0, height = 0 } = (await control.boundingBox()) ?? {}
  return [x + width / 2, y + height / 2]
}

test('a double tap on a menu row opens its question and does not answer it', async ({ look, page }) => {
  const row = page.getByRole('menuitem', { name: 'Delete' })
  const accept = page.getByRole('alertdialog').getByRole('button', { name: 'Accept' })
  await look('Modal menu/full')
  await row.click()
  // The answer stands where the row was.
  const place = await middleOf(accept)
  // The first step closes the question, the second reaches the page, which opens the menu again.
  await back(page)
  await back(page)
  await expect(row).toHaveCount(1)
  // The first click hits the row, and the second lands on the same spot, where the answer appears.
  // The place had to be measured beforehand, as there is no time for it between the two.
  await page.mouse.dblclick(...place)
  await expect(accept).toHaveCount(1)
  // A double click selects a word unless the page prevents it.
  expect(await page.evaluate(() => String(getSelection()))).toBe('')
  await accept.click()
  await expect(page.locator(anyModal)).toHaveCount(0)
})

test('a sheet that still closes leaves the next modal alone', async ({ look, page }) => {
  await look('Modal menu of iOS/full')
  // The second tap falls beside the question.
  await page.getByRole('menuitem', { name: 'Delete' }).dblclick()
  const question = page.getByRole('alertdialog')
  await expect(question).toBeVisible()
  await expect(page.locator(anyModal)).toHaveCount(1)
  // Gives the closing sheet time to finish, so that it would show if it took the question with it.
  await page.waitForTimeout(500)
  await question.getByRole('button', { name: 'Cancel' }).click()
  await expect(page.locator(anyModal)).toHaveCount(0)
})

test('a question that fades out cannot be mistaken for the next one', async ({ look, page }) => {
  await look('Modal agreement/full')
  await expect(page.getByRole('alertdialog')).toBeVisible()
  const open = await page.evaluate(async () => {
    const { modal, showConfirmModal } = window.device.application
    // Both calls run in one go within the page, so the old question is still fading when the new
    // one comes. Separate calls from the test could leave it time to disappear.
    modal.hide()
    showConfirmModal({ title: 'Next', text: '', confirmText: 'Delete', onConfirm() {} })
    await new Promise(resolve => setTimeout(resolve, 50))
    // The old dialog may still be in the document, but only under an inert element, where it can
    // be neither tapped nor focused.
    return [...document.querySelectorAll('[role=alertdialog]')]
      .filter(dialog => !dialog.closest('[inert]'))
      .map(dialog => dialog.getAttribute('aria-label'))
  })
  expect(open).toEqual(['Next'])
})

test('a double tap that opens a menu leaves it open', async ({ look, page }) => {
  await look('Modal menu/full')
  const menu = page.getByRole('menu')
  await expect(menu).toBeVisible()
  await back(page)
  await page.getByRole('button', { name: 'More' }).dblclick()
  // A menu that the second click closed might still be counted right after it.
  await page.waitForTimeout(500)
  await expect(menu).toHaveCount(1)
})

test('of hasty steps back each closes the modal or reaches the page', async ({ look, page }) => {
  await look('Modal sheet/full')
  const sheet = page.getByRole('dialog')
  await expect(sheet).toBeVisible()
  // The steps alternate between closing the sheet and opening it again, so the fifth leaves it
  // closed and the one after the loop opens it.
  for (let step = 0; step < 5; step++) await back(page)
  await expect(sheet).toHaveCount(0)
  await back(page)
  await expect(sheet).toHaveCount(1)
  await sheet.getByRole('button', { name: 'Apply' }).click()
  await expect(sheet).toHaveCount(0)
})

test('the snack bar lies over modals, and its control closes it alone', async ({ look, page }) => {
  await look('Snack over a menu/full')
  const snack = page.getByRole('alert')
  // The click waits until the button really receives it, so a menu lying over the snack bar would
  // make it fail.
  await snack.getByRole('button', { name: 'OK' }).click()
  await expect(snack).toHaveCount(0)
  await expect(page.getByRole('menu')).toBeVisible()
})

test('the snack bar leaves the main button of a form in sight', async ({ look, page }) => {
  await look('Snack/full')
  const snack = await page.getByRole('alert').boundingBox()
  const button = await page.getByRole('button', { name: 'More' }).boundingBox()
  // The lower edge of the snack bar has to lie above the upper edge of the button.
  expect((snack?.y ?? 0) + (snack?.height ?? 0)).toBeLessThan(button?.y ?? 0)
})

/**
 * Each key is both the name of the button to look for and part of the test's title. The functions
 * are sent to the page as text, so they may use nothing but what window offers there.
 */
const corners = {
  Call: () => window.device.application.navigateToCallHistoryScreen(),
  'Create an ad': () => {
    window.device.application.model.setWasWelcomePointsModalOpen()
    window.device.application.navigateToMyAds()
  },
}
for (const [name, go] of Object.entries(corners))
  test(`the snack bar leaves the button in the corner of a list in sight: ${name}`, async ({
    open,
    page,
  }) => {
    await open()
    await page.evaluate(() => window.device.signIn('owner'))
    await page.evaluate(go)
    await page.evaluate(() =>
      window.device.application.showSnackMessageWithCloseIcon('Vera has stopped the call'),
    )
    const button = page.getByRole('button', { name, exact: true }).last()
    await expect(button).toBeInViewport()
    const floor = (await button.boundingBox())?.y ?? 0
    const snack = page.getByRole('alert')
    // While there is no snack bar its position counts as floor, which is never less than floor -
    // 40, so the poll goes on until it is there and high enough.
    await expect.poll(async () => (await snack.boundingBox())?.y ?? floor).toBeLessThan(floor - 40)
  })

test('a dialog makes room for the snack bar where there is little', async ({ look, page }) => {
  // So low a screen cannot hold both unless the dialog gives way.
  await page.setViewportSize({ width: 320, height: 360 })
  await look('Modal agreement/full')
  const cancel = page.getByRole('button', { name: 'Cancel' })
  await expect(cancel).toBeVisible()
  await page.evaluate(() => window.device.offline())
  const bottomOfCancel = async () => {
    const box = await cancel.boundingBox()
    return (box?.y ?? 0) + (box?.height ?? 0)
  }
  const snack = page.getByRole('alert')
  // Before the snack bar appears its position counts as 0, which makes the difference negative and
  // keeps the poll going. Both boxes are measured anew each time, since the dialog moves as well.
  await expect
    .poll(async () => ((await snack.boundingBox())?.y ?? 0) - (await bottomOfCancel()))
    .toBeGreaterThan(0)
})
