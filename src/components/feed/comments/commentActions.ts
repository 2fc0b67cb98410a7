import { appProvider } from '../../../core/appProvider'
import type { Comment } from '../../../models/feed/Comment'
import type { CommentsController } from '../../../models/feed/CommentsController'
import type { ModalMenuItem } from '../../../models/kit/ModalMenuItem'
import { focusInput } from '../../../platform/keyboard'
import { strings } from '../../../translations'

/** Whoever begins to answer or to edit goes on by writing. */
const write = ({ messageField }: CommentsController) => focusInput(messageField.inputRef)

export const replyTo = (comment: Comment, ctrl: CommentsController): void => {
  ctrl.onReply(comment)
  write(ctrl)
}

/** What the user can do with a comment of their own. */
export const showCommentMenu = (comment: Comment, ctrl: CommentsController): void => {
  const { modal, showMenuModal, showConfirmModal, removeComment } = appProvider.application
  const row = (title: string, run: () => void, warning = false): ModalMenuItem => ({
    title: strings(title),
    warning,
    onPress() {
      modal.hide()
      run()
    },
  })
  const edit = () => {
    ctrl.onMessageEdit(comment)
    write(ctrl)
  }
  const remove = () =>
    showConfirmModal({
      title: strings('comment.delete'),
      text: strings('comment.delete.description'),
      confirmText: strings('common.delete'),
      onConfirm: () => void removeComment(comment),
    })
  showMenuModal([
    row('common.edit', edit),
    row('common.reply', () => replyTo(comment, ctrl)),
    row('common.delete', remove, true),
  ])
}
