import { makeAutoObservable, observableRef } from 'mobx'
import { SocialContentType, type Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { ofService } from '../../core/failures'
import type { Root } from '../../core/Root'
import { dismissKeyboard } from '../../platform/keyboard'
import { strings } from '../../translations'
import { ProxyField } from '../kit/ProxyField'
import type { Comment } from './Comment'
import type { CommentsList } from './CommentsList'

const MAX_MESSAGE_LENGTH = 200

/** What the user writes below a post: a comment, an answer, or another wording of their own. */
export class CommentsController {
  readonly model: Root
  readonly entityId: string
  readonly list: CommentsList
  /** The comment that gets another wording. What else is being written waits among the drafts. */
  private edited?: Comment = undefined
  private wording = ''
  private isSending = false
  readonly messageField: ProxyField

  constructor(model: Root, entityId: string) {
    this.model = model
    this.entityId = entityId
    this.list = model.entityComments.open(entityId)
    if (!this.draft.message?.trim()) model.commentDrafts.giveUp(entityId)
    makeAutoObservable<this, 'edited'>(
      this,
      { model: false, entityId: false, list: false, edited: observableRef, messageField: false },
      { autoBind: true },
    )
    this.messageField = new ProxyField({
      getter: () => this.message,
      setter: this.setMessage,
      validator: text =>
        text.trim() && text.length <= MAX_MESSAGE_LENGTH ? undefined : strings('verification.require.error'),
    })
  }

  /** The same wherever the comments of this post are open. */
  private get draft() {
    return this.model.commentDrafts.get(this.entityId)
  }

  /** What was written is on its way, perhaps since an earlier look at these comments. */
  get loading(): boolean {
    return this.isSending || this.draft.sent !== undefined
  }

  get isEdit(): boolean {
    return this.edited !== undefined
  }

  /** The one that is answered or edited. */
  get comment(): Comment | undefined {
    return this.edited ?? this.list.get(this.draft.answered ?? '')
  }

  get message(): string {
    return this.edited ? this.wording : (this.draft.message ?? '')
  }

  get hasMessageChanges(): boolean {
    return this.comment !== undefined && (!this.isEdit || this.hasChanges)
  }

  /** Another wording is lost with its screen, and everything else is kept. */
  get hasChanges(): boolean {
    return this.edited !== undefined && this.wording !== this.edited.message
  }

  onReply(comment: Comment): void {
    this.edited = undefined
    const { id, rootId } = comment
    this.model.commentDrafts.keep(this.entityId, { ...this.draft, answered: id, root: rootId || id })
  }

  onMessageEdit(comment: Comment): void {
    this.edited = comment
    this.wording = comment.message
  }

  /** Leaves the answer or the edit, after a question where something would be lost. */
  onClear(): void {
    if (this.hasMessageChanges) this.ask(this.clearComment)
    else this.clearComment()
  }

  /** Goes back, after the same question. */
  onLeave(): void {
    const { navigateBack } = appProvider.application
    if (this.hasChanges) this.ask(() => navigateBack())
    else navigateBack()
  }

  private ask(onConfirm: () => void): void {
    appProvider.application.askBeforeReset(
      this.isEdit ? 'common.edit.reset' : 'comment.reply.reset',
      onConfirm,
    )
  }

  clearComment(): void {
    if (this.edited) this.edited = undefined
    else this.model.commentDrafts.giveUp(this.entityId)
  }

  /** Whether the server has taken it. It stands in the list at once, and comes back into the field if it has to. */
  async onMessageAdd(): Promise<boolean> {
    const { entityId, message } = this
    const { commentDrafts, profile } = this.model
    const { root } = this.draft
    const record: Wire.Comment4Export = {
      space_id: profile.profileSpaceId,
      content_id: entityId,
      content_type: SocialContentType.Post,
      comment: message,
      ...(root && { root_comment_id: Number(root) }),
    }
    const { getEntityComments, sendComment } = appProvider.application
    const isTaken = await this.send(async () => {
      commentDrafts.send(entityId)
      // Otherwise a long thread would hide it.
      if (root) this.list.get(root)?.setShowFullAnswers(true)
      const isTaken = await sendComment(record)
      commentDrafts.settle(entityId, isTaken)
      return isTaken
    })
    if (!isTaken) return false
    if (!this.message && !this.comment) dismissKeyboard()
    await getEntityComments(entityId).catch(ofService())
    return true
  }

  /** Whoever has found better words meanwhile, or has turned to another comment, goes on with that. */
  async onCommentUpdate(): Promise<boolean> {
    const { edited, wording } = this
    if (!edited || !(await this.send(() => appProvider.application.updateComment(edited, wording))))
      return false
    if (this.edited === edited && this.wording === wording) {
      this.clearComment()
      dismissKeyboard()
    }
    return true
  }

  /** One thing at a time. */
  private async send(send: () => Promise<boolean>): Promise<boolean> {
    if (this.loading || !this.messageField.isValid) return false
    this.setSending(true)
    try {
      return await send()
    } finally {
      this.setSending(false)
    }
  }

  setMessage(message: string): void {
    if (this.edited) this.wording = message
    else this.model.commentDrafts.keep(this.entityId, { ...this.draft, message })
  }

  private setSending(isSending: boolean): void {
    this.isSending = isSending
  }
}
