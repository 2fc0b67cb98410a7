/*
 * Keeps one complaint as observable state and derives the names, pictures and texts that are shown
 * for it. setFromApi fills the fields, at construction or later on the same instance, and the
 * getters follow. Most of them start from contentType, which settles on one subject even when the
 * record carries several.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import {
  ComplaintContentType,
  type ComplaintResolution,
  type ComplaintType,
  SpaceType,
  type Wire,
} from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { dateToString } from '../../utils/dates'
import { adFileAddress } from '../advertising/adFileAddress'
import { decodeDate } from '../decodeDate'
import type { Space } from '../spaces/Space'

/** The key of the text that tells the owner what was taken down. */
const blockedTitles: { [T in ComplaintContentType]?: string } = {
  [ComplaintContentType.Chat]: 'block.notification.chat',
  [ComplaintContentType.Spaces]: 'block.notification.space',
  [ComplaintContentType.Posts]: 'block.notification.post',
  [ComplaintContentType.Ads]: 'block.notification.post',
}

/** The user reported something, or something of the user's was taken down. */
export class Complaint {
  /**
   * The fields start with a value, if only undefined, because makeAutoObservable picks up just the
   * properties that exist when it runs.
   */
  id = ''
  type?: ComplaintType = undefined
  space?: Space = undefined
  post?: Wire.Complaint['post'] = undefined
  user?: Wire.Complaint['user'] = undefined
  chat?: Wire.Complaint['chat'] = undefined
  ad?: Wire.Complaint['ad'] = undefined
  resolution?: ComplaintResolution = undefined
  comment = ''
  isAuthor = false
  isViewed = false
  insertedAt = 0
  approvedAt = 0

  constructor(record?: Wire.Complaint) {
    // The server's objects are observed by reference: replacing post is noticed, a change inside
    // it is not.
    makeAutoObservable(
      this,
      { post: observableRef, user: observableRef, chat: observableRef, ad: observableRef },
      { autoBind: true },
    )
    this.setFromApi(record)
  }

  /**
   * Without a record the defaults stay. With one every field is replaced, so a subject missing
   * from a newer record is dropped, and isViewed is again what the server says.
   */
  setFromApi(record?: Wire.Complaint): void {
    if (!record) return
    this.id = record.id
    this.type = record.type
    // Needs a running application, since the space is registered with its spaces and is not kept
    // as a raw record.
    this.space = record.space && appProvider.application.model.spaces.addGlimpse(record.space)
    this.post = record.post
    this.user = record.user
    this.chat = record.chat
    this.ad = record.ad
    this.resolution = record.resolution
    this.comment = record.comment ?? ''
    this.isAuthor = Boolean(record.is_author)
    this.isViewed = Boolean(record.is_viewed)
    this.insertedAt = decodeDate(record.inserted_at)
    this.approvedAt = decodeDate(record.approved_at)
  }

  /** The server is told by whoever shows it. */
  setViewed(): void {
    this.isViewed = true
  }

  /**
   * The first match wins: a self-employed space that comes with a post is a profile, and a post
   * that comes with an ad is a post. A space of another type falls through to the rest. A record
   * with only a user has no content type.
   */
  get contentType(): ComplaintContentType | undefined {
    if (this.space?.type === SpaceType.SelfEmployed) return ComplaintContentType.Profile
    if (this.space?.type === SpaceType.Community) return ComplaintContentType.Spaces
    if (this.post) return ComplaintContentType.Posts
    if (this.ad) return ComplaintContentType.Ads
    return this.chat && ComplaintContentType.Chat
  }

  get isContentTypeSpace(): boolean {
    return this.contentType === ComplaintContentType.Spaces
  }

  get isContentTypeChat(): boolean {
    return this.contentType === ComplaintContentType.Chat
  }

  get isContentTypePost(): boolean {
    return this.contentType === ComplaintContentType.Posts
  }

  get isPostOrAdvertisingComplaint(): boolean {
    return this.isContentTypePost || this.contentType === ComplaintContentType.Ads
  }

  /**
   * The keys are the values of ComplaintContentType. Posts have no name, so they give an empty
   * string, as does a subject that came without one.
   */
  get name(): string {
    const { space, ad, chat } = this
    const named = { profile: space, spaces: space, ads: ad, chat, posts: undefined }
    return (this.contentType && named[this.contentType]?.name) ?? ''
  }

  /**
   * A post goes by its author instead.
   */
  get complaintName(): string {
    return this.isContentTypePost ? (this.post?.author ?? '') : this.name
  }

  /**
   * The cover of a post is used as it came, while that of an ad is a file name that first has to
   * become an address.
   */
  get cover(): string {
    if (this.isContentTypePost) return this.post?.cover ?? ''
    if (this.contentType !== ComplaintContentType.Ads || !this.ad?.cover) return ''
    return adFileAddress(this.ad.cover)
  }

  get date() {
    return (this.isContentTypePost && this.post?.data?.date) || ''
  }

  get approvedDateFormatted(): string {
    return dateToString(this.approvedAt)
  }

  /**
   * Empty for a profile, which has no entry in blockedTitles.
   */
  get blockedTitle(): string {
    const title = this.contentType && blockedTitles[this.contentType]
    return title ? strings(title) : ''
  }

  /**
   * isAuthor means that the user made the complaint, not the content. The resolution is not looked
   * at here.
   */
  get notificationTitle(): string {
    return this.isAuthor ? strings('complaint.notification.approved') : this.blockedTitle
  }
}
