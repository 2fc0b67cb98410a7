import { appProvider } from '../../../core/appProvider'
import type { Comment } from '../../../models/feed/Comment'
import type { CommentsController } from '../../../models/feed/CommentsController'
import type { ModalMenuItem } from '../../../models/kit/ModalMenuItem'
import { strings } from '../../../translations'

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
  const remove = () =>
    showConfirmModal({
      title: strings('comment.delete'),
      text: strings('comment.delete.description'),
      confirmText: strings('common.delete'),
      onConfirm: () => void removeComment(comment),
    })
  showMenuModal([
    row('common.edit', () => ctrl.onMessageEdit(comment)),
    row('common.reply', () => ctrl.onReply(comment)),
    row('common.delete', remove, true),
  ])
}
