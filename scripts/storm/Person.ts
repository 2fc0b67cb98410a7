import type { Browser, FileChooser, Page } from '@playwright/test'
import type { BackendForTests } from '../../backend/askForTests.ts'
import type { Chance } from '../../backend/seed/chance.ts'
import { curtainLifted, inTown } from '../../tests/application.ts'
import { englishOf } from './english.ts'

type Account = 'owner' | 'member' | 'newcomer' | 'support' | 'blocked'

/** Who plays with one phone. Nobody is on two, so whatever is of somebody from another phone is a fault. */
export const phones: Account[][] = [
  ['owner', 'newcomer'],
  ['member', 'support', 'blocked'],
]

interface Device {
  language: string
  width: number
  height: number
}

/** What people hold in their hands, and the language that they read on it. */
export const devices: [Device, ...Device[]] = [
  { language: 'en', width: 375, height: 812 },
  { language: 'ar', width: 375, height: 812 },
  { language: 'tr', width: 320, height: 568 },
  { language: 'en', width: 320, height: 568 },
]

/** The phone book: two people of the town, and one who has never heard of it. */
const contacts = [
  { firstName: 'Emma', phoneNumbers: ['+12025550101'] },
  { firstName: 'Daniel', phoneNumbers: ['+12025550102'] },
  { firstName: 'Zoe', lastName: 'Quinn', phoneNumbers: ['+12025550188'] },
]

/** A bad network is part of the game, and the browser writes down each request that it breaks. */
const expected = /Failed to load resource|net::ERR_|WebSocket connection|blocked by CORS policy/

/** Somebody with a phone: a window of its own, whoever has signed in there. */
export interface Person {
  page: Page
  accounts: Account[]
  chance: Chance
  backend: BackendForTests
  /** The English texts by those of the phone's language. */
  english: Map<string, string>
  /** How often each control and each screen was seen to: people try what they have not tried yet. */
  used: Map<string, number>
  /** The screen to which each control has led. */
  ways: Map<string, string>
  /** Gets each screen that opens, by its route. */
  seen: Set<string>
  /** The screen that is open, by its route, and what was tapped last. */
  place: string
  tapped: string
  /** What the application reported on the console. */
  problems: string[]
}

/** Something that may happen in a storm. */
export interface Choice {
  /** How often it is chosen, compared with the others. */
  often: number
  /** Tells in words what was done, or nothing if it is impossible now. */
  does(person: Person): Promise<string | undefined>
}

/** The application has started, on a phone that has what phones have. */
export const started = async (page: Page): Promise<void> => {
  await curtainLifted(page)
  await page.evaluate(entries => window.device.contacts.set(entries), contacts)
}

const choosesFile = async (chooser: FileChooser): Promise<void> => {
  const accepted = await chooser.element().getAttribute('accept')
  await chooser.setFiles(
    `backend/media/${accepted?.startsWith('video') ? 'videos/ride.mp4' : 'posts/01.jpg'}`,
  )
}

export const openPhone = async (
  browser: Browser,
  url: string,
  given: Pick<Person, 'accounts' | 'chance' | 'backend'> & Partial<Pick<Person, 'seen'>>,
  { language, ...viewport } = devices[0],
): Promise<Person> => {
  const context = await browser.newContext({
    viewport,
    locale: language,
    reducedMotion: given.chance.is(0.5) ? 'reduce' : 'no-preference',
    ...inTown,
    permissions: [...inTown.permissions, 'camera', 'microphone'],
  })
  const page = await context.newPage()
  page.setDefaultTimeout(60_000)
  const problems: string[] = []
  page.on('pageerror', error => problems.push(error.stack ?? error.message))
  page.on('console', message => {
    if (message.type() === 'error' && !expected.test(message.text())) problems.push(message.text())
  })
  page.on('filechooser', chooser => void choosesFile(chooser).catch(() => {}))
  await page.addInitScript(() => {
    // Pages of the web open beside the application and are none of its business.
    Object.assign(window, { open: () => null })
    // Once a browser has asked whether it may dial a number, it takes no more taps.
    window.navigation.addEventListener('navigate', event => {
      if (!event.destination.url.startsWith('http')) event.preventDefault()
    })
  })
  await page.goto(`${url}/?backend=${given.backend.port}`, { waitUntil: 'commit' })
  await started(page)
  return {
    english: await englishOf(language),
    seen: new Set(),
    ...given,
    page,
    used: new Map(),
    ways: new Map(),
    place: '',
    tapped: '',
    problems,
  }
}
