import type { Page } from '@playwright/test'
import { AppScreens } from '../../src/core/AppScreens.ts'
import { curtainLifted } from '../../tests/application.ts'
import { type Control, findControls } from './controls.ts'
import type { Person } from './Person.ts'

interface Choice {
  /** How often it is chosen, compared with the others. */
  often: number
  /** Tells in words what was done, or nothing if it is impossible now. */
  does(person: Person): Promise<string | undefined>
}

const texts = [
  'Coffee',
  '12',
  'кофе у реки',
  'قهوة',
  'https://lindhaven.example',
  'word '.repeat(60),
  '<b>"\'&',
]

const whoIsIn = (page: Page): Promise<'nobody' | 'newcomer' | 'member'> =>
  page.evaluate(() => {
    const { session, profile } = window.device.application.model
    if (!session.isAuthorized) return 'nobody'
    return profile.verified ? 'member' : 'newcomer'
  })

const choose = async ({ page, chance, used }: Person, isField: boolean): Promise<Control | undefined> => {
  const controls = (await page.evaluate(findControls)).filter(control => control.isField === isField)
  const weights = controls.map(({ name }) => 1 / (1 + (used.get(name) ?? 0)))
  let left = chance.next() * weights.reduce((sum, weight) => sum + weight, 0)
  const chosen = controls.find((_, at) => {
    left -= weights[at] ?? 0
    return left < 0
  })
  if (chosen) used.set(chosen.name, (used.get(chosen.name) ?? 0) + 1)
  return chosen
}

const tap =
  (times: number) =>
  async (person: Person): Promise<string | undefined> => {
    const control = await choose(person, false)
    if (!control) return undefined
    await person.page.mouse.click(control.x, control.y, { clickCount: times, delay: 30 })
    return `taps ${times > 1 ? 'twice ' : ''}"${control.name}"`
  }

/** Everything that happens in a storm; what is chosen depends on the seed. */
export const choices: Choice[] = [
  { often: 60, does: tap(1) },
  { often: 5, does: tap(2) },
  {
    often: 10,
    async does(person) {
      const field = await choose(person, true)
      if (!field) return undefined
      const text = person.chance.pick(texts)
      await person.page.mouse.click(field.x, field.y)
      await person.page.keyboard.insertText(text)
      return `types "${text.slice(0, 20)}" into "${field.name}"`
    },
  },
  {
    often: 10,
    async does({ page, chance }) {
      const distance = chance.pick([-2000, 300, 700, 2000])
      await page.mouse.move(chance.between(20, 355), chance.between(150, 700))
      await page.mouse.wheel(0, distance)
      return `scrolls by ${distance}`
    },
  },
  {
    often: 10,
    async does({ page }) {
      await page.evaluate(() => window.device.back())
      return 'goes back'
    },
  },
  {
    often: 2,
    async does({ page, chance }) {
      await page.evaluate(() => window.device.leave())
      await page.waitForTimeout(chance.between(0, 1500))
      await page.evaluate(() => window.device.return())
      return 'leaves the application and returns'
    },
  },
  {
    often: 1,
    async does({ page }) {
      if (!(await page.evaluate(() => navigator.onLine))) return undefined
      await page.reload({ waitUntil: 'commit' })
      await curtainLifted(page)
      return 'starts the application anew'
    },
  },
  {
    often: 6,
    async does({ page, chance }) {
      const user = await whoIsIn(page)
      // A newcomer soon has enough of the forms.
      if (user === 'nobody' || (user === 'member' && chance.is(0.8))) return undefined
      await page.evaluate(() => window.device.signOut())
      return 'signs out'
    },
  },
  {
    often: 40,
    async does({ page, chance, accounts }) {
      if ((await whoIsIn(page)) !== 'nobody') return undefined
      const account = chance.pick(accounts)
      const failure = await page.evaluate(who => window.device.signIn(who).then(() => '', String), account)
      return `signs in as ${account}${failure && ', in vain'}`
    },
  },
  {
    often: 6,
    async does({ page, chance }) {
      const [space, post, screen] = [
        String(chance.between(101, 300)),
        String(chance.between(1001, 1300)),
        chance.pick(Object.values(AppScreens)),
      ]
      const about = {
        spaceId: space,
        space_id: space,
        follower_space_id: '209',
        post_id: post,
        complaint_id: '2',
      }
      await page.evaluate(message => window.device.push(message, 'opened'), { screen, ...about })
      return `opens a push message that leads to ${screen}`
    },
  },
  {
    often: 5,
    async does({ page, chance, backend }) {
      const name = chance.pick(Object.keys(networks))
      await clearUp({ page, backend })
      if (name === 'gone') await page.context().setOffline(true)
      else await backend.control('rules', { path: '/*', times: 0, ...networks[name] })
      return `has a network that is ${name}`
    },
  },
]

const networks: Record<string, object> = {
  slow: { delay: 1500 },
  refusing: { status: 500, body: {} },
  'breaking off': { drop: 'before' },
  'breaking off after the work is done': { drop: 'after' },
  gone: {},
}

/** The network is good again. */
export const clearUp = async ({ page, backend }: Pick<Person, 'page' | 'backend'>): Promise<void> => {
  await backend.control('rules', undefined, 'DELETE')
  await page.context().setOffline(false)
}
