/*
 * Follows an owner who publishes a story, from the row in the news and from the page of the place,
 * and who reaches the advertisement form by way of the points. Both ways to a story share
 * `choosePhoto`, which leads from the menu through the crop dialog to the preview. What was really
 * published is read with `told` from the backend and not from the screen.
 */
import type { Page } from '@playwright/test'
import type { State } from '../backend/state.ts'
import { test as base, expect } from './application'

/**
 * The asterisk stands for the id of the place, so the rules hold for whichever place is chosen.
 */
const STORIES = '/core/api/v1/spaces/*/stories'
const PHOTO = 'backend/media/places/lake_cover.jpg'
/** Emma owns it, and it has told nothing yet. */
const PLACE = 'The Quiet Hour'

const test = base.extend<{
  /** What the place tells, as the server knows it. */
  told(): Promise<State['stories']>
}>({
  told: async ({ backend }, use) =>
    use(async () => {
      const { spaces, stories } = await backend.control<State>('state')
      const { id } = spaces.find(({ name }) => name === PLACE) ?? {}
      return stories.filter(({ space_id }) => space_id === id)
    }),
})

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

const choosePhoto = async (page: Page) => {
  // The waiting starts before the click that opens the chooser; begun afterwards, it could miss
  // the event.
  const asked = page.waitForEvent('filechooser')
  await page.getByRole('menuitem', { name: 'Open Image Library' }).click()
  await (await asked).setFiles(PHOTO)
  await page.getByRole('dialog', { name: 'Crop photo' }).getByRole('button', { name: 'Done' }).click()
  await expect(page.getByText('Story preview')).toBeVisible()
  // A menu that is still closing could catch the click on the publish button that follows.
  await expect(page.getByRole('menu')).toHaveCount(0)
}

test('a story whose first upload fails is published with the next tap, once, and stands in the row', async ({
  open,
  told,
  expectErrors,
  backend,
  page,
}) => {
  expectErrors(/500/)
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await page.getByRole('tab', { name: 'News' }).click()
  await expect(button(page, 'Story: Lantern Coffee')).toBeVisible()
  await expect(button(page, `Story: ${PLACE}`)).toHaveCount(0)
  // What is searched among the user's places is for the list below that search.
  await page.evaluate(() => window.device.application.model.mySpacesList.setSearchString('lantern'))
  await button(page, 'Publish story').click()
  // The name does not contain "lantern", so this choice would be missing if the search narrowed
  // the places offered here.
  await page.getByRole('radio', { name: PLACE }).click()
  await choosePhoto(page)

  await backend.control('rules', { path: STORIES, status: 500 })
  await button(page, 'Publish story').click()
  await expect(page.getByText('An error has occurred')).toBeVisible()
  // The preview stays after the failure, so the same photo can be sent again without choosing it
  // anew.
  await expect(page.getByText('Story preview')).toBeVisible()
  // Half a second keeps the upload on its way while the second click and the back button arrive.
  await backend.control('rules', { path: STORIES, delay: 500 })
  await button(page, 'Publish story').dblclick()
  await page.evaluate(() => window.device.back())
  await expect(page.getByText('Story preview')).toHaveCount(0)
  await expect(button(page, `Story: ${PLACE}`)).toBeVisible()
  // One failure, a double click and a step back must still add up to exactly one story.
  expect(await told()).toHaveLength(1)
})

test('the avatar on a page takes a story and then shows it', async ({ open, told, page }) => {
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await page.getByRole('tab', { name: 'Business' }).click()
  await page.getByText(PLACE, { exact: true }).click()
  const ring = button(page, `Story: ${PLACE}`)
  await button(page, 'Publish story').click()
  // Before its first story the place has no ring; the click on it below therefore waits until the
  // published one has arrived.
  await expect(ring).toHaveCount(0)
  await choosePhoto(page)
  await button(page, 'Publish story').click()
  await ring.click()
  // The picture is compared with the address that the server stored, so the viewer must show this
  // very story.
  const [story] = await told()
  await expect(page.locator(`img[src="${story?.media}"]`)).toBeVisible()
})

test('the first look at the points leads to an advertisement of the chosen place', async ({ open, page }) => {
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await page.getByRole('tab', { name: 'Profile' }).click()
  await button(page, 'Settings').click()
  // A pattern, because the name of this button may go on after these words.
  await page.getByRole('button', { name: /^My ads/ }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Create an ad' }).click()
  await page.getByRole('radio', { name: PLACE }).click()
  // Choosing the place closes the dialog by itself, and the form for the advertisement stands
  // there at once.
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page.getByRole('textbox', { name: 'Title' })).toBeVisible()
})
