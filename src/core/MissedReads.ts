import { ApiError } from '../api/ApiError'
import type { Application } from './Application'
import type { NavigationHandle } from './NavigationHandle'
import { unattended } from './operations/operations'

type Operation = (...parameters: unknown[]) => unknown

interface MissedRead {
  /** The operation, and those that failed inside it and read the same. */
  reads?: Operation[]
  /** What it reads into or about: its first parameter. */
  subject?: unknown
  /** Those that it may be read for: on top when it began, and when it failed. Without any it is read whatever is open. */
  screens?: ReadonlySet<string>
  again(): void
}

/** An operation that asks for something and changes nothing on the server, so that it may be repeated. */
const reads = (name: string): boolean => /^(get|load)[A-Z]/.test(name)

/** One that tells the server what the user has seen. It may hear that twice, and after the screen has closed too. */
const tellsOfView = (name: string): boolean => /Viewed$/.test(name)

/**
 * What stands beside something else and is simply missing when the server fails to give it. Nobody sees that, or has
 * anything to press, so it is read again by itself.
 */
const besides: ReadonlySet<string> = new Set<keyof Application>([
  'getInterestingList',
  'getInterestingTodayList',
  'getInterestingProfiles',
  'getInterestingSpaces',
  'getPostSocialStatus',
  'getSelectedSpace',
  'getSpaceHighlight',
  'getSpaceJoinRequests',
  'getUserCash4Ads',
  'getUserComplaints',
  'getWorldDiscoverSpaces',
  'loadSpacesAdsStories',
])

/**
 * How long a server that fails is left alone, in milliseconds. Each time it fails again it gets twice as long: all
 * phones ask at once, and would keep it down.
 */
const FIRST_PAUSE = 10_000
const LONGEST_PAUSE = 300_000

/** What got no answer for want of a network. It is read again when the network is back. */
export class MissedReads {
  private missed: MissedRead[] = []
  private readonly listeners = new Set<() => void>()
  /** How often the network has come back. */
  private returns = 0
  /** An operation fails with the one that it calls. Only the outermost is repeated: it does something with the answer. */
  private readonly noted = new WeakMap<ApiError, MissedRead>()
  private readonly navigation: () => NavigationHandle | undefined

  constructor(navigation: () => NavigationHandle | undefined) {
    this.navigation = navigation
  }

  /** The same operation, whose failures are remembered if it reads. */
  watch(name: string, run: Operation): Operation {
    const isForScreen = reads(name)
    if (!isForScreen && !tellsOfView(name)) return run
    const isBeside = besides.has(name)
    const read: Operation = (...parameters) => readWith(parameters, FIRST_PAUSE)
    const readWith = (parameters: unknown[], pause: number): unknown => {
      const [subject] = parameters
      this.forget(read, subject)
      const work = run(...parameters)
      if (!(work instanceof Promise)) return work
      const nextPause = Math.min(pause * 2, LONGEST_PAUSE)
      const again = () => unattended(readWith(parameters, nextPause) as Promise<unknown>)
      const screens = new Set<string>()
      const addScreen = () => {
        for (const top of isForScreen ? this.screens.slice(-1) : []) screens.add(top)
      }
      // Whoever opens a screen may ask for what it shows just before.
      queueMicrotask(addScreen)
      return this.follow(
        work,
        () => {
          this.forget(read, subject)
          addScreen()
          return { reads: [read], subject, screens, again }
        },
        isBeside ? pause : undefined,
      )
    }
    return read
  }

  /**
   * For what does more than read, such as opening what has come: settles as `work` does, and `again` runs once the
   * network is back if that was missing. Whether anybody still wants it, `again` has to know.
   */
  orAgain<T>(work: Promise<T>, again: () => void): Promise<T> {
    return this.follow(work, () => ({ again }))
  }

  /** The network is back: whatever is on a screen that is still open is read again. */
  repeat(): void {
    this.returns++
    for (const missed of [...this.missed]) this.repeatMissed(missed)
    for (const listener of [...this.listeners]) listener()
  }

  /** Sign-out: nothing is told in the name of the next user. */
  clear(): void {
    this.missed = []
  }

  /** For what is read without an operation, such as a picture. The result ends it. */
  onRepeat(listener: () => void): () => void {
    this.listeners.add(listener)
    return () => this.listeners.delete(listener)
  }

  /** With a `pause`, also what the server fails to give is read again, after that. */
  private async follow<T>(work: Promise<T>, miss: () => MissedRead, pause?: number): Promise<T> {
    const { returns } = this
    try {
      return await work
    } catch (error) {
      if (ApiError.isApiError(error) && (!error.httpStatus || (pause && ApiError.isPassing(error)))) {
        const missed = this.note(error, miss())
        if (error.httpStatus) setTimeout(() => this.repeatMissed(missed), pause)
        // It may have been on its way since before the network came back.
        else if (returns !== this.returns) setTimeout(() => this.repeatMissed(missed))
      }
      throw error
    }
  }

  private note(error: ApiError, missed: MissedRead): MissedRead {
    const part = this.noted.get(error)
    this.missed = this.missed.filter(other => other !== part)
    if (part?.subject && part.subject === missed.subject) missed.reads?.push(...(part.reads ?? []))
    this.noted.set(error, missed)
    this.missed.push(missed)
    return missed
  }

  /** Unless another one has read it by now, or its screens have closed. */
  private repeatMissed(missed: MissedRead): void {
    if (!this.missed.includes(missed)) return
    this.missed = this.missed.filter(other => other !== missed)
    if (!missed.screens?.size || this.screens.some(screen => missed.screens?.has(screen))) missed.again()
  }

  /** A newer read of the same makes up for it. */
  private forget(read: Operation, subject: unknown): void {
    this.missed = this.missed.filter(missed => !missed.reads?.includes(read) || missed.subject !== subject)
  }

  private get screens(): string[] {
    return (
      this.navigation()
        ?.getRootState()
        ?.routes.flatMap(({ key }) => key ?? []) ?? []
    )
  }
}
