import { makeAutoObservable, observableRef } from 'mobx'
import { type Of, record, text } from '../../api/records/shape'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import { deepLinks } from '../../platform/deepLinks'
import type { LinkParams } from '../../platform/deepLinks/types'
import type { News } from '../feed/News'
import type { SpaceBrand } from '../spaces/parts/SpaceBrands'
import type { Space } from '../spaces/Space'
import { InviteGenerator } from './InviteGenerator'

interface SpaceInvite {
  spaceId: string
  userId: string
  brandId?: string
  /** Links carry texts alone: "true" when the space is somebody's own page. */
  isProfile?: string
}

interface NewsInvite {
  newsId: string
  userId: string
  brandId?: string
}

const Invitation = record({
  referrerCode: text,
  spaceId: text,
  newsId: text,
  userId: text,
  brandId: text,
  isProfile: text,
})

/**
 * The invitation links that people open. An invitation waits here while its guest signs in, also when they leave the
 * application for their code.
 */
export class InviteController {
  readonly model: Root
  referrerCode = ''
  private referrerCodeWasSent = false
  spaceInviteData?: SpaceInvite = undefined
  newsInviteData?: NewsInvite = undefined
  /** What its guest is being taken to. Their access may turn out to have ended before it comes. */
  private underWay?: SpaceInvite | NewsInvite = undefined
  /** The post that its own screen shows. */
  news?: News = undefined
  /** Of the user's own link. */
  private inviteGenerator?: InviteGenerator = undefined

  constructor(model: Root) {
    this.model = model
    makeAutoObservable<this, 'inviteGenerator' | 'underWay'>(
      this,
      {
        model: false,
        inviteGenerator: false,
        underWay: false,
        spaceInviteData: observableRef,
        newsInviteData: observableRef,
        news: observableRef,
      },
      { autoBind: true },
    )
    void this.followLinks()
  }

  /** What the user is invited to, as soon as it is known. */
  get space(): Space | undefined {
    return this.spaceInviteData && this.model.spaces.get(this.spaceInviteData.spaceId)
  }

  /** Of an invitation to a brand. */
  get brand(): SpaceBrand | undefined {
    return this.spaceInviteData?.brandId ? this.space?.firstBrandInList : undefined
  }

  private async followLinks(): Promise<void> {
    try {
      this.processBranchParams(await deepLinks.latestParams())
    } catch (error) {
      appProvider.application.logger.error('Can not read the link that opened the application', error)
    }
    deepLinks.watch((params, error) => {
      if (params) this.processBranchParams(params)
      else appProvider.application.logger.error('Can not read an opened link', error)
    })
  }

  /** One link may bring several things. */
  processBranchParams(params: LinkParams): void {
    const invitation = Invitation(params)
    if (!params['+clicked_branch_link'] || !invitation) return
    appProvider.application.logger.info('Opened a link with', Object.keys(params))
    if (invitation.referrerCode) this.setReferralCode(invitation.referrerCode)
    this.accept(invitation)
  }

  /** The last link that leads somewhere counts. */
  private accept({ spaceId, newsId, userId, brandId, isProfile }: Of<typeof Invitation>): void {
    if (!userId || !(spaceId || newsId)) return
    this.forgetInvitations()
    if (spaceId) this.setInviteSpace({ spaceId, userId, brandId, isProfile })
    if (newsId) this.setInviteNews({ newsId, userId, brandId })
  }

  /** Whoever sent the first link of this run hears that it was opened. */
  private setReferralCode(code: string): void {
    this.referrerCode = code
    if (this.referrerCodeWasSent) return
    this.referrerCodeWasSent = true
    unattended(appProvider.application.sendReferralOnStartApp())
  }

  forgetReferrer(): void {
    this.referrerCode = ''
  }

  setInviteSpace(invite: SpaceInvite): void {
    this.spaceInviteData = invite
    appProvider.application.processSpaceInvite(invite.spaceId)
  }

  setInviteNews(invite: NewsInvite): void {
    this.newsInviteData = invite
    appProvider.application.processNewsInvite()
  }

  forgetInvitations(): void {
    this.spaceInviteData = undefined
    this.newsInviteData = undefined
    this.underWay = undefined
  }

  /** Whoever is taken to what they are invited to is not taken there again. The result tells that they have seen it. */
  follow(invitation: SpaceInvite | NewsInvite): () => void {
    this.forgetInvitations()
    this.underWay = invitation
    return () => {
      if (this.underWay === invitation) this.underWay = undefined
    }
  }

  /** The user's own link, made once. After a failure whoever next asks for it has it tried again. */
  getInviteGenerator(): InviteGenerator {
    this.inviteGenerator ??= new InviteGenerator(appProvider.application.createReferralLink)
    void this.inviteGenerator.load()
    return this.inviteGenerator
  }

  setNews(news: News): void {
    this.news = news
  }

  /** As the link brought it. */
  serialize() {
    return { referrerCode: this.referrerCode, ...this.newsInviteData, ...this.spaceInviteData }
  }

  /** For whoever has to sign in again, also what they were just being taken to. */
  get unseen() {
    return { ...this.serialize(), ...this.underWay }
  }

  /** A link that has opened the application is newer. */
  load(stored: unknown): void {
    const invitation = Invitation(stored) ?? {}
    this.referrerCode ||= invitation.referrerCode ?? ''
    if (!this.spaceInviteData && !this.newsInviteData) this.accept(invitation)
  }

  clear(): void {
    this.forgetReferrer()
    this.forgetInvitations()
    this.news = undefined
    this.inviteGenerator = undefined
  }
}
