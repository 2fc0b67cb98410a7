/*
 * Recognises what the map draws by scanning screenshots, since a canvas has no elements to ask
 * for. find looks through one screenshot for a shape of the given colour, drawn repeats that until
 * there is one, and the tests tap the point it returns or merely wait for it. The scale's text and
 * the backend's log of requests then tell what a tap did. Failures are made from outside, by
 * backend rules, aborted requests and window.device, and they have to be in place before the map
 * is opened.
 */
import type { Page } from '@playwright/test'
import sharp from 'sharp'
import { expect, inTown, test } from './application'

/** What the map draws is told by its colours. */
type Colour = readonly [red: number, green: number, blue: number]
const CLUSTER: Colour = [255, 160, 119]
const PERSON: Colour = [134, 80, 247]
const RIVER: Colour = [185, 217, 238]

/** The middle of something round in this colour, at least so many points wide. */
const find = async (
  page: Page,
  colour: Colour,
  width = 16,
): Promise<{ x: number; y: number } | undefined> => {
  // Without alpha each pixel takes three bytes, which the index below relies on: in a picture 360
  // wide, pixel (2, 1) starts at (360 + 2) * 3 = 1086. The point found goes to the mouse as it is,
  // so one pixel of the screenshot has to be one pixel of the page.
  const { data, info } = await sharp(await page.screenshot())
    .removeAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true })
  // Each part may be off by up to 13, so a red of 160 passes for anything from 147 to 173. That
  // forgives smoothing and slight differences in drawing.
  const is = (x: number, y: number) =>
    colour.every((part, at) => Math.abs((data[(y * info.width + x) * 3 + at] ?? 0) - part) < 14)
  // Keep width even and below 60: half of an odd one gives a fractional index, which reads as 0,
  // and a larger one would reach over the left edge into the row above.
  const half = width / 2
  // Rows are read from the top and the first hit wins, so in a shape wider than asked for the
  // point lies towards its upper end. Only the four outer points are compared, so a number or a
  // picture in the middle does no harm.
  for (let y = 60; y < info.height - 60; y++)
    for (let x = 30; x < info.width - 80; x++)
      if (is(x - half, y) && is(x + half, y) && is(x, y - half) && is(x, y + half)) return { x, y }
  return undefined
}

/**
 * Each poll takes a fresh screenshot. The last result is kept in found because the assertion
 * itself returns nothing.
 */
const drawn = async (page: Page, colour: Colour, width?: number) => {
  let found: Awaited<ReturnType<typeof find>>
  await expect
    .poll(
      async () => {
        found = await find(page, colour, width)
        return found
      },
      // The test's browser draws without a graphics card.
      { timeout: 60_000 },
    )
    .toBeDefined()
  // Only satisfies the type: if nothing was found in time, the assertion above has already thrown.
  return found ?? { x: 0, y: 0 }
}

test('a tap on a cluster goes nearer, and the scale follows long before the map rests', async ({
  look,
  page,
}) => {
  await look('SpacesMapView far/full')
  const { x, y } = await drawn(page, CLUSTER)
  await expect(page.getByText('1km')).toBeVisible()
  // Not awaited yet, so that the loop is already watching when the click comes. It notes
  // visibleBounds in each frame that still shows 1km, and compares by identity once the text is
  // gone: the same object means that the scale changed before the map reported new bounds.
  const isRestAwaited = page.evaluate(async () => {
    const { mapController } = window.device.application.model
    let seen: unknown
    while (document.body.textContent.includes('1km')) {
      seen = mapController.visibleBounds
      await new Promise(requestAnimationFrame)
    }
    return mapController.visibleBounds !== seen
  })
  await page.mouse.click(x, y)
  expect(await isRestAwaited).toBe(false)
  await expect(page.getByText('500m')).toBeVisible()
  // Two steps out from 500m lead over 1km to 2km.
  await page.getByRole('button', { name: 'Zoom out' }).click()
  await page.getByRole('button', { name: 'Zoom out' }).click()
  await expect(page.getByText('2km')).toBeVisible()
})

test('a tap on a marker turns to its space', async ({ look, page, backend }) => {
  await look('SpacesMapView near/full')
  await backend.control('rules', { path: '/core/api/v1/spaces/5', body: { data: { id: '5' } } })
  const { x, y } = await drawn(page, PERSON, 22)
  await page.mouse.click(x, y)
  await expect
    .poll(() => backend.control<{ path: string }[]>('requests'))
    .toContainEqual(expect.objectContaining({ path: '/core/api/v1/spaces/5' }))
})

test('the map comes back after the browser took its graphics away', async ({ look, page }) => {
  await look('SpacesMapView far/full')
  await drawn(page, CLUSTER)
  // The handle keeps the extension object itself. A lost context no longer hands out extensions,
  // so asking again later would leave nothing to restore it with.
  const graphics = await page.evaluateHandle(() =>
    document.querySelector('canvas')?.getContext('webgl2')?.getExtension('WEBGL_lose_context'),
  )
  await graphics.evaluate(context => context?.loseContext())
  // Without this wait the last check could pass on the picture from before the loss.
  await expect.poll(() => find(page, CLUSTER)).toBeUndefined()
  await graphics.evaluate(context => context?.restoreContext())
  await drawn(page, CLUSTER)
})

test('a map that was opened without a network is drawn once there is one', async ({
  look,
  page,
  backend,
  expectErrors,
}) => {
  expectErrors(/ERR_EMPTY_RESPONSE/)
  await backend.control('rules', { path: '/map/*', times: 0, drop: 'before' })
  // Listens before the map is opened, because the request may fail while look is still running.
  const failure = page.waitForEvent('requestfailed')
  await look('SpacesMapView/full')
  await failure
  await page.evaluate(() => window.device.offline())
  // The rules go while the device is still offline, so whatever is asked for once it is online
  // again gets an answer.
  await backend.control('rules', undefined, 'DELETE')
  await page.evaluate(() => window.device.online())
  await drawn(page, RIVER)
})

test('a map is drawn also if the line broke while its library came, and a marker if its picture did not', async ({
  look,
  page,
  expectErrors,
}) => {
  expectErrors(/ERR_FAILED/)
  // Each route aborts one request and then lets the rest pass, so the map can only be drawn if
  // both files are asked for a second time.
  for (const file of ['**/mapWorker.mjs*', '**/*marker_self_employed*.png*'])
    await page.route(file, route => route.abort(), { times: 1 })
  await look('SpacesMapView near/full')
  await page.getByRole('button', { name: 'Zoom in' }).click()
  await drawn(page, PERSON, 22)
})

test.describe('in the application', () => {
  test.use(inTown)

  test('a map starts in the neighbourhood, and one that is opened over it leaves its buttons to it', async ({
    open,
    page,
    backend,
  }) => {
    const tab = (name: string) => page.getByRole('tab', { name, exact: true })
    // A click fails when a locator matches two elements, so each click on this button also proves
    // that just one map offers it.
    const zoomIn = page.getByRole('button', { name: 'Zoom in' })
    const scale = (text: string) => expect(page.getByText(text, { exact: true })).toBeVisible()
    const back = () => page.evaluate(() => window.device.back())
    const vera = { id: '5', name: 'Vera Lind', type: 'self_employed', lat: 55.684, lng: 12.57 }
    await open()
    const path = '/core/api/v1/spaces'
    // The rules are set before signing in, so that the first list of spaces already holds Vera
    // alone.
    await backend.control('rules', { path, times: 0, body: { data: [vera], page: {} } })
    await backend.control('rules', { path: `${path}/5`, times: 0, body: { data: vera } })
    await backend.control('rules', { path: '/*/reels/5', times: 0, body: { data: { stories: [] } } })
    await page.evaluate(() => window.device.signIn('owner'))
    await tab('Map').click()
    await scale('2km')
    const { x, y } = await drawn(page, PERSON, 22)
    await page.mouse.click(x, y)
    await page.getByRole('button', { name: 'Vera Lind' }).click()
    await page.getByRole('tab', { name: 'Location', selected: false }).click()
    await tab('Map').click()
    await scale('2km')
    await zoomIn.click()
    await scale('1km')
    await back()
    // The first step back ends on a screen without the zoom button, the second on the map again.
    // From its 1km one more click has to lead to 500m, which shows that the buttons work there
    // again.
    await expect(zoomIn).toBeHidden()
    await back()
    await scale('1km')
    await zoomIn.click()
    await scale('500m')
    await drawn(page, PERSON, 22)
    // One canvas in the whole document, although a map was opened over another.
    await expect(page.locator('canvas')).toHaveCount(1)
  })
})
