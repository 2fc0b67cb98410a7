/*
 * Follows advertisements from the row of offers to the full screen, and from there to their end.
 * The tests drive the page as a finger would, use window.device for signing in and for the
 * system's back button, and read from the backend what was reported as seen. Where an offer moves
 * on by itself, the page's clock is wound forward instead of waited for.
 */
import { expect, inTown, test } from './application'

test.use(inTown)

const PICTURE = '2011'
const VIDEO = '2010'

test('from the offers nearby through a picture and a video, which nothing lets run on unseen', async ({
  backend,
  open,
  page,
}) => {
  const { ads } = await backend.control<{ ads: { id: string }[] }>('state')
  // With two offers left, the showing has an end that the test can reach.
  await backend.reset({ ads: ads.filter(({ id }) => id === PICTURE || id === VIDEO) })
  await open()
  await page.evaluate(() => window.device.signIn('member'))
  // Gives the ids in the order in which the backend was told of them, repeats included, so a
  // double report would fail the comparisons below.
  const seen = async () => {
    const requests = await backend.control<{ path: string; query: { id?: string } }[]>('requests')
    return requests.filter(({ path }) => path.endsWith('/advertising/viewed')).map(({ query }) => query.id)
  }
  const offers = page.getByRole('heading', { name: 'Offers near you' })
  const picture = page.getByText('A week for your back')
  const video = page.getByText('Monday is cinema day')
  const menu = page.getByRole('menuitem', { name: 'Complain' })

  const card = page.getByRole('button', { name: 'A week for your back, Still Point Yoga' })
  await expect(card).toBeVisible()
  // Installed once the card is there; from here on the test can push the page's timers forward.
  await page.clock.install()
  // A hasty finger still gets the one that it meant.
  await card.dblclick()
  await expect(picture).toBeVisible()
  await expect.poll(seen).toEqual([PICTURE])

  await page.getByRole('button', { name: 'More' }).click()
  await expect(menu).toBeVisible()
  // Long enough to move on if nothing held the picture: further down, 15 seconds without a
  // hindrance do it.
  await page.clock.runFor(20_000)
  await expect(picture).toBeVisible()
  // One step back closes the menu and must leave the picture under it.
  await page.evaluate(() => window.device.back())
  await expect(menu).toBeHidden()

  await page.getByRole('button', { name: 'Still Point Yoga' }).filter({ visible: true }).click()
  await expect(page.getByRole('heading', { name: 'Still Point Yoga' })).toBeVisible()
  // The same wait again, now with the advertiser's page lying over the picture.
  await page.clock.runFor(20_000)
  await expect(page.getByRole('heading', { name: 'Still Point Yoga' })).toBeVisible()
  await page.evaluate(() => window.device.back())
  await expect(picture).toBeVisible()

  // Whoever is still looking keeps a finger on it.
  await page.getByRole('button', { name: 'Next' }).hover()
  await page.mouse.down()
  await page.clock.runFor(20_000)
  // The finger rests on "Next", yet letting go after so long must not count as a press of it.
  await page.mouse.up()
  await expect(picture).toBeVisible()

  await page.clock.runFor(15_000)
  await expect(video).toBeVisible()
  // A video plays by the browser's own time, which the page's clock does not move.
  await page.clock.resume()
  await expect(page.locator('video')).toHaveJSProperty('paused', false)
  // The video runs out and closes by itself; nobody presses anything.
  await expect(video).toBeHidden({ timeout: 10_000 })
  await expect(page.getByRole('tab', { name: 'Location', selected: true })).toBeVisible()
  // Both offers have been seen, so there is nothing left to put under the heading.
  await expect(offers).toBeHidden()
  expect(await seen()).toEqual([PICTURE, VIDEO])
})

test('whoever comes back from an offer finds the next one in its place', async ({ open, page }) => {
  await open()
  await page.evaluate(() => window.device.signIn('member'))
  const offer = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) })
  const middleOf = async (name: string) => {
    // A card that is not laid out has no box and counts as 0, which does not match the middle, so
    // the poll goes on.
    const { x = 0, width = 0 } = (await offer(name).boundingBox()) ?? {}
    return Math.round(x + width / 2)
  }
  // The first card shows where a card comes to rest; the later ones are measured against it.
  const middle = await middleOf('A week for your back')
  for (const name of ['Monday is cinema day', 'Adopt a fig tree']) {
    await page.mouse.move(280, 250)
    await page.mouse.down()
    // The steps make it a drag of 160 points to the left instead of a single jump.
    await page.mouse.move(120, 250, { steps: 8 })
    await page.mouse.up()
    // Polled, since the row may still be sliding when the finger has gone.
    await expect.poll(() => middleOf(name)).toBe(middle)
  }
  await offer('Adopt a fig tree').click()
  await expect(page.getByText('Adopt a fig tree')).toBeVisible()
  await page.getByRole('button', { name: 'Close' }).click()
  // An offer that was opened leaves the row, and the next must slide into the same middle instead
  // of leaving a gap.
  await expect(offer('Adopt a fig tree')).toHaveCount(0)
  await expect.poll(() => middleOf('Sunset on the water')).toBe(middle)
})

test('an offer that the user has reported gives way to the next one', async ({ open, page }) => {
  await open()
  await page.evaluate(() => window.device.signIn('member'))
  await page.getByRole('button', { name: 'A week for your back, Still Point Yoga' }).click()
  await page.getByRole('button', { name: 'More' }).click()
  await page.getByRole('menuitem', { name: 'Complain' }).click()
  await page.getByRole('button', { name: 'Send complaint' }).click()
  await expect(page.getByText('Complaint sent')).toBeVisible()
  // The complaint lies over the offer, which has a "Close" of its own, so the last one is meant.
  await page.getByRole('button', { name: 'Close' }).last().click()
  await expect(page.getByText('Complaint sent')).toBeHidden()
  // The next offer opens in place of the reported one, without a return to the row.
  await expect(page.getByText('Monday is cinema day')).toBeVisible()
  await page.getByRole('button', { name: 'Close' }).click()
  await expect(page.getByRole('heading', { name: 'Offers near you' })).toBeVisible()
  await expect(page.getByRole('button', { name: /^A week for your back/ })).toHaveCount(0)
})

test('an author sees who has seen an advertisement, and stays with it until it has ended', async ({
  backend,
  expectErrors,
  open,
  page,
}) => {
  expectErrors(/500/)
  await open()
  await page.evaluate(async () => {
    await window.device.signIn('owner')
    const { application } = window.device
    await application.getMyAdvertisingList()
    // The list has to be loaded first, as the advertisement is looked up in the model. If it were
    // missing, nothing would open and the click on "Views" would fail.
    const own = application.model.myAdsList.list.find(({ name }) => name === 'Breakfast for two')
    if (own) application.viewOwnAdvertising(own)
  })
  await page.getByRole('button', { name: /^Views: / }).click()
  await expect(page.getByRole('dialog', { name: 'Views' }).getByText('Ethan Cole')).toBeVisible()
  await page.evaluate(() => window.device.back())

  // Without a number of times the rule is used up by one request, so the first attempt fails and
  // the second succeeds.
  await backend.control('rules', { path: '/*/advertising/archive', status: 500 })
  const end = async () => {
    await page.getByRole('button', { name: 'More' }).click()
    await page.getByRole('menuitem', { name: 'End the ad?' }).click()
    await page.getByRole('button', { name: 'End', exact: true }).click()
  }
  await end()
  await expect(page.getByText('An error has occurred')).toBeVisible()
  await end()
  // The views are gone only now; after the failure the author was still on the same screen, or the
  // second attempt would have found no menu.
  await expect(page.getByRole('button', { name: /^Views: / })).toHaveCount(0)
  await expect(page.getByRole('tab', { name: 'Location', selected: true })).toBeVisible()
})
