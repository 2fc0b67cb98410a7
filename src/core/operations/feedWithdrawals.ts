import { ApiError } from '../../api/ApiError'
import type { Post4Export } from '../../api/records/feed'
import { SentPost } from '../../models/feed/SentPost'
import type { Withdrawal } from '../../models/feed/Withdrawals'
import { SingleCreation } from '../../models/SingleCreation'
import { isEqual } from '../../utils/isEqual'
import { operations, unattended } from './operations'

/** Milliseconds until the server is asked again. */
const AGAIN = 10_000

let cancelNextLook = () => {}

const unlessGone = (error: unknown): void => {
  if (!ApiError.isGone(error)) throw error
}

/** What a user gives up is not for others to read, whatever of it has arrived. */
export const feedWithdrawalsOperations = operations({
  withdraw(what: Omit<Withdrawal, 'userId'>): void {
    this.model.withdrawals.add({ ...what, userId: this.model.profile.id })
    this.settleWithdrawals()
  },

  /** Without an answer it is tried again, and once more whenever the application is opened. */
  settleWithdrawals(): void {
    const { profile, withdrawals } = this.model
    for (const withdrawal of withdrawals.begin(profile.id, this.epoch.signal))
      void this.settleWithdrawal(withdrawal)
  },

  async settleWithdrawal(withdrawal: Withdrawal): Promise<void> {
    const { withdrawals } = this.model
    const { attempt, before, change, uploads, files = [] } = withdrawal
    try {
      if (before) await this.restorePost(before, change)
      else if (attempt) await this.deleteSentPost(attempt)
      const unheard = uploads ? await this.findUploads(uploads) : []
      await Promise.all([...files, ...unheard].map(id => this.deletePostAttachment(id).catch(unlessGone)))
      withdrawals.drop(withdrawal)
      if (before?.id) unattended(this.getSinglePost(before.id))
    } catch (error) {
      if (!ApiError.isApiError(error)) throw error
      if (ApiError.isPassing(error)) {
        withdrawals.release(withdrawal)
        this.epoch.later(this.settleWithdrawals, AGAIN)
      } else {
        withdrawals.drop(withdrawal)
        this.showRefusal(error)
      }
    }
  },

  /**
   * A post that seemed lost may have arrived. Whoever sees it among the others is not to find it in the editor, too:
   * who resets it there takes it away from everybody. Nor is anybody to miss it in both places. A change that has
   * arrived would cover in its editor what others write later, and undo that when it is saved again.
   */
  async recognisePosts(): Promise<void> {
    cancelNextLook()
    const { unsure } = this.model.postDrafts
    let isOver = !unsure.some(({ mayArrive }) => mayArrive)
    try {
      for (const { place, clue, description, files, settle } of unsure) {
        const changed = clue.change && (await this.getSinglePost(place).catch(unlessGone))
        if (changed?.description === description && isEqual(changed.media.serverIds, files)) settle()
        for (const spaceId of clue.sent_by ?? []) {
          const found = await this.findSentPosts(clue.sent_date ?? 0, { spaceId })
          if (!found.some(post => post.description === description)) continue
          settle()
          this.readPostsOf(spaceId)
        }
      }
    } catch (error) {
      if (!ApiError.isApiError(error)) throw error
      isOver &&= !ApiError.isPassing(error)
    }
    if (!isOver) cancelNextLook = this.epoch.later(() => void this.recognisePosts(), AGAIN)
  },

  /** It may still be on its way. */
  async deleteSentPost(attempt: unknown): Promise<void> {
    const creation = new SingleCreation(SentPost)
    creation.load(attempt)
    await creation.find(async ({ sent_date = 0, sent_by = [] }) => {
      const found = await Promise.all(sent_by.map(spaceId => this.findSentPosts(sent_date, { spaceId })))
      for (const { id } of found.flat()) {
        await this.api.call('deletePost', { id }).catch(unlessGone)
        this.forgetPost(id)
      }
      return found.flat().length > 0
    })
  },

  async findUploads({ postId = '', timestamps = [] }: NonNullable<Withdrawal['uploads']>): Promise<string[]> {
    const post = await this.api.call('getPost', { postId }).catch(unlessGone)
    const found = post?.attachments?.filter(({ timestamp }) => timestamp && timestamps.includes(timestamp))
    return found?.map(({ id }) => id) ?? []
  },

  /** What was given up in a post is undone before that is changed again: later it may be just what the user wants. */
  async restoreBeforeChange(postId: string): Promise<void> {
    const { profile, withdrawals } = this.model
    for (const withdrawal of withdrawals.changesOf(profile.id, postId)) {
      await this.restorePost(withdrawal.before, withdrawal.change)
      withdrawals.setRestored(withdrawal)
    }
  },

  /** Others may have changed it since. Only what is there as the user has sent it becomes what it was. */
  async restorePost(earlier: Withdrawal['before'], change: Withdrawal['change']): Promise<void> {
    const before = earlier as Post4Export & { id: string }
    const now = await this.api.call('getPost', { postId: before.id }).catch(unlessGone)
    const files = now?.attachments?.map(({ id }) => id) ?? []
    const hasText = now?.description === change?.description
    const hasFiles = isEqual(files, change?.attachment_ids)
    if (!now || !(hasText || hasFiles)) return
    const post = {
      ...before,
      // The server leaves the mentions as they are where none are sent.
      ...(!hasText && { description: now.description ?? '', mentions: [] }),
      ...(!hasFiles && { attachment_ids: files }),
    }
    // What never arrived leaves nothing to undo, and others may be saving the post by now.
    if (post.description === now.description && isEqual(post.attachment_ids, files)) return
    await this.api.call('updatePost', { post }).catch(unlessGone)
  },
})
