import { ApiError } from '../../api/ApiError'
import { SpaceType, type Wire } from '../../api/ServerTypes'
import type { Comment } from '../../models/feed/Comment'
import type { CommentClue } from '../../models/feed/CommentDrafts'
import { CommentsController } from '../../models/feed/CommentsController'
import { LikedUsersList } from '../../models/feed/LikedUsersList'
import type { SocialCountersEntity } from '../../models/feed/SocialCountersEntity'
import { strings } from '../../translations'
import { withValue } from '../../translations/withMark'
import { AppScreens } from '../AppScreens'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

/** Read for many posts at once: everything that somebody waits for overtakes it. */
const BACKGROUND = { background: true }

/** What people say about a post, how many like it, and who they are. */
export const feedCommentsOperations = operations({
  navigateToCommentsScreen(entityId: string): void {
    const ctrl = new CommentsController(this.model, entityId)
    unattended(this.getEntityComments(entityId))
    this.navigate(AppScreens.CommentsScreen, { ctrl })
  },

  navigateToLikedUsersList(postId: string): void {
    if (!postId) return
    const list = new LikedUsersList(this.model, postId)
    unattended(this.getLikedUsers(list))
    const emptyTitle = strings('likes.list.empty')
    this.navigate(AppScreens.UsersListScreen, { title: strings('likes.list'), emptyTitle, list })
  },

  navigateToCommentedUsersList(entityId: string): void {
    const counters = this.model.socialCountersList.get(entityId)
    if (!counters) return
    unattended(this.getEntityCommentedUsers(entityId))
    const emptyTitle = strings('comment.list.empty')
    const list = counters.commentedUsers
    this.navigate(AppScreens.UsersListScreen, { title: strings('comment.list'), emptyTitle, list })
  },

  /** The counters and first comments of posts that have just been read. */
  getSocialStatus4PostsList(postIds: readonly string[]): void {
    for (const id of postIds) unattended(this.getPostSocialStatus(id))
  },

  async getPostSocialStatus(postId: string): Promise<void> {
    await this.getEntitySocialStatus(postId)
    const { socialCountersList, entityComments } = this.model
    if (socialCountersList.get(postId)?.comments && !entityComments.get(postId)?.firstComment)
      await this.loadComments(postId, BACKGROUND)
  },

  async getEntitySocialStatus(entityId: string): Promise<void> {
    const status = await this.api.call('getEntitySocialStatus', { entityId }, BACKGROUND)
    this.model.socialCountersList.addFromApi(entityId, status)
  },

  /** The comments of a post, each with its likes. */
  async getEntityComments(entityId: string): Promise<void> {
    const comments = await this.loadComments(entityId)
    for (const { comment_id, is_deleted } of comments)
      if (!is_deleted) unattended(this.getEntitySocialStatus(String(comment_id)))
  },

  async loadComments(entityId: string, options?: typeof BACKGROUND): Promise<readonly Wire.Comment[]> {
    const list = this.model.entityComments.open(entityId)
    let taken: readonly Wire.Comment[] = []
    const request = this.api.call('getEntityComments', { entityId }, options)
    await loadInto(list, request, ({ comments = [] }) => {
      list.setFromApi(comments)
      this.model.commentDrafts.recognise(entityId, clue => list.find(clue) !== undefined)
      taken = comments
    }).catch(error => {
      if (ApiError.isGone(error)) list.setPostGone()
      throw error
    })
    unattended(this.getCommentAuthors(taken))
    return taken
  },

  /** People comment as themselves, so one question brings the pages of them all. */
  async getCommentAuthors(comments: readonly Wire.Comment[]): Promise<void> {
    const { spaces } = this.model
    const unknown = comments.filter(({ space_id }) => space_id && !spaces.has(space_id))
    const ids = new Set(unknown.flatMap(({ user_id }) => user_id || []))
    if (ids.size === 0) return
    const users = await this.getUsersByIds([...ids])
    spaces.addMissing(
      users.flatMap(({ profile_space: page }) => (page ? { ...page, type: SpaceType.SelfEmployed } : [])),
    )
  },

  getUsersByIds(userIds: string[]): Promise<Wire.User4Lists[]> {
    return this.api.call('getUsersById', { userIds }, BACKGROUND)
  },

  /** Whether the server has taken the comment. It stands in its list until the server refuses it. */
  async sendComment(comment: Wire.Comment4Export): Promise<boolean> {
    const { content_id, content_type } = comment
    const list = this.model.entityComments.open(content_id)
    const creation = this.model.commentDrafts.creationOf(content_id)
    const sent = list.addSent(comment, creation.clue)
    this.hideRefusal()
    try {
      if (await creation.find(clue => this.findSentComment(comment, clue)))
        unattended(this.getEntitySocialStatus(content_id))
      else {
        const clue = list.clueOf(comment)
        const answer = await creation.make(clue, () => this.api.call('sendComment', comment))
        this.model.socialCountersList.addFromApi(content_id, { ...answer, content_type })
      }
      sent.isTaken = true
      return true
    } catch (error) {
      list.dropSent(sent)
      this.tellCommentRefusal(error, content_id)
      return false
    }
  },

  /** What an earlier attempt has made gets the words that the user has found since. */
  async findSentComment(comment: Wire.Comment4Export, clue: CommentClue): Promise<Comment | undefined> {
    const { content_id: entityId, comment: text } = comment
    const list = this.model.entityComments.open(entityId)
    const { comments = [] } = await this.api.call('getEntityComments', { entityId })
    list.setFromApi(comments)
    // Whoever answers somebody else now says something else.
    if (list.clueOf(comment).root !== clue.root) return undefined
    const made = list.find({ ...clue, message: text }) ?? list.find(clue)
    if (made && made.message !== text) await this.rewordComment(made, text)
    return made
  },

  /** Whoever has gone on is told what it was about. */
  tellCommentRefusal(error: unknown, postId = ''): void {
    const isGone = postId !== '' && ApiError.isGone(error)
    if (
      isGone ||
      !ApiError.isApiError(error) ||
      this.model.appCtrl?.currentScreen === AppScreens.CommentsScreen
    )
      this.showPostRefusal(error, postId)
    else this.showSnackMessageWithCloseIcon(withValue(strings('common.comment'), this.reasonOf(error)))
  },

  async rewordComment(comment: Comment, text: string): Promise<void> {
    const answer = await this.api.call('updateComment', { comment: text, comment_id: comment.id })
    comment.setMessage(text)
    comment.setUpdatedAt(answer?.updated_at ?? Date.now())
  },

  async updateComment(comment: Comment, text: string): Promise<boolean> {
    try {
      await this.rewordComment(comment, text)
      return true
    } catch (error) {
      this.tellCommentRefusal(error)
      return false
    }
  },

  async removeComment({ id, entityId, entityType, setDeleted }: Comment): Promise<void> {
    const removal = { comment_id: Number(id), content_type: entityType, content_id: entityId }
    try {
      const answer = await this.api.call('removeComment', removal)
      this.model.socialCountersList.addFromApi(entityId, { comments: answer?.comments_count })
      setDeleted()
    } catch (error) {
      this.showRefusal(error)
    }
  },

  /** The like of a comment. A post has its own: `setLike4Post`. */
  async setEntityLike(counters: SocialCountersEntity): Promise<void> {
    if (counters.likeLoading) return
    const { id, contentType = 'post' } = counters
    const liked = !counters.liked
    counters.setLikeLoading(true)
    try {
      const like = { liked, content_type: contentType, content_id: id }
      const answer = await this.api.call('setEntityLike', like)
      const likes = answer?.likes ?? counters.likes + (liked ? 1 : -1)
      this.model.socialCountersList.addFromApi(id, { content_type: contentType, likes, liked })
    } finally {
      counters.setLikeLoading(false)
    }
  },

  async getLikedUsers(list: LikedUsersList): Promise<void> {
    const { postId } = list
    await loadInto(list, this.api.call('getLikedUsers', { postId }), likes =>
      list.syncFromApi(likes.map(({ id, user }) => ({ id, ...user }))),
    )
  },

  async getEntityCommentedUsers(entityId: string): Promise<void> {
    const list = this.model.socialCountersList.get(entityId)?.commentedUsers
    if (!list) return
    const ask = async () => {
      const { commented_users = [] } = await this.api.call('getEntityCommentedUsers', { entityId })
      const ids = new Set(commented_users.flatMap(({ user_id }) => user_id || []))
      return ids.size ? this.getUsersByIds([...ids]) : []
    }
    await loadInto(list, ask(), users => list.syncFromApi(users))
  },

  async getMentionsSuggestions(keyword: string): Promise<void> {
    const { mentions } = this.model
    await loadInto(mentions, this.api.call('getMentionSuggestions', { keyword }), mentions.setFromApi)
  },
})
