import { makeAutoObservable } from 'mobx'
import type { Root } from '../../core/Root'

export interface SpaceInvite {
  spaceId?: string
  userId?: string
  brandId?: string
  isProfile?: boolean
}

export interface NewsInvite {
  newsId?: string
  userId?: string
  brandId?: string
}

export class InviteController {
  readonly model: Root
  spaceInviteData?: SpaceInvite = undefined
  newsInviteData?: NewsInvite = undefined

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }
}
