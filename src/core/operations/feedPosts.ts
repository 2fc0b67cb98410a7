import { ApiError } from '../../api/ApiError'
import type { Post4Export } from '../../api/records/feed'
import { number } from '../../api/records/shape'
import type { Wire } from '../../api/ServerTypes'
import { decodeDate } from '../../models/decodeDate'
import type { News } from '../../models/feed/News'
import type { PostCreateOrEditForm } from '../../models/feed/PostCreateOrEditForm'
import type { PostMedia } from '../../models/feed/PostMedia'
import type { SentPost } from '../../models/feed/SentPost'
import { fromNowOn, mayArriveTwice } from '../../models/SingleCreation'
import type { Space } from '../../models/spaces/Space'
import { deepLinks } from '../../platform/deepLinks'
import { strings } from '../../translations'
import { isEqual } from '../../utils/isEqual'
import { AppScreens } from '../AppScreens'
import { ofService } from '../failures'
import { asOf, thisMoment } from '../lateAnswers'
import { operations, unattended } from './operations'

/** What people do with a post, and what its author does. */
export const feedPostsOperations = operations({
  /** Opens a post that somebody has shared or a message tells of, once it is there. */
  navigateToPost(postId: string): void {
    if (postId && this.model.session.isAuthorized) void this.openPost(postId)
  },

  /** A message that was tapped is gone, and nobody can tap it again: without a network the post opens later. */
  async openPost(postId: string): Promise<void> {
    const isStillHere = this.watcherOfCurrent()
    const open = (post: News) => {
      if (post.isGone) return this.showPostGone(postId)
      this.model.inviteCtrl.setNews(post)
      this.navigate(AppScreens.SingleNewsScreen, { post, key: post.id })
    }
    const opening = this.openAfter(this.getSinglePost(postId), open)
    try {
      await this.missedReads.orAgain(opening, () => {
        if (isStillHere()) void this.openPost(postId)
      })
    } catch (error) {
      this.showPostRefusal(error, postId)
    }
  },

  navigateToPostAttachments(post: News, space: Space | undefined, index: number): void {
    this.navigate(AppScreens.PostAttachmentsScreen, { post, space, index })
  },

  navigateToCreateOrEditPostScreen(form: PostCreateOrEditForm): void {
    const sending = this.model.postDrafts.findSending(form)
    if (sending) form.destroy()
    // The feed may have been read long ago.
    else if (!form.isNew) unattended(this.getSinglePost(form.post.id))
    this.navigate(AppScreens.CreateOrEditPost, { form: sending ?? form })
  },

  /** Brings a post up to date wherever it stands. */
  async getSinglePost(postId: string): Promise<News> {
    const { posts } = this.model
    const moment = thisMoment()
    const record = await this.api.call('getPost', { postId }).catch(error => {
      if (ApiError.isGone(error)) this.forgetPost(postId)
      throw error
    })
    const post = asOf(moment, () => posts.addFromApi(record))
    if (record.space?.deleted) this.forgetPost(post.id)
    else this.getSocialStatus4PostsList([post.id])
    return post
  },

  async createOrUpdatePost(
    form: PostCreateOrEditForm,
    spaceId: string,
    tabId?: string,
  ): Promise<Wire.Post | undefined> {
    const { creation, isNew, mentionCtrl } = form
    if (!isNew) {
      await this.restoreBeforeChange(form.post.id)
      // What others have changed since the editor opened goes into it, and is not undone.
      await this.getSinglePost(form.post.id)
    }
    const post = form.post.export(form.hasChangeMentions ? mentionCtrl.mentions4Export : [])
    const update = (id: string) => this.updatePost({ ...post, id })
    const sent_date = form.post.insertedAt
    if (!isNew)
      return creation.make(
        mayArriveTwice,
        () => ({ sent_date, change: post }),
        () => update(form.post.id),
      )
    const create = () => this.api.call('createPost', { post, spaceId, tabId })
    const look = async ({ sent_by = [] }: SentPost) => {
      const find = async () => (await this.findSentPosts(sent_date, { spaceId, tabId }))[0]
      const sent = await find()
      // What was changed since then is missing there.
      const updated = sent && { ...sent, ...(await update(sent.id)) }
      const others = sent_by.filter(id => id !== spaceId)
      const copies = await Promise.all(others.map(id => this.findSentPosts(sent_date, { spaceId: id })))
      const inOtherNames = copies.flat()
      if (!inOtherNames.length) return updated
      // No post can change its author. The files belong to the new one before the old one goes.
      creation.setClue({ sent_date, sent_by: [...others, spaceId] })
      const moved = updated ?? (await create()) ?? (await find())
      for (const { id } of inOtherNames) {
        await this.api.call('deletePost', { id })
        this.forgetPost(id)
      }
      return moved
    }
    // What seemed not to be there may only have been late.
    const clueOf = () => ({
      sent_date,
      sent_by: [...new Set([...(creation.clue?.sent_by ?? []), spaceId])],
    })
    return creation.make(look, clueOf, create)
  },

  updatePost(post: Post4Export & { id: string }): Promise<Wire.Post | undefined> {
    return this.confirmed(
      this.api.call('updatePost', { post }),
      () => this.getSinglePost(post.id),
      ({ description, media }) =>
        description === post.description && isEqual(media.serverIds, post.attachment_ids),
    )
  },

  /** The dates of two posts never agree to the millisecond. A space that is gone has taken its posts along. */
  async findSentPosts(date: number, place: { spaceId: string; tabId?: string }): Promise<Wire.Post[]> {
    const posts = await this.api.call('getSpaceNews', place).catch((error): Wire.Post[] => {
      if (ApiError.isGone(error)) return []
      throw error
    })
    return posts.filter(({ data }) => decodeDate(data?.date) === date)
  },

  /** When it fails, the user hears why. */
  async deletePost(post: News): Promise<void> {
    const read = () => this.getSinglePost(post.id).catch(ofService())
    try {
      await this.confirmed(this.api.call('deletePost', { id: post.id }), read, () => post.isGone)
    } catch (error) {
      this.showRefusal(error)
      throw error
    }
    post.decrementRepostsCount()
    this.forgetPost(post.id)
    // Otherwise its next page, which begins earlier now, would leave one out.
    if (this.model.mainNewsList.has(post.id)) unattended(this.getMainNews('again'))
  },

  /** It is gone for everybody, so nothing shows it any longer. */
  forgetPost(id: string): void {
    const { posts, entityComments, commentDrafts } = this.model
    posts.setGone(id)
    entityComments.get(id)?.setPostGone()
    commentDrafts.drop(id)
  },

  /** The posts of a space go with it. */
  forgetPostsOf(spaceId: string): void {
    for (const { id, space } of this.model.posts.list) if (space?.id === spaceId) this.forgetPost(id)
  },

  /** Says why something could not be done with a post. One that is gone disappears. */
  showPostRefusal(error: unknown, id: string): void {
    if (ApiError.isGone(error)) this.showPostGone(id)
    else this.showRefusal(error)
  },

  showPostGone(id: string): void {
    this.forgetPost(id)
    this.showSnackMessageWithCloseIcon(strings('post.error'))
  },

  /** Whether it was reposted. The user hears why not. */
  async makeRepost(postId: string, spaceId: string): Promise<boolean> {
    if (!spaceId) return false
    const creation = this.model.attempts.open(`repost of ${postId} by ${spaceId}`, number)
    const closePicker = this.modal.closerOfCurrent()
    const read = () => {
      this.readPostsOf(spaceId)
      // It counts its reposts.
      return this.getSinglePost(postId)
    }
    try {
      const reposting = creation.make(
        since => this.isReposted({ postId, spaceId, since }),
        fromNowOn,
        () => this.createRepost(postId, spaceId),
      )
      await this.thenRead(reposting, read)
      return true
    } catch (error) {
      this.showPostRefusal(error, postId)
      return false
    } finally {
      closePicker()
    }
  },

  createRepost(postId: string, spaceId: string): Promise<void> {
    return this.api.call('createRepost', { postId, spaceId })
  },

  async isReposted(repost: { postId: string; spaceId: string; since: number }): Promise<boolean> {
    const { postId, spaceId, since } = repost
    const [posts, post] = await Promise.all([
      this.api.call('getSpaceNews', { spaceId }),
      this.api.call('getPost', { postId }),
    ])
    // Whoever reposts a repost shares what that shows.
    const shared = [postId, post.original_post?.id]
    return posts.some(
      ({ original_post: original, inserted_at }) =>
        original && shared.includes(original.id) && decodeDate(inserted_at) >= since,
    )
  },

  /** Hands a link to the post over to another application. */
  async sharePost({ id }: News): Promise<void> {
    const { id: userId } = this.model.profile
    try {
      const link = deepLinks.createLink(`${userId}-${id}`, { newsId: id, userId })
      await this.shareAfter(link.then(text => ({ text })))
    } catch (error) {
      this.logger.error('A post could not be shared', error)
    }
  },

  async setLike4Post(post: News): Promise<void> {
    try {
      await this.toggleLike(
        post,
        liked => this.api.call('setLike', { post_id: post.id, liked }),
        () => this.getSinglePost(post.id),
      )
    } catch (error) {
      if (!ApiError.isGone(error)) throw error
      this.showPostRefusal(error, post.id)
    }
  },

  createPostAttachment(media: PostMedia, postId: string): Promise<Wire.PostAttachment> {
    const { url: uri, mimeType: type, filename: name, timestamp } = media
    const attachment = { uri, type, name }
    const onProgress = (sent: number, total: number) => media.setUploadProgress(total ? sent / total : 0)
    return this.api.call('createPostAttachment', { attachment, postId, timestamp }, { onProgress })
  },

  deletePostAttachment(id: string): Promise<void> {
    return this.api.call('deletePostAttachment', { id })
  },

  showChoosePlaceForRepostModal(post: News): void {
    unattended(this.getAllMySpaces())
    this.modal.show(this.modalRenderers.choosePlaceForRepostModal(this.modal, post))
  },

  showChooseAuthorModal(form: PostCreateOrEditForm): void {
    unattended(this.getAllMySpaces())
    this.modal.show(this.modalRenderers.changePostAuthor(this.modal, form))
  },
})
