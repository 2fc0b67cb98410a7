import type { Page } from '@playwright/test'
import type { State } from '../../backend/state.ts'
import { AppScreens } from '../../src/core/AppScreens.ts'
import { curtainLifted } from '../../tests/application.ts'
import { choose, chooseControl } from './curiosity.ts'
import { fillIn } from './forms.ts'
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

/** Somebody whom the backend plays. */
const CALLER = '11'

/** Whoever owns a space has more to do there than anybody else. */
const OWN_SPACE = '157'

/** All that a message may be about. */
const somewhere = ({ chance }: Person) => {
  const space = chance.is(0.3) ? OWN_SPACE : `${chance.between(101, 300)}`
  const post = `${chance.between(1001, 1300)}`
  return { spaceId: space, space_id: space, follower_space_id: '209', post_id: post, complaint_id: '2' }
}

const tap =
  (times: number) =>
  async (person: Person): Promise<string | undefined> => {
    const control = await chooseControl(person, ({ isField }) => !isField)
    if (!control) return undefined
    await person.page.mouse.click(control.x, control.y, { clickCount: times, delay: 30 })
    return `taps ${times > 1 ? 'twice ' : ''}"${control.name}"`
  }

/** Where somebody may find himself without the way there, which others walk. */
const doors = [
  'navigateToCreateSpace',
  'navigateToProfileSettings',
  'navigateToContactCreateScreen',
  'navigateToMyAds',
  'navigateToFeedBack',
  'navigateToSupport',
  'navigateToInviteFriends',
  'navigateToMembershipChatsScreen',
  'navigateToOwnSpaceScreen',
  'navigateToCallHistoryScreen',
  'navigateToCalendarScreen',
  'navigateToNews',
  'navigateToCommunityScreen',
  'navigateToChatsScreen',
] as const
type Door = (typeof doors)[number]

/** Everything that happens in a storm; what is chosen depends on the seed. */
export const choices: Choice[] = [
  { often: 60, does: tap(1) },
  { often: 5, does: tap(2) },
  {
    often: 10,
    async does(person) {
      const field = await chooseControl(person, ({ isField }) => isField)
      if (!field) return undefined
      const text = person.chance.pick(texts)
      await person.page.mouse.click(field.x, field.y)
      await person.page.keyboard.insertText(text)
      return `types "${text.slice(0, 20)}" into "${field.name}"`
    },
  },
  { often: 15, does: fillIn },
  {
    often: 20,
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
    often: 10,
    async does({ page, chance }) {
      const user = await whoIsIn(page)
      // A newcomer soon has enough of the forms.
      if (user === 'nobody' || (user === 'member' && chance.is(0.9))) return undefined
      await page.evaluate(() => window.device.signOut())
      return 'signs out'
    },
  },
  {
    often: 150,
    async does(person) {
      const { page, accounts, chance, place } = person
      const user = await whoIsIn(page)
      if (user === 'member' || (user === 'newcomer' && place !== AppScreens.Welcome)) return undefined
      // Whoever has begun to sign in goes on without help.
      if (place !== AppScreens.Welcome && chance.is(0.9)) return undefined
      if (user === 'newcomer') await page.evaluate(() => window.device.signOut())
      const account = choose(person, accounts, name => [name])
      const failure = await page.evaluate(
        (who = 'owner') => window.device.signIn(who).then(() => '', String),
        account,
      )
      // Whoever cannot get in sees nothing of the application.
      if (failure) await clearUp(person)
      return `signs in as ${account}${failure && ', in vain'}`
    },
  },
  {
    often: 6,
    async does(person) {
      const { page } = person
      const screen = choose(person, Object.values(AppScreens), name => [name])
      await page.evaluate(message => window.device.push(message, 'opened'), { screen, ...somewhere(person) })
      return `opens a push message that leads to ${screen}`
    },
  },
  {
    often: 6,
    async does(person) {
      const { page, backend } = person
      const own = await page.evaluate(() => window.device.application.model.profile.id)
      const { chats } = await backend.control<State>('state')
      const theirs = chats.filter(({ members }) => members.some(({ user_id }) => user_id === own))
      const chat = choose(person, theirs, ({ id, type }) => [type, id])
      if (!chat) return undefined
      const { id, type } = chat
      const about = /^(main_space|direct)$/.test(type)
        ? { type, id }
        : { channel: JSON.stringify({ type, id }) }
      await page.evaluate(message => window.device.push(message, 'opened'), about)
      return `opens a push message about the ${type} ${id}`
    },
  },
  {
    often: 5,
    async does(person) {
      if ((await whoIsIn(person.page)) !== 'member') return undefined
      const door = choose<Door>(person, doors, name => [name])
      await person.page.evaluate(
        (name: Door = 'navigateToNews') => void window.device.application[name](),
        door,
      )
      return `comes by ${door}`
    },
  },
  {
    often: 4,
    async does(person) {
      const { spaceId, post_id: newsId } = somewhere(person)
      const link = { userId: '2', ...(person.chance.is(0.5) ? { spaceId } : { newsId }) }
      await person.page.evaluate(params => window.device.followLink(params), link)
      return `follows a link to ${JSON.stringify(link)}`
    },
  },
  {
    often: 2,
    async does({ page, chance, backend }) {
      const call = await page.evaluate(() => window.device.application.model.profile.id)
      if (!call) return undefined
      await backend.control('calls', { user_id: CALLER, call, video: chance.is(0.5) })
      return 'is called'
    },
  },
  {
    often: 8,
    async does({ page, chance, backend }) {
      const name = chance.is(0.5) ? 'good' : chance.pick(Object.keys(networks))
      await clearUp({ page, backend })
      if (name === 'good') return 'has a good network'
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
