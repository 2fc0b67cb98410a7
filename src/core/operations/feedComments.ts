import { ApiError } from '../../api/ApiError'
import { SocialContentType, type Wire } from '../../api/ServerTypes'
import { decodeDate } from '../../models/decodeDate'
import type { Comment } from '../../models/feed/Comment'
import type { CommentClue } from '../../models/feed/CommentDrafts'
import type { CommentedUsersList } from '../../models/feed/CommentedUsersList'
import { CommentsController } from '../../models/feed/CommentsController'
import { LikedUsersList } from '../../models/feed/LikedUsersList'
import type { News } from '../../models/feed/News'
import { strings } from '../../translations'
import { AppScreens } from '../AppScreens'
import { asOf, thisMoment } from '../lateAnswers'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

/** Read for many posts at once: everything that somebody waits for overtakes it. */
const BACKGROUND = { background: true }

/** So many people are asked for at once: their ids stand in the address of the request. */
const PEOPLE_AT_ONCE = 100

/** What people say about a post, how many like it, and who they are. */
export const feedCommentsOperations = operations({
  navigateToCommentsScreen(entityId: string): void {
    const ctrl = new CommentsController(this.model, entityId)
    unattended(this.getEntityComments(entityId))
    this.navigate(AppScreens.CommentsScreen, { ctrl, key: entityId })
  },

  navigateToLikedUsersList(postId: string): void {
    if (!postId) return
    const list = new LikedUsersList(this.model, postId)
    unattended(this.getLikedUsers(list))
    const emptyTitle = strings('likes.list.empty')
    this.navigate(AppScreens.UsersListScreen, { title: strings('likes.list'), emptyTitle, list })
  },

  navigateToCommentedUsersList({ commentedUsers: list }: News): void {
    unattended(this.getEntityCommentedUsers(list))
    const emptyTitle = strings('comment.list.empty')
    this.navigate(AppScreens.UsersListScreen, { title: strings('comment.list'), emptyTitle, list })
  },

  /** The counters and first comments of posts that have just been read. */
  getSocialStatus4PostsList(postIds: readonly string[]): void {
    for (const id of postIds) unattended(this.getPostSocialStatus(id))
  },

  async getPostSocialStatus(postId: string): Promise<void> {
    await this.getEntitySocialStatus(postId, ({ comments }) =>
      this.model.posts.get(postId)?.setCommentsCount(comments),
    )
    if (this.model.posts.get(postId)?.commentsCount) await this.getEntityCommentsLazy(postId)
  },

  async getEntitySocialStatus(
    entityId: string,
    take: (status: Wire.EntitySocialStatus) => void,
  ): Promise<void> {
    const moment = thisMoment()
    const status = await this.api.call('getEntitySocialStatus', { entityId }, BACKGROUND)
    asOf(moment, () => take(status))
  },

  /** For the card of a post, which shows the first one. */
  async getEntityCommentsLazy(entityId: string): Promise<void> {
    if (!this.model.entityComments.get(entityId)?.firstComment)
      await this.getEntityComments(entityId, BACKGROUND)
  },

  /** For those that have come into view: a post may have thousands. */
  getSocialStatus4EntitiesList(comments: readonly Comment[]): void {
    for (const { id, isDeleted, setLikesFromApi } of comments)
      if (id && !isDeleted) unattended(this.getEntitySocialStatus(id, setLikesFromApi))
  },

  async getEntityComments(entityId: string, options?: typeof BACKGROUND): Promise<void> {
    const list = this.model.entityComments.open(entityId)
    const request = this.api.call('getEntityComments', { entityId }, options)
    await loadInto(list, request, ({ comments = [] }) => {
      list.setFromApi(comments)
      this.model.commentDrafts.recognise(entityId, list)
      unattended(this.getCommentAuthors(comments, options))
    }).catch(error => {
      if (ApiError.isGone(error)) {
        list.setPostGone()
        // Then it is gone from everywhere else, too.
        unattended(this.getSinglePost(entityId))
      }
      throw error
    })
    // Whoever reads them all sees how many there are by now.
    if (options !== BACKGROUND) unattended(this.getPostSocialStatus(entityId))
  },

  /** People comment as themselves. They may have another name since then, or none any more. */
  async getCommentAuthors(comments: readonly Wire.Comment[], options?: typeof BACKGROUND): Promise<void> {
    const pages = new Map(comments.map(({ user_id = '', space_id }) => [user_id, space_id]))
    pages.delete('')
    const users = await this.getUsersByIds([...pages.keys()], options)
    for (const user of users) this.model.spaces.addPerson(user, pages.get(user.id))?.setUserId(user.id)
  },

  /** However many they are, and however often each is named. */
  async getUsersByIds(userIds: readonly string[], options?: typeof BACKGROUND): Promise<Wire.User4Lists[]> {
    const ids = [...new Set(userIds)]
    const groups = Array.from({ length: Math.ceil(ids.length / PEOPLE_AT_ONCE) }, (_, at) =>
      ids.slice(at * PEOPLE_AT_ONCE, (at + 1) * PEOPLE_AT_ONCE),
    )
    const ask = (group: string[]) => this.api.call('getUsersById', { userIds: group }, options)
    return (await Promise.all(groups.map(ask))).flat()
  },

  /** Whether the server has taken the comment. It stands in its list until the server refuses it. */
  async sendComment(comment: Wire.Comment4Export): Promise<boolean> {
    const { content_id } = comment
    const list = this.model.entityComments.open(content_id)
    const creation = this.model.commentDrafts.creationOf(content_id)
    // Whoever answers somebody else now says something else, and waits for nothing.
    if (creation.clue?.root !== list.clueOf(comment).root) creation.setClue()
    const sent = list.addSent(comment, creation.clue)
    try {
      const sending = creation.make(
        clue => this.findSentComment(comment, clue),
        () => list.clueOf(comment),
        async () => {
          const answer = await this.api.call('sendComment', comment)
          this.countComments(content_id, answer?.comments)
        },
      )
      await this.orRead(sending, () => this.getEntityComments(content_id))
      sent.isTaken = true
      return true
    } catch (error) {
      list.dropSent(sent)
      this.tellCommentRefusal(error, content_id)
      return false
    }
  },

  /** The user has changed how many there are. */
  countComments(postId: string, count?: number): void {
    const post = this.model.posts.get(postId)
    post?.setCommentsCount(count)
    post?.noteChange()
  },

  /** What an earlier attempt has made gets the words that the user has found since. */
  async findSentComment(comment: Wire.Comment4Export, clue: CommentClue): Promise<Comment | undefined> {
    const { content_id: entityId, comment: text } = comment
    const list = this.model.entityComments.open(entityId)
    const { comments = [] } = await this.api.call('getEntityComments', { entityId })
    list.setFromApi(comments)
    const made = list.find({ ...clue, message: text }) ?? list.find(clue)
    if (made && made.message !== text) await this.rewordComment(made, text)
    if (made) unattended(this.getPostSocialStatus(entityId))
    return made
  },

  /** Whoever has gone on is told what it was about. */
  tellCommentRefusal(error: unknown, postId = ''): void {
    const isHere = this.model.appCtrl?.currentScreen === AppScreens.CommentsScreen
    if (postId && ApiError.isGone(error)) this.showPostRefusal(error, postId)
    else this.showRefusal(error, isHere ? '' : strings('common.comment'))
  },

  async rewordComment(comment: Comment, text: string): Promise<void> {
    const answer = await this.api.call('updateComment', { comment: text, comment_id: comment.id })
    comment.setMessage(text)
    comment.setUpdatedAt(decodeDate(answer?.updated_at) || this.api.now)
  },

  async updateComment(comment: Comment, text: string): Promise<boolean> {
    const read = () => this.getEntityComments(comment.entityId)
    try {
      await this.confirmed(this.rewordComment(comment, text), read, () => comment.message === text)
      return true
    } catch (error) {
      this.tellCommentRefusal(error)
      return false
    }
  },

  async removeComment(comment: Comment): Promise<void> {
    const { id, entityId, entityType } = comment
    const removal = { comment_id: Number(id), content_type: entityType, content_id: entityId }
    const read = () => this.getEntityComments(entityId)
    try {
      const removed = this.api.call('removeComment', removal)
      const answer = await this.confirmed(removed, read, () => comment.isDeleted)
      this.countComments(entityId, answer?.comments_count)
      comment.setDeleted()
    } catch (error) {
      this.showRefusal(error)
    }
  },

  /** The like of a comment. A post has its own: `setLike4Post`. */
  async setEntityLike(comment: Comment): Promise<void> {
    const content = { content_type: SocialContentType.PostComment, content_id: comment.id }
    await this.toggleLike(
      comment,
      liked => this.api.call('setEntityLike', { liked, ...content }),
      () => this.getEntitySocialStatus(comment.id, comment.setLikesFromApi),
    )
  },

  /** Nothing changes on the screen until the server has it, so a second tap meanwhile means nothing. */
  async toggleLike(
    item: News | Comment,
    send: (liked: boolean) => Promise<Wire.SetLikeResponse | undefined>,
    read: () => Promise<unknown>,
  ): Promise<void> {
    if (item.likeLoading) return
    const liked = !item.liked
    item.setLikeLoading(true)
    try {
      const answer = await this.orRead(send(liked), read)
      item.setLikes(answer?.likes ?? item.likesCount + (liked ? 1 : -1), liked)
    } finally {
      item.setLikeLoading(false)
    }
  },

  async getLikedUsers(list: LikedUsersList): Promise<void> {
    const { postId } = list
    await loadInto(list, this.api.call('getLikedUsers', { postId }), likes =>
      list.syncFromApi(likes.map(({ id, user }) => ({ id, ...user }))),
    )
  },

  async getEntityCommentedUsers(list: CommentedUsersList): Promise<void> {
    const ask = async () => {
      const { commented_users = [] } = await this.api.call('getEntityCommentedUsers', {
        entityId: list.postId,
      })
      return this.getUsersByIds(commented_users.flatMap(({ user_id }) => user_id || []))
    }
    await loadInto(list, ask(), users => list.syncFromApi(users))
  },

  async getMentionsSuggestions(keyword: string): Promise<void> {
    const { mentions } = this.model
    await loadInto(mentions, this.api.call('getMentionSuggestions', { keyword }), mentions.setFromApi)
  },
})
