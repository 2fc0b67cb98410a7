import { makeAutoObservable, observableRef } from 'mobx'
import { SocialContentType, type Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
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
  /** The one that is answered or edited. */
  comment?: Comment = undefined
  message = ''
  isEdit = false
  /** What was being written when the user turned to the words of an older comment. */
  private laidAside?: { comment?: Comment; message: string } = undefined
  /** What was written is on its way. */
  loading = false
  readonly messageField: ProxyField

  constructor(model: Root, entityId: string) {
    this.model = model
    this.entityId = entityId
    this.list = model.entityComments.open(entityId)
    this.message = model.commentDrafts.get(entityId).message ?? ''
    makeAutoObservable<this, 'laidAside'>(
      this,
      {
        model: false,
        entityId: false,
        list: false,
        comment: observableRef,
        laidAside: false,
        messageField: false,
      },
      { autoBind: true },
    )
    this.messageField = new ProxyField({
      getter: () => this.message,
      setter: this.setMessage,
      validator: text =>
        text.trim() && text.length <= MAX_MESSAGE_LENGTH ? undefined : strings('verification.require.error'),
    })
    this.goOnAnswering()
  }

  /** What was left unsent may answer a comment that is still to be loaded. */
  goOnAnswering(): void {
    const { answered = '' } = this.model.commentDrafts.get(this.entityId)
    if (!this.isEdit) this.comment ??= this.list.get(answered)
  }

  /** Another wording of a comment is not kept: its old one still stands. */
  private keepDraft(): void {
    if (!this.isEdit) this.model.commentDrafts.keep(this.entityId, this.message, this.comment?.id)
  }

  get hasMessageChanges(): boolean {
    return this.comment !== undefined && (!this.isEdit || this.message !== this.comment.message)
  }

  onReply(comment: Comment): void {
    // What was typed to change another comment is no answer.
    if (this.isEdit) this.clearComment()
    this.comment = comment
    this.keepDraft()
  }

  onMessageEdit(comment: Comment): void {
    if (!this.isEdit) this.laidAside = { comment: this.comment, message: this.message }
    this.comment = comment
    this.isEdit = true
    this.message = comment.message
  }

  /** Leaves the answer or the edit, after a question where something would be lost. */
  onClear(): void {
    const of = this.isEdit ? 'common.edit.reset' : 'comment.reply.reset'
    if (!this.hasMessageChanges) this.clearComment()
    else
      appProvider.application.showConfirmModal({
        title: strings(of),
        text: strings(`${of}.description`),
        confirmText: strings('common.reset'),
        onConfirm: this.clearComment,
      })
  }

  clearComment(): void {
    const { comment, message = '' } = this.laidAside ?? {}
    this.laidAside = undefined
    this.comment = comment
    this.isEdit = false
    this.setMessage(message)
  }

  /** Whether the server has taken it. By then the list shows it too. */
  async onMessageAdd(): Promise<boolean> {
    const root = this.comment && (this.comment.rootId || this.comment.id)
    const record: Wire.Comment4Export = {
      space_id: this.model.profile.profileSpaceId,
      content_id: this.entityId,
      content_type: SocialContentType.Post,
      comment: this.message,
      ...(root && { root_comment_id: Number(root) }),
    }
    const { getEntityComments, sendComment } = appProvider.application
    if (!(await this.send(() => sendComment(record)))) return false
    // Otherwise a long thread would hide it.
    if (root) this.list.get(root)?.setShowFullAnswers(true)
    await getEntityComments(this.entityId).catch(() => {})
    return true
  }

  async onCommentUpdate(): Promise<boolean> {
    const { comment, message } = this
    return comment !== undefined && this.send(() => appProvider.application.updateComment(comment, message))
  }

  /** What was written stays until the server has it, and what is typed meanwhile begins the next comment. */
  private async send(send: () => Promise<boolean>): Promise<boolean> {
    if (this.loading || !this.messageField.isValid) return false
    const { message, comment, isEdit } = this
    this.setLoading(true)
    try {
      if (!(await send())) return false
      const hasTurned = this.comment !== comment || this.isEdit !== isEdit
      // Whoever has turned to another comment meanwhile goes on with that.
      if (hasTurned && this.isEdit) {
        if (!isEdit) {
          this.laidAside = undefined
          this.model.commentDrafts.keep(this.entityId, '')
        }
        return true
      }
      const next = this.message.startsWith(message) ? this.message.slice(message.length).trimStart() : ''
      if (!hasTurned) this.clearComment()
      if (next || hasTurned) this.setMessage(next)
      else dismissKeyboard()
      return true
    } finally {
      this.setLoading(false)
    }
  }

  setMessage(message: string): void {
    this.message = message
    this.keepDraft()
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }
}
