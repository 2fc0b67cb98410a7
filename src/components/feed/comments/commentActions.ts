/*
 * Opens a menu for a comment, where editing and replying go straight to the controller and
 * deleting asks for confirmation first.
 */
import { appProvider } from '../../../core/appProvider'
import type { Comment } from '../../../models/feed/Comment'
import type { CommentsController } from '../../../models/feed/CommentsController'
import { strings } from '../../../translations'
import { menuRow } from '../../modals/menuRow'

/** What the user can do with a comment of their own. */
export const showCommentMenu = (comment: Comment, ctrl: CommentsController): void => {
  const { model, showMenuModal, showConfirmModal, removeComment } = appProvider.application
  const remove = () =>
    showConfirmModal({
      title: strings('comment.delete'),
      text: strings('comment.delete.description'),
      confirmText: strings('common.delete'),
      // A function and not a value, so that it gives the current state whenever it is called.
      holds: () => !comment.isDeleted,
      // Uses the same key as the comment's row passes to `leaving`, so keep the two alike.
      onConfirm: () => void model.deletions.run(`comment ${comment.id}`, () => removeComment(comment)),
    })
  showMenuModal([
    menuRow('common.edit', () => ctrl.onMessageEdit(comment)),
    menuRow('common.reply', () => ctrl.onReply(comment)),
    menuRow('common.delete', remove, true),
  ])
}
