/*
 * Tests writing a post, from the first letter to what the backend finally keeps. The `write`
 * fixture signs the owner in and opens an empty editor, `addPhotos` takes pictures through the
 * chooser and the crop dialog, and `asked` reads the backend's log of requests. Between these
 * steps a test lays rules on the backend that slow, refuse or lose particular requests. The
 * outcome is then read from the editor, from the stored posts and attachments, or from the number
 * of requests sent.
 */
import type { Page } from '@playwright/test'
import type { LoggedRequest } from '../backend/Backend.ts'
import type { State } from '../backend/state.ts'
import { test as base, expect, saved } from './application'

const UPLOADS = '/core/api/v1/post_attachments'
const WIDE = 'backend/media/places/lake_cover.jpg'
const SQUARE = 'backend/media/posts/01.jpg'

const test = base.extend<{
  /** Emma begins a post. */
  write(): Promise<void>
  /**
   * The path is compared by its beginning, so a request for a single attachment below `UPLOADS`
   * counts as well.
   */
  asked(method: string, path: string): Promise<LoggedRequest[]>
}>({
  // The fixture hands over a function instead of opening the editor at once, so a test can
  // announce expected errors first and decides itself when writing begins.
  write: async ({ open, page }, use) =>
    use(async () => {
      await open()
      await page.evaluate(() => window.device.signIn('owner'))
      await page.getByRole('tab', { name: 'News' }).click()
      await page.getByRole('button', { name: 'What’s new?' }).click()
      await expect(text(page)).toBeFocused()
    }),
  asked: async ({ backend }, use) =>
    use(async (method, path) => {
      const requests = await backend.control<LoggedRequest[]>('requests')
      return requests.filter(request => request.method === method && request.path.startsWith(path))
    }),
})

const text = (page: Page) => page.getByRole('textbox', { name: /^Enter post text/ })
/**
 * A string must match the whole name: 'Delete' does not find 'Delete 1/2'. A regular expression is
 * matched as it is written.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })

const addPhotos = async (page: Page, ...photos: string[]) => {
  await button(page, 'Photo or video').click()
  // The wait has to begin before the click that opens the chooser, or the event could pass
  // unnoticed.
  const asked = page.waitForEvent('filechooser')
  await page.getByRole('menuitem', { name: 'Add photo' }).click()
  await (await asked).setFiles(photos)
  // The notice of a lost network covers no button.
  await page.evaluate(() => window.device.offline())
  // The next photo comes in while the last one still leaves.
  const dialog = page.getByRole('dialog', { name: 'Crop photo' })
  // One click for each photo. Since the locator accepts only an enabled button, a click waits
  // until the next photo can be confirmed.
  for (const _ of photos) await dialog.getByRole('button', { name: 'Done', disabled: false }).click()
  await expect(dialog).toHaveCount(0)
  await page.evaluate(() => window.device.online())
}

test('a post names a place and shows two photos in the order in which they were picked', async ({
  write,
  asked,
  backend,
  page,
}) => {
  await write()
  await page.keyboard.type('Hi @bak')
  await button(page, 'little.harbour.bakery').click()
  // The array must match in length too, so there was one search for 'bak' and none for 'b' or
  // 'ba'.
  expect(await asked('GET', '/core/api/v2/spaces/search')).toMatchObject([{ query: { query: 'bak' } }])
  await page.keyboard.type('and all')
  // Nobody typed the space behind the name: choosing a suggestion adds it, and typing goes on
  // after it.
  await expect(text(page)).toHaveValue('Hi @little.harbour.bakery and all')

  // The first one takes longer.
  await backend.control('rules', { path: UPLOADS, delay: 1000 })
  await addPhotos(page, WIDE, SQUARE)
  await expect(button(page, 'Delete 1/2')).toBeVisible()
  await expect(button(page, 'Publish')).toBeEnabled()
  // The second tap must not publish again; the expectation on `written` allows exactly one post.
  await button(page, 'Publish').dblclick()
  await expect(text(page)).toHaveCount(0)

  const { posts, attachments } = await backend.control<State>('state')
  const written = posts.filter(({ description }) => description?.startsWith('Hi @'))
  expect(written).toMatchObject([{ mentions: [{ term: '@little.harbour.bakery' }] }])
  // The proportions tell the photos apart: the wide one gives 1.5 and the square one 1. A missing
  // attachment would give 0 / 1 = 0 and fail the comparison. The order must hold although the
  // first upload ends last.
  const shapes = written[0]?.attachment_ids?.map(id => {
    const { width = 0, height = 1 } = attachments.find(file => file.id === id) ?? {}
    return width / height
  })
  expect(shapes).toEqual([1.5, 1])

  // In the published post the mention is a link under the name of the place, no longer the term
  // that was typed.
  await page.getByRole('link', { name: 'Little Harbour Bakery' }).click()
  await expect(page.getByRole('heading', { name: 'Little Harbour Bakery' })).toBeVisible()
})

test('a photo that does not arrive says so and is sent again alone', async ({
  write,
  asked,
  expectErrors,
  backend,
  page,
}) => {
  expectErrors(/500/)
  await write()
  await page.keyboard.type('Two photos')
  await backend.control('rules', { path: UPLOADS, delay: 500 })
  // Each rule is used up by one upload, in the order they were set: the first photo is only
  // slowed, the second is refused. Hence the message names №2.
  await backend.control('rules', { path: UPLOADS, status: 500 })
  await addPhotos(page, WIDE, SQUARE)
  await expect(page.getByText('Failed to load media №2')).toBeVisible()
  const retry = button(page, 'Refresh')
  // The button belongs to the second photo and cannot be found by its role until that photo has
  // been swiped into place.
  await expect(retry).toHaveCount(0)
  await page.mouse.move(300, 300)
  await page.mouse.down()
  // The drag runs 240 pixels to the left in six moves, so the page receives a movement and not a
  // single jump.
  await page.mouse.move(60, 300, { steps: 6 })
  await page.mouse.up()
  // As the tab key does, while the page is still on its way.
  await retry.evaluate(view => view.scrollIntoView({ inline: 'center' }))
  const middle = async () => ((await retry.boundingBox())?.x ?? 0) + 22
  // A click on a moving target could miss, so the test waits until the button rests within half a
  // pixel of 187.5. While it has no box, `middle` gives 22, and the polling goes on.
  await expect.poll(middle).toBeCloseTo(375 / 2, 0)
  await retry.click()
  await expect(retry).toHaveCount(0)
  // Two first attempts and one repetition. A fourth request would mean that the photo which had
  // arrived was sent again.
  await expect.poll(() => asked('POST', UPLOADS)).toHaveLength(3)
  await button(page, 'Publish').click()
  await expect(text(page)).toHaveCount(0)
  const { posts } = await backend.control<State>('state')
  expect(posts.find(({ description }) => description === 'Two photos')?.attachment_ids).toHaveLength(2)
})

test('what was written outlives a restart, and is given up only after a question', async ({
  write,
  asked,
  page,
}) => {
  await write()
  await page.keyboard.type('Half a sentence')
  await addPhotos(page, WIDE)
  await expect(button(page, 'Publish')).toBeEnabled()
  // The reload must wait until the uploaded photo is part of what is stored, or the draft could
  // come back without it.
  await saved(page, '/media/uploads/')
  await page.reload()
  await page.getByRole('tab', { name: 'News' }).click()
  await button(page, 'What’s new?').click()
  await expect(text(page)).toHaveValue('Half a sentence')
  await expect(page.locator('img[src*=uploads]').last()).toBeVisible()

  await page.evaluate(() => window.device.back())
  await button(page, 'Cancel').click()
  // After Cancel everything stays: the text is still there, and no upload has been deleted on the
  // backend.
  await expect(button(page, 'Cancel')).toHaveCount(0)
  await expect(text(page)).toHaveValue('Half a sentence')
  expect(await asked('DELETE', UPLOADS)).toHaveLength(0)
  await button(page, 'Close').click()
  await button(page, 'Reset').click()
  await expect(text(page)).toHaveCount(0)
  // Giving the post up also removes its photo from the backend. That request may still be on its
  // way when the editor has closed, hence the polling.
  await expect.poll(() => asked('DELETE', UPLOADS)).toHaveLength(1)

  await button(page, 'What’s new?').click()
  await expect(text(page)).toHaveValue('')
  // An empty editor closes without a question.
  await button(page, 'Close').click()
  await expect(text(page)).toHaveCount(0)
})

test('whoever picks too many photos hears of it, and is asked before photos without a text are lost', async ({
  write,
  page,
}) => {
  await write()
  // Eight photos now and three afterwards make eleven, one more than a post takes.
  await addPhotos(page, ...Array.from({ length: 8 }, () => SQUARE))
  await button(page, 'Photo or video').click()
  const asked = page.waitForEvent('filechooser')
  await page.getByRole('menuitem', { name: 'Add photo' }).click()
  await (await asked).setFiles([SQUARE, WIDE, SQUARE])
  const done = page.getByRole('dialog', { name: 'Crop photo' }).getByRole('button', { name: 'Done' })
  // Only two of the three are offered for cropping, since 8 + 2 = 10. The list merely gives the
  // number of clicks.
  for (const _ of [SQUARE, WIDE]) await done.and(page.locator(':enabled')).click()
  await expect(button(page, 'Delete 1/10')).toBeVisible()
  await expect(page.getByRole('alert')).toHaveText(/up to 10 photos/)
  await button(page, 'Close').first().click()
  await button(page, 'Cancel').click()
  await expect(button(page, 'Delete 1/10')).toBeVisible()
})

// The same draft is met by its author and by somebody else. The author finds it again; for the
// other person the editor is empty and the text leaves the storage.
for (const next of ['owner', 'member'] as const)
  test(`a post that was begun when the access ended waits for its author: ${next}`, async ({
    write,
    asked,
    backend,
    expectErrors,
    page,
  }) => {
    expectErrors(/401/)
    await write()
    await page.keyboard.type('Half a sentence')
    await addPhotos(page, WIDE)
    await expect(button(page, 'Publish')).toBeEnabled()
    // The refusal waits for the next request of this kind, which the application sends when it
    // comes back to the foreground. That ends the session while the draft is open.
    await backend.control('rules', { method: 'GET', path: '/core/api/v1/users/me/state', status: 401 })
    await page.evaluate(() => {
      window.device.leave()
      window.device.return()
    })
    await expect(page.getByText('Your session has ended.')).toBeVisible()
    // The notice has to survive a restart, not just the moment of the refusal.
    await page.reload()
    await expect(page.getByText('Your session has ended.')).toBeVisible()

    await page.evaluate(who => window.device.signIn(who), next)
    await page.getByRole('tab', { name: 'News' }).click()
    await button(page, 'What’s new?').click()
    await expect(text(page)).toHaveValue(next === 'owner' ? 'Half a sentence' : '')
    // For the member `visible` is false, which also holds when there is no such picture at all.
    await expect(page.locator('img[src*=uploads]').last()).toBeVisible({ visible: next === 'owner' })
    // Storage is polled because the draft may be erased only some time after the member has signed
    // in.
    await expect
      .poll(() => page.evaluate(() => JSON.stringify({ ...localStorage }).includes('Half a')))
      .toBe(next === 'owner')
    // The uploads stay on the backend in both cases, also when the member's sign-in has removed
    // the draft.
    expect(await asked('DELETE', UPLOADS)).toHaveLength(0)
  })

test('people write as themselves, though their own page is slow to come', async ({
  write,
  backend,
  page,
}) => {
  await write()
  // With `times: 0` the rule is not used up, so every request for this page takes three seconds
  // longer, including those after the reload.
  await backend.control('rules', { path: '/core/api/v1/spaces/101', delay: 3000, times: 0 })
  await page.reload()
  await page.getByRole('tab', { name: 'News' }).click()
  await button(page, 'What’s new?').click()
  await expect(page.getByRole('button', { name: 'Emma Lind', disabled: false })).toBeVisible()
})

test('nothing leads back to a post that was published below another screen', async ({
  write,
  backend,
  page,
}) => {
  await write()
  await page.keyboard.type('Once')
  // The delay leaves time to open another screen above the editor before the answer arrives.
  await backend.control('rules', { method: 'POST', path: '/core/api/v1/posts', delay: 2000 })
  await button(page, 'Publish').click()
  await page.evaluate(() => window.device.push({ screen: 'MembershipChats' }, 'opened'))
  // A search by role passes over hidden elements, so the covered editor is looked up by its tag.
  // It must be found once before its absence can mean that the answer closed it.
  const editor = page.locator('textarea').filter({ hasText: 'Once' })
  await expect(editor).toHaveCount(1)
  await expect(editor).toHaveCount(0)
  await page.evaluate(() => window.device.back())
  await expect(button(page, 'What’s new?')).toBeVisible()
})

test('a post goes on in one editor, behind its last word, though a form keeps the first one open', async ({
  write,
  backend,
  page,
}) => {
  await write()
  await page.keyboard.type('One')
  // This form lies between two visits to the editor and, with text in it, keeps the first editor
  // below it open.
  await page.evaluate(() => window.device.push({ screen: 'Support' }, 'opened'))
  await page.getByRole('textbox').last().click()
  await page.keyboard.type('Help')
  await page.evaluate(() => window.device.push({ screen: 'MyNews' }, 'opened'))
  await button(page, 'What’s new?').click()
  await expect(text(page)).toBeFocused()
  // The second editor shows the same draft with the cursor at its end, so 'One' and ' and two'
  // become one text.
  await page.keyboard.type(' and two')
  await button(page, 'Publish').click()
  await expect(button(page, 'What’s new?')).toBeVisible()
  const { posts } = await backend.control<State>('state')
  expect(posts.filter(({ description }) => description === 'One and two')).toHaveLength(1)

  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('textbox')).toHaveValue('Help')
  // Leaving the filled form raises a question. Below it the first editor must be gone too, since
  // its draft has been published.
  await page.evaluate(() => window.device.back())
  await button(page, 'Reset').click()
  await expect(button(page, 'What’s new?')).toBeVisible()
})

test('the second tap of a double tap leaves the focus in the editor that the first one has opened', async ({
  write,
  page,
}) => {
  await write()
  await button(page, 'Close').click()
  // The first tap opens the editor and the second one lands on what has just appeared there.
  await button(page, 'What’s new?').dblclick()
  await expect(text(page)).toBeFocused()
  await page.keyboard.type('Hello')
  await expect(text(page)).toHaveValue('Hello')
})

test('below a long text what is typed and what is added stay in sight', async ({ write, page }) => {
  await write()
  // Fifty lines reach well below the screen, so the mention typed next stands at the far end of
  // the text.
  await page.keyboard.insertText('A line\n'.repeat(50))
  await page.keyboard.type('@lan')
  const suggestion = button(page, 'lantern.coffee')
  await expect(suggestion).toBeVisible()
  await page.keyboard.type('t')
  const typed = page.getByText('@lant', { exact: true })
  // Measures the gap between the lower edge of the typed word and the upper edge of the
  // suggestion. A positive number means the list does not cover what is being typed. Inside,
  // `text` is a box and hides the helper of that name.
  const room = async () => {
    const [text, row] = [await typed.boundingBox(), await suggestion.boundingBox()]
    return text && row && row.y - text.y - text.height
  }
  await expect.poll(room).toBeGreaterThan(0)
  await suggestion.click()
  await addPhotos(page, SQUARE)
  // `toBeVisible` would also accept a button scrolled out of sight; this check does not.
  await expect(button(page, 'Delete')).toBeInViewport()
})

test('a post whose answer was lost is there once, also when it goes out again in another name', async ({
  write,
  expectErrors,
  backend,
  page,
}) => {
  expectErrors(/ERR_EMPTY_RESPONSE|Failed to load/)
  await write()
  await page.keyboard.type('Fresh bread')
  await addPhotos(page, SQUARE)
  await expect(button(page, 'Publish')).toBeEnabled()
  // With 'after' the backend stores the post and only the answer is lost. The list request that
  // follows is dropped before it has any effect, so the application cannot learn that the post
  // exists and shows an alert.
  await backend.control('rules', { method: 'POST', path: '/core/api/v1/posts', drop: 'after' })
  await backend.control('rules', { method: 'GET', path: '/core/api/v1/posts', drop: 'before' })
  await button(page, 'Publish').click()
  await expect(page.getByRole('alert')).toBeVisible()
  await button(page, /^Emma/).click()
  await page.getByRole('radio', { name: 'Lighthouse Library' }).click()
  await button(page, 'Publish').click()
  await expect(text(page)).toHaveCount(0)
  const { posts, spaces } = await backend.control<State>('state')
  const written = posts.filter(({ description }) => description === 'Fresh bread')
  const names = written.map(({ space_id }) => spaces.find(({ id }) => id === space_id)?.name)
  // Emma's first version must be gone: had the second attempt merely added a post, two names would
  // stand here.
  expect(names).toEqual(['Lighthouse Library'])
  expect(written[0]?.attachment_ids).toHaveLength(1)
})

test('a post on its way is not waited for, and is in the editor again when it is refused', async ({
  write,
  expectErrors,
  backend,
  page,
}) => {
  expectErrors(/500/)
  // Closing right after publishing must raise no question, because the text is already on its way.
  const publish = async () => {
    await button(page, 'Publish').click()
    await button(page, 'Close').click()
    await expect(text(page)).toHaveCount(0)
    await expect(button(page, 'Reset')).toHaveCount(0)
  }
  await write()
  await page.keyboard.type('Fresh bread')
  await backend.control('rules', { method: 'POST', path: '/core/api/v1/posts', delay: 1500, status: 500 })
  await publish()
  // The editor is closed when the refusal arrives, so the alert itself has to say what it is
  // about.
  await expect(page.getByRole('alert')).toHaveText(/^New post: An error has occurred/)
  await button(page, 'What’s new?').click()
  await expect(text(page)).toHaveValue('Fresh bread')
  await backend.control('rules', { method: 'POST', path: '/core/api/v1/posts', hold: 1500 })
  await publish()
  await expect(page.getByText('Fresh bread')).toBeVisible()
})

test('a post that was given up after a lost answer is read by nobody, though the application ends at once', async ({
  write,
  expectErrors,
  backend,
  page,
}) => {
  expectErrors(/ERR_EMPTY_RESPONSE|Failed to load|ERR_INTERNET/)
  await write()
  await page.keyboard.type('Too early')
  await addPhotos(page, SQUARE)
  await expect(button(page, 'Publish')).toBeEnabled()
  await backend.control('rules', { method: 'POST', path: '/core/api/v1/posts', drop: 'after' })
  // Two list requests are lost, so the post is still on the backend after it has been given up.
  await backend.control('rules', { method: 'GET', path: '/core/api/v1/posts', drop: 'before', times: 2 })
  await button(page, 'Publish').click()
  await expect(page.getByRole('alert')).toBeVisible()
  const there = async () => {
    const { posts, attachments } = await backend.control<State>('state')
    // First whether the post exists, then whether its photo does. Uploaded files are recognised by
    // the folder in their address.
    return [
      posts.some(({ description }) => description === 'Too early'),
      attachments.some(({ original }) => original?.includes('/uploads/')),
    ]
  }
  await button(page, 'Close').first().click()
  await button(page, 'Reset').click()
  // The reload may come only when the withdrawal is stored, as nothing else carries it over the
  // restart. The quotes are escaped because the stored text is JSON inside JSON.
  await saved(page, '\\"withdrawals\\":[{')
  expect(await there()).toEqual([true, true])
  await page.reload()
  // The next start finishes the withdrawal and removes both the post and the photo.
  await expect.poll(there).toEqual([false, false])
})
