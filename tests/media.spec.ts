/*
 * Takes a photo through the file chooser, the crop dialog and the upload, and then inspects the
 * file that the backend stored. takePhoto paints a picture whose halves differ in colour, so that
 * the colour of the result tells which part was cut out. choosePhoto ends once the crop dialog is
 * visible, and only then can frameOf and drag work on the frame. The second test leaves at that
 * point by a step back.
 */
import { readFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import sharp from 'sharp'
import type { State } from '../backend/state.ts'
import { expect, test } from './application'

/**
 * A photo of several megabytes as a phone takes it: on its side, with a note on how to turn it. It is seen
 * 3000 pixels wide and 4000 high, red above and blue below.
 */
const takePhoto = async (): Promise<Buffer> => {
  const half = (background: string) =>
    sharp({ create: { width: 2000, height: 3000, channels: 3, background } })
      .png()
      .toBuffer()
  // Noise compresses badly, which keeps the file large. Multiplied with pure red it survives in
  // the red channel only, with pure blue only in the blue one.
  const noise = { type: 'gaussian', mean: 128, sigma: 40 } as const
  // As stored, the picture lies 4000 wide with red on the left. Orientation 6 asks for a quarter
  // turn clockwise, which brings the left side to the top.
  return sharp({ create: { width: 4000, height: 3000, channels: 3, background: 'gray', noise } })
    .composite([
      { input: await half('red'), left: 0, top: 0, blend: 'multiply' },
      { input: await half('blue'), left: 2000, top: 0, blend: 'multiply' },
    ])
    .withMetadata({ orientation: 6 })
    .jpeg({ quality: 90 })
    .toBuffer()
}

const choosePhoto = async (page: Page, buffer: Buffer): Promise<void> => {
  await page.getByRole('button', { name: 'Add photo' }).click()
  // The wait begins before the click that opens the chooser, or the event could be missed.
  const asked = page.waitForEvent('filechooser')
  await page.getByRole('menuitem', { name: 'Open Image Library' }).click()
  await (await asked).setFiles({ name: 'IMG 1.JPG', mimeType: 'image/jpeg', buffer })
  await expect(page.getByRole('dialog', { name: 'Crop photo' })).toBeVisible()
}

/** Where on the screen the crop frame lies, without the shade around it. */
const frameOf = (page: Page) =>
  page.getByTestId('crop frame').evaluate(frame => {
    // The shade is the frame's own border, so the box includes it. A box at -180, 720 wide with a
    // border of 200, leaves a frame that starts at 20 and has a side of 720 - 400 = 320.
    const { left, top, width } = frame.getBoundingClientRect()
    const shade = Number.parseFloat(getComputedStyle(frame).borderTopWidth)
    return { left: left + shade, top: top + shade, side: width - 2 * shade }
  })

const drag = async (page: Page, from: [x: number, y: number], way: [x: number, y: number]): Promise<void> => {
  await page.mouse.move(...from)
  await page.mouse.down()
  await page.mouse.move(from[0] + way[0], from[1] + way[1], { steps: 4 })
  await page.mouse.up()
}

test('a large photo is chosen, cropped as seen, and uploaded with its progress', async ({
  look,
  page,
  backend,
  context,
}) => {
  await look('Photo upload/empty')
  await choosePhoto(page, await takePhoto())
  const { left, top, side } = await frameOf(page)
  // The first drag pulls the lower right corner in by half the side. The second starts 60 pixels
  // inside the upper left corner and goes up, so that the cut ends in the red half.
  await drag(page, [left + side, top + side], [-side / 2, -side / 2])
  await drag(page, [left + 60, top + 60], [0, -400])

  // Slows the upload to 200,000 bytes a second, so that a progress between 0 and 1 lasts long
  // enough to be seen; -1 leaves downloads unlimited. Such a session exists in Chromium only.
  const network = await context.newCDPSession(page)
  await network.send('Network.enable')
  await network.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 0,
    downloadThroughput: -1,
    uploadThroughput: 200_000,
  })
  await page.getByRole('button', { name: 'Done' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  const progress = page.getByRole('progressbar')
  // A missing attribute becomes 0, so the polls below just go on until a value is reported.
  const part = async () => Number(await progress.getAttribute('aria-valuenow'))
  await expect.poll(async () => (await part()) > 0 && (await part()) < 1).toBe(true)
  await expect.poll(part).toBe(1)
  await expect(page.getByRole('menu')).toHaveCount(0)

  const { media_files } = await backend.control<State>('state')
  // The newest file is the last in the list.
  const answer = await fetch(`${backend.url}/media/${media_files.at(-1)?.storageUri}`)
  const uploaded = sharp(Buffer.from(await answer.arrayBuffer()))
  expect(await uploaded.metadata()).toMatchObject({ format: 'jpeg', width: 1280, height: 1280 })
  const { channels } = await uploaded.stats()
  // Only red may be strong: the noise has a mean of 128 there, while green and blue stay near 0. A
  // crop that ignored the orientation could bring in blue.
  expect(channels.map(({ mean }) => mean > 50)).toEqual([true, false, false])
})

test('the back press cancels a crop, and the menu beneath closes with it', async ({ look, page }) => {
  await look('Photo upload/empty')
  // The path is relative to the folder the tests are run from.
  await choosePhoto(page, readFileSync('backend/media/people/01.jpg'))
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page.getByRole('menu')).toHaveCount(0)
  await expect(page.getByRole('progressbar')).toHaveCount(0)
})
