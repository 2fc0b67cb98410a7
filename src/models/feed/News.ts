import { makeAutoObservable, observableRef } from 'mobx'
import { PostType, SocialContentType, type Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { strings } from '../../translations'
import { currentTime } from '../../utils/currentTime'
import { dateToString } from '../../utils/dates'
import { decodeDate } from '../decodeDate'
import type { Space } from '../spaces/Space'
import type { Link } from './Link'
import type { NewsList } from './NewsList'
import type { PostMedia } from './PostMedia'
import { PostMediaList } from './PostMediaList'
import type { SocialCountersEntity } from './SocialCountersEntity'

const iso = (time: number): string => new Date(time).toISOString()

/**
 * A post, or a repost of another one. What a repost shows is that other post: see `content`. Whatever people do
 * to it, from a like to a deletion, they do to the repost itself.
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
  originalPost?: News = undefined
  type: PostType = PostType.Regular
  repostsCount = 0
  likesCount = 0
  liked = false
  /** A like is on its way. */
  likeLoading = false
  mentions: readonly Wire.MentionItem[] = []

  constructor(model: Root, record?: Wire.Post) {
    this.model = model
    makeAutoObservable(
      this,
      {
        id: false,
        model: false,
        media: false,
        // To remember such answers costs more than to give them.
        isRepost: false,
        content: false,
        isRepostBlockedOrDeleted: false,
        isBlockedByComplaint: false,
        hasMedia: false,
        firstMedia: false,
        hasUrls: false,
        space: observableRef,
        originalPost: observableRef,
        mentions: observableRef,
      },
      { autoBind: true },
    )
    this.setFromApi(record)
  }

  get isRepost(): boolean {
    return this.type === PostType.Repost
  }

  /** The post whose text, media, mentions and links are shown. */
  get content(): News {
    return this.originalPost ?? this
  }

  /** There is nothing left to show of what was reposted. */
  get isRepostBlockedOrDeleted(): boolean {
    return this.isRepost && (!this.originalPost || this.originalPost.isBlockedByComplaint)
  }

  get isBlockedByComplaint(): boolean {
    const { complaints } = this.model
    return complaints.blockedPostIds.has(this.id) || Boolean(this.space && complaints.hidesSpace(this.space))
  }

  get socialCounters(): SocialCountersEntity {
    return this.model.socialCountersList.of(this.id, SocialContentType.Post)
  }

  get dateFormatted(): string {
    const date = this.isRepost ? this.insertedAt : this.date
    return date ? dateToString(date) : ''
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

  setFromApi(record?: Wire.Post): void {
    if (!record) return
    this.id = record.id
    this.title = record.title ?? ''
    this.description = record.description ?? ''
    if (record.attachments) this.media.setFromApi(record.attachments)
    this.space = record.space && this.model.spaces.addFromPost(record.space)
    this.setOriginalPost(record.original_post)
    this.insertedAt = decodeDate(record.inserted_at)
    if (record.data?.date !== undefined) this.date = decodeDate(record.data.date)
    this.cover = record.cover ?? this.cover
    this.type = record.type ?? this.type
    this.repostsCount = record.reposts_count ?? this.repostsCount
    this.mentions = record.mentions ?? this.mentions
    this.likesCount = record.likes_count ?? 0
    this.liked = record.liked ?? false
  }

  setOriginalPost(record?: Wire.Post): void {
    if (record && record.id === this.originalPost?.id) this.originalPost.setFromApi(record)
    else this.originalPost = record && new News(this.model, record)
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
  }

  setLikeLoading(loading: boolean): void {
    this.likeLoading = loading
  }

  /** A repost is deleted: the post that it shared may stand in the same list. */
  decrementRepostsCount(list: NewsList): void {
    const original = this.isRepost && this.originalPost && list.get(this.originalPost.id)
    if (original) original.setRepostsCount(Math.max(0, original.repostsCount - 1))
  }

  /** Whoever shows the post on the page of a space passes that space. `onRepost` runs when it is reposted. */
  showChoosePlaceForRepostModal(onRepost?: () => void, space = this.space): void {
    const app = appProvider.application
    if (space?.isPublic) app.showChoosePlaceForRepostModal(this, onRepost)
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
    for (const media of this.media.clone().byId.values()) copy.media.put(media)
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
