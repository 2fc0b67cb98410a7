/*
 * Checks that a change made on one screen also holds on the others once the user goes back. A
 * fixture resets the backend to two posts, one comment and one follow, opens the application and
 * signs in; the tests then go to the News or Profile tab themselves. Many of the changes stand in
 * a table of pairs, a function that makes the change and one that looks for it, and the loop at
 * the end turns each pair into a test. The loop stalls the feed's own request before the change is
 * made, so what is seen afterwards comes from what the application already holds.
 */
import type { Page } from '@playwright/test'
import type { BackendForTests } from '../backend/askForTests.ts'
import { test as base, expect, inTown, signIn } from './application'

const core = '/core/api/v1'
/** Emma's. */
const LANTERN = { id: '157', name: 'Lantern Coffee' }
const CAFE = { id: '162', name: 'Second Cup' }
const DANIEL = { id: '102', name: 'Daniel Moreau' }

/**
 * With a string, exact compares the whole name and its case, so 'Likes' does not match a longer
 * label; a pattern ignores the option. Hidden matches are left out, so a count of 0 means that
 * none can be seen, not that none is in the document.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true })
/**
 * Unlike a button's name, the text is matched as a part and without regard to case.
 */
const shown = (page: Page, text: string) => page.getByText(text).filter({ visible: true })
/** By the head of its post, which leads nowhere on the page itself. */
const openPage = async (page: Page, { name }: { name: string }) => {
  // The label has to begin with the name and have "20" somewhere after it, so a button with the
  // place's name alone does not match. The name goes into the pattern unescaped and must hold no
  // special characters.
  const head = button(page, new RegExp(`^${name}.*20`))
  await head.click()
  // Waits until the feed is out of sight. Otherwise the next lookup, say of 'Likes', could still
  // hit a button of the feed.
  await expect(head).toHaveCount(0)
}
const chooseInPost = async (page: Page, name: string) => {
  // Several posts may be in sight, and a click on more than one match would fail, hence the first.
  await button(page, 'More').first().click()
  await page.getByRole('menuitem', { name }).click()
}
/**
 * Goes straight to the backend on behalf of the given user, so the open application learns of the
 * new name only when it next reads that space.
 */
const rename = (backend: BackendForTests, id: string, as: string, name: string) =>
  backend.ask(`PATCH ${core}/spaces/${id}`, { as, form: { 'space[name]': name } })

/** Emma's feed, with a post of her own café and one of another that she follows. */
const test = base.extend<{ openFeed(): Promise<void> }>({
  openFeed: async ({ open, page, backend }, use) =>
    use(async () => {
      const inserted_at = new Date().toISOString()
      const data = { date: inserted_at }
      const posts = [
        { id: '9002', space_id: LANTERN.id, description: 'The oven is warm', inserted_at, data },
        { id: '9001', space_id: CAFE.id, description: 'Tea for two', inserted_at, data },
      ]
      // The only comment, and on Lantern's post: 'Comments 1' therefore matches a single button,
      // which becomes 'Comments 2' when another is added.
      const comment = {
        comment_id: 1,
        comment: 'Is it open?',
        content_id: '9002',
        content_type: 'post' as const,
        created_at: inserted_at,
        updated_at: inserted_at,
        user_id: '2',
        space_id: DANIEL.id,
      }
      const follows = [{ space_id: CAFE.id, follower_space_id: '101' }]
      // Comes before the application is opened, so that its first reading already finds this
      // state. With no likes stored, one press on a heart must turn it on.
      await backend.control('reset', { state: { posts, comments: [comment], follows, likes: [] } })
      await open()
      await signIn(page, 'owner')
    }),
})

test.use(inTown)

/**
 * Between the two functions the loop goes back exactly once, so make has to end one step away from
 * the feed.
 */
interface Change {
  /** On another screen than the first one. */
  make(page: Page, backend: BackendForTests): Promise<unknown>
  /** What the first one shows when the user is back. */
  seen(page: Page): Promise<void>
}

const inFeed: Record<string, Change> = {
  'a like': {
    async make(page) {
      await openPage(page, LANTERN)
      await button(page, 'Likes').click()
      await expect(button(page, 'Likes')).toHaveAttribute('aria-pressed', 'true')
    },
    seen: page => expect(button(page, 'Likes').first()).toHaveAttribute('aria-pressed', 'true'),
  },
  'a comment': {
    async make(page) {
      await button(page, 'Comments 1').click()
      const field = page.getByRole('textbox', { name: 'Add a comment' })
      await field.fill('Until seven')
      await button(page, 'Send').click()
      // The test takes the emptied field as the sign that the comment is sent, and goes back only
      // then.
      await expect(field).toHaveValue('')
    },
    seen: page => expect(button(page, 'Comments 2')).toBeVisible(),
  },
  'an edit': {
    async make(page) {
      await openPage(page, LANTERN)
      await chooseInPost(page, 'Edit')
      await page.getByRole('textbox').fill('The oven is hot')
      await button(page, 'Save').click()
      // The editor must be gone first, so that the text found next is the post's own.
      await expect(page.getByRole('textbox').filter({ visible: true })).toHaveCount(0)
      await expect(shown(page, 'The oven is hot')).toBeVisible()
    },
    seen: page => expect(shown(page, 'The oven is hot')).toBeVisible(),
  },
  'a deletion': {
    async make(page) {
      await openPage(page, LANTERN)
      await chooseInPost(page, 'Delete post')
      await button(page, 'Delete').click()
      await expect(shown(page, 'The oven is warm')).toHaveCount(0)
    },
    async seen(page) {
      // The other post is looked for first: a feed that is still empty would pass the count of 0
      // as well.
      await expect(shown(page, 'Tea for two')).toBeVisible()
      await expect(shown(page, 'The oven is warm')).toHaveCount(0)
    },
  },
  'a block': {
    async make(page) {
      await openPage(page, CAFE)
      await chooseInPost(page, 'Block')
      // The menu item only asks; the button of the same name confirms.
      await button(page, 'Block').click()
      await button(page, 'Close').click()
      await expect(shown(page, 'Tea for two')).toHaveCount(0)
    },
    async seen(page) {
      await expect(shown(page, 'The oven is warm')).toBeVisible()
      await expect(shown(page, 'Tea for two')).toHaveCount(0)
    },
  },
  'a status': {
    async make(page, backend) {
      await openPage(page, LANTERN)
      await button(page, 'Add a status').click()
      await page.getByRole('textbox', { name: 'Enter your status' }).fill('Open till late')
      await button(page, 'Save').click()
      await expect(button(page, 'Open till late')).toBeVisible()
      // From here on, requests for a single space are stalled. When the page is opened a second
      // time, the status can only come from what the application has kept.
      await backend.control('rules', { path: `${core}/spaces/*`, delay: 60_000, times: 0 })
    },
    async seen(page) {
      await openPage(page, LANTERN)
      await expect(button(page, 'Open till late')).toBeVisible()
    },
  },
  "a place's new name": {
    async make(page, backend) {
      await rename(backend, LANTERN.id, 'owner', 'Lighthouse Coffee')
      // The feed still shows the old name, so the page is found by it. Opening the page is what
      // brings the new one.
      await openPage(page, LANTERN)
      await expect(page.getByRole('heading', { name: 'Lighthouse Coffee' })).toBeVisible()
    },
    seen: page => expect(button(page, /^Lighthouse Coffee.*20/)).toBeVisible(),
  },
  "a writer's new name": {
    async make(page, backend) {
      await rename(backend, DANIEL.id, 'member', 'Dan the Baker')
      await button(page, 'Comments 1').click()
      await expect(shown(page, 'Dan the Baker')).toBeVisible()
    },
    seen: page => expect(page.getByRole('link', { name: 'Dan the Baker' })).toBeVisible(),
  },
}

test('who stops following a place on its page finds it gone from their own', async ({ openFeed, page }) => {
  await openFeed()
  await page.getByRole('tab', { name: 'Profile' }).click()
  await button(page, /^1 subscription/).click()
  await button(page, new RegExp(`^${CAFE.name}`)).click()
  await button(page, 'Unsubscribe').click()
  await page.getByRole('checkbox', { name: 'Emma Lind' }).click()
  await button(page, 'Save').click()
  await expect(button(page, 'Subscribe')).toBeVisible()
  // The first step back leads to the list of subscriptions, the second to the profile with its
  // count.
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('heading', { name: 'Subscriptions' })).toBeVisible()
  await expect(button(page, new RegExp(`^${CAFE.name}`))).toHaveCount(0)
  await page.evaluate(() => window.device.back())
  await expect(button(page, /^0 subscription/)).toBeVisible()
})

test('whoever is followed no longer leaves the feed', async ({ openFeed, page }) => {
  await openFeed()
  await page.getByRole('tab', { name: 'News' }).click()
  await openPage(page, CAFE)
  await button(page, 'Unsubscribe').click()
  await page.getByRole('checkbox', { name: 'Emma Lind' }).click()
  await button(page, 'Save').click()
  // Waits for the change to be through before leaving the page.
  await expect(button(page, 'Subscribe')).toBeVisible()
  await page.evaluate(() => window.device.back())
  await expect(shown(page, 'The oven is warm')).toBeVisible()
  await expect(shown(page, 'Tea for two')).toHaveCount(0)
})

test('what the user writes and shares on a page stands in the feed, too', async ({ openFeed, page }) => {
  await openFeed()
  await page.getByRole('tab', { name: 'News' }).click()
  await openPage(page, CAFE)
  await button(page, 'Reposts 0').click()
  await page.getByRole('radio', { name: /^Lindhaven Runners/ }).click()
  await expect(button(page, 'Reposts 1')).toBeVisible()
  await page.evaluate(() => window.device.back())
  await expect(button(page, 'Reposts 1')).toBeVisible()
  // Once in the original post and once in the repost that carries it.
  await expect(shown(page, 'Tea for two')).toHaveCount(2)

  await openPage(page, LANTERN)
  await button(page, 'Add a post').click()
  await page.getByRole('textbox').filter({ visible: true }).fill('Fresh bread')
  await button(page, 'Publish').click()
  // The editor still shows it, too, while it closes.
  await expect(shown(page, 'Fresh bread')).toHaveCount(1)
  await page.evaluate(() => window.device.back())
  await expect(button(page, 'Likes').first()).toBeVisible()
  await expect(shown(page, 'Fresh bread')).toBeVisible()
})

for (const [what, { make, seen }] of Object.entries(inFeed))
  test(`${what} on another screen is true in the feed`, async ({ openFeed, backend, page }) => {
    await openFeed()
    await page.getByRole('tab', { name: 'News' }).click()
    // The writer of the comment is in sight only once the feed has been read. Stalling the request
    // any earlier would leave the feed empty.
    await expect(page.getByRole('link', { name: DANIEL.name })).toBeVisible()
    // It is not read again.
    await backend.control('rules', { path: `${core}/users/me/news`, delay: 60_000, times: 0 })
    await make(page, backend)
    await page.evaluate(() => window.device.back())
    await seen(page)
  })
