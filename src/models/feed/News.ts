import { makeAutoObservable, observableRef } from 'mobx'
import { PostType, type Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { isUnknown, noteChange } from '../../core/lateAnswers'
import type { Root } from '../../core/Root'
import { strings } from '../../translations'
import { currentTime } from '../../utils/currentTime'
import { dateToString } from '../../utils/dates'
import { decodeDate } from '../decodeDate'
import type { Space } from '../spaces/Space'
import { CommentedUsersList } from './CommentedUsersList'
import type { CommentsList } from './CommentsList'
import type { Link } from './Link'
import type { PostMedia } from './PostMedia'
import { PostMediaList } from './PostMediaList'

const iso = (time: number): string => new Date(time).toISOString()

/**
 * A post, or a repost of another one. What a repost shows is that other post: see `content`. Whatever people do
 * to it, from a like to a deletion, they do to the repost itself.
 *
 * `model.posts` has the one object of each post. Only an editor makes others, for itself.
 */
export class News {
  readonly model: Root
  id = ''
  title = ''
  description = ''
  readonly media = new PostMediaList()
  date = 0
  insertedAt = 0
  /** The author: the object that all posts of this space share. */
  space?: Space = undefined
  cover = ''
  /** Stays so when its photos are taken out, whatever the service then says of its cover. */
  hadPicture = false
  private original?: News = undefined
  type: PostType = PostType.Regular
  repostsCount = 0
  likesCount = 0
  liked = false
  /** A like is on its way. */
  likeLoading = false
  commentsCount = 0
  /** Once they have been read. */
  comments?: CommentsList = undefined
  mentions: readonly Wire.MentionItem[] = []
  /** The last thing that the user has done to it. */
  private lastChange = 0
  private commenters?: CommentedUsersList = undefined

  constructor(model: Root, record?: Wire.Post) {
    this.model = model
    makeAutoObservable<this, 'original' | 'lastChange' | 'commenters'>(
      this,
      {
        id: false,
        model: false,
        media: false,
        lastChange: false,
        commenters: false,
        commentedUsers: false,
        // To remember such answers costs more than to give them.
        isRepost: false,
        originalPost: false,
        content: false,
        isRepostBlockedOrDeleted: false,
        hasPicture: false,
        isBlockedByComplaint: false,
        isGone: false,
        hasMedia: false,
        firstMedia: false,
        hasUrls: false,
        space: observableRef,
        original: observableRef,
        comments: observableRef,
        mentions: observableRef,
      },
      { autoBind: true },
    )
    this.setFromApi(record)
  }

  get isRepost(): boolean {
    return this.type === PostType.Repost
  }

  /** What was reposted, unless it is gone. */
  get originalPost(): News | undefined {
    return this.original?.isGone ? undefined : this.original
  }

  /** The post whose text, media, mentions and links are shown. */
  get content(): News {
    return this.originalPost ?? this
  }

  /** There is nothing left to show of what was reposted. */
  get isRepostBlockedOrDeleted(): boolean {
    return this.isRepost && (!this.originalPost || this.originalPost.isBlockedByComplaint)
  }

  /** Grids show posts by their pictures. A cover may be of photos that were taken out since, or of what is blocked. */
  get hasPicture(): boolean {
    return this.cover !== '' && this.content.media.all.length > 0 && !this.isRepostBlockedOrDeleted
  }

  get isBlockedByComplaint(): boolean {
    const { complaints } = this.model
    return complaints.blockedPostIds.has(this.id) || Boolean(this.space && complaints.hidesSpace(this.space))
  }

  /** It was deleted, for everybody. */
  get isGone(): boolean {
    return this.model.posts.goneIds.has(this.id)
  }

  /** Made for the few whose list is opened. */
  get commentedUsers(): CommentedUsersList {
    this.commenters ??= new CommentedUsersList(this.model, this.id)
    return this.commenters
  }

  get dateFormatted(): string {
    return dateToString(this.isRepost ? this.insertedAt : this.date)
  }

  get hasMedia(): boolean {
    return !this.content.media.isEmpty
  }

  get firstMedia(): PostMedia | undefined {
    return this.content.media.list[0]
  }

  /** What a grid shows of the post. */
  get interestingPostCover(): string {
    const { firstMedia } = this
    return (firstMedia?.isVideo ? firstMedia.previewCover : firstMedia?.url) ?? ''
  }

  /** One for each address in the text, in its order. Their pages are asked for when somebody first looks. */
  get links(): Link[] {
    return this.model.linkPreviews.find(this.description)
  }

  get hasUrls(): boolean {
    return this.links.length > 0
  }

  /** Records differ in what they tell, and the rest stays. Only a repost that tells of no original has lost it. */
  setFromApi(record?: Wire.Post): void {
    if (!record) return
    this.id = record.id
    if (isUnknown(this.lastChange)) return
    this.model.posts.goneIds.delete(record.id)
    this.title = record.title ?? ''
    this.description = record.description ?? ''
    if (record.attachments) this.media.setFromApi(record.attachments)
    if (record.space) this.space = this.model.spaces.addFromApi(record.space)
    this.original = record.original_post && this.model.posts.addFromApi(record.original_post)
    if (record.inserted_at !== undefined) this.insertedAt = decodeDate(record.inserted_at)
    if (record.data?.date !== undefined) this.date = decodeDate(record.data.date)
    this.cover = record.cover ?? this.cover
    this.hadPicture ||= this.cover !== ''
    this.type = record.type ?? this.type
    this.repostsCount = record.reposts_count ?? this.repostsCount
    this.mentions = record.mentions ?? this.mentions
    this.likesCount = record.likes_count ?? this.likesCount
    this.liked = record.liked ?? this.liked
  }

  /** An editor has saved its copy. The answer may tell less than that. */
  takeOver(copy: News, record: Wire.Post): void {
    this.space = copy.space
    if (!record.attachments) this.media.take(copy.media.all)
    this.setFromApi({ ...record, description: record.description ?? copy.description })
    this.noteChange()
  }

  /** From now on answers that were asked for earlier tell nothing of it. */
  noteChange(): void {
    this.lastChange = noteChange()
  }

  setDescription(text: string): void {
    this.description = text
  }

  setSpace(space: Space): void {
    this.space = space
  }

  setRepostsCount(count: number): void {
    this.repostsCount = count
  }

  setLikes(count: number, liked: boolean): void {
    this.likesCount = count
    this.liked = liked
    this.noteChange()
  }

  setLikeLoading(loading: boolean): void {
    this.likeLoading = loading
  }

  setCommentsCount(count = this.commentsCount): void {
    if (!isUnknown(this.lastChange)) this.commentsCount = count
  }

  setComments(comments?: CommentsList): void {
    this.comments = comments
  }

  /** It is deleted, and no longer counts for what it shared. */
  decrementRepostsCount(): void {
    if (this.originalPost) this.originalPost.setRepostsCount(Math.max(0, this.originalPost.repostsCount - 1))
  }

  /** Whoever shows the post on the page of a space passes that space. */
  showChoosePlaceForRepostModal(space = this.space): void {
    const app = appProvider.application
    if (space?.isPublic) app.showChoosePlaceForRepostModal(this)
    else
      app.showConfirmModal({
        confirmOnly: true,
        title: strings('profile.private'),
        text: strings('profile.private.description'),
        confirmText: strings('common.close'),
      })
  }

  /** For the editor, which never touches what is shown. */
  clone(): News {
    const copy = new News(this.model)
    const { id, title, description, date, space, cover, repostsCount, likesCount, liked } = this
    Object.assign(copy, { id, title, description, date, space, cover, repostsCount, likesCount, liked })
    copy.insertedAt = this.insertedAt || currentTime()
    copy.media.take(this.media.all)
    return copy
  }

  export(mentions: Wire.Post4Export['mentions'] = []): Wire.Post4Export {
    return {
      id: this.id,
      title: this.title,
      description: this.description,
      attachment_ids: this.media.serverIds,
      mentions,
      data: { date: iso(this.insertedAt), type: 'posts' },
    }
  }

  /** What a complaint shows of the post. */
  serialize() {
    const date = iso(this.insertedAt)
    return {
      id: this.id,
      title: this.title,
      cover: this.media.firstPhoto?.url ?? '',
      description: this.description,
      data: { date, type: 'news' },
      inserted_at: date,
      space: this.space?.serialize(),
    }
  }
}
