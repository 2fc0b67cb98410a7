import { makeAutoObservable } from 'mobx'
import { SocialContentType, type Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { ofService } from '../../core/failures'
import type { Root } from '../../core/Root'
import { dismissKeyboard } from '../../platform/keyboard'
import { strings } from '../../translations'
import { ProxyField } from '../kit/ProxyField'
import type { Comment } from './Comment'
import type { CommentsList } from './CommentsList'

export const MAX_MESSAGE_LENGTH = 200

/** What the user writes below a post: a comment, an answer, or another wording of their own. */
export class CommentsController {
  readonly model: Root
  readonly entityId: string
  readonly list: CommentsList
  readonly messageField: ProxyField

  constructor(model: Root, entityId: string) {
    this.model = model
    this.entityId = entityId
    this.list = model.entityComments.open(entityId)
    if (!this.draft.message?.trim()) model.commentDrafts.giveUp(entityId)
    makeAutoObservable(
      this,
      { model: false, entityId: false, list: false, messageField: false },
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

  private keep(draft: typeof this.draft): void {
    this.model.commentDrafts.keep(this.entityId, { ...this.draft, ...draft })
  }

  /** Of a comment that is there. */
  private get rewording() {
    const { rewording } = this.draft
    return this.list.has(rewording?.id ?? '') ? rewording : undefined
  }

  /** What was written is on its way, perhaps since an earlier look at these comments. */
  get sending(): boolean {
    return this.draft.sent !== undefined || this.rewording?.sent !== undefined
  }

  get isEdit(): boolean {
    return this.rewording !== undefined
  }

  /** The one that is answered or edited. */
  get comment(): Comment | undefined {
    return this.list.get(this.rewording?.id ?? this.draft.answered ?? '')
  }

  get message(): string {
    return (this.rewording ?? this.draft).message ?? ''
  }

  /** Turning away from the comment would lose something. What is on its way is not lost. */
  get hasMessageChanges(): boolean {
    const { rewording } = this
    return this.comment !== undefined && rewording?.message !== (rewording?.sent ?? this.comment.message)
  }

  /** Whoever finds other words goes on with them when they come back from another screen. */
  get hasChanges(): boolean {
    return this.isEdit && this.hasMessageChanges
  }

  onReply({ id, rootId }: Comment): void {
    this.turnTo({ rewording: undefined, answered: id, root: rootId || id })
  }

  onMessageEdit({ id, message }: Comment): void {
    this.turnTo({ rewording: { id, message } })
  }

  /** An answer that was begun waits below another wording, but that waits nowhere. */
  private turnTo(next: typeof this.draft): void {
    const turn = () => this.keep(next)
    if (this.hasChanges) appProvider.application.askBeforeReset('common.edit.reset', turn)
    else turn()
  }

  /** Leaves the answer or the edit, after a question where something would be lost. */
  onClear(): void {
    const question = this.isEdit ? 'common.edit.reset' : 'comment.reply.reset'
    if (this.hasMessageChanges) appProvider.application.askBeforeReset(question, this.clearComment)
    else this.clearComment()
  }

  clearComment(): void {
    if (this.isEdit) this.keep({ rewording: undefined })
    else this.model.commentDrafts.giveUp(this.entityId)
  }

  /** Whether the server has taken it. It stands in the list at once, and comes back into the field if it has to. */
  async onMessageAdd(): Promise<boolean> {
    if (!this.canSend) return false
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
    commentDrafts.send(entityId)
    // Otherwise a long thread would hide it.
    if (root) this.list.get(root)?.setShowFullAnswers(true)
    const isTaken = await sendComment(record)
    commentDrafts.settle(entityId, isTaken)
    if (!isTaken) return false
    if (!this.message && !this.comment) dismissKeyboard()
    await getEntityComments(entityId).catch(ofService())
    return true
  }

  /** Whoever has found better words meanwhile, or has turned to another comment, goes on with that. */
  async onCommentUpdate(): Promise<boolean> {
    const { comment, message } = this
    if (!comment || !this.canSend) return false
    const { id } = comment
    const sent = { id, message, tried: message }
    this.keep({ rewording: { ...sent, sent: message } })
    const isTaken = await appProvider.application.updateComment(comment, message)
    const { rewording } = this.draft
    const isSame = rewording?.id === id && rewording.message === message
    if (rewording && !(isTaken && isSame)) this.keep({ rewording: { ...rewording, sent: undefined } })
    else this.keep({ rewording: isTaken ? undefined : sent })
    if (isTaken && isSame) dismissKeyboard()
    return isTaken
  }

  /** One thing at a time. */
  private get canSend(): boolean {
    return !this.sending && this.messageField.isValid
  }

  setMessage(message: string): void {
    const { rewording } = this
    this.keep(rewording ? { rewording: { ...rewording, message } } : { message })
  }
}
