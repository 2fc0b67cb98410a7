/*
 * Reads paged lists to their end although their first rows get hidden or a page fails to load. An
 * entry of lists tells what to store, which path is asked, and how to open the list and find a
 * row; the loop below makes a test of each. The backend is reset with the seeded state before the
 * application opens, so that the first request already finds it. Two more tests use the same seeds
 * for posts without pictures and for a feed that another screen covers.
 */
import type { Locator, Page } from '@playwright/test'
import type { LoggedRequest } from '../backend/Backend.ts'
import type { Post, Space, State } from '../backend/state.ts'
import { centre } from '../backend/town/plan.ts'
import { expect, inTown, signIn, test } from './application'

test.use(inTown)

/** What the user, who is number 1, finds in three pages of so many rows each. */
interface PagedList {
  /**
   * Must equal the number of rows that one request brings, because the test expects row size + 1
   * to come with the second page.
   */
  size: number
  /** What is stored, the first row first. */
  seed(state: State, texts: string[]): Partial<State>
  /**
   * The requests that the test lets fail once.
   */
  path: string
  open(page: Page): Promise<void>
  row(page: Page, text: string): Locator
  /** The spaces whose rows the first page holds. Nobody blocks a chat. */
  first?: string[]
}

/**
 * The same text can stand on a covered screen as well, so only visible matches count, and the
 * first of them keeps the locator down to one element.
 */
const shown = (found: Locator) => found.filter({ visible: true }).first()
const rowWith = (page: Page, text: string) => shown(page.getByText(text, { exact: true }))
const pictureOf = (page: Page, text: string) => shown(page.getByRole('button', { name: text, exact: true }))

/**
 * Later values win: a given lat replaces that of the centre, and lng stays.
 */
const place = (space: Partial<Space>): Space => ({
  id: '',
  type: 'community',
  enabled: true,
  ...centre,
  ...space,
})

/** One has written the first page, another the rest. */
const posts = (size: number): Pick<PagedList, 'size' | 'seed' | 'first'> => ({
  size,
  first: ['900'],
  // With a size of 10, rows 1 to 10 belong to space 900 and rows 11 to 30 to 901. Ids and times
  // both fall by one step a row, so the first text is the newest post. User 1 has both writers
  // among the favourites.
  seed({ spaces, attachments, favorites }, texts) {
    const [busy, calm] = ['900', '901'].map(id => place({ id, name: `Writer ${id}` }))
    const now = Date.now()
    // All posts are replaced, so the comments and likes of the earlier ones go too.
    return {
      spaces: [...spaces, busy, calm] as Space[],
      favorites: [...favorites, ...['900', '901'].map(id => ({ space_id: id, user_id: '1' }))],
      posts: texts.map(
        (description, at): Post => ({
          id: `${9000 - at}`,
          space_id: at < size ? '900' : '901',
          description,
          inserted_at: new Date(now - at * 1000).toISOString(),
          attachment_ids: [attachments[0]?.id ?? ''],
        }),
      ),
      comments: [],
      likes: [],
    }
  },
})

const openNews = async (page: Page) => {
  await page.getByRole('tab', { name: 'News' }).click()
}
const openDiscover = async (page: Page) => {
  await openNews(page)
  await page.getByRole('tab', { name: 'Discover' }).click()
}

/** A strip of pictures on the discover tab, or the feed that opens with this button of it. */
const discovered = (feed: string, button?: string): PagedList => ({
  ...posts(50),
  path: `/core/api/v1/users/me/news/${feed}`,
  async open(page) {
    await openDiscover(page)
    // Without a button the strip itself is the list, and its rows are found as pictures by their
    // names.
    if (button) await page.getByRole('button', { name: button, exact: true }).last().click()
  },
  row: button ? rowWith : pictureOf,
})

const lists: Record<string, PagedList> = {
  'the feed': { ...posts(10), path: '/core/api/v1/users/me/news', open: openNews, row: rowWith },
  'the pictures of the world': discovered('world'),
  'the feed of the world': discovered('world', 'Row 1'),
  'the feed of the day': discovered('daily', 'Today'),
  'the feed of the neighbours': discovered('interesting', 'Nearby'),
  'the places nearby': {
    size: 25,
    // One of the stored spaces stays, the rest make way for the rows. Each row lies a little
    // farther north than the one before, row 75 at 74 / 10,000 = 0.0074 degrees from the centre,
    // so order by distance is the order of the texts.
    seed: ({ spaces }, texts) => ({
      spaces: [
        ...spaces.filter(({ id }) => id === '101'),
        ...texts.map((name, at) => place({ id: `${9000 + at}`, name, lat: centre.lat + at / 10_000 })),
      ],
    }),
    path: '/core/api/v1/spaces',
    // This list is in sight right after signing in.
    async open() {},
    // The name may match in part, and the word after the text keeps Row 1 from matching Row 11.
    row: (page, text) => shown(page.getByRole('button', { name: `${text} Business` })),
    first: Array.from({ length: 25 }, (_, at) => `${9000 + at}`),
  },
  'the offers to administrators': {
    size: 30,
    seed({ chats, users }, texts) {
      // The first stored chat serves as a pattern for the fields not set below.
      const [chat] = chats
      const now = Date.now()
      // Each row is a minute older than the one before, in its chat and in its message alike.
      const time = (at: number) => new Date(now - at * 60_000).toISOString()
      return {
        chats: texts.map((name, at) => ({
          ...chat,
          id: `chat-${at}`,
          type: 'space_admins',
          created_at: time(at),
          created_by_id: '2',
          frozen: false,
          data: { name },
          members: users.slice(0, 2).map(({ id }) => ({ user_id: id, is_moderator: id === '1' })),
        })),
        chat_messages: texts.map((text, at) => ({
          id: `message-${at}`,
          chat_id: `chat-${at}`,
          user_id: '2',
          text,
          attachments: [],
          created_at: time(at),
          updated_at: time(at),
          reactions: [],
        })),
      }
    },
    path: '/getstream/channels',
    async open(page) {
      await page.evaluate(() => window.device.push({ screen: 'MembershipChats' }, 'opened'))
      await page.getByRole('tab', { name: 'Offers' }).click()
    },
    row: rowWith,
  },
}

for (const [name, { size, seed, path, open: openList, row, first }] of Object.entries(lists))
  test(`${name}: neither hidden rows nor a failed page are the end`, async ({
    open,
    page,
    backend,
    expectErrors,
  }) => {
    expectErrors(/status of 500/)
    // Three pages: one to hide or scroll through, one that fails at first, and one to prove that
    // reading goes on.
    const texts = Array.from({ length: 3 * size }, (_, at) => `Row ${at + 1}`)
    const state = await backend.control<State>('state')
    await backend.control('reset', { state: seed(state, texts) })
    await open()
    await signIn(page, 'owner')
    await openList(page)
    await expect(row(page, 'Row 1')).toBeVisible()

    // Turns the wheel again in each round, since new rows push the end farther down. The short
    // timeout keeps a round from waiting for a row that only more scrolling can bring.
    const readUpTo = (goal: Locator) =>
      expect(async () => {
        await page.mouse.wheel(0, 3000)
        await expect(goal).toBeVisible({ timeout: 100 })
      }).toPass({ intervals: [50] })
    const refresh = shown(page.getByRole('button', { name: 'Refresh' }))
    // The wheel acts on what lies under the pointer, so it has to rest over the list first.
    await page.mouse.move(180, 690)
    // The first page is already shown, so this failure meets the request for the second.
    await backend.control('rules', { path, status: 500 })
    // Hides each space of the first page. For the posts that is one writer with all of its rows,
    // for the places nearby 25 spaces with a row each.
    for (const id of first ?? []) {
      const payload = { id, is_author: true, space: { id } }
      await backend.control('channel', { user_id: '1', event: 'new_complaint', payload })
    }
    // With its rows hidden the list has nothing left to scroll and must ask for more by itself.
    // The chats keep theirs, so there the wheel has to reach the failed page.
    if (first) await expect(row(page, 'Row 1')).toHaveCount(0)
    else await readUpTo(refresh)
    await refresh.click()
    await expect(row(page, `Row ${size + 1}`)).toBeVisible()
    await readUpTo(row(page, `Row ${3 * size}`))
  })

test('a strip reads on past posts without a picture, and says where it stopped before the first one', async ({
  open,
  page,
  backend,
  expectErrors,
}) => {
  expectErrors(/status of 500/)
  const texts = Array.from({ length: 150 }, (_, at) => `Row ${at + 1}`)
  const state = await backend.control<State>('state')
  const seeded = posts(50).seed(state, texts)
  // Only positions 50 and 100 keep their picture, which are Row 51 and Row 101, the first rows of
  // the second and third page. The whole first page shows nothing in a strip.
  const pictured = seeded.posts?.map((post, at) => (at % 50 || !at ? { ...post, attachment_ids: [] } : post))
  await backend.control('reset', { state: { ...seeded, posts: pictured } })
  const path = '/core/api/v1/users/me/news/daily'
  // Both rules concern the strip of the day alone, so only one Refresh button is expected.
  await backend.control('rules', { path, delay: 1 })
  await backend.control('rules', { path, status: 500 })
  await open()
  await signIn(page, 'owner')
  await openDiscover(page)
  await page.getByRole('button', { name: 'Refresh' }).click()
  // Today, nearby and in the world.
  for (const at of [51, 101])
    await expect(page.getByRole('button', { name: `Row ${at}`, exact: true })).toHaveCount(3)
})

test('a list under another screen waits until the user is back', async ({ open, page, backend }) => {
  const texts = Array.from({ length: 30 }, (_, at) => `Row ${at + 1}`)
  const state = await backend.control<State>('state')
  await backend.control('reset', { state: posts(10).seed(state, texts) })
  await open()
  await signIn(page, 'owner')
  await openNews(page)
  await rowWith(page, 'Writer 900').click()
  await expect(page.getByRole('heading', { name: 'Writer 900' })).toBeVisible()
  // Counts how often the second page of the feed was asked for, from the backend's log.
  const asked = async () => {
    const requests = await backend.control<LoggedRequest[]>('requests')
    return requests.filter(({ path, query }) => path.endsWith('/users/me/news') && query.page === '2').length
  }
  // Hides the writer of the whole first page while that writer's own screen covers the feed, so
  // the feed below runs empty.
  const payload = { id: '1', is_author: true, space: { id: '900' } }
  await backend.control('channel', { user_id: '1', event: 'new_complaint', payload })
  // Leaves time for a request that must not come; without it the count would be 0 in any case.
  await page.waitForTimeout(1000)
  expect(await asked()).toBe(0)
  await page.evaluate(() => window.device.back())
  await expect(rowWith(page, 'Row 11')).toBeVisible()
  // The return has to ask exactly once, not once for each reason to load.
  expect(await asked()).toBe(1)
})
