/*
 * Searches for an order of events that makes somebody pay twice, or leaves them without news of
 * what they have paid for. `world` is the pretended server and network, which the answers read and
 * the events change, and `phone` is the application that runs against it. For a path of event
 * names, begin() starts from a calm world and replays it, state() describes where it led, and
 * end() lets everything come to rest and collects the faults. Paths that reach something new are
 * lengthened by one event at a time. Both variables are replaced while tests run, so the helpers
 * read them afresh on every use. Two more tests follow a single path.
 */
import { autorun } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { failure } from '../../core/applicationForTests'
import { bootstrapApplication, SIGNED_IN } from '../../core/bootstrappedForTests'
import { startNavigator } from '../../core/navigatorForTests'
import { setConnectivity } from '../../platform/connectivity/index.web'
import { strings } from '../../translations'
import type { AdsCreateOrEditForm } from './AdsCreateOrEditForm'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** How many events follow one another. Each state is gone on from once. */
const DEPTH = 2
/** Of each advertisement, in hundredths of a point. */
const PRICE = 3600

/**
 * Moves the pretended clock and lets promises go on in between. With 0 no time passes, but
 * whatever is due already is carried out.
 */
const wait = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds)
const cafe = { id: '5', type: 'community', user_id: '7', lat: 55.7, lng: 12.6 } as const
const ended = { id: '9', name: 'Buns', spaceId: '5', archived: true, previewFile: { id: '31' } }

/** An advertisement on its way. The server takes the points as soon as it makes it. */
interface Order {
  name: string
  isMade: boolean
  /** Nobody waits for its answer any more, but the server may still get it. */
  isCut: boolean
  settle(failure?: Error): void
}

/**
 * A function, so that every path gets arrays of its own and no order or advertisement is left over
 * from the path before.
 */
const calm = () => ({
  ads: [ended] as object[],
  orders: [] as Order[],
  /** In hundredths of a point. */
  balance: 500_000,
  paid: 0,
  /** How often the user has heard of one that is paid for. */
  told: 0,
  isOnline: true,
  isSlow: false,
})
let world = calm()
/**
 * Filled by make() while a path runs and by end() after it. As a set it names a fault once,
 * however often it occurs.
 */
const faults = new Set<string>()

/**
 * On a slow network an answer takes four seconds. Its value is taken after the first two, so it
 * may be two seconds old when it arrives, and a payment made in between is not in it.
 */
const read = (answer: () => unknown) => async () => {
  if (world.isSlow) await new Promise(resolve => setTimeout(resolve, 2000))
  const value = world.isOnline ? answer() : failure()
  if (world.isSlow) await new Promise(resolve => setTimeout(resolve, 2000))
  return value
}
const forget = (order: Order) => {
  world.orders = world.orders.filter(other => other !== order)
}
const answers = {
  deleteDevice: undefined,
  getProfile: { id: '7', verified: true, profile_space_id: '70' },
  getUserCash4Ads: read(() => ({ id: 1, balance: world.balance, currency: 'POINT' })),
  getAdvertisingPrice: read(() => ({ basePrice: PRICE, views: 40 })),
  getMyAdvertisingList: read(() => [...world.ads]),
  getAdvertisingStories: read(() => []),
  // The promise stays open until an event settles the order. So a path decides for itself whether
  // the server makes the advertisement, and whether the answer comes before or after something
  // else.
  createAdsStory: ({ name }: { name: string }) =>
    new Promise((resolve, reject) => {
      // Without a network the order never reaches the server. It is not recorded, so no later
      // event can make it.
      if (!world.isOnline) return reject(failure())
      const settle = (error?: Error) => (error ? reject(error) : resolve({ id: 'made' }))
      world.orders.push({ name, isMade: false, isCut: false, settle })
    }),
}

/**
 * Takes the points but answers nobody: an order that is still awaited stays in the list until
 * answer() or cut(). The first one leaves 500000 - 3600 = 496400 and gets the id 101, as the ended
 * advertisement is in the list before it.
 */
const make = (order: Order) => {
  // Must be asked before `paid` goes up. With one paid and none told, the next one made is a
  // second payment for something the user has not heard of.
  if (world.paid > world.told) faults.add('somebody pays twice')
  order.isMade = true
  const created = new Date().toISOString()
  world.ads.push({ id: `${100 + world.ads.length}`, name: order.name, spaceId: cafe.id, created })
  world.paid++
  world.balance -= PRICE
  // Nobody waits for this answer, so nothing can happen to the order any more.
  if (order.isCut) forget(order)
}
const answer = (order: Order, error?: Error) => {
  forget(order)
  order.settle(error)
}
/** The server may still make it, unless it has. */
const cut = (order: Order) => {
  // The application sees a failure at once, while an order that is not made yet stays in the list.
  // That is how a payment can go through after its request seems to have failed.
  order.isCut = true
  order.settle(failure())
  if (order.isMade) forget(order)
}

/**
 * The state is what an earlier run has saved, so that a restart can go on from it. Without one,
 * the application begins with the plain signed-in state.
 */
const start = async (state = SIGNED_IN.state) => {
  const { app, model, written, sent, lines } = await bootstrapApplication({ ...SIGNED_IN, state }, answers)
  model.setNavigationReady()
  await wait(1000)
  const { navigation } = startNavigator(() => app.followScreens())
  model.appCtrl?.setNavigationRef({ current: navigation })
  app.navigateToMyAds()
  await wait()
  const live = ['advertising.add.success', 'advertising.add.found'].map(key => strings(key))
  // Counts each time the message turns into one of the two. It runs again only after a change, so
  // the same text shown twice in a row counts once.
  autorun(() => {
    if (live.includes(model.snacksCtrl.message)) world.told++
  })
  return {
    app,
    /** What another run would find. */
    saved: () => written.findLast(([file]) => file.endsWith('appData.json'))?.[1] as object | undefined,
    /** All that is written down for tests would be too much in the end. */
    forget() {
      // Empties the arrays in place, as other code may hold the same ones. Afterwards saved()
      // finds nothing until the file is written again, and a restart then falls back on
      // SIGNED_IN.state.
      for (const log of [written, sent, lines]) log.length = 0
    },
    get screen() {
      return model.appCtrl?.currentScreen ?? ''
    },
    get form() {
      return (navigation.getCurrentRoute()?.params as { form?: AdsCreateOrEditForm } | undefined)?.form
    },
  }
}
let phone: Awaited<ReturnType<typeof start>>

/** The ended one that runs again, if it is none of the new ones. */
let source = ''
const open = () => void phone.app.onCopyAdvertising(phone.app.model.spaces.addFromApi(cafe), source)
/**
 * Goes on from wherever the form is. On the creation screen it first fills in what is missing and
 * continues; on a later screen it pays right away.
 */
const pay = async () => {
  const { form, screen } = phone
  if (!form) return
  if (screen === 'AdvertisingCreateScreen') {
    if (!form.advertising.name) form.nameField.setValue('Buns')
    if (!form.previewFile) form.advertising.setThumbnailFile({ id: '31' })
    form.onContinue()
    await wait(800)
  }
  // Not awaited, because the order may be settled by a later event only. Waiting here would stop
  // the path for good.
  void form.onCreate()
}
const signInAgain = async () => {
  const { app } = phone
  app.startSession({ access_token: 'token' })
  await app.openAccount()
  await wait(1000)
  app.navigateToMyAds()
  await wait()
}

const isForm = () => phone.form !== undefined
/**
 * The first order whose answer the application still waits for, made or not.
 */
const awaited = () => world.orders.find(({ isCut }) => !isCut)
/**
 * The first order that the server can still make, which includes those whose line has broken.
 */
const unmade = () => world.orders.find(({ isMade }) => !isMade)
const given = <T>(thing: T | undefined, run: (thing: T) => unknown) => (thing ? run(thing) : undefined)

/** Where nothing is said, it may happen at any time. */
const events: Record<string, { isPossible?(): boolean; run(): unknown }> = {
  'the form opens': { isPossible: () => !isForm(), run: open },
  'the user pays': { isPossible: isForm, run: pay },
  'the title changes': {
    isPossible: () => phone.screen === 'AdvertisingCreateScreen' && !phone.form?.sending,
    run: () => phone.form?.nameField.setValue('Cakes'),
  },
  'the user goes back': {
    isPossible: isForm,
    run() {
      const { app, form, screen } = phone
      // The form is finished only when the user leaves the creation screen and nothing is being
      // sent. From a later screen, one step back keeps it.
      if (form && !form.sending && screen === 'AdvertisingCreateScreen') app.finishForm(form)
      app.navigateBack()
    },
  },
  'the server makes it': { isPossible: () => Boolean(unmade()), run: () => given(unmade(), make) },
  'the answer comes': {
    isPossible: () => Boolean(awaited()?.isMade),
    run: () => given(awaited(), order => answer(order)),
  },
  'the server refuses': {
    // Compared with false, since without an awaited order this is undefined, and there would be
    // nothing to refuse.
    isPossible: () => awaited()?.isMade === false,
    run: () => given(awaited(), order => answer(order, failure(422))),
  },
  'the line breaks': {
    isPossible: () => Boolean(awaited()),
    run: () => given(awaited(), order => cut(order)),
  },
  'the network goes': {
    isPossible: () => world.isOnline,
    run() {
      world.isOnline = false
      setConnectivity({ type: 'none', reachable: false })
      // cut() may put a new array in place of world.orders. The loop keeps going through the old
      // one, so no order is skipped.
      for (const order of world.orders) if (!order.isCut) cut(order)
    },
  },
  'the network comes': {
    isPossible: () => !world.isOnline,
    run() {
      world.isOnline = true
      setConnectivity({ type: 'wifi', reachable: true })
    },
  },
  'the network slows': {
    isPossible: () => !world.isSlow,
    run() {
      // No event makes it fast again. It stays slow through end() as well, until begin() sets up
      // the next world.
      world.isSlow = true
    },
  },
  // Some page that it tries to reach is slow or forbidden. Our services may be neither.
  'the device takes the network for dead': {
    isPossible: () => world.isOnline && !phone.app.model.appCtrl?.isOffline,
    run: () => setConnectivity({ type: 'cellular', reachable: false }),
  },
  'three seconds pass': { run: () => wait(3000) },
  'half a minute passes': {
    async run() {
      // Nothing is on its way for so long once its line has broken.
      await wait(14_000)
      // From here on a broken order can no longer be made. Together with the next wait, 14 + 16
      // seconds make the half minute.
      world.orders = world.orders.filter(({ isCut }) => !isCut)
      await wait(16_000)
    },
  },
  'the application ends': {
    async run() {
      // So long it takes until everything is written down.
      await wait(500)
      // Goes through JSON as a file would, so the new run shares no object with the one that ends.
      const state = JSON.parse(JSON.stringify(phone.saved() ?? SIGNED_IN.state))
      phone.app.epoch.end()
      phone.app.dispose()
      // Nobody is left to hear an answer. Orders already made are done with, while the others may
      // still be made during the next run.
      for (const order of world.orders) order.isCut = true
      world.orders = world.orders.filter(({ isMade }) => !isMade)
      phone = await start(state)
    },
  },
  'the user has to sign in again': {
    isPossible: () => world.isOnline,
    async run() {
      // The same as when the application ends: the old answers reach nobody, but what is not made
      // yet can still be made after the user is back.
      for (const order of world.orders) order.isCut = true
      world.orders = world.orders.filter(({ isMade }) => !isMade)
      phone.app.endAccess()
      await wait(100)
      await signInAgain()
    },
  },
}

const happen = async (name: string) => {
  // The wait that follows lets the application react before the next event is chosen or the state
  // is looked at.
  await events[name]?.run()
  await wait()
}

/** All is quiet at last, and the user begins another one, or tries once more what they have not heard of. */
const end = async () => {
  // Twenty rounds of three seconds, a minute in all. An answer may lead to another order, which a
  // later round makes and answers.
  const settle = async () => {
    for (let round = 0; round < 20; round++) {
      for (const order of world.orders) {
        if (!order.isMade) make(order)
        answer(order)
      }
      await wait(3000)
    }
  }
  world.isOnline = true
  setConnectivity({ type: 'wifi', reachable: true })
  world.orders = world.orders.filter(({ isCut }) => !isCut)
  await settle()
  if (phone.form?.sending) faults.add('something is sent for ever')
  // The form may lie under more than one screen, so the way back is repeated until none is left.
  while (phone.form) phone.app.navigateBack()
  open()
  await wait(10_000)
  // Pays once more only if something is unheard of. The application should then tell of the
  // earlier payment; if it buys another one instead, make() notes that somebody pays twice.
  if (world.paid > world.told) {
    await pay()
    await settle()
  }
  if (world.paid > world.told) faults.add('nobody hears of what was paid')
  if (world.paid < world.told) faults.add('somebody hears of what was never made')
  if (phone.app.model.myAdsList.list.length < world.ads.length) faults.add('the list lacks what was paid for')
  return [...faults]
}

/**
 * Two paths with the same text are taken to have led to the same place, and only the first is
 * followed further. JSON leaves out the settle functions of the orders, and payments count by how
 * many are unheard of, not by their number.
 */
const state = () => {
  const { app, form, screen } = phone
  // The time left is rounded up to steps of four seconds, so that small differences do not make a
  // new state: 9000 ms gives 3, and what has run out gives 0.
  const left = Object.values(app.model.attempts.serialize()).map(({ arrivesUntil = 0 }) =>
    Math.ceil(Math.max(0, arrivesUntil - Date.now()) / 4000),
  )
  const { paid, told, orders, isOnline, isSlow } = world
  return JSON.stringify([
    [screen, form?.sending, form?.agreedPrice, form?.hasChanges],
    [left, orders, paid - told, isOnline, isSlow, app.model.appCtrl?.isOffline],
    app.model.editDrafts.serialize(),
  ])
}

/**
 * Signs out and in again instead of starting a new application for every path. The world is
 * replaced first, so that whatever is loaded on signing in comes from the calm one.
 */
const begin = async (path: readonly string[]) => {
  world = calm()
  faults.clear()
  phone.forget()
  setConnectivity({ type: 'wifi', reachable: true })
  phone.app.logout()
  // Were an old message still there, showing the same one again would change nothing, and `told`
  // would miss it.
  phone.app.model.snacksCtrl.hidePassing()
  await signInAgain()
  for (const name of path) await happen(name)
}

/**
 * Everything that the user, the network and the server can do while an advertisement is paid for, in every order. Nobody
 * pays again for what they have not heard of, and everybody hears of what they have paid for, and of nothing else.
 */
test.each([
  { id: '', first: 'the device takes the network for dead, the user pays' },
  { id: '', first: 'the device takes the network for dead, the user pays, the line breaks' },
  { id: ended.id, first: 'the user pays' },
  { id: ended.id, first: 'the user pays, the server makes it' },
  { id: ended.id, first: 'the user pays, half a minute passes, the application ends, the form opens' },
])(
  'an advertisement is paid for once, whatever follows after: $first',
  async ({ id, first }) => {
    source = id
    phone = await start()
    const seen = new Set<string>()
    const found: string[] = []
    // Every path opens the form and then takes the events of `first`. The search adds up to DEPTH
    // events to that.
    let paths = [['the form opens', ...first.split(', ')]]
    for (let depth = 0; depth < DEPTH; depth++) {
      const next: string[][] = []
      for (const path of paths) {
        await begin(path)
        const possible = Object.keys(events).filter(name => events[name]?.isPossible?.() ?? true)
        for (const name of possible) {
          // Replayed from the beginning for each further event, since the attempt before has used
          // up the state, and end() has changed it beyond return.
          await begin([...path, name])
          const reached = state()
          const wrong = await end()
          // A path with a fault is reported and not lengthened, as whatever follows would most
          // likely repeat it.
          if (wrong.length) found.push(`${[...path, name].join(', ')}: ${wrong.join(', ')}`)
          else if (!seen.has(reached)) next.push([...path, name])
          seen.add(reached)
        }
      }
      paths = next
    }
    // Six are enough to read when it fails. An empty list means that no path went wrong.
    expect(found.slice(0, 6)).toEqual([])
  },
  300_000,
)

// The refused attempt leaves no order behind. The equal advertisement is put into the list without
// make(), so nothing counts as paid, and the form has to open for a new one without any news.
test('one that failed is not taken for the same that was made later in another way', async () => {
  source = ended.id
  phone = await start()
  await begin(['the form opens', 'the user pays'])
  given(awaited(), order => answer(order, failure(500)))
  await happen('the user goes back')
  await happen('the user goes back')
  await happen('half a minute passes')
  world.ads.push({ ...ended, id: '100', created: new Date().toISOString() })
  await happen('the form opens')
  expect(phone.screen).toBe('AdvertisingCreateScreen')
  expect(world.told).toBe(0)
})

test('whoever has paid unheard with their last points hears of it, not that they need more', async () => {
  source = ended.id
  phone = await start()
  await begin([])
  // Set after begin(), which replaces the world. One payment then leaves 3600 - 3600 = 0, too
  // little for a second one.
  world.balance = PRICE
  for (const name of ['the form opens', 'the user pays', 'the server makes it', 'the network goes'])
    await happen(name)
  await happen('the user goes back')
  await happen('the network comes')
  // So does the form's screen when the user is back.
  await phone.app.getUserCash4Ads()
  expect(phone.app.model.profile.cash.balance).toBe(0)
  // With a balance of 0 the user must still get on to the preview, because the advertisement they
  // ask for is paid for already.
  phone.form?.onContinue()
  expect(phone.screen).toBe('AdvertisingPreviewNew')
  await wait(1000)
  await happen('the user pays')
  // Paying again has bought nothing: there is still one payment, and now the user has heard of it.
  expect(world).toMatchObject({ paid: 1, told: 1 })
})
