/*
 * Searches breadth first through sequences of events around calls, and checks after each step that
 * nothing of a finished or second call is left. A path is a list of event names. For every event
 * possible after a path, begin clears up, the path is replayed from the start, the event happens,
 * and faults looks at the result. Paths without a fault whose state is new are extended in the
 * next round, up to DEPTH events. All paths share one application, so they depend on begin to
 * leave nothing behind.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { callAudio } from '../../platform/callAudio'
import { calls } from '../../platform/calls'
import { systemCalls } from '../../platform/systemCalls'
import { CallState } from '../enumerations'
import { FakeCall, media, others, start, system, wait } from './callsForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

interface Event {
  /** Where nothing is said, it may come at any time. */
  isPossible?(): boolean
  /**
   * The result is awaited before the next event. Events that start something with void leave it
   * running, so that the next ones can meet it halfway.
   */
  run(): unknown
}

/** How many events follow one another. Each state is gone on from once. */
const DEPTH = 3

/** Emma calls, may lose her line and call anew, and so may Daniel meanwhile. */
const callers = { emma: 900, again: 900, daniel: 901 }

/**
 * Everything that two callers, the system and the user can do, in every order. Whatever meets whatever: one call lives,
 * which somebody sees, and nothing rings, listens or shows for any other.
 */
test.each([true, false])(
  "no call is left behind, with a call screen of the system's own: %s",
  async isPresent => {
    // What the test itself knows to be true, kept apart from the controller so that the two can be
    // compared: calls not yet over, ids on the system's screen, and the events of a caller that
    // have been used up.
    const living = new Set<FakeCall>()
    const onSystemScreen = new Set<string>()
    const once = new Set<string>()
    let isDialing = false
    let round = 0

    const { controller, history, call } = await start()
    const create = (id: string, caller: number) => {
      const made = new FakeCall(`${round} ${id}`, caller)
      // The microphone is granted after a second, so other events can fall between asking for it
      // and getting it.
      made.allow = new Promise(allow => setTimeout(allow, 1000))
      living.add(made)
      return made
    }
    vi.spyOn(systemCalls, 'isPresent', 'get').mockReturnValue(isPresent)
    vi.spyOn(systemCalls, 'reportOutgoing').mockImplementation(({ id }) => void onSystemScreen.add(id))
    vi.spyOn(systemCalls, 'reportAnswered').mockImplementation(({ id }) => void onSystemScreen.add(id))
    vi.spyOn(systemCalls, 'reportEnded').mockImplementation(id => void onSystemScreen.delete(id))
    vi.spyOn(callAudio.dialing, 'play').mockImplementation(() => {
      isDialing = true
    })
    vi.spyOn(callAudio.dialing, 'stop').mockImplementation(() => {
      isDialing = false
    })
    vi.spyOn(calls, 'rejectUnseen').mockResolvedValue()
    vi.spyOn(calls, 'place').mockImplementation(() => create('own', 1))

    const session = () => controller.session as FakeCall | undefined
    // The replaced place makes calls with initiator 1, so that number stands for the user; the
    // callers have 900 and 901.
    const isOwn = () => session()?.initiatorId === 1
    // Counts from the moment accept is called, even while isActiveCall is not yet set, so that no
    // other phone accepts the same call afterwards.
    const isAccepted = () => controller.isActiveCall || (session()?.accept.mock.calls.length ?? 0) > 0
    // Without a real session there is nothing to answer yet, as when the system has announced a
    // call that has not come in.
    const canAnswer = () => controller.isPresentIncomingCallModal && !controller.isWaitingRealSession
    const withSession = (run: (present: FakeCall) => void) => () => {
      const present = session()
      if (present) run(present)
    }
    const events: Record<string, Event> = {
      'a second': { run: () => wait(1000) },
      'ten seconds': { run: () => wait(10_000) },
      'the user calls': { isPossible: () => !controller.isPresentIncomingCallModal, run: () => void call() },
      'the user accepts': { isPossible: canAnswer, run: () => void controller.acceptCall() },
      'the user declines': { isPossible: canAnswer, run: () => controller.rejectCall() },
      'the user hangs up': {
        isPossible: () => controller.hasCall && !controller.isPresentIncomingCallModal,
        run: () => controller.stopCall(),
      },
      'the other side accepts': {
        // The other side can accept only an own call, and here does so once the user's stream is
        // there.
        isPossible: () => isOwn() && controller.localStream !== undefined && !controller.isActiveCall,
        run: withSession(present => others.accepted(present, false)),
      },
      'another phone accepts': {
        // The call ends on this phone, and the news of who accepted comes while it is ending,
        // before it is told as closed.
        isPossible: () => session() !== undefined && !isOwn() && !isAccepted(),
        run: withSession(present => present.end(() => others.accepted(present, true))),
      },
      'the other side hangs up': {
        isPossible: () => session() !== undefined,
        run: withSession(present => present.end(() => others.stopped(present))),
      },
      'they hear each other': {
        isPossible: isAccepted,
        run: withSession(present => {
          others.stream(present, {} as MediaStream)
          others.progress(present, 'connected')
        }),
      },
      'they lose each other': {
        isPossible: () => controller.isActiveCall,
        run: withSession(present => others.progress(present, 'disconnected')),
      },
      'the system gives the microphone': {
        isPossible: () => isPresent,
        run: () => system.audioReady({ isReady: true }),
      },
    }
    for (const [name, id] of Object.entries(callers)) {
      const first =
        (what: string): Event['isPossible'] =>
        () =>
          !once.has(`${name} ${what}`)
      // The mark is set before the event runs, so each of these happens at most once in a path.
      // Emma's second call has a name of its own, "again", with the same user number.
      const noted = (what: string, run: () => void) => () => {
        once.add(`${name} ${what}`)
        run()
      }
      const isShown = () => onSystemScreen.has(`${round} ${name}`)
      events[`${name} calls`] = {
        isPossible: first('calls'),
        run: noted('calls', () => others.incoming(create(name, id), name)),
      }
      events[`${name} is announced`] = {
        isPossible: first('is announced'),
        run: noted('is announced', () => {
          // Where the system has no call screen the announcement still arrives, but nothing is
          // noted as shown, so answering and ending there stay impossible.
          if (isPresent) onSystemScreen.add(`${round} ${name}`)
          system.displayed({ id: `${round} ${name}`, handle: `${id}`, name, hasVideo: false })
        }),
      }
      events[`${name} is answered on the system's screen`] = {
        isPossible: () => isShown() && !once.has(`${name} is answered`),
        run: noted('is answered', () => system.answered({ id: `${round} ${name}` })),
      }
      events[`${name} is ended on the system's screen`] = {
        isPossible: isShown,
        run: () => {
          // The system takes its screen away first and then tells, so a reportEnded that follows
          // finds nothing left to delete.
          onSystemScreen.delete(`${round} ${name}`)
          system.ended({ id: `${round} ${name}`, handle: `${id}` })
        },
      }
    }

    const begin = async () => {
      controller.stopCall()
      controller.setVideoScreen(false)
      // Outlasts the second that a microphone takes, so that no grant from the last path arrives
      // in the next one.
      await wait(10_000)
      system.audioReady({ isReady: false })
      history.clear()
      // Ids carry the round, as in "7 emma", so late news of an earlier path can not be taken for
      // the call of this one.
      round++
      for (const left of [living, onSystemScreen, once, media]) left.clear()
      isDialing = false
    }
    const happen = async (name: string) => {
      await events[name]?.run()
      await wait()
      // Calls that are over leave after each event; those that stay must be the present one, or
      // faults reports them.
      for (const one of living) if (one.isOver) living.delete(one)
    }

    const faults = () => {
      const { hasCall, isPresentIncomingCallModal: rings, isBarShown, isVideoScreen, callState } = controller
      const present = controller.session?.id
      const isIdle = !hasCall && !rings
      const wrong: Record<string, boolean> = {
        'a call lives that is not the present one': [...living].some(({ id }) => id !== present),
        'somebody listens without a call': media.size > (present ? 1 : 0),
        'nobody sees the call': hasCall && !rings && !isBarShown && !isVideoScreen,
        'something is left of a call': isIdle && (isDialing || callState !== CallState.New),
        'the system shows a call that is over': onSystemScreen.size > (isIdle ? 0 : 1),
      }
      return Object.keys(wrong).filter(fault => wrong[fault])
    }
    const state = () => {
      const { isActiveCall, callIsProcessing, needAutoAnswerCall } = controller
      const { isPresentIncomingCallModal, isWaitingRealSession, isVideoScreen, callState } = controller
      // Two paths with the same key are taken as one. The round is cut off, "7 emma" giving
      // "emma", or no two states would match, and the used events are sorted, so their order makes
      // no difference.
      return JSON.stringify([
        session()?.id.split(' ')[1],
        isAccepted(),
        [isActiveCall, callIsProcessing, needAutoAnswerCall, isPresentIncomingCallModal],
        [isWaitingRealSession, isVideoScreen, callState, isDialing, media.size],
        [...onSystemScreen].map(id => id.split(' ')[1]),
        [...once].sort(),
      ])
    }

    const seen = new Set<string>()
    const found: string[] = []
    let paths: string[][] = [[]]
    for (let depth = 0; depth < DEPTH; depth++) {
      const next: string[][] = []
      for (const path of paths) {
        const again = async () => {
          await begin()
          for (const name of path) await happen(name)
        }
        // Possible events depend on where the path has led, so it is replayed before they are
        // listed, and again before each one is tried, since the last try has changed everything.
        await again()
        const possible = Object.keys(events).filter(name => events[name]?.isPossible?.() ?? true)
        for (const name of possible) {
          await again()
          await happen(name)
          const wrong = faults()
          // A path with a fault is not extended, as whatever follows would mostly repeat it. The
          // state has to be looked up before it is added below, or none would be new.
          if (wrong.length) found.push(`${[...path, name].join(', ')}: ${wrong.join(', ')}`)
          else if (!seen.has(state())) next.push([...path, name])
          seen.add(state())
        }
      }
      paths = next
    }
    // Shows the first six at most, each with the events that led to it.
    expect(found.slice(0, 6)).toEqual([])
  },
  300_000,
)
