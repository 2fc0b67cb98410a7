/*
 * Follows users who ask to join spaces, subscribe to them, hand them over and remove members.
 * Backend rules slow down or refuse chosen requests, which makes the states in between visible.
 * Requests sent with `backend.ask` play the other party, whose decision has to reach the page
 * without a press there. What was really sent is read from the backend's log once the page shows
 * the outcome, because that reading is not repeated.
 */
import type { Page } from '@playwright/test'
import type { State } from '../backend/state.ts'
import { test as base, expect } from './application'

interface Logged {
  method: string
  path: string
  body: unknown
}

/** Emma's. */
const LANTERN = { id: '157' }
const CAFE = { id: '162', name: 'Second Cup' }
const RUNNERS = { id: '169', name: 'Lindhaven Runners' }

/** What the application has asked the backend to change about who belongs to a space. */
const test = base.extend<{ changes: () => Promise<string[]> }>({
  // The fixture hands over a function, so every call reads the log anew. Nothing here clears the
  // log between calls, and later results still contain the earlier changes.
  changes: async ({ backend }, use) =>
    use(async () => {
      const log = await backend.control<Logged[]>('requests')
      // Reads are left out, and so are requests for a space itself: /spaces/157/membership passes,
      // /spaces/157 does not. The common prefix is cut, which leaves "162/follow" of a longer
      // path.
      return log
        .filter(({ method, path }) => method !== 'GET' && /\/spaces\/\d+\/./.test(path))
        .map(
          ({ method, path, body }) =>
            `${method} ${path.replace('/core/api/v1/spaces/', '')} ${JSON.stringify(body)}`,
        )
    }),
})

const openPage = (page: Page, spaceId: string) =>
  page.evaluate(id => window.device.push({ screen: 'Space', spaceId: id }, 'opened'), spaceId)
/**
 * With a regular expression `exact` has no effect, so such patterns carry their own anchors where
 * they need them.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true })

test('a user asks to join, takes it back and asks again, and the answer comes by itself', async ({
  backend,
  changes,
  open,
  page,
}) => {
  await open()
  await page.evaluate(() => window.device.signIn('member'))
  await openPage(page, LANTERN.id)
  const path = `/core/api/v1/spaces/${LANTERN.id}/membership`
  // The slow answer keeps the first request under way while the user already clicks again and
  // cancels.
  await backend.control('rules', { path, method: 'POST', delay: 1500 })
  await button(page, 'Join').dblclick()
  await button(page, 'Cancel request').click()
  const question = page.getByRole('alertdialog')
  await question.getByRole('button', { name: 'Cancel request' }).click()
  await expect(question).toHaveCount(0)
  await button(page, 'Join').click()
  await expect(button(page, 'Cancel request')).toBeVisible()
  // Each entry starts with its method. A single POST before the DELETE shows that the double click
  // asked once, and the order shows that the cancellation did not overtake it.
  expect((await changes()).map(change => change.split(' ')[0])).toEqual(['POST', 'DELETE', 'POST'])

  const { memberships } = await backend.control<State>('state')
  const request = memberships.find(({ space_id, user_id }) => space_id === LANTERN.id && user_id === '2')
  const members = button(page, /^\d+\s*members$/i)
  // parseInt stops at the first character that is not a digit, so "12 members" gives 12 and the
  // page must later show 13.
  const before = Number.parseInt(await members.innerText(), 10)
  // Confirmed now, it would take the new member out.
  await button(page, 'Cancel request').click()
  await expect(question).toBeVisible()
  // The acceptance goes straight to the backend, so the closing question and the new count can
  // only come from what the application learns by itself.
  await backend.ask(`PATCH /core/api/v1/spaces/${LANTERN.id}/memberships/${request?.id}`, {
    json: { space_membership: { status: 'accepted' } },
  })
  await expect(question).toHaveCount(0)
  await expect(members).toContainText(String(before + 1))
  await expect(button(page, 'Chat')).toBeVisible()
})

test('only the change of followers is sent, and the star follows the answer', async ({
  changes,
  open,
  page,
}) => {
  await open()
  await page.evaluate(() => window.device.signIn('member'))
  await openPage(page, CAFE.id)
  const choose = (name: string) => page.getByRole('checkbox', { name }).click()
  await button(page, 'Subscribe').click()
  // The second click undoes the first. Saving then closes the dialog without sending anything.
  await choose('Daniel Moreau')
  await choose('Daniel Moreau')
  await button(page, 'Save').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  expect(await changes()).toEqual([])

  await button(page, 'Subscribe').click()
  await choose('Atelier Nord')
  await button(page, 'Save').click()
  await expect(button(page, 'Unsubscribe')).toBeVisible()
  // The body names just the space that was newly ticked, not the whole selection.
  expect(await changes()).toEqual([`PATCH ${CAFE.id}/follow {"follower_space_ids":["209"]}`])

  await page.evaluate(() => window.device.back())
  // The same subscription is now looked at from the side of the follower, whose list has to lose
  // the entry.
  await openPage(page, '209')
  await button(page, /subscriptions?$/i).click()
  const entry = button(page, new RegExp(`^${CAFE.name}`))
  await entry.click()
  await button(page, 'Unsubscribe').click()
  // The box is ticked by now, so the same click takes the subscription away.
  await choose('Atelier Nord')
  await button(page, 'Save').click()
  await expect(button(page, 'Subscribe')).toBeVisible()
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('heading', { name: 'Subscriptions' })).toBeVisible()
  await expect(entry).toHaveCount(0)
})

test('a community keeps its owner when the next one loses his role meanwhile', async ({
  backend,
  expectErrors,
  open,
  page,
}) => {
  expectErrors(/404/)
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await openPage(page, RUNNERS.id)
  await button(page, /members$/).click()
  const { memberships } = await backend.control<State>('state')
  const daniel = memberships.find(({ user_id, space_id }) => user_id === '2' && space_id === RUNNERS.id)
  // Without a membership the path would end in "undefined", the rule would not match, and the
  // appointment would not be refused.
  const path = `/core/api/v1/spaces/${RUNNERS.id}/memberships/${daniel?.id}`
  // The rule is set when the list of members is already open, so the refusal meets a choice that
  // still looked valid there.
  await backend.control('rules', { path, method: 'PATCH', status: 404, body: {} })
  await page.getByRole('button', { name: 'Ok' }).click()
  await page.getByRole('textbox', { name: 'Search' }).click()
  await page.keyboard.type('daniel m')
  await button(page, /Daniel Moreau$/)
    .last()
    .click()
  await page.getByText('Make owner').click()
  await page.getByRole('button', { name: 'Appoint' }).click()
  await expect(page.getByText('You are still its owner')).toBeVisible()
  // The earlier state was a snapshot; the owner has to be read again after the refusal.
  const after = await backend.control<State>('state')
  expect(after.spaces.find(({ id }) => id === RUNNERS.id)?.user_id).toBe('1')
})

test('members are removed one after another, and whoever comes back sees that it is still on its way', async ({
  backend,
  changes,
  open,
  page,
}) => {
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await openPage(page, RUNNERS.id)
  await button(page, /members$/).click()
  await page.getByRole('button', { name: 'Ok' }).click()
  const path = `/core/api/v1/spaces/${RUNNERS.id}/memberships/*`
  // The star stands for the membership's id, so one rule covers both removals. The hold has to
  // outlast the way out of the list and back.
  await backend.control('rules', { path, method: 'DELETE', hold: 4000, times: 2 })
  const menus = ['Chloe Adams', 'Zoe Martin'].map(name => button(page, `More, ${name}`))
  // The second removal starts while the first is still unanswered.
  for (const menu of menus) {
    await menu.click()
    await page.getByRole('menuitem', { name: 'Remove from community' }).click()
    await page.getByRole('button', { name: 'Delete' }).click()
  }
  await page.evaluate(() => window.device.back())
  await button(page, /members$/).click()
  // All rows are checked for being busy before any is awaited to vanish; mixing the two would let
  // the second removal finish unseen.
  for (const menu of menus) await expect(menu).toHaveAttribute('aria-busy', 'true')
  for (const menu of menus) await expect(menu).toHaveCount(0)
  // Two entries for two members: coming back did not send a removal again.
  expect(await changes()).toHaveLength(2)
})

test('whoever was removed sees it on the open page, after coming back and after a refusal', async ({
  backend,
  expectErrors,
  open,
  page,
}) => {
  expectErrors(/403/)
  await open()
  await page.evaluate(() => window.device.signIn('member'))
  const { memberships } = await backend.control<State>('state')
  const daniel = memberships.find(({ user_id, space_id }) => user_id === '2' && space_id === RUNNERS.id)
  const path = `/core/api/v1/spaces/${RUNNERS.id}/memberships`
  // The role changes at the backend alone, and the page has to find out by itself.
  const setRole = (role: string) =>
    backend.ask(`PATCH ${path}/${daniel?.id}`, { json: { space_membership: { role } } })
  await setRole('admin')
  await openPage(page, RUNNERS.id)
  const write = button(page, 'Add a post')
  await expect(write).toBeVisible()
  await button(page, 'More').last().click()
  const edit = page.getByRole('menuitem', { name: 'Edit business' })
  await expect(edit).toBeVisible()
  // The menu is still open here, so its entries have to change under the user's eyes.
  await setRole('member')
  await page.evaluate(() => window.device.leave())
  await page.evaluate(() => window.device.return())
  await expect(edit).toHaveCount(0)
  await expect(page.getByRole('menuitem', { name: 'Leave community' })).toBeVisible()
  // The first step back closes the menu; the page beneath must have followed the new role too.
  await page.evaluate(() => window.device.back())
  await expect(write).toHaveCount(0)
  await expect(button(page, 'Chat')).toBeVisible()

  await backend.ask(`DELETE ${path}/${daniel?.id}`)
  // The open page still offers the chat after the removal. The refused press is what tells it, and
  // Join has to take the place of Chat.
  await backend.control('rules', { path: '/core/*/chat/join', status: 403, body: {} })
  await button(page, 'Chat').click()
  await expect(button(page, 'Join')).toBeVisible()
})
