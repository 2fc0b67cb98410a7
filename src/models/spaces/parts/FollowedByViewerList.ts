import { makeAutoObservable, observable, observableRef } from 'mobx'

interface Follower {
  readonly id: string
}

/**
 * Which of the viewer's own spaces follow a space. The follow picker changes it freely; what is to be
 * sent is the difference to what the server knows.
 */
export class FollowedByViewerList {
  private saved: readonly Follower[]
  /** What the picker has changed: whether each of these spaces is to follow. */
  private readonly wanted = observable.map<string, boolean>()
  /** What was chosen is on its way. */
  isChanging = false

  constructor(followers: readonly Follower[]) {
    this.saved = followers
    makeAutoObservable<this, 'saved'>(this, { saved: observableRef }, { autoBind: true })
  }

  /** The server knows of none. What is only ticked does not count yet. */
  get empty(): boolean {
    return this.saved.length === 0
  }

  get list4Subscribe(): string[] {
    return [...this.wanted.keys()].filter(id => this.has(id) && !this.isSaved(id))
  }

  get list4Unsubscribe(): Follower[] {
    return this.saved.filter(({ id }) => !this.has(id))
  }

  has(id: string): boolean {
    return this.wanted.get(id) ?? this.isSaved(id)
  }

  /** The picker's tick: lets the space follow, or stop following. */
  addFromApi({ id }: Follower): void {
    this.wanted.set(id, !this.has(id))
  }

  /** The server tells what it knows. What is ticked meanwhile stays ticked. */
  setSaved(followers: readonly Follower[]): void {
    this.saved = followers
  }

  /** The server has let them follow, or stop following. */
  accept(ids: readonly string[], follows: boolean): void {
    const others = this.saved.filter(({ id }) => !ids.includes(id))
    this.saved = follows ? [...others, ...ids.map(id => ({ id }))] : others
    for (const id of ids) if (this.wanted.get(id) === follows) this.wanted.delete(id)
  }

  /** The picker was closed without saving. */
  clearExportIds(): void {
    this.wanted.clear()
  }

  setChanging(isChanging: boolean): void {
    this.isChanging = isChanging
  }

  isSaved(id: string): boolean {
    return this.saved.some(follower => follower.id === id)
  }
}
