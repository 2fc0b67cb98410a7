import { setTimeout as wait } from 'node:timers/promises'
import type vm from 'node:vm'
import type { Host } from './inside/host.ts'
import type { NativeSide } from './native/index.ts'
import { networkTo } from './network.ts'
import { createRealm, type Inside } from './realm.ts'

const PATIENCE = 10_000
/** The application takes two touches in quick succession for one. */
const BETWEEN_TAPS = 400

interface Options {
  native: NativeSide
  script: vm.Script
  backendPort: number
}

/** A phone with one application. Its files and its keychain outlive the processes. */
export class Phone {
  /** What must not happen but did: errors, and whatever else the native side would not have stood. */
  readonly complaints: string[] = []
  readonly stores = {
    files: new Map<string, string>(),
    keychain: new Map<string, string>(),
    settings: new Map<string, string>(),
  }
  /** As which devices the analytics have met this process. */
  readonly devices = new Set<string>()
  /** Of the whole phone; the next process learns of it. */
  language = 'en-US'
  /** A system that refuses all it is asked for, from the next process on. */
  refuses = false
  private readonly options: Options
  private inside?: Inside
  private end = () => {}
  private cut = () => {}
  private isOnline = true

  constructor(options: Options) {
    this.options = options
  }

  /** The user opens the application, in a new process. */
  async start(view = 'app'): Promise<void> {
    await this.wake()
    this.open(view)
  }

  /** Begins a new process without a window. The one before ends as the system ends it: without a word. */
  async wake(): Promise<void> {
    this.stop()
    this.devices.clear()
    const { context, inside } = await createRealm(this.lend())
    this.options.script.runInContext(context)
    if (this.complaints.length) throw new Error(this.complaints.join('\n'))
    this.inside = inside
  }

  /** Gives the process a window. */
  open(view = 'app'): void {
    this.inside?.open(view)
  }

  stop(): void {
    this.end()
    this.inside = undefined
  }

  /** All that can be read on the screen. */
  read(): string {
    return this.inside?.read() ?? ''
  }

  /** How many views there are, seen or not. */
  count(): number {
    return this.inside?.count() ?? 0
  }

  /** Whether the application has asked for this part of the native side yet. */
  hasLoaded(module: string): boolean {
    return this.inside?.isLoaded(module) ?? false
  }

  /** The microphones and cameras that are on. */
  mediaThatIsOn(): string {
    return this.inside?.mediaThatIsOn() ?? ''
  }

  /** Whether the application would go on in the background. */
  hasTask(): boolean {
    return this.inside?.hasTask() ?? false
  }

  /** How many pictures of a call are on the screen. */
  pictures(): number {
    return this.inside?.pictures() ?? 0
  }

  /** The names under which the application's code can be opened. */
  views(): string[] {
    return this.inside?.views() ?? []
  }

  /** In which directions the texts on the screen are laid out: "ltr", "rtl" or both. */
  directions(): string {
    return this.inside?.directions() ?? ''
  }

  sees(text: string): Promise<void> {
    return this.until(`see "${text}"`, () => this.read().split('\n').includes(text))
  }

  async tap(name: string): Promise<void> {
    await wait(BETWEEN_TAPS)
    await this.until(`tap "${name}"`, () => this.inside?.tap(name))
  }

  /** Into the field with this text in it. */
  type(field: string, text: string): Promise<void> {
    return this.until(`type into "${field}"`, () => this.inside?.type(field, text))
  }

  /** Loses the network, or finds it again. */
  setOnline(isOnline: boolean): void {
    this.isOnline = isOnline
    if (!isOnline) this.cut()
    this.inside?.changeNetwork()
  }

  /** Something happens on an iPhone's own call screen. */
  onCallScreen(name: string, event: object): void {
    this.inside?.onCallScreen(name, JSON.stringify(event))
  }

  leaveAndReturn(): void {
    this.inside?.leaveAndReturn()
  }

  /** Tries again and again, as somebody in front of a phone would. */
  async until(what: string, isDone: () => unknown): Promise<void> {
    for (const start = performance.now(); !isDone(); await wait(30))
      if (performance.now() - start > PATIENCE || this.complaints.length)
        throw new Error(
          `Could not ${what}.\n${this.complaints.join('\n') || `On the screen:\n${this.read()}`}`,
        )
  }

  /** Everything that the process gets from outside. It ends with the process. */
  private lend(): Host {
    const { native, backendPort } = this.options
    const complain = (what: string) => void this.complaints.push(what)
    const isOnline = () => this.isOnline
    const { close, cut, ...network } = networkTo(backendPort, isOnline, complain, events => {
      for (const event of events) this.devices.add(event.device_id)
    })
    this.cut = cut
    const timers = new Set<NodeJS.Timeout>()
    let hasEnded = false
    const kept = (timer: NodeJS.Timeout): number => {
      if (hasEnded) clearTimeout(timer)
      timers.add(timer)
      return Number(timer)
    }
    this.end = () => {
      hasEnded = true
      close()
      for (const timer of timers) clearTimeout(timer)
    }
    return {
      ...native,
      ...network,
      language: this.language,
      refuses: this.refuses,
      complain,
      isOnline,
      now: () => performance.now(),
      later: (run, milliseconds) => kept(setTimeout(run, milliseconds)),
      again: (run, milliseconds) => kept(setInterval(run, milliseconds)),
      forget: timer => clearTimeout(timer),
      atob,
      btoa,
      keep: (store, name, value) => void this.stores[store].set(name, value),
      kept: (store, name) => this.stores[store].get(name),
      lose: (store, name) => void this.stores[store].delete(name),
    }
  }
}
