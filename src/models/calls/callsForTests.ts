/*
 * Sets up the application with the calls service and the system's call screen played by a test.
 * The replaced listen and watch hand their listeners to others and system, through which a test
 * speaks for either side, so both can be used only after start. Calls are FakeCall objects, which
 * note what was said to the other side and keep media in step with their microphones. The faked
 * time that wait advances has to be switched on by the test beforehand.
 */
import { vi } from 'vitest'
import { bootstrapApplication, SIGNED_IN } from '../../core/bootstrappedForTests'
import { calls } from '../../platform/calls'
import type { Call, CallMedia, CallsListeners } from '../../platform/calls/types'
import { systemCalls } from '../../platform/systemCalls'
import type { SystemCallsListeners } from '../../platform/systemCalls/types'
import { CallType } from '../enumerations'

/** The microphones that are on. */
export const media = new Set<object>()
/** What the calls service tells the application. */
export let others: CallsListeners
/** What the system tells it. */
export let system: SystemCallsListeners

/** A call whose other side is played by the test. Its microphone is on until it is over. */
export class FakeCall implements Call {
  readonly id: string
  readonly media: CallMedia
  readonly initiatorId: number
  readonly opponentId: number
  isOver = false
  readonly ring = vi.fn(async () => {})
  readonly accept = vi.fn(async () => {})
  readonly mute = vi.fn()
  readonly switchCamera = vi.fn(async () => {})
  readonly said: string[] = []
  /**
   * A test may put a slower promise here to keep the microphone waiting.
   */
  allow = Promise.resolve()
  private readonly stream = {} as MediaStream

  constructor(id: string, initiatorId = 900, media: CallMedia = 'audio') {
    this.id = id
    this.initiatorId = initiatorId
    // Initiator 1 is the user, whose calls go to 900. In any other call the opponent is whoever
    // began it.
    this.opponentId = initiatorId === 1 ? 900 : initiatorId
    this.media = media
  }

  async getMedia() {
    await this.allow
    // The call may have ended while the microphone was awaited; adding the stream then would leave
    // it on for good.
    if (this.isOver) throw new Error('over')
    media.add(this.stream)
    return this.stream
  }

  reject(isBusy = false) {
    this.leave(isBusy ? 'busy' : 'reject')
  }

  fade() {
    // Ends without a word, so said stays empty.
    this.end()
  }

  hangUp() {
    this.leave('hangUp')
  }

  /** The other side ends it. */
  end(tell?: () => void) {
    // Set first, so that whatever tell or closed sets off already finds the call over and its
    // microphone off.
    this.isOver = true
    media.delete(this.stream)
    tell?.()
    others.closed(this)
  }

  private leave(word: string) {
    // A call that is over says nothing more and is not closed twice.
    if (this.isOver) return
    this.said.push(word)
    this.end()
  }
}

export const emma = { id: '5', first_name: 'Emma', last_name: 'Lind', avatar: 'emma.jpg' }

/** The application with calls whose other sides are played by the test. */
export const start = async (answers: object = {}) => {
  vi.spyOn(calls, 'isPossible', 'get').mockReturnValue(true)
  vi.spyOn(calls, 'signIn').mockResolvedValue()
  vi.spyOn(calls, 'signOut').mockReturnValue(undefined)
  vi.spyOn(calls, 'forgetDevice').mockResolvedValue()
  vi.spyOn(calls, 'findUser').mockResolvedValue({ id: 900, externalId: '5', name: 'Emma Lind' })
  vi.spyOn(calls, 'listen').mockImplementation(listeners => {
    others = listeners
  })
  vi.spyOn(systemCalls, 'watch').mockImplementation(listeners => {
    system = listeners
  })
  const placed: FakeCall[] = []
  const place = vi.spyOn(calls, 'place').mockImplementation((_id, kind) => {
    const call = new FakeCall(`placed${placed.length}`, 1, kind)
    placed.push(call)
    return call
  })
  // The given answers come last and so replace the usual ones.
  const started = await bootstrapApplication(SIGNED_IN, {
    getUsersById: [emma],
    sendCallNotification: undefined,
    ...answers,
  })
  started.model.setNavigationReady()
  await wait()
  const { callServiceController: controller, callHistoryList: history, snacksCtrl } = started.model
  const incoming = (id: string, name = 'Emma') => {
    // Any name but Emma calls as user 901.
    const call = new FakeCall(id, name === 'Emma' ? 900 : 901)
    others.incoming(call, name)
    return call
  }
  const call = () => controller.startCall('5', 900, CallType.Audio)
  return { ...started, controller, history, snacksCtrl, placed, place, incoming, call }
}

export const wait = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds)
