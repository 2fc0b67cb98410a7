import type { Page } from '@playwright/test'
import type { State } from '../backend/state.ts'
import { findSpinners } from '../scripts/storm/controls.ts'
import { expect, signIn, test } from './application'

const core = '/core/api/v1'

type Application = typeof window.device.application

/** What people press, by the names of the controls, and what it changes. */
interface Row {
  open(app: Application): unknown
  types?: { into: string; text: string }
  presses: string[]
  request: `${string} /${string}`
  isDone(state: State): boolean
}

const rows: Record<string, Row> = {
  'the end of a post': {
    open: app => app.navigateToPost('1037'),
    presses: ['More', 'Delete post', 'Delete'],
    request: `DELETE ${core}/posts/*`,
    isDone: ({ posts }) => !posts.some(({ id }) => id === '1037'),
  },
  'a comment': {
    open: app => app.navigateToCommentsScreen('1007'),
    types: { into: 'Add a comment', text: 'Tea for all' },
    presses: ['Send'],
    request: 'POST /services/social/v1/comment',
    isDone: ({ comments }) => comments.filter(({ comment }) => comment === 'Tea for all').length === 1,
  },
  'joining a community': {
    open: app => app.navigateToSpaceScreen('160'),
    presses: ['Join'],
    request: `POST ${core}/spaces/*/membership`,
    isDone: ({ memberships }) => memberships.some(one => one.space_id === '160' && one.user_id === '1'),
  },
  'leaving a community': {
    open: app => app.navigateToSpaceScreen('168'),
    presses: ['More', 'Leave community', 'Leave community'],
    request: `DELETE ${core}/spaces/*/membership`,
    isDone: ({ memberships }) => !memberships.some(one => one.space_id === '168' && one.user_id === '1'),
  },
  'the end of a community': {
    open: app => app.navigateToEditSpaceScreen({ id: '275' }),
    presses: ['Delete community', 'Delete'],
    request: `DELETE ${core}/spaces/*`,
    isDone: ({ spaces }) => !spaces.some(({ id, deleted }) => id === '275' && !deleted),
  },
  'the end of an advertisement': {
    open: app => app.navigateToMyAds(),
    // Whoever comes for the first time is welcomed.
    presses: ['Close', 'More', 'End', 'End'],
    request: 'POST /core/monetization-api/v1/advertising/archive',
    isDone: ({ ads }) => ads.filter(({ authorId, archived }) => authorId === '1' && archived).length > 1,
  },
}

const control = (page: Page, name: string) =>
  page
    .getByRole('button', { name, exact: true })
    .or(page.getByRole('menuitem', { name, exact: true }))
    .filter({ visible: true })
    .last()

const letter = (page: Page) => page.getByPlaceholder('Describe the problem')

/** What the user does while it is on its way, and what must still be there afterwards. */
const columns: Record<string, (page: Page, row: Row) => Promise<unknown>> = {
  Back: page => page.evaluate(() => window.device.back()),
  'another press': async (page, { presses }) => {
    for (const name of presses) {
      const again = control(page, name)
      if (!(await again.isVisible()) || !(await again.isEnabled())) return
      await again.click({ timeout: 500 }).catch(() => {})
    }
  },
  'another screen': async page => {
    await page.evaluate(() => window.device.application.navigateToSupport())
    await letter(page).click()
    await page.keyboard.type('Half a')
  },
}

for (const [then, meanwhile] of Object.entries(columns))
  test(`whoever presses, and then comes ${then}, finds everything done once and nothing in the way`, async ({
    open,
    page,
    backend,
  }) => {
    await open()
    await signIn(page, 'owner')
    for (const [what, row] of Object.entries(rows))
      await test.step(what, async () => {
        await page.evaluate(`(${row.open})(window.device.application)`)
        if (row.types) {
          await page.getByRole('textbox', { name: row.types.into }).click()
          await page.keyboard.type(row.types.text)
        }
        const [method, path] = row.request.split(' ')
        await backend.control('rules', { method, path, hold: 1500 })
        for (const name of row.presses) await control(page, name).click()
        await meanwhile(page, row)
        await expect.poll(async () => row.isDone(await backend.control<State>('state'))).toBe(true)
        await expect.poll(() => page.evaluate(findSpinners)).toEqual([])
        if (then === 'another screen') {
          await expect(letter(page)).toHaveValue('Half a')
          await control(page, 'Back').click()
          await control(page, 'Reset').click()
        }
        await expect(page.getByRole('alertdialog')).toHaveCount(0)
        for (
          let step = 0;
          step < 5 && !(await page.getByRole('tab', { name: 'Profile' }).isVisible());
          step++
        )
          await page.evaluate(() => window.device.back())
        await expect(page.getByRole('tab', { name: 'Profile' })).toBeVisible()
      })
  })
