/*
 * Places calls between two browser contexts, or between one page and a person played by the
 * backend, and checks what is heard, seen and left running. The helpers depend on `watchMedia`,
 * which replaces browser constructors before the page loads and keeps what they create on
 * `window`. From there the tracks tell whether a microphone or camera is on, the peers deliver
 * statistics about incoming media, and the sounds tell which tone plays. After every test the page
 * must have no live track left.
 */
import type { Browser, Page } from '@playwright/test'
import type { BackendForTests } from '../backend/askForTests'
import { callable, chromiumPath, graphics } from '../scripts/lib/browser'
import { curtainLifted, expect, test } from './application'

// Launch options belong to a worker, so these tests get a browser of their own, and with it a
// backend of their own.
test.use({
  permissions: ['camera', 'microphone'],
  launchOptions: {
    executablePath: chromiumPath(),
    args: [...graphics, ...callable],
  },
})

declare global {
  interface Window {
    tracks: MediaStreamTrack[]
    peers: RTCPeerConnection[]
    sounds: HTMLAudioElement[]
  }
}

interface Phones {
  open(): Promise<void>
  page: Page
  browser: Browser
  backend: BackendForTests
}

/** Remembers every microphone and camera that the page turns on, and every sound that it loads. */
const watchMedia = (page: Page) =>
  page.addInitScript(() => {
    // This runs in every new document before the page's own scripts, so a reload starts with empty
    // lists and the page cannot get hold of the unwatched constructors.
    window.tracks = []
    window.peers = []
    window.sounds = []
    // `extends Audio` is evaluated before the assignment, so it still means the browser's own
    // class. Elements written in markup do not pass through here.
    window.Audio = class extends Audio {
      constructor(address?: string) {
        super(address)
        window.sounds.push(this)
      }
    }
    const devices = navigator.mediaDevices
    // The method needs its original receiver; called without the binding it would throw.
    const getUserMedia = devices.getUserMedia.bind(devices)
    devices.getUserMedia = async constraints => {
      const stream = await getUserMedia(constraints)
      // A refused request rejects above this line and adds no track.
      window.tracks.push(...stream.getTracks())
      return stream
    }
    const Peer = window.RTCPeerConnection
    window.RTCPeerConnection = class extends Peer {
      constructor(configuration?: RTCConfiguration) {
        super(configuration)
        window.peers.push(this)
      }
    }
  })

/**
 * A track is live until it is stopped or its source ends. One that is merely muted still counts,
 * so 0 means that the devices were released.
 */
const mediaThatIsOn = (page: Page) =>
  page.evaluate(() => window.tracks.filter(({ readyState }) => readyState === 'live').length)

const signIn = async (page: Page, who: 'owner' | 'member') => {
  await page.evaluate(async person => {
    await window.device.signIn(person)
    window.device.application.navigateToSpaces()
  }, who)
  // Signing in does not by itself show that the phone can be called, so the connection is awaited
  // as well.
  await expect
    .poll(() => page.evaluate(() => window.device.application.model.connectyCubeAuthController.isConnected))
    .toBe(true)
}

/**
 * What has come from the other side: frames of its picture, and how loud it was altogether. The browser measures the
 * sound on its way to the loudspeaker, so it counts nothing while nothing plays it.
 */
const received = (page: Page) =>
  page.evaluate(async () => {
    // A page keeps the peers of its earlier calls in the list; the last one is the newest. Without
    // any peer the figures fall back to 0.
    const report = await window.peers.at(-1)?.getStats()
    const inbound = [...(report?.values() ?? [])].filter(({ type }) => type === 'inbound-rtp')
    const of = (kind: string) => inbound.find(stream => stream.kind === kind)
    const players = [...document.querySelectorAll<HTMLMediaElement>('audio, video')]
    // Only elements that play a stream at full volume count, so a stream attached to two of them
    // would show up as 2.
    const heard = players.filter(({ srcObject, muted, volume }) => srcObject && !muted && volume === 1)
    return {
      frames: of('video')?.framesDecoded ?? 0,
      sound: of('audio')?.totalAudioEnergy ?? 0,
      players: heard.length,
    }
  })

/** One beep of the other side's microphone is louder than that. */
const BEEP = 0.02

/** The other side is heard from now on, once and not twice. */
const hears = async (page: Page) => {
  // The energy is a running total, so hearing means growth: from 0.10 it has to pass 0.14, two
  // beeps more.
  const { sound } = await received(page)
  await expect.poll(async () => (await received(page)).sound).toBeGreaterThan(sound + 2 * BEEP)
  expect((await received(page)).players).toBe(1)
}

/** From the page of the person, as users do. */
const callFromPage = async (page: Page, userId: string, kind: string) => {
  // Calls start from a space, so the user's id is first translated into the id of their profile
  // space.
  await page.evaluate(async id => {
    const { getUsersByIds, navigateToSpaceScreen } = window.device.application
    const [user] = await getUsersByIds([id])
    navigateToSpaceScreen(user?.profile_space?.id ?? '')
  }, userId)
  await page.getByRole('button', { name: 'Call', exact: true }).click()
  await page.getByRole('dialog').getByRole('button', { name: kind, exact: true }).click()
}

/**
 * Exact names keep "Call" apart from "Video call", and "Mute" from "Unmute".
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

// The script has to be registered before a test calls `open`, which loads the page.
test.beforeEach(async ({ page }) => watchMedia(page))
// This looks at the test's own page only; a second phone has to be checked in the test itself.
test.afterEach(async ({ page }) => expect.poll(() => mediaThatIsOn(page)).toBe(0))

/** Emma's phone, and Daniel's at the same backend. */
const twoPhones = async ({ open, page, browser, backend }: Phones): Promise<Page> => {
  await open()
  await signIn(page, 'owner')
  // A separate context has its own storage, so both accounts can be signed in at once. The test
  // that receives the page closes this context. Console errors of the second page are not
  // collected.
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    permissions: ['camera', 'microphone'],
    locale: 'en-GB',
  })
  const other = await context.newPage()
  await watchMedia(other)
  await other.goto(`${process.env.APPLICATION_URL}/?backend=${backend.port}`, { waitUntil: 'commit' })
  await curtainLifted(other)
  await signIn(other, 'member')
  return other
}

test('two people hear each other, whatever they look at meanwhile', async ({
  open,
  page,
  browser,
  backend,
}) => {
  const other = await twoPhones({ open, page, browser, backend })
  await callFromPage(page, '2', 'Call')
  await button(other, 'Accept').click()
  for (const side of [page, other]) await hears(side)
  // Leaving the screen of the call must not end it: the sound goes on under another tab, still
  // from one player.
  await button(page, 'Back').click()
  await page.getByRole('tab', { name: 'News' }).click()
  await hears(page)
  await button(other, 'End').click()
  await expect(page.getByText('Daniel Moreau has stopped the call')).toBeVisible()
  // Once the call has ended, no element may go on playing its stream.
  for (const side of [page, other]) expect((await received(side)).players).toBe(0)
  await other.context().close()
})

test('two people see and hear each other until one hangs up', async ({ open, page, browser, backend }) => {
  const other = await twoPhones({ open, page, browser, backend })

  await callFromPage(page, '2', 'Video call')
  await expect(page.getByText('outgoing call')).toBeVisible()
  const sheet = other.getByRole('dialog', { name: 'incoming call' })
  await expect(sheet).toContainText('Emma Lind')
  await button(other, 'Accept').click()
  for (const side of [page, other]) {
    // Several decoded frames show a running picture rather than a single still.
    await expect.poll(async () => (await received(side)).frames).toBeGreaterThan(10)
    await hears(side)
  }

  // A muted microphone sends nothing any more.
  await button(page, 'Mute').click()
  await expect(button(page, 'Unmute')).toBeVisible()
  // Sound that was already on its way may still arrive, so the first reading waits for it.
  await page.waitForTimeout(500)
  const { sound } = await received(other)
  await page.waitForTimeout(1500)
  // Over a second and a half the total may grow by less than 0.001, far below the 0.02 of one
  // beep.
  expect((await received(other)).sound - sound).toBeLessThan(0.001)

  // One of them changes the network: the devices agree on another way, and go on.
  const way = () =>
    page.evaluate(() => window.peers.at(-1)?.remoteDescription?.sdp.match(/ice-ufrag:\S+/)?.[0])
  const before = await way()
  await page.evaluate(() => {
    const peer = window.peers.at(-1) as RTCPeerConnection
    // The real state is a getter on the prototype; an own property hides it. Listeners run inside
    // dispatchEvent, so they see "disconnected", and the deletion right after it uncovers the real
    // state. Without `configurable` that deletion would fail.
    Object.defineProperty(peer, 'connectionState', { value: 'disconnected', configurable: true })
    peer.dispatchEvent(new Event('connectionstatechange'))
    Reflect.deleteProperty(peer, 'connectionState')
  })
  await expect.poll(way).not.toBe(before)
  const { frames } = await received(page)
  // The picture must move on after the new agreement, not just have moved before it.
  await expect.poll(async () => (await received(page)).frames).toBeGreaterThan(frames + 10)

  // The call goes on while the user looks around.
  await button(page, 'Back').click()
  await page.getByRole('tab', { name: 'News' }).click()
  await hears(page)
  // The user is back on the screen of the call when the other side ends it, and has to land on
  // News again.
  await button(page, 'Call').first().click()
  await button(other, 'End').click()
  await expect(page.getByText('Daniel Moreau has stopped the call')).toBeVisible()
  await expect(button(page, 'End')).toBeHidden()
  await expect(page.getByRole('tab', { name: 'News' })).toBeVisible()
  // The hook after each test does not cover the second phone, so its devices are checked here.
  expect(await mediaThatIsOn(other)).toBe(0)
  await other.context().close()
})

test('a call is heard from the first tone to the last', async ({ open, page, backend }) => {
  const sounding = () =>
    page.evaluate(() => {
      // The last one is soon over.
      const heard = window.sounds.filter(
        ({ paused, ended, currentTime }) => (!paused || ended) && currentTime,
      )
      // The name is taken from before the middle part of the file name: "end_call.3f2a.wav" gives
      // "end_call".
      return heard.map(({ src }) => src.match(/([a-z_]+)\.\w+\.wav$/)?.[1])
    })
  await open()
  await signIn(page, 'owner')
  await callFromPage(page, '2', 'Call')
  await expect.poll(sounding).toEqual(['dialing'])
  await button(page, 'End').click()
  // The list has to empty before the next call, or an old tone could be taken for a new one.
  await expect.poll(sounding).toEqual([])
  await backend.control('calls', { user_id: '2', call: '1' })
  await expect.poll(sounding).toEqual(['calling'])
  await button(page, 'End').click()
  await expect.poll(sounding).toEqual([])
  await backend.control('calls', { user_id: '2', habit: 'accept' })
  await callFromPage(page, '2', 'Call')
  await expect(page.getByText('Daniel Moreau took the call')).toBeVisible()
  await expect.poll(sounding).toEqual([])
  await button(page, 'End').click()
  // This call was taken up, and it ends with a tone; the two before it were expected to fall
  // silent.
  await expect.poll(sounding).toEqual(['end_call'])
})

test('a second caller is busy with the first, who goes on', async ({ open, page, backend }) => {
  await open()
  await signIn(page, 'owner')
  await backend.control('calls', { user_id: '2', call: '1' })
  const sheet = page.getByRole('dialog', { name: 'incoming call' })
  await expect(sheet).toContainText('Daniel Moreau')
  await button(page, 'Accept').click()
  await expect(sheet).toBeHidden()
  await expect(button(page, 'End')).toBeVisible()
  await backend.control('calls', { user_id: '5', call: '1' })
  await backend.control('calls', { user_id: '5', hang_up: true })
  // Absence cannot be awaited, so a sheet for the second caller gets time to appear before it is
  // denied.
  await page.waitForTimeout(500)
  await expect(sheet).toBeHidden()
  // The sheet that rang may still fade out, with the name on it.
  await expect(page.getByText('Daniel Moreau', { exact: true })).toHaveCount(1)
  // One live track is the microphone of the first call: the second caller neither stopped it nor
  // turned on another.
  expect(await mediaThatIsOn(page)).toBe(1)
  await backend.control('calls', { user_id: '2', hang_up: true })
  await expect(page.getByText('Daniel Moreau has stopped the call')).toBeVisible()
})

test('whoever returns to their call from a letter finds one screen of it, and their letter behind it', async ({
  open,
  page,
}) => {
  await open()
  await signIn(page, 'owner')
  await callFromPage(page, '2', 'Call')
  await expect(page.getByText('outgoing call')).toBeVisible()
  await page.evaluate(() => window.device.application.navigateToSupport())
  const letter = page.getByRole('textbox')
  await letter.fill('Help')
  await button(page, 'Call').click()
  await expect(letter).toBeHidden()
  // A second screen of the call stacked on the first would make this 2.
  await expect(page.getByText('outgoing call')).toHaveCount(1)
  expect(await page.evaluate(() => window.device.application.model.callServiceController.isBarShown)).toBe(
    false,
  )
  await button(page, 'Back').click()
  // The letter was covered, not rebuilt, so its text is still there. Ending the call from its
  // screen has to lead back to it as well.
  await expect(letter).toHaveValue('Help')
  await button(page, 'Call').click()
  await button(page, 'End').click()
  await expect(letter).toHaveValue('Help')
})

test('a call that was turned down is out of reach at once', async ({ open, page, backend }) => {
  await open()
  await signIn(page, 'owner')
  await backend.control('calls', { user_id: '2', call: '1' })
  await button(page, 'End').click()
  // `count` looks once and does not wait, so a dialog that lingers even briefly fails here.
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test('whoever signs out in the middle of a call ends it', async ({ open, page, backend }) => {
  await open()
  await signIn(page, 'owner')
  // The habit is set before the call, so that the other side answers without a further command.
  await backend.control('calls', { user_id: '2', habit: 'accept' })
  await callFromPage(page, '2', 'Call')
  await expect(page.getByText('Daniel Moreau took the call')).toBeVisible()
  expect(await mediaThatIsOn(page)).toBe(1)
  await page.evaluate(() => window.device.signOut())
  await expect.poll(() => mediaThatIsOn(page)).toBe(0)
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible()
  await expect(button(page, 'End')).toBeHidden()
})

test('a refused microphone is said, and nobody is called', async ({ open, page, context, backend }) => {
  await open()
  await signIn(page, 'owner')
  // The permissions granted for this file are withdrawn after sign-in, so the request for the
  // microphone is what fails.
  await context.clearPermissions()
  await callFromPage(page, '2', 'Call')
  await expect(page.getByText('The microphone is needed')).toBeVisible()
  await expect(button(page, 'End')).toBeHidden()
  // The empty list shows that the refusal came before anything was sent to the other side.
  const { call_notifications } = await backend.control<{ call_notifications: unknown[] }>('state')
  expect(call_notifications).toEqual([])
})

test('a kind of call that is chosen anew while the other side is looked for is the one that is placed', async ({
  open,
  page,
  backend,
}) => {
  await open()
  await signIn(page, 'owner')
  // The slow look-up leaves time to go back and choose again before the first choice has led to a
  // call.
  await backend.control('rules', { path: '/calls/users/external/2.json', delay: 1500, times: 0 })
  await callFromPage(page, '2', 'Call')
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await button(page, 'Call').click()
  await page.getByRole('dialog').getByRole('button', { name: 'Video call', exact: true }).click()
  // The wait is longer than usual because the look-up is delayed.
  await expect(page.getByText('outgoing call')).toBeVisible({ timeout: 15_000 })
  // The camera switch tells the video call, chosen second, from the voice call chosen first.
  await expect(page.getByRole('switch', { name: 'Camera' })).toBeVisible()
  // Hanging up releases camera and microphone, which the check after the test demands.
  await button(page, 'End').click()
})
