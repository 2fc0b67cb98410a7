import type { LoggedRequest } from '../../backend/Backend.ts'
import type { State } from '../../backend/state.ts'
import { OWN_SPACE, signInAs, whoIsIn } from './choices.ts'
import { clearUp, networks } from './network.ts'
import type { Choice } from './Person.ts'

/** Somebody whom the backend plays. */
const CALLER = '11'

const HOUR = 3_600_000

/** Whoever sets a clock moves every later look at it. Runs in the page, until that starts anew. */
const moveClock = (by: number): void => {
  const Before = Date
  window.Date = class extends Before {
    constructor(...given: []) {
      super(...(given.length ? given : ([Before.now() + by] as unknown as [])))
    }
    static override now = () => Before.now() + by
  } as DateConstructor
}

/** Nothing can be written down for a while. Runs in the page. */
const fillStorage = (milliseconds: number): void => {
  const { setItem } = Storage.prototype
  Storage.prototype.setItem = function (name, value) {
    // The other one holds what the played phone has to remember itself.
    if (this === localStorage) throw new DOMException('The storage is full', 'QuotaExceededError')
    setItem.call(this, name, value)
  }
  setTimeout(() => Object.assign(Storage.prototype, { setItem }), milliseconds)
}

/** What happens to people, whatever they do. */
export const mishaps: Choice[] = [
  {
    often: 8,
    async does({ page, chance, backend }) {
      const name = chance.is(0.5) ? 'good' : chance.pick(Object.keys(networks))
      await clearUp({ page, backend })
      await networks[name]?.({ page, backend })
      return `has a network that is ${name}`
    },
  },
  {
    often: 2,
    async does({ page, chance, backend }) {
      const call = await page.evaluate(() => window.device.application.model.profile.id)
      if (!call) return undefined
      const video = chance.is(0.5)
      const { call_id } = await backend.control<{ call_id: string }>('calls', {
        user_id: CALLER,
        call,
        video,
      })
      if (chance.is(0.5)) return 'is called'
      // A message announces the call too, sometimes after it has come and gone.
      await page.waitForTimeout(chance.between(0, 1000))
      // Whoever is in another call has refused this one already.
      if (chance.is(0.5)) await backend.control('calls', { user_id: CALLER, hang_up: true }).catch(() => {})
      const message = {
        callType: video ? 'VIDEO' : 'AUDIO',
        uuid: call_id,
        initiatorId: CALLER,
        handle: 'Oliver',
      }
      await page.evaluate(payload => window.device.push(payload, 'background'), message)
      return 'is called, and hears of it twice'
    },
  },
  {
    often: 2,
    async does(person) {
      const { page, chance, backend } = person
      if ((await whoIsIn(page)) !== 'member') return undefined
      await backend.control('rules', { path: '/*', times: 0, delay: 2000 })
      await page.evaluate(() => window.device.application.navigateToSpaceProfileScreen())
      await page.waitForTimeout(chance.between(0, 500))
      await page.evaluate(() => window.device.signOut())
      await clearUp(person)
      return `signs out before the answers come, and ${await signInAs(person)}`
    },
  },
  {
    often: 1,
    async does({ page, backend }) {
      const sign_ins = await page.evaluate(() => window.device.application.model.profile.id)
      if (!sign_ins) return undefined
      await backend.control('removals', { sign_ins })
      return 'has been signed out by the service'
    },
  },
  {
    often: 3,
    async does({ backend }) {
      const requests = await backend.control<LoggedRequest[]>('requests')
      const opened = requests
        .map(({ path }) => /\/core\/api\/v1\/(spaces|posts)\/(\d+)$/.exec(path))
        .findLast(Boolean)
      const [, kind = '', id = ''] = opened ?? []
      const { users, spaces, posts } = await backend.control<State>('state')
      // Their own pages stay, and the space that most of what the others do is about.
      const left =
        kind === 'posts'
          ? posts
          : spaces.filter(
              space => !space.deleted && !users.some(({ profile_space_id }) => profile_space_id === space.id),
            )
      if (id === OWN_SPACE || !left.some(one => one.id === id)) return undefined
      await backend.control('removals', { [kind]: id })
      return `looks at ${id} of the ${kind} while its owner deletes it`
    },
  },
  {
    often: 1,
    async does({ page, chance }) {
      const hours = chance.pick([-24, -1, 1, 24])
      await page.evaluate(moveClock, hours * HOUR)
      return `moves the clock by ${hours} hours`
    },
  },
  {
    often: 1,
    async does({ page }) {
      await page.evaluate(fillStorage, 5000)
      return 'has no room left on the phone'
    },
  },
]
