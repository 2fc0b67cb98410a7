import { makeAutoObservable, observable } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { files } from '../../platform/files'

/** The map draws all its markers anew for each change, so pictures that are made one after the other come together. */
const TOGETHER = 250

/** The local marker pictures that were made from remote ones, by the remote address. */
export class CachedPicsList {
  readonly pathByUrl = observable.map<string, string>()
  /** The system clears its caches while the application does not run, so one look at each file is enough. */
  private readonly checked = new Set<string>()
  private readonly inWork = new Set<string>()
  private readonly made = new Map<string, string>()
  private handingOver?: Promise<void>

  constructor() {
    makeAutoObservable<this, 'checked' | 'inWork' | 'made' | 'handingOver'>(
      this,
      { checked: false, inWork: false, made: false, handingOver: false },
      { autoBind: true },
    )
  }

  /** What the map draws with: every picture is named by its path. */
  get uriList(): Record<string, string> {
    return Object.fromEntries([...this.pathByUrl.values()].map(path => [path, path]))
  }

  /** A picture whose file is gone is found once more, and then missing until it is made again. */
  find(address: string): string | undefined {
    const path = this.pathByUrl.get(address)
    if (path && !this.checked.has(address)) void this.checkExists(address)
    return path
  }

  /** Makes the picture of an address that has none yet. */
  async make(address: string): Promise<void> {
    if (!address || this.pathByUrl.has(address) || this.inWork.has(address)) return
    this.inWork.add(address)
    const path = await appProvider.application.processThumbnail(address)
    if (path) {
      this.made.set(address, path)
      this.handingOver ??= new Promise(done => setTimeout(done, TOGETHER)).then(this.handOver)
      await this.handingOver
    }
    this.inWork.delete(address)
  }

  private handOver(): void {
    for (const [address, path] of this.made) this.addPic(address, path)
    this.made.clear()
    this.handingOver = undefined
  }

  addPic(address: string, path: string): void {
    this.pathByUrl.set(address, path)
  }

  removePic(address: string): void {
    this.pathByUrl.delete(address)
  }

  async checkExists(address: string): Promise<boolean> {
    this.checked.add(address)
    const path = this.pathByUrl.get(address)
    if (!path) return false
    const exists = await files.exists(path)
    if (!exists) this.removePic(address)
    return exists
  }

  serialize(): Record<string, string> {
    return Object.fromEntries(this.pathByUrl)
  }

  load(saved: unknown): void {
    if (typeof saved !== 'object' || saved === null || Array.isArray(saved)) return
    // What a browser made lasts as long as its page.
    for (const [address, path] of Object.entries(saved))
      if (path && typeof path === 'string' && !path.startsWith('blob:')) this.pathByUrl.set(address, path)
  }
}
