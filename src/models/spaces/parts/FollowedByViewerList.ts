import { makeAutoObservable, observableRef } from 'mobx'

export interface Follower {
  readonly id: string
}

/**
 * Which of the viewer's own spaces follow a space. The follow picker changes it freely; what is to be
 * sent is the difference to what the server knows.
 */
export class FollowedByViewerList {
  private followers: readonly Follower[]
  private saved: readonly Follower[]

  constructor(followers: readonly Follower[]) {
    this.followers = followers
    this.saved = followers
    makeAutoObservable<this, 'followers' | 'saved'>(
      this,
      { followers: observableRef, saved: observableRef },
      { autoBind: true },
    )
  }

  get ids(): string[] {
    return this.followers.map(({ id }) => id)
  }

  /** The server knows of none. What is only ticked does not count yet. */
  get empty(): boolean {
    return this.saved.length === 0
  }

  get list4Subscribe(): string[] {
    return this.ids.filter(id => !this.saved.some(follower => follower.id === id))
  }

  get list4Unsubscribe(): Follower[] {
    return this.saved.filter(({ id }) => !this.has(id))
  }

  has(id: string): boolean {
    return this.followers.some(follower => follower.id === id)
  }

  /** The picker's tick: lets the space follow, or stop following. */
  addFromApi(space: Follower): void {
    if (this.has(space.id)) this.removeById(space.id)
    else this.followers = [...this.followers, { id: space.id }]
  }

  removeById(id: string): void {
    this.followers = this.followers.filter(follower => follower.id !== id)
  }

  /** The server has let them follow, or stop following. */
  accept(ids: readonly string[], follows: boolean): void {
    const others = this.saved.filter(({ id }) => !ids.includes(id))
    this.saved = follows ? [...others, ...ids.map(id => ({ id }))] : others
  }

  /** The picker was closed without saving. */
  clearExportIds(): void {
    this.followers = this.saved
  }
}
