import { makeAutoObservable, observableRef } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { files } from '../../platform/files'

/** The map draws all its markers anew after each change, so changes come together. */
const TOGETHER = 150

/** The local marker pictures that were made from remote ones, by the remote address. */
export class CachedPicsList {
  /** Replaced as a whole: following thousands of entries one by one takes longer than drawing them. */
  pathByUrl: ReadonlyMap<string, string> = new Map()
  /** The pictures that are there, as far as this run has looked, or are being made. */
  private readonly known = new Set<string>()
  private readonly changes = new Map<string, string | undefined>()
  private handingOver?: Promise<void>

  constructor() {
    makeAutoObservable<this, 'known' | 'changes' | 'handingOver'>(
      this,
      { pathByUrl: observableRef, known: false, changes: false, handingOver: false },
      { autoBind: true },
    )
  }

  /** What the map draws with: every picture is named by its path. */
  get uriList(): Record<string, string> {
    return Object.fromEntries([...this.pathByUrl.values()].map(path => [path, path]))
  }

  find(address: string): string | undefined {
    return this.pathByUrl.get(address)
  }

  /** Makes the picture of an address that has none yet, or whose file the system has removed. */
  async make(address: string): Promise<void> {
    if (!address || this.known.has(address)) return
    this.known.add(address)
    const held = this.find(address)
    if (held && (await files.exists(held))) return
    if (held) void this.change(address)
    const path = await appProvider.application.processThumbnail(address)
    if (path) await this.change(address, path)
    else this.known.delete(address)
  }

  private change(address: string, path?: string): Promise<void> {
    this.changes.set(address, path)
    this.handingOver ??= new Promise(done => setTimeout(done, TOGETHER)).then(this.handOver)
    return this.handingOver
  }

  private handOver(): void {
    const paths = new Map(this.pathByUrl)
    for (const [address, path] of this.changes)
      if (path) paths.set(address, path)
      else paths.delete(address)
    this.pathByUrl = paths
    this.changes.clear()
    this.handingOver = undefined
  }

  serialize(): Record<string, string> {
    return Object.fromEntries(this.pathByUrl)
  }

  load(saved: unknown): void {
    if (typeof saved !== 'object' || saved === null || Array.isArray(saved)) return
    // What a browser made lasts as long as its page.
    this.pathByUrl = new Map(
      Object.entries(saved).filter(
        ([, path]) => path && typeof path === 'string' && !path.startsWith('blob:'),
      ),
    )
  }
}
