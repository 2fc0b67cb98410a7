import { makeAutoObservable } from 'mobx'
import { SocialContentType, type Wire } from '../../api/ServerTypes'
import { isUnknown, noteChange } from '../../core/lateAnswers'
import type { Root } from '../../core/Root'
import { strings } from '../../translations'
import { currentTime } from '../../utils/currentTime'
import { cutTextByLength } from '../../utils/cutText'
import { intervalToWords } from '../../utils/dates'
import { decodeDate } from '../decodeDate'
import type { Space } from '../spaces/Space'

/** So many letters of a comment, the author's name among them, stand below a post. */
const SHORT_LENGTH = 70
const SHORT_ROWS = 2

export class Comment {
  readonly model: Root
  /** Empty until the server has named it. */
  id = ''
  message = ''
  /** The comment that opens the thread; empty when this is it. */
  rootId = ''
  entityId = ''
  entityType: SocialContentType = SocialContentType.Post
  createdAt = 0
  updatedAt = 0
  deletedAt = 0
  authorSpaceId = ''
  authorId = ''
  isDeleted = false
  likesCount = 0
  /** By the signed-in user. */
  liked = false
  /** A like is on its way. */
  likeLoading = false
  private lastLike = 0
  /** Whether the user has unfolded its answers, and the text below the post. */
  showAllAnswers = false
  showFullMessage = false

  constructor(model: Root) {
    this.model = model
    makeAutoObservable<this, 'lastLike'>(this, { model: false, lastLike: false }, { autoBind: true })
  }

  get key(): string {
    return this.id || String(this.createdAt)
  }

  /** People comment as themselves, so the user's own page stands in where the record names none. */
  get isMine(): boolean {
    const { id, profileSpaceId } = this.model.profile
    return this.authorSpaceId
      ? this.authorSpaceId === profileSpaceId
      : this.authorId !== '' && this.authorId === id
  }

  get authorSpace(): Space | undefined {
    const { spaces, profile } = this.model
    return spaces.get(this.authorSpaceId || (this.isMine ? profile.profileSpaceId : ''))
  }

  get authorName(): string {
    return this.authorSpace?.deleted ? strings('profile.deleted') : (this.authorSpace?.name ?? '')
  }

  /** What stands in place of its words: it is deleted, or the user has blocked whoever wrote it. */
  get notice(): string {
    if (this.isDeleted) return strings('comment.deleted')
    const isBlocked = this.model.complaints.hidesSpace({ id: this.authorSpaceId, userId: this.authorId })
    return isBlocked ? strings('block.alert.title') : ''
  }

  get beenEdited(): boolean {
    return this.createdAt !== 0 && this.createdAt < this.updatedAt
  }

  /** How long ago it was written, or last changed. */
  get dateInWords(): string {
    const time = this.deletedAt || this.updatedAt || this.createdAt
    // The server's clock may be ahead, and nobody says "0 seconds".
    return time ? intervalToWords(Math.max(currentTime(), time + 1000), time) : ''
  }

  get shouldCutMessage(): boolean {
    return this.message.length > SHORT_LENGTH
  }

  get messageShort(): string {
    if (!this.shouldCutMessage || this.showFullMessage) return this.message
    return cutTextByLength(this.message, SHORT_LENGTH - this.authorName.length, SHORT_ROWS)
  }

  setFromApi(record: Wire.Comment): void {
    this.id = String(record.comment_id ?? '')
    this.message = record.comment ?? ''
    this.rootId = record.root_comment_id ? String(record.root_comment_id) : ''
    this.entityId = record.content_id ?? ''
    this.entityType = record.content_type ?? SocialContentType.Post
    this.createdAt = decodeDate(record.created_at)
    this.updatedAt = decodeDate(record.updated_at)
    this.deletedAt = decodeDate(record.deleted_at)
    this.authorSpaceId = record.space_id ?? ''
    this.authorId = record.user_id ?? ''
    this.isDeleted = record.is_deleted ?? false
  }

  /** The service counts likes apart from the comments. */
  setLikesFromApi({ likes = this.likesCount, liked = this.liked }: Wire.EntitySocialStatus): void {
    if (isUnknown(this.lastLike)) return
    this.likesCount = likes
    this.liked = liked
  }

  setLikes(count: number, liked: boolean): void {
    this.likesCount = count
    this.liked = liked
    this.lastLike = noteChange()
  }

  setLikeLoading(loading: boolean): void {
    this.likeLoading = loading
  }

  /** It keeps its place, and its answers stay. */
  setDeleted(): void {
    this.isDeleted = true
    this.deletedAt = currentTime()
  }

  setMessage(message: string): void {
    this.message = message
  }

  setUpdatedAt(time: number): void {
    this.updatedAt = time
  }

  setShowFullAnswers(shown: boolean): void {
    this.showAllAnswers = shown
  }

  setShowFullMessage(shown: boolean): void {
    this.showFullMessage = shown
  }
}
