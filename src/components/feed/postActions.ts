import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import type { BackTarget } from '../../models/chats/CreateBrandConfig'
import type { News } from '../../models/feed/News'
import { PostCreateOrEditForm } from '../../models/feed/PostCreateOrEditForm'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { menuRow } from '../modals/menuRow'

export interface PostContext {
  item: News
  /** On whose page the post is shown. */
  pageSpace?: Space
  /** Where a complaint about it leads back to. */
  backTo: BackTarget
  /** Deletes the post where more than that has to happen. */
  onDeletePost?: () => unknown
}

/** Whoever runs the page or the author's space may change and delete the post. */
export const hasAdminRules = ({ item, pageSpace }: Pick<PostContext, 'item' | 'pageSpace'>): boolean =>
  Boolean(pageSpace?.hasAdminRules || item.space?.hasAdminRules)

export const confirmDeletion = ({ item, onDeletePost }: PostContext): void => {
  const { deletePost, model, showConfirmModal } = appProvider.application
  const remove = onDeletePost ?? (() => deletePost(item))
  showConfirmModal({
    title: strings('post.delete'),
    text: strings('post.delete.description'),
    confirmText: strings('common.delete'),
    holds: () => !item.isGone,
    onConfirm: () => unattended(model.deletions.run(`post ${item.id}`, async () => remove())),
  })
}

const edit = ({ item, pageSpace }: PostContext): void => {
  if (pageSpace && !item.space) item.setSpace(pageSpace)
  appProvider.application.navigateToCreateOrEditPostScreen(new PostCreateOrEditForm(item))
}

export const showPostMenu = (context: PostContext): void => {
  const { item, backTo } = context
  const { sharePost, navigateToComplaintScreen, showMenuModal } = appProvider.application
  const share = menuRow('common.share', () => sharePost(item))
  showMenuModal(() =>
    hasAdminRules(context)
      ? [
          share,
          ...(item.isRepost ? [] : [menuRow('common.edit', () => edit(context))]),
          menuRow('post.delete', () => confirmDeletion(context), true),
        ]
      : [
          share,
          menuRow('common.block', () => navigateToComplaintScreen(item, backTo, true)),
          menuRow('common.complain', () => navigateToComplaintScreen(item, backTo)),
        ],
  )
}

/** A double tap likes a post, and never takes a like back. */
export const likeOnce = (post: News): unknown => !post.liked && appProvider.application.setLike4Post(post)

/** Shows the photos and videos of a post on the whole screen. */
export const openMedia = ({ item, pageSpace }: PostContext, page: number): void => {
  const post = item.content.clone()
  const space = pageSpace ?? post.space
  if (space) appProvider.application.navigateToPostAttachments(post, space, page)
}
