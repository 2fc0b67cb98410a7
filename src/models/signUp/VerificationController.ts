import { makeAutoObservable } from 'mobx'
import { SpaceType } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'

/** The way of a new account to its first page. */
export class VerificationController {
  readonly model: Root
  /** The kind of account that is being set up. */
  spaceType: SpaceType = SpaceType.SelfEmployed
  /** A sign-in through another service is under way. */
  loading = false

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  get isCommunityProfile(): boolean {
    return this.spaceType === SpaceType.Community
  }

  setSpaceType(type: SpaceType): void {
    this.spaceType = type
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  clear(): void {
    this.spaceType = SpaceType.SelfEmployed
    this.loading = false
  }
}
