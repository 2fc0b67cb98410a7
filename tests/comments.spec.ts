/*
 * Drives the comments of a post in a real browser, from answering and editing to the length limit,
 * blocking and refused requests. Apart from the test about likes on a post, the tests begin with
 * openComments, which puts their comments into the backend before the application opens and then
 * brings up the comments screen for the signed-in owner. From there they act through the page,
 * push and leave screens through window.device, and read state or arrange refusals and delays
 * through backend.control. Rules for an answer have to be set before the press that sends the
 * request.
 */
import type { Page } from '@playwright/test'
import type { Comment, State } from '../backend/state.ts'
import { test as base, expect } from './application'

const created_at = '2026-12-24T10:00:00Z'
/**
 * Passing answers makes the comment an answer to the comment with that id; without it
 * root_comment_id stays undefined and the comment stands on its own. The empty content_id is
 * filled in by openComments. User 2 is not the one signed in, so a test that needs the reader's
 * own comment overrides user_id and space_id.
 */
const said = (comment_id: number, comment: string, answers?: number): Comment => ({
  comment_id,
  comment,
  root_comment_id: answers,
  content_id: '',
  content_type: 'post',
  created_at,
  updated_at: created_at,
  user_id: '2',
  space_id: '102',
})

/** What Daniel has said about a post, whose comments Emma opens. */
const test = base.extend<{ openComments(comments: Comment[]): Promise<void> }>({
  openComments: async ({ open, page, backend }, use) =>
    use(async comments => {
      // The post has to exist in the backend, so its id is read from there instead of being made
      // up. The same id then ties the comments to the post and opens the screen.
      const { posts } = await backend.control<State>('state')
      const id = posts[0]?.id ?? ''
      // content_id comes after the spread so that it replaces the empty one, while whatever else a
      // test has overridden in a comment is kept.
      const state = { comments: comments.map(comment => ({ ...comment, content_id: id })) }
      await backend.control('reset', { state })
      await open()
      await page.evaluate(() => window.device.signIn('owner'))
      await page.evaluate(post_id => window.device.push({ screen: 'CommentsScreen', post_id }, 'opened'), id)
      await expect(page.getByRole('heading', { name: 'Comments' })).toBeVisible()
    }),
})

const field = (page: Page) => page.getByRole('textbox', { name: 'Add a comment' })
const send = (page: Page) => page.getByRole('button', { name: 'Send' })

test('people answer below a comment, and change and delete what they have said', async ({
  openComments,
  page,
}) => {
  // Gives the ids 11 to 14, all answers to comment 10. Comment 20 is no answer, so it marks where
  // the answers to 10 must end.
  const answers = ['One', 'Two', 'Three', 'Four'].map((text, at) => said(11 + at, text, 10))
  await openComments([said(10, 'Is the bread warm?'), ...answers, said(20, 'Lovely')])
  await expect(page.getByText('Three')).toBeVisible()
  // Three of the four answers are shown at first and the fourth is not in the page at all. It
  // appears once the reader has answered there, as checked after sending.
  await expect(page.getByText('Four')).toHaveCount(0)

  // Holding the press for 800 ms makes it a long one, which brings up the menu with the copying.
  await page.getByText('Lovely').click({ delay: 800 })
  await page.getByText('Copy comment').click()
  await expect(page.getByText('Comment copied')).toBeVisible()

  await page.getByRole('button', { name: 'Reply' }).first().click()
  await expect(field(page)).toBeFocused()
  await page.keyboard.type('Until seven')
  // The second press of the double click must not send the words again, hence the count of exactly
  // one below.
  await send(page).dblclick()
  await expect(page.getByText('Until seven')).toHaveCount(1)
  await expect(page.getByText('Four')).toBeVisible()
  await expect(field(page)).toHaveValue('')
  // A text without a box counts as 0. For the answer that could pass unnoticed, but it has already
  // been found in the page above.
  const placeOf = async (text: string) => (await page.getByText(text).boundingBox())?.y ?? 0
  expect(await placeOf('Until seven')).toBeLessThan(await placeOf('Lovely'))

  // A click fails when several elements match, so this also shows that just one comment, the
  // reader's own, offers the menu.
  await page.getByRole('button', { name: 'More', exact: true }).click()
  await page.getByText('Edit', { exact: true }).click()
  await expect(field(page)).toBeFocused()
  // The caret is moved behind the old words, so that what is typed next is appended to them.
  await page.keyboard.press('End')
  await page.keyboard.type(', or eight')
  await send(page).click()
  await expect(page.getByText('Until seven, or eight')).toBeVisible()
  await expect(page.getByText('edited')).toBeVisible()

  await page.getByRole('button', { name: 'More', exact: true }).click()
  await page.getByText('Delete', { exact: true }).click()
  // The first Delete is an entry of the menu, found by its text; this one is the button that
  // confirms it.
  await page.getByRole('button', { name: 'Delete', exact: true }).click()
  await expect(page.getByText('Comment has been deleted')).toBeVisible()
  await expect(page.getByRole('button', { name: 'More', exact: true })).toHaveCount(0)
})

test('of hundreds of comments only those in view are asked for their likes', async ({
  openComments,
  backend,
  page,
}) => {
  // Ids run from 10 to 509, so Comment 1 has id 11 and is in view, while id 500 is Comment 490,
  // far down the list.
  await openComments(Array.from({ length: 500 }, (_, at) => said(10 + at, `Comment ${at}`)))
  await expect(page.getByText('Comment 1', { exact: true })).toBeVisible()
  // The slash before the id matters: a request for 111 does not end with /v1/11 and is not counted
  // for 11.
  const asked = async (id: string) =>
    (await backend.control<{ path: string }[]>('requests')).filter(({ path }) => path.endsWith(`/v1/${id}`))
  await expect.poll(() => asked('11')).toHaveLength(1)
  // That something is not requested cannot be polled for, so late requests get half a second to
  // turn up before the log is read.
  await page.waitForTimeout(500)
  expect(await asked('500')).toEqual([])
})

test('a long address breaks at the edge of the screen', async ({ openComments, backend, page }) => {
  // The repeated part is 120 characters without a space, so there is no ordinary place for a line
  // to break. With the 23 before it the address has 143, within the limit of 200.
  const address = `https://bakery.example/${'freshbread'.repeat(12)}`
  await openComments([said(10, address)])
  const end = async (text: string) => {
    const { x = 0, width = 0 } = (await page.getByText(text).filter({ visible: true }).boundingBox()) ?? {}
    return x + width
  }
  expect(await end(address)).toBeLessThanOrEqual(375)
  // So does the beginning of it below its post.
  const { comments } = await backend.control<State>('state')
  await page.evaluate(
    id => window.device.push({ screen: 'SingleNews', post_id: id }, 'opened'),
    comments[0]?.content_id,
  )
  await expect(page.getByRole('link', { name: '...More' })).toBeVisible()
  // Below the post the text is cut short, so it is looked up by its beginning and not by the whole
  // address.
  expect(await end('https://bakery')).toBeLessThanOrEqual(375)
})

test('a comment that is too long says so, and can be sent once it fits', async ({ openComments, page }) => {
  await openComments([])
  // Five characters, the space included, times 41 make 205. Forty times make exactly 200, which is
  // still allowed, and then the counter disappears as well.
  await field(page).fill('Tea? '.repeat(41))
  await expect(page.getByText('205/200')).toBeVisible()
  await expect(send(page)).toBeDisabled()
  await field(page).fill('Tea? '.repeat(40))
  await expect(page.getByText('/200')).toHaveCount(0)
  await expect(send(page)).toBeEnabled()
})

test('an answer to the last comment comes into view', async ({ openComments, page }) => {
  await openComments(Array.from({ length: 12 }, (_, at) => said(10 + at, `Comment ${at}`)))
  await page.getByText('Comment 11', { exact: true }).scrollIntoViewIfNeeded()
  await page.getByRole('button', { name: 'Reply' }).last().click()
  await page.keyboard.type('Until seven')
  await send(page).click()
  await expect(field(page)).toHaveValue('')
  await expect(page.getByText('Until seven')).toBeInViewport({ ratio: 1 })
  // Being in the viewport is not enough, because the field could still lie over the answer. So the
  // lower edge of the answer is compared with the upper edge of the field.
  const [answer, editor] = [
    await page.getByText('Until seven').boundingBox(),
    await field(page).boundingBox(),
  ]
  // The fallbacks lean towards failing: an answer without a box counts as low down at 812, and a
  // field without one as at the very top.
  expect((answer?.y ?? 812) + (answer?.height ?? 0)).toBeLessThan(editor?.y ?? 0)
})

test('a comment stands in its list at once, and goes back to its field when it is refused', async ({
  openComments,
  expectErrors,
  backend,
  page,
}) => {
  expectErrors(/500/)
  await openComments([])
  // The post below shows it too.
  const listed = page.getByText('First!', { exact: true }).last()
  await expect(page.getByText('There are no comments yet')).toBeVisible()
  await expect(send(page)).toBeDisabled()
  await field(page).click()
  await page.keyboard.type('First!')
  // The two seconds are the time in which the comment must already be listed although the server
  // has not answered yet.
  const sending = { path: '/services/social/v1/comment', delay: 2000 }
  await backend.control('rules', { ...sending, status: 500 })
  const refusal = page.getByText('An error has occurred')
  await send(page).click()
  await expect(listed).toBeVisible()
  await expect(field(page)).toHaveValue('')
  // This has to be checked during the delay. It shows that the listed comment and the emptied
  // field came before the refusal, which the next line waits for.
  await expect(refusal).toHaveCount(0)
  await expect(refusal).toBeVisible()
  // The words are back in the field, so the second attempt needs no typing.
  await expect(field(page)).toHaveValue('First!')
  await send(page).click()
  await expect(field(page)).toHaveValue('')
  await expect(page.getByRole('button', { name: 'More', exact: true })).toBeVisible()
  await expect(listed).toBeVisible()
})

test('the words of whoever is blocked are gone, and the answers to them stay', async ({
  openComments,
  backend,
  page,
}) => {
  // An answer by the signed-in reader to the comment of the one who gets blocked; the later fields
  // override those that said fills in.
  const own = { ...said(11, 'Please stop', 10), user_id: '1', space_id: '101' }
  await openComments([said(10, 'Your bread is awful'), own])
  const { comments } = await backend.control<State>('state')
  const post_id = comments[0]?.content_id
  await page.evaluate(id => window.device.push({ screen: 'SingleNews', post_id: id }, 'opened'), post_id)
  const words = page.getByText('Your bread is awful').filter({ visible: true })
  await expect(words).toBeVisible()
  await page.getByRole('link', { name: 'Daniel Moreau' }).click()
  await page.getByRole('heading', { name: 'Who commented on this' }).waitFor()
  await page.getByRole('button', { name: 'More', exact: true }).last().click()
  await page.getByRole('menuitem', { name: 'Block' }).click()
  await page.getByRole('button', { name: 'Block', exact: true }).click()
  await page.getByRole('button', { name: 'Close', exact: true }).click()
  await page.getByRole('button', { name: 'Back' }).last().click()
  await expect(page.getByRole('heading', { name: 'Publication' })).toBeVisible()
  // Checked first on the post, where the comment was shown before, and again further down in the
  // list of comments.
  await expect(words).toHaveCount(0)
  await page
    .getByRole('button', { name: /^Comments/ })
    .last()
    .click()
  await expect(page.getByText('Please stop').filter({ visible: true })).toBeVisible()
  // The blocked comment leaves this notice in its place, so the answer to it still has something
  // to stand under.
  await expect(page.getByText('Content blocked').filter({ visible: true })).toBeVisible()
  await expect(words).toHaveCount(0)
  await expect(page.getByRole('button', { name: 'Reply' }).filter({ visible: true })).toHaveCount(0)
})

test('whoever likes a post can be looked up and visited', async ({ open, page }) => {
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await page.getByRole('tab', { name: 'News' }).click()
  // The digit from 1 to 9 passes over posts that nobody likes, whose list would have no one to
  // visit.
  await page
    .getByRole('button', { name: /^Who likes this [1-9]/ })
    .first()
    .click()
  await expect(page.getByRole('heading', { name: 'Who likes this' })).toBeVisible()
  // Rows of people have no name known beforehand, so they are told by their form: exactly two
  // capitalised words, as in "Anna Lind". A button such as "Save" does not match.
  const row = page
    .locator('button:enabled', { hasText: /^\p{Lu}\p{Ll}+ \p{Lu}\p{Ll}+$/u })
    .filter({ visible: true })
    .first()
  // The name is read before the click, because afterwards another screen is in front.
  const name = (await row.textContent()) ?? ''
  await row.click()
  await expect(page.getByRole('heading', { name })).toBeVisible()
})

test('better words for a comment outlive their screen and a refusal, and are given up only after a question', async ({
  openComments,
  backend,
  expectErrors,
  page,
}) => {
  expectErrors(/500/)
  await openComments([{ ...said(10, 'Is it warm'), user_id: '1', space_id: '101' }])
  await page.getByRole('button', { name: 'More', exact: true }).click()
  await page.getByText('Edit', { exact: true }).click()
  await expect(field(page)).toHaveValue('Is it warm')
  await page.keyboard.type(' today?')
  await page.evaluate(() => window.device.push({ screen: 'MyNews' }, 'opened'))
  await expect(page.getByRole('button', { name: 'What’s new?' })).toBeVisible()
  await page.evaluate(() => window.device.back())
  await expect(field(page)).toHaveValue('Is it warm today?')

  // What is on its way is not waited for, and comes back when it is refused.
  await backend.control('rules', { path: '/services/social/v1/edit-comment', delay: 1000, status: 500 })
  await send(page).click()
  // Leaving within the second of delay means that the refusal arrives when the comments screen is
  // already closed. The error must be shown all the same.
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(field(page)).toHaveCount(0)
  await expect(page.getByText('An error has occurred')).toBeVisible()
  const id = (await backend.control<State>('state')).posts[0]?.id ?? ''
  await page.evaluate(post_id => window.device.push({ screen: 'CommentsScreen', post_id }, 'opened'), id)
  // The backend refused the change, so these words can come from nowhere but what the application
  // has kept.
  await expect(field(page)).toHaveValue('Is it warm today?')
  // Closing the edit does not drop the words yet; that takes the Reset in the question that
  // follows.
  await page.getByRole('button', { name: 'Close' }).first().click()
  await page.getByRole('button', { name: 'Reset' }).click()
  await expect(field(page)).toHaveValue('')
})
