/*
 * Keeps one request as the server sent it and derives from it the plain strings that a row shows.
 * What the record lacks reads as an empty string, so callers need no checks.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { personName } from '../../utils/fullName'
import type { Space } from '../spaces/Space'

/** Somebody asks to join one of the spaces that the user manages. */
export class SpaceJoinRequest {
  id = ''
  user?: Wire.SpaceJoinRequest['user'] = undefined
  space?: Space = undefined
  /** The answer is on its way. */
  isDeciding = false

  constructor() {
    // Both are replaced whole and watched by reference, so MobX does not turn what they hold into
    // observables.
    makeAutoObservable(this, { user: observableRef, space: observableRef }, { autoBind: true })
  }

  setFromApi({ id, user, space }: Wire.SpaceJoinRequest): void {
    this.id = id
    this.user = user
    // The space goes through the application's shared collection, and the getters below read what
    // that returned. Without one, its name and id are empty.
    this.space = space && appProvider.application.model.spaces.addGlimpse(space)
  }

  get name(): string {
    return personName(this.user)
  }

  get cover(): string {
    return this.user?.avatar ?? ''
  }

  get profession(): string {
    return this.user?.profile_space?.profession ?? ''
  }

  get userId(): string {
    return this.user?.id ?? ''
  }

  get userSpaceId(): string {
    return this.user?.profile_space?.id ?? ''
  }

  get isBanned(): boolean {
    return Boolean(this.user?.is_banned)
  }

  get spaceName(): string {
    return this.space?.name ?? ''
  }

  get spaceId(): string {
    return this.space?.id ?? ''
  }

  /**
   * While this is true, the list ignores further answers to the same request.
   */
  setDeciding(isDeciding: boolean): void {
    this.isDeciding = isDeciding
  }
}
