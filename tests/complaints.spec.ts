/*
 * Follows complaints, blocks and letters to support from the press of a button to what the backend
 * holds and what other people see. The tests for complaints and letters run in the same order: a
 * rule refuses the first attempt and the form must keep its content, then a delay leaves room for
 * a second press, and a single record may result. Decisions of moderators are brought about
 * through backend.control, and the pages are expected to react without being loaded again. Rules
 * and expected errors are set before the press they concern.
 */
import type { Page } from '@playwright/test'
import sharp from 'sharp'
import type { LoggedRequest } from '../backend/Backend.ts'
import type { State } from '../backend/state.ts'
import { expect, secondWindow, signIn, test } from './application'

/**
 * Screens below the current one can stay in the page, so buttons that are not visible are left
 * out. A name given as a string also matches as a part of a longer one.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true })

test('what people complain about is sent once and gone at once, and they hear what came of it', async ({
  open,
  page,
  backend,
  expectErrors,
}) => {
  const { spaces, posts } = await backend.control<State>('state')
  const place = spaces.find(({ name }) => name === 'Little Harbour Bakery')
  // Two posts with the ids 9000 and 9001, so that after the complaint one must be gone while the
  // other is still there.
  const [post, other] = ['Bread for everybody', 'Cake for everybody'].map((description, at) => ({
    id: `${9000 + at}`,
    space_id: place?.id ?? '',
    description,
    inserted_at: new Date().toISOString(),
  }))
  await open()
  // The backend gets its posts before the member signs in, so what is loaded for the member
  // already holds the two new ones.
  await backend.control('reset', { state: { posts: [post, other, ...posts.slice(0, 5)] } })
  await page.evaluate(() => window.device.signIn('member'))
  await expect(page.getByRole('tab', { name: 'Profile' })).toBeVisible()
  await page.evaluate(id => window.device.push({ screen: 'Space', spaceId: id }, 'opened'), place?.id ?? '')
  const shown = page.getByText('Bread for everybody').filter({ visible: true })
  await expect(shown).toBeVisible()
  const article = page.getByText(/^(Bread|Cake) for everybody$/).filter({ visible: true })
  await expect(article).toHaveCount(2)

  await button(page, 'More').first().click()
  await page.getByRole('menuitem', { name: 'Complain' }).click()
  await page.getByRole('radio', { name: 'Fraud' }).click()
  const path = '/core/api/v1/users/me/complaints'
  expectErrors(/500/)
  // Refuses a single request. The form must stay open with the chosen reason, so that the next
  // press can send it again.
  await backend.control('rules', { method: 'POST', path, status: 500, times: 1 })
  await button(page, 'Send complaint').click()
  await expect(page.getByText('An error has occurred')).toBeVisible()
  await expect(page.getByRole('radio', { name: 'Fraud' })).toHaveAttribute('aria-checked', 'true')

  // The answer is held back so that the second press of the double click falls into the time when
  // the first request is still under way.
  await backend.control('rules', { method: 'POST', path, delay: 1500, times: 1 })
  // Empties the log of requests. The refused attempt went to the same path and would otherwise be
  // counted below too.
  await backend.control('requests', undefined, 'DELETE')
  await button(page, 'Send complaint').dblclick()
  await expect(page.getByText('Complaint sent')).toBeVisible()
  await page.evaluate(() => window.device.back())
  // Of the two articles one is left: the post complained about has gone without a reload.
  await expect(article).toHaveCount(1)
  const requests = await backend.control<LoggedRequest[]>('requests')
  expect(
    requests.filter(({ method, path }) => method === 'POST' && path.endsWith('/complaints')),
  ).toHaveLength(1)

  const { complaints } = await backend.control<State>('state')
  const [filed] = complaints.filter(({ owner_id }) => owner_id === '2')
  // The decision is acted out on the complaint that was really filed. Reading the complaints
  // returns the decided copy, and the channel announces it. The rule comes first, so that an
  // application which reads again on the event gets the decision.
  const decided = { ...filed, resolution: 'approved', approved_at: new Date().toISOString(), is_author: true }
  await backend.control('rules', { method: 'GET', path, status: 200, body: { data: [decided] } })
  await backend.control('channel', { user_id: '2', event: 'new_complaint', payload: decided })
  await page.evaluate(() => window.device.back())
  const profile = page.getByRole('tab', { name: /Profile/ })
  await expect(profile).toContainText('1')

  await profile.click()
  await button(page, 'Notifications, 1').click()
  // A double click must open the notice just once. If it opened twice, the single step back below
  // would not lead to the list.
  await button(page, /^Your complaint has been approved/).dblclick()
  await expect(page.getByRole('heading', { name: 'Your complaint has been approved' })).toBeVisible()
  await expect(page.getByText('Fraud').filter({ visible: true })).toBeVisible()
  await page.evaluate(() => window.device.back())
  await expect(button(page, /^Your complaint has been approved/)).toBeVisible()
  await page.evaluate(() => window.device.back())
  // Having read the notice takes the count off the tab.
  await expect(profile).not.toContainText('1')
})

test('who blocks a place on its own page is back where they came from', async ({ open, page }) => {
  await open()
  await page.evaluate(() => window.device.signIn('member'))
  // The two places are opened one above the other. Blocking the upper one must lead to the lower
  // one, which a single place could not show.
  for (const [spaceId, name] of [
    ['161', 'Little Harbour Bakery'],
    ['162', 'Second Cup'],
  ] as const) {
    await page.evaluate(id => window.device.push({ screen: 'Space', spaceId: id }, 'opened'), spaceId)
    await expect(page.getByRole('heading', { name })).toBeVisible()
  }
  // Both screens may have such a button; the last belongs to the one opened last.
  await button(page, 'More').last().click()
  await page.getByRole('menuitem', { name: 'Block' }).click()
  await button(page, 'Block').last().click()
  await button(page, 'Close').click()
  await expect(page.getByRole('heading', { name: 'Little Harbour Bakery' })).toBeVisible()
  await expect(page.getByText('Second Cup').filter({ visible: true })).toHaveCount(0)
})

test('a letter to support waits until the server has it, with its picture', async ({
  open,
  page,
  backend,
  expectErrors,
}) => {
  await open()
  await page.evaluate(() => window.device.signIn('member'))
  await page.getByRole('tab', { name: 'Profile' }).click()
  await button(page, 'Settings').click()
  await button(page, 'Report a problem').click()
  await expect(button(page, 'Continue')).toBeDisabled()
  await page.getByPlaceholder('Describe the problem').click()
  await page.keyboard.type('The map stays white')
  // Leaving with words written brings up a question, and Cancel stays with the letter.
  await button(page, 'Back').click()
  await button(page, 'Cancel').click()
  // A message of the phone that leads to a tab opens it above the letter.
  await page.evaluate(() => window.device.push({ screen: 'MyNews' }, 'opened'))
  await expect(page.getByRole('tab', { name: 'News', selected: true })).toBeVisible()
  await page.evaluate(() => window.device.back())
  await expect(page.getByPlaceholder('Describe the problem')).toHaveValue('The map stays white')

  // Waiting starts before the press and is awaited after it, because a chooser that opens before
  // anyone listens would be missed.
  const asked = page.waitForEvent('filechooser')
  await button(page, 'Photo or video').click()
  const picture = { width: 200, height: 200, channels: 3, background: 'red' } as const
  // A real PNG is made in memory, so the test needs no picture on disk.
  const buffer = await sharp({ create: picture }).png().toBuffer()
  await (await asked).setFiles({ name: 'map.png', mimeType: 'image/png', buffer })
  await button(page, 'Done').click()
  await expect(button(page, 'Close, 1')).toBeVisible()

  expectErrors(/500/)
  const path = '/core/api/v1/support_requests'
  await backend.control('rules', { method: 'POST', path, status: 500, times: 1 })
  await button(page, 'Continue').click()
  await expect(page.getByText('An error has occurred')).toBeVisible()
  await expect(page.getByPlaceholder('Describe the problem')).toHaveValue('The map stays white')
  await backend.control('rules', { method: 'POST', path, delay: 1500, times: 1 })
  // The second press comes while the first request is delayed. The comparison with a list of one
  // letter at the end shows that it stored nothing more.
  await button(page, 'Continue').dblclick()
  await expect(button(page, 'Tutorials')).toBeVisible()
  const { support_requests: letters } = await backend.control<State>('state')
  // Other fields of the letter may vary, but the number of letters may not.
  expect(letters).toEqual([expect.objectContaining({ body: 'The map stays white' })])
})

test('a post that the moderators take down is gone for its author and for who still reads it', async ({
  open,
  page,
  backend,
  browser,
  request,
  expectErrors,
}) => {
  await open()
  await signIn(page, 'owner')
  const { posts, spaces } = await backend.control<State>('state')
  const place = spaces.find(({ name }) => name === 'The Quiet Hour')
  // The text is looked up by the first line of the description, since a description can run over
  // several lines.
  const post = posts.findLast(({ space_id }) => space_id === place?.id)
  const text = page.getByText(post?.description?.split('\n')[0] ?? '').filter({ visible: true })
  await page.evaluate(id => window.device.push({ screen: 'Space', spaceId: id }, 'opened'), place?.id ?? '')
  await expect(text).toBeVisible()
  // The reader is a second person in a window of their own, so that both sides of the removal can
  // be watched at the same time.
  const reader = await secondWindow(browser, backend.port, 'member')
  // The card asks for comments too, and would find out by itself if it did so later.
  const commentsRead = reader.waitForResponse(answer => answer.url().endsWith('/get-comments'))
  await reader.evaluate(
    id => window.device.push({ screen: 'SingleNews', post_id: id }, 'opened'),
    post?.id ?? '',
  )
  await expect(button(reader, /^Likes/)).toBeVisible()
  await commentsRead

  // The complaint goes straight to the backend, without any screen. The two windows therefore
  // learn nothing of it from their own actions.
  const address = `http://localhost:${backend.port}/core/api/v1/users/me/complaints`
  const complaint = { type: 'spam', post_id: post?.id }
  const headers = { authorization: 'Bearer support-token' }
  const { id } = await (await request.post(address, { headers, data: { complaint } })).json()
  await backend.control('complaints', { id, resolution: 'approved' })
  // The author's page drops the post by itself, with no press and no reload.
  await expect(text).toHaveCount(0)

  expectErrors(/404/)
  // The reader still has the post open and finds out on touching it: the request is answered with
  // 404, the buttons go and the notice takes their place.
  await button(reader, /^Likes/).click()
  await expect(button(reader, /^Likes/)).toHaveCount(0)
  await expect(reader.getByText('The post has been deleted or blocked').first()).toBeVisible()
  await reader.context().close()
})
