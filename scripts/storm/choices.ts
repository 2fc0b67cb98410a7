import { curtainLifted } from '../../tests/application.ts'
import { type Control, findControls } from './controls.ts'
import type { Person } from './Person.ts'

interface Choice {
  /** How often it is chosen, compared with the others. */
  often: number
  /** Tells in words what was done, or nothing if it is impossible now. */
  does(person: Person): Promise<string | undefined>
}

const texts = ['Coffee', '12', 'кофе у реки', 'قهوة', 'https://lindhaven.example', 'word '.repeat(60), '<b>"\'&']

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

/** Taps a control that is in reach. */
export const tap =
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
    often: 1,
    async does({ page }) {
      if (!(await page.evaluate(() => window.device.application.model.session.isAuthorized))) return undefined
      await page.evaluate(() => window.device.signOut())
      return 'signs out'
    },
  },
  {
    often: 40,
    async does({ page, chance, accounts }) {
      if (await page.evaluate(() => window.device.application.model.session.isAuthorized)) return undefined
      const account = chance.pick(accounts)
      const failure = await page.evaluate(
        who => window.device.signIn(who).then(() => '', String),
        account,
      )
      return `signs in as ${account}${failure && ', in vain'}`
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
