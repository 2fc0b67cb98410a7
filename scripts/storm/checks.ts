import type { LoggedRequest } from '../../backend/Backend.ts'
import type { State } from '../../backend/state.ts'
import { controlsOf, findSpinners } from './controls.ts'
import { clearUp } from './network.ts'
import type { Person } from './Person.ts'

/** Looks for one kind of fault while nobody touches the phone, and tells in words what it found. */
type Check = (person: Person) => Promise<string | undefined>

/** Milliseconds in which whatever was on its way has come. */
const PATIENCE = 30_000
/** How many requests an untouched phone may send in so many milliseconds. */
const MOST_REQUESTS = 6
const QUIET = 2000
const MOST_SCREENS = 60

/** Asks again and again until there is no fault, or until waiting longer would not help. */
const lasting =
  (check: Check): Check =>
  async person => {
    const end = Date.now() + PATIENCE
    for (;;) {
      const fault = await check(person)
      if (!fault || Date.now() > end) return fault
      await person.page.waitForTimeout(250)
    }
  }

const floods: Check = lasting(async ({ page, backend }) => {
  await backend.control('requests', undefined, 'DELETE')
  await page.waitForTimeout(QUIET)
  // The web chat's own page looks for news every second.
  const requests = (await backend.control<LoggedRequest[]>('requests')).filter(
    ({ path }) => path !== '/chat/ui',
  )
  if (requests.length <= MOST_REQUESTS) return undefined
  const paths = [...new Set(requests.map(({ method, path }) => `${method} ${path}`))]
  return `${requests.length} requests in ${QUIET} ms while nothing was touched: ${paths.join(', ')}`
})

const loadsForEver: Check = lasting(async ({ page }) => {
  const spinners = await page.evaluate(findSpinners)
  return spinners.length ? `Something still loads ${spinners.join(' and ')}, with a good network` : undefined
})

/**
 * Neither on the phone nor on the screen is anything that only another user may know, but for what the services have
 * yet to hear of their sign-out.
 */
const mixesUsers: Check = async ({ page, backend }) => {
  const { users, sign_ins } = await backend.control<State>('state')
  const { kept, shown, own } = await page.evaluate(() => ({
    kept: JSON.stringify({ ...localStorage, 'credential:departures': undefined }),
    shown: document.body.textContent,
    own: window.device.application.model.profile.id,
  }))
  const secrets = [
    ...users.map(({ id, getstream_token }) => ({ id, words: [getstream_token] })),
    ...sign_ins.map(({ user_id, access_token, refresh_token }) => ({
      id: user_id,
      words: [access_token, refresh_token],
    })),
  ]
  const found = secrets
    .filter(({ id }) => id !== own)
    .flatMap(({ id, words }) =>
      words
        // One user's token may begin like another's.
        .filter(word => word && new RegExp(`${RegExp.escape(word)}(?!\\w)`).test(kept + shown))
        .map(word => `${word} of ${id}`),
    )
  return found.length ? `User ${own || 'nobody'} finds ${found.join(', ')}` : undefined
}

/** What leads out of a call or a form, where the back button is not enough. */
const wayOut = /^(back|close|end)$/i

/** From everywhere a way leads back to the tabs, or to the first screen. */
export const isDeadEnd: Check = async person => {
  const { page, chance } = person
  for (let step = 0; step < MOST_SCREENS; step++) {
    const controls = await controlsOf(person)
    if (controls.some(({ name }) => name === 'Location' || name === 'Sign up')) return undefined
    const isAsked = await page.getByRole('alertdialog').count()
    const way = isAsked ? chance.pick(controls) : controls.find(({ name }) => wayOut.test(name))
    // Going back from a question about leaving would lead to the same question for ever.
    if (way && (isAsked || step % 2)) await page.mouse.click(way.x, way.y)
    else await page.evaluate(() => window.device.back())
    await page.waitForTimeout(200)
  }
  return 'There is no way back to the tabs'
}

/** What a screen has told goes with it, and what the network has done to people ends with it. */
const tellsForEver: Check = lasting(async ({ page }) => {
  const { lasts, message } = await page.evaluate(() => {
    const { lasts, message } = window.device.application.model.snacksCtrl
    return { lasts, message }
  })
  return lasts ? `"${message}" still stands there, on the tabs and with a good network` : undefined
})

/** What has to hold whenever the storm rests, in this order. */
export const checks: Check[] = [
  floods,
  async person => {
    await clearUp(person)
    return loadsForEver(person)
  },
  floods,
  mixesUsers,
  isDeadEnd,
  tellsForEver,
]
