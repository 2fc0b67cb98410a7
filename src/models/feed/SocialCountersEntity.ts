import { makeAutoObservable } from 'mobx'
import type { SocialContentType, Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { CommentedUsersList } from './CommentedUsersList'

/** How much people like and discuss a post or a comment. */
export class SocialCountersEntity {
  readonly id: string
  contentType?: SocialContentType
  likes = 0
  comments = 0
  /** By the signed-in user. */
  liked = false
  /** A like is on its way. */
  likeLoading = false
  private readonly model: Root
  private users?: CommentedUsersList

  constructor(model: Root, id: string, contentType?: SocialContentType) {
    this.model = model
    this.id = id
    this.contentType = contentType
    makeAutoObservable<this, 'model' | 'users'>(
      this,
      { id: false, model: false, users: false, commentedUsers: false },
      { autoBind: true },
    )
  }

  /** Made for the few whose list is opened: every post on the screen has counters. */
  get commentedUsers(): CommentedUsersList {
    this.users ??= new CommentedUsersList(this.model, this.id)
    return this.users
  }

  /** What the record does not tell stays. */
  setFromApi(record: Wire.EntitySocialStatus): void {
    this.contentType = record.content_type ?? this.contentType
    this.likes = record.likes ?? this.likes
    this.comments = record.comments ?? this.comments
    this.liked = record.liked ?? this.liked
  }

  setLikeLoading(loading: boolean): void {
    this.likeLoading = loading
  }
}
