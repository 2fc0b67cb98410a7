/*
 * Tests the viewer that plays the stories of a place: its timing, pauses, steps, pictures, and
 * what the server hears of it. `tell` puts the wanted stories into the backend, signs a user in
 * and stops at the News tab, from where `watch` opens the viewer. `asked` reads the backend's
 * request log, so that a test can compare the screen with what was really sent. `tell` also
 * installs a clock that the tests push forward, while `waitForTimeout` passes real time for the
 * browser to draw or to hold a press.
 */
import type { Page } from '@playwright/test'
import sharp from 'sharp'
import type { LoggedRequest } from '../backend/Backend.ts'
import type { State } from '../backend/state.ts'
import { test as base, expect } from './application'

const test = base.extend<{
  /** The news, with the stories of one place; a "+" stands for one that the user has seen. */
  tell(stories: string, who?: 'owner' | 'member'): Promise<void>
  /**
   * The paths of the logged requests about stories that used this method, in the order of the log
   * and with repetitions kept.
   */
  asked(method: string): Promise<string[]>
}>({
  tell: async ({ open, page, backend }, use) =>
    use(async (marks, who = 'member') => {
      // The owner is shown stories that it can end, the member those of a place it can complain
      // about.
      const space_id = who === 'owner' ? '157' : '161'
      const state = await backend.control<State>('state')
      const user = state.users.find(({ phone }) => phone?.endsWith(who === 'owner' ? '0101' : '0102'))
      // One story for each mark, with ids counted from 1: "+--" gives "1", "2" and "3". Everything
      // but the id and the place is taken from the stored story at the same position.
      const stories = [...marks].map((_, at) => ({ ...state.stories[at], id: `${at + 1}`, space_id }))
      // Has to come before the page loads, so that the timers of the application are made on this
      // clock.
      await page.clock.install()
      await open()
      // Done before the sign-in, so that the account finds these stories when it loads its news.
      // For "+--" there is one view, that of story "1", and the user's own space follows the
      // place.
      await backend.control('reset', {
        state: {
          stories,
          story_views: stories.flatMap(({ id }, at) =>
            marks[at] === '+' ? { content_id: id, user_id: user?.id } : [],
          ),
          follows: [{ space_id, follower_space_id: state.spaces.find(own => own.user_id === user?.id)?.id }],
        },
      })
      await page.evaluate(account => window.device.signIn(account), who)
      await page.getByRole('tab', { name: 'News' }).click()
    }),

  asked: async ({ backend }, use) =>
    use(async wanted => {
      const requests = await backend.control<LoggedRequest[]>('requests')
      return requests.flatMap(({ method, path }) =>
        method === wanted && path.includes('/stories/') ? path : [],
      )
    }),
})

/**
 * Only visible matches count, so a button of the same name on a hidden layer does not make the
 * locator ambiguous. For a regular expression `exact` has no effect.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true })

/**
 * Works only while a single such button is visible, as a click refuses several matches; `tell`
 * gives stories to one place only.
 */
const watch = (page: Page) => button(page, /^Story: /).click()

/** Which story is on screen, and of how many. */
const story = (page: Page, place: string) => page.getByRole('progressbar', { name: place })

/** How far the line of a story is filled. */
const filled = (page: Page, at: number): Promise<number> =>
  page
    // Behind a menu it has no role.
    .locator('[role=progressbar] > div > div')
    .nth(at)
    .evaluate(line => line.getBoundingClientRect().width / (line.parentElement?.clientWidth ?? 0))

test('a story plays for fifteen seconds of being looked at', async ({ tell, page, asked }) => {
  await tell('+--')
  await watch(page)
  // The first story is marked as seen, so the viewer begins with the second and the first line is
  // already full.
  await expect(story(page, '2 of 3')).toBeVisible()
  expect(await filled(page, 0)).toBe(1)
  await page.clock.fastForward(7000)
  // 7 of 15 seconds are about 0.47 of the line, so 0.4 leaves some room.
  await expect.poll(() => filled(page, 1)).toBeGreaterThan(0.4)

  await button(page, 'More').click()
  await expect(page.getByRole('menuitem', { name: 'Complain' })).toBeVisible()
  const before = await filled(page, 1)
  // Longer than a whole story, so a clock that ran on behind the menu would move to the next one.
  await page.clock.fastForward(20_000)
  // Real time, in which the page can draw; a line that still moved would show it in the comparison
  // below.
  await page.waitForTimeout(300)
  expect(await filled(page, 1)).toBeCloseTo(before, 5)
  await page.evaluate(() => window.device.back())

  // In a pocket nothing plays either.
  await page.evaluate(() => window.device.leave())
  await page.clock.fastForward(20_000)
  await page.evaluate(() => window.device.return())
  await expect(story(page, '2 of 3')).toBeVisible()

  // Nor while the user looks at whose stories they are.
  await button(page, 'Little Harbour Bakery').click()
  await expect(page.getByRole('tab', { name: 'Description' })).toBeVisible()
  await page.clock.fastForward(20_000)
  await page.evaluate(() => window.device.back())
  await expect(story(page, '2 of 3')).toBeVisible()
  expect(await filled(page, 1)).toBeGreaterThanOrEqual(before)
  // The 7 seconds from before the pauses and these 8 make up the 15, so the third story comes only
  // if the pauses neither counted nor started the story over.
  await page.clock.fastForward(8000)
  await expect(story(page, '3 of 3')).toBeVisible()
  // The first story is not played and so not reported. The comparison is exact: a second report
  // for a story would fail it.
  await expect
    .poll(() => asked('PUT'))
    .toEqual([2, 3].map(id => `/core/api/v1/spaces/161/stories/${id}/viewed`))
})

test('what the owner ends is gone once the server says so, and the last one closes the viewer', async ({
  tell,
  page,
  backend,
  asked,
  expectErrors,
}) => {
  expectErrors(/500/)
  await tell('--', 'owner')
  await watch(page)
  // The rule serves one request: the first attempt to end the story fails, and the second gets
  // through.
  await backend.control('rules', { method: 'DELETE', path: '/core/*/stories/1', status: 500 })
  const end = async () => {
    await button(page, 'More').click()
    const item = page.getByRole('menuitem', { name: 'End' })
    await item.click()
    // The menu has to be gone before the test goes on, or the next click could meet it instead of
    // the viewer.
    await expect(item).toHaveCount(0)
  }
  await expect(story(page, '1 of 2')).toBeVisible()
  await end()
  await expect(page.getByText('An error has occurred')).toBeVisible()
  await expect(story(page, '1 of 2')).toBeVisible()
  await end()
  await expect(story(page, '1 of 1')).toBeVisible()

  // The answer takes a second, which leaves time to press Next while the story is still being
  // ended.
  await backend.control('rules', { method: 'DELETE', path: '/core/*/stories/2', delay: 1000 })
  await end()
  // It is still there, and nothing moves on under the question.
  await button(page, 'Next').click()
  await expect(story(page, '1 of 1')).toBeVisible()
  await expect(page.getByRole('tab', { name: 'News' })).toBeVisible()
  // The refused request for story 1, its repetition, and the one for story 2. The click on Next
  // has added none.
  expect(await asked('DELETE')).toHaveLength(3)
  const left = await page.evaluate(() => window.device.application.model.highlightsList.list.length)
  expect(left).toBe(0)
})

test('a thumb steps, however slow it is, and leaves', async ({ tell, page }) => {
  await tell('----')
  await watch(page)
  await expect(story(page, '1 of 4')).toBeVisible()
  // The place that tells them shows them too, and is there again afterwards.
  await button(page, 'Little Harbour Bakery').click()
  await watch(page)
  await button(page, 'Close').click()
  await expect(page.getByRole('tab', { name: 'Description' })).toBeVisible()
  await page.evaluate(() => window.device.back())
  await expect(story(page, '1 of 4')).toBeVisible()
  const next = button(page, 'Next')
  // Two quick clicks have to count as two steps, from 1 to 3, and not be taken for one gesture.
  await next.dblclick()
  await expect(story(page, '3 of 4')).toBeVisible()
  await button(page, 'Previous').click()
  await expect(story(page, '2 of 4')).toBeVisible()

  await next.hover()
  await page.mouse.down()
  // A real hold of the button, followed by a jump of two story lengths. The story must neither run
  // out under the thumb nor lose the step when the thumb is lifted.
  await page.waitForTimeout(300)
  await page.clock.fastForward(30_000)
  await expect(story(page, '2 of 4')).toBeVisible()
  await page.mouse.up()
  await expect(story(page, '3 of 4')).toBeVisible()

  // The last taps come quicker than the viewer goes.
  for (let tap = 0; tap < 4; tap++) await page.mouse.click(300, 400)
  // From story 3 the first tap leads to 4 and the second closes the viewer. The other two meet it
  // while it is leaving and must not open anything in the news below.
  await expect(page.getByRole('tab', { name: 'News', selected: true })).toBeVisible()
})

test('a story waits for its picture until the network is back', async ({
  tell,
  page,
  asked,
  expectErrors,
}) => {
  expectErrors(/ERR_FAILED/)
  // Read anew for each request, so changing it lets the pictures through without touching the
  // route.
  let isAway = true
  await page.route('**/media/stories/*', route => (isAway ? route.abort() : route.continue()))
  await tell('--')
  await page.evaluate(() => window.device.offline())
  await watch(page)
  await page.clock.fastForward(60_000)
  await expect(story(page, '1 of 2')).toBeVisible()
  // A minute is four story lengths, yet a story without its picture counts neither as played nor
  // as viewed.
  expect(await asked('PUT')).toEqual([])
  isAway = false
  await page.evaluate(() => window.device.online())
  // The view is reported once the picture is there, and only then is the clock moved, so the 15
  // seconds belong to a visible story.
  await expect.poll(() => asked('PUT')).toHaveLength(1)
  await page.clock.fastForward(15_000)
  await expect(story(page, '2 of 2')).toBeVisible()
})

test('a picture that never comes does not stop the show, and no other stands for it', async ({
  tell,
  page,
  asked,
}) => {
  // The handler neither answers nor aborts, so the request stays open and the page gets no error
  // to react to.
  await page.route('**/media/stories/02.jpg', () => {})
  await tell('---')
  await watch(page)
  const former = page.locator('img[src$="/stories/01.jpg"]')
  // With `opacityProperty` a picture that is fully transparent also counts as not visible.
  const isSeen = () => former.evaluate(picture => picture.checkVisibility({ opacityProperty: true }))
  await expect.poll(isSeen).toBe(true)
  await button(page, 'Next').click()
  await expect(story(page, '2 of 3')).toBeVisible()
  // The former picture has to go although the new one is missing, or it would pass for story 2.
  await expect.poll(isSeen).toBe(false)
  await page.clock.fastForward(30_000)
  // A jump fires a due timer once at most, so what the first jump sets going may need this second
  // one.
  await page.clock.fastForward(3000)
  await expect(story(page, '3 of 3')).toBeVisible()
  // Story 2 was passed over without its picture and must not be reported as viewed.
  await expect
    .poll(() => asked('PUT'))
    .toEqual([1, 3].map(id => `/core/api/v1/spaces/161/stories/${id}/viewed`))
})

test('between two stories no frame stands without a picture', async ({ tell, page }) => {
  await tell('-----')
  await watch(page)
  await expect(story(page, '1 of 5')).toBeVisible()
  // Lets the loading of pictures settle first, so that the frames show the change of stories and
  // not a slow download.
  await page.waitForLoadState('networkidle')
  const devTools = await page.context().newCDPSession(page)
  const frames: string[] = []
  devTools.on('Page.screencastFrame', ({ data, sessionId }) => {
    frames.push(data)
    // The browser waits for this acknowledgement before it sends more frames; without it the
    // recording would dry up.
    void devTools.send('Page.screencastFrameAck', { sessionId })
  })
  await devTools.send('Page.startScreencast', { format: 'png' })
  for (const place of [2, 3, 4, 5]) {
    await button(page, 'Next').click()
    await expect(story(page, `${place} of 5`)).toBeVisible()
    await page.waitForTimeout(300)
  }
  await devTools.send('Page.stopScreencast')
  const middle = { left: 60, top: 200, width: 250, height: 400 }
  const brightness = await Promise.all(
    frames.map(async frame => {
      const { channels } = await sharp(Buffer.from(frame, 'base64')).extract(middle).stats()
      // The mean of the brightest colour: 12, 30 and 90 give 90. The slice drops a fourth channel,
      // since full opacity would make a dark frame look bright.
      return Math.max(...channels.slice(0, 3).map(({ mean }) => mean))
    }),
  )
  // Guards the next check: the minimum of no frames is Infinity, which would pass.
  expect(brightness.length).toBeGreaterThan(4)
  // The ground behind the pictures is nearly black.
  expect(Math.min(...brightness)).toBeGreaterThan(60)
})

test('a complaint is about the place, and the story waits until it is written', async ({
  tell,
  page,
  backend,
}) => {
  await tell('--')
  await watch(page)
  await expect(story(page, '1 of 2')).toBeVisible()
  await button(page, 'More').click()
  await page.getByRole('menuitem', { name: 'Complain' }).click()
  await page.getByRole('radio', { name: 'Fraud' }).click()
  // Two story lengths pass while the form is open, and at the end the viewer must still be at the
  // first story.
  await page.clock.fastForward(30_000)
  await button(page, 'Send complaint').click()
  await expect(page.getByText('Complaint sent')).toBeVisible()
  const { complaints } = await backend.control<State>('state')
  // The last complaint is the one just sent, and it names the place whose stories were playing.
  expect(complaints.at(-1)).toMatchObject({ space_id: '161' })
  await page.evaluate(() => window.device.back())
  await expect(story(page, '1 of 2')).toBeVisible()
})
