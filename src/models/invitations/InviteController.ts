import { makeAutoObservable, observableRef } from 'mobx'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import type { Space } from '../spaces/Space'

export interface SpaceInvite {
  spaceId?: string
  userId?: string
  brandId?: string
  /** Links only carry texts. */
  isProfile?: string
}

export interface NewsInvite {
  newsId?: string
  userId?: string
  brandId?: string
}

/** The invitation link that somebody opened. It waits here while they sign in. */
export class InviteController {
  readonly model: Root
  spaceInviteData?: SpaceInvite = undefined
  newsInviteData?: NewsInvite = undefined
  space?: Space = undefined

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(
      this,
      { model: false, spaceInviteData: observableRef, newsInviteData: observableRef },
      { autoBind: true },
    )
  }

  setInviteSpace(invite: SpaceInvite): void {
    this.spaceInviteData = invite
  }

  setInviteNews(invite: NewsInvite): void {
    this.newsInviteData = invite
  }

  /** A user who can see the invited space is taken there at once. */
  setSpace(space: Space): void {
    this.space = space
    const { session, profile } = this.model
    if (session.isAuthorized && profile.verified) appProvider.application.navigateToInviteSpace()
  }

  clear(): void {
    this.spaceInviteData = undefined
    this.newsInviteData = undefined
    this.space = undefined
  }
}
