import { makeAutoObservable, observable } from 'mobx'

/** The local marker pictures that were made from remote ones, by the remote address. */
export class CachedPicsList {
  readonly pathByUrl = observable.map<string, string>()

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  serialize(): Record<string, string> {
    return Object.fromEntries(this.pathByUrl)
  }

  load(saved: unknown): void {
    if (typeof saved !== 'object' || saved === null || Array.isArray(saved)) return
    for (const [address, path] of Object.entries(saved))
      if (path && typeof path === 'string') this.pathByUrl.set(address, path)
  }
}
