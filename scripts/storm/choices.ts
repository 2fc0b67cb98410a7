/*
 * Holds what a simulated person may do, each entry with a weight and an action that plays it on
 * the page and answers in words, or with undefined when it is impossible now. Some actions work as
 * fingers do, by mouse and keyboard; others call `window.device` for messages, links, sign-ins and
 * leaving. What varies is drawn from the person's chance or through the choosing helpers, so one
 * more draw, or one in another place, shifts those after it and an old seed tells another story.
 */
import type { Page } from '@playwright/test'
import type { State } from '../../backend/state.ts'
import { AppScreens } from '../../src/core/AppScreens.ts'
import type { PushPayload } from '../../src/platform/push/types.ts'
import { choose, chooseControl } from './curiosity.ts'
import { fillIn } from './forms.ts'
import { clearUp } from './network.ts'
import { type Choice, type Person, started } from './Person.ts'

/**
 * Besides a plain word: digits, Cyrillic, a script written from right to left, a link, 300
 * characters in one go, and characters that HTML treats specially.
 */
const texts = [
  'Coffee',
  '12',
  'кофе у реки',
  'قهوة',
  'https://lindhaven.example',
  'word '.repeat(60),
  '<b>"\'&',
]

/**
 * Asks the model of the running application: without a session it is nobody, otherwise the
 * verified flag of the profile decides between member and newcomer.
 */
export const whoIsIn = (page: Page): Promise<'nobody' | 'newcomer' | 'member'> =>
  page.evaluate(() => {
    const { session, profile } = window.device.application.model
    if (!session.isAuthorized) return 'nobody'
    return profile.verified ? 'member' : 'newcomer'
  })

/** Whoever owns a space has more to do there than anybody else. */
export const OWN_SPACE = '157'

/** All that a message may be about. */
const somewhere = ({ chance }: Person) => {
  const space = chance.is(0.3) ? OWN_SPACE : `${chance.between(101, 300)}`
  const post = `${chance.between(1001, 1300)}`
  // The space stands under both spellings; a message takes the whole object, a link only the
  // fields it needs.
  return { spaceId: space, space_id: space, follower_space_id: '209', post_id: post, complaint_id: '2' }
}

const LONG_PRESS = 700
const swipes = [
  [-200, 0],
  [200, 0],
  [0, -250],
  [0, 250],
] as const

/** Somebody opens a message, now and then with a trembling finger, or while the application does not run. */
const openMessage = async ({ page, chance }: Person, message: PushPayload): Promise<string> => {
  // One message in ten may launch the application, but only with a network, since the application
  // then has to load anew.
  const how = chance.is(0.1) && (await page.evaluate(() => navigator.onLine)) ? 'launch' : 'opened'
  // Only a message opened in the running application can come twice.
  const times = how === 'opened' && chance.is(0.2) ? 2 : 1
  for (let time = 0; time < times; time++)
    await page.evaluate(([payload, way]) => window.device.push(payload, way), [message, how] as const)
  if (how === 'opened') return `opens${times > 1 ? ' twice' : ''} a push message`
  // After a launch the curtain has to lift again and the phone book has to be filled again before
  // anybody goes on.
  await started(page)
  return 'starts the application by a push message'
}

/**
 * Makes the action for one tap or for a double one. Fields are left out, since typing has an entry
 * of its own.
 */
const tap =
  (times: number) =>
  async (person: Person): Promise<string | undefined> => {
    const control = await chooseControl(person, ({ isField }) => !isField)
    if (!control) return undefined
    await person.page.mouse.click(control.x, control.y, { clickCount: times, delay: 30 })
    return `taps ${times > 1 ? 'twice ' : ''}"${control.name}"`
  }

/** Somebody takes the phone, without the way through its screens. */
export const signInAs = async (person: Person): Promise<string> => {
  const account = choose(person, person.accounts, name => [name])
  // A refusal becomes its text and success an empty one, so nothing is thrown and the answer can
  // add "in vain".
  const failure = await person.page.evaluate(
    (who = 'owner') => window.device.signIn(who).then(() => '', String),
    account,
  )
  // Whoever cannot get in sees nothing of the application.
  if (failure) await clearUp(person)
  return `signs in as ${account}${failure && ', in vain'}`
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
  'navigateToContactsScreen',
  'navigateToPoints',
  'navigateToProfileScreen',
  'navigateToTutorials',
  'navigateToChatsScreen',
] as const
type Door = (typeof doors)[number]

/** What people do; what is chosen depends on the seed. */
export const choices: Choice[] = [
  { often: 60, does: tap(1) },
  { often: 5, does: tap(2) },
  {
    // Maps, pictures and what lies around a sheet are no buttons.
    often: 8,
    async does({ page, chance }) {
      // Both ranges stay inside the smallest screen, 320 by 568.
      const [x, y] = [chance.between(10, 310), chance.between(60, 500)]
      await page.mouse.click(x, y)
      return `taps at ${x}, ${y}`
    },
  },
  {
    often: 10,
    async does(person) {
      const field = await chooseControl(person, ({ isField }) => isField)
      if (!field) return undefined
      const text = person.chance.pick(texts)
      // The text goes to whatever has the focus, so the field is tapped first.
      await person.page.mouse.click(field.x, field.y)
      await person.page.keyboard.insertText(text)
      return `types "${text.slice(0, 20)}" into "${field.name}"`
    },
  },
  { often: 20, does: fillIn },
  {
    often: 6,
    async does(person) {
      const control = await chooseControl(person, ({ isField }) => !isField)
      if (!control) return undefined
      await person.page.mouse.move(control.x, control.y)
      await person.page.mouse.down()
      // The finger has to rest between press and release, or this would be an ordinary tap.
      await person.page.waitForTimeout(LONG_PRESS)
      await person.page.mouse.up()
      return `holds "${control.name}"`
    },
  },
  {
    often: 8,
    async does({ page, chance }) {
      // Only the start is sure to lie on the screen: from 20, 60 a swipe by -200, 0 ends at -180,
      // 60.
      const [x, y] = [chance.between(20, 300), chance.between(60, 540)]
      const [across, down] = chance.pick(swipes)
      await page.mouse.move(x, y)
      await page.mouse.down()
      // Moves in five steps, so that the page sees a drag under way and not one jump.
      await page.mouse.move(x + across, y + down, { steps: 5 })
      await page.mouse.up()
      return `swipes from ${x}, ${y} by ${across}, ${down}`
    },
  },
  {
    often: 20,
    async does({ page, chance }) {
      const distance = chance.pick([-2000, 300, 700, 2000])
      // The wheel scrolls what lies under the pointer, so this point decides which list moves. A
      // negative distance scrolls up.
      await page.mouse.move(chance.between(20, 300), chance.between(150, 500))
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
      // Without a network the page could not load again, so the choice counts as impossible.
      if (!(await page.evaluate(() => navigator.onLine))) return undefined
      await page.reload({ waitUntil: 'commit' })
      await started(page)
      return 'starts the application anew'
    },
  },
  {
    often: 10,
    async does({ page, chance }) {
      // Nobody cannot sign out, a newcomer does so whenever this is chosen, and a member about one
      // time in ten.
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
      const { page, chance, place } = person
      // A member stays as he is. A newcomer is helped only on the welcome screen, and signed out
      // first. Nobody is signed in at once from there, but from another screen only about one time
      // in ten.
      const user = await whoIsIn(page)
      if (user === 'member' || (user === 'newcomer' && place !== AppScreens.Welcome)) return undefined
      // Whoever has begun to sign in goes on without help.
      if (place !== AppScreens.Welcome && chance.is(0.9)) return undefined
      if (user === 'newcomer') await page.evaluate(() => window.device.signOut())
      return signInAs(person)
    },
  },
  {
    often: 6,
    async does(person) {
      const screen = choose(person, Object.values(AppScreens), name => [name]) ?? ''
      return `${await openMessage(person, { screen, ...somewhere(person) })} that leads to ${screen}`
    },
  },
  {
    often: 6,
    async does(person) {
      const { page, backend } = person
      const own = await page.evaluate(() => window.device.application.model.profile.id)
      const { chats } = await backend.control<State>('state')
      // A message can only be about a chat in which the user is a member; without such a chat
      // nothing happens.
      const theirs = chats.filter(({ members }) => members.some(({ user_id }) => user_id === own))
      const chat = choose(person, theirs, ({ id, type }) => [type, id])
      if (!chat) return undefined
      const { id, type } = chat
      // These two types send their type and id as plain fields; for the others both go as JSON
      // text under `channel`.
      const about = /^(main_space|direct)$/.test(type)
        ? { type, id }
        : { channel: JSON.stringify({ type, id }) }
      return `${await openMessage(person, about)} about the ${type} ${id}`
    },
  },
  {
    often: 8,
    async does(person) {
      // The doors are tried only for a verified user.
      if ((await whoIsIn(person.page)) !== 'member') return undefined
      const door = choose<Door>(person, doors, name => [name])
      // The `void` keeps the page from handing back a promise, so the storm does not wait for the
      // navigation to end.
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
      // The link names either a space or a news item, each about half of the time, and not both.
      const link = { userId: '2', ...(person.chance.is(0.5) ? { spaceId } : { newsId }) }
      await person.page.evaluate(params => window.device.followLink(params), link)
      return `follows a link to ${JSON.stringify(link)}`
    },
  },
]
