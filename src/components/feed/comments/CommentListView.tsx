/*
 * Lists the root comments of a post and, when there are none to show, says why. The controller's
 * list supplies both the comments and the flags for loading, failure and a post that is gone. The
 * same load function serves pulling down and the retry button.
 */
import { observer } from 'mobx-react-lite'
import type { Ref } from 'react'
import { StyleSheet } from 'react-native'
import { appProvider } from '../../../core/appProvider'
import { unattended } from '../../../core/operations/operations'
import { EmptyContentBlock } from '../../../elements/lists/EmptyContentBlock'
import type { ListHandle } from '../../../elements/lists/List'
import { ListLoader } from '../../../elements/lists/ListLoader'
import { RetryBlock } from '../../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../../elements/lists/ScrollListWithShadow'
import { useRefresh } from '../../../elements/lists/useRefresh'
import type { CommentsController } from '../../../models/feed/CommentsController'
import { strings } from '../../../translations'
import { ImageAssets } from '../../../utils/imageAssets'
import { Theme } from '../../../utils/theme'
import { CommentsListItem } from './CommentsListItem'

interface CommentListViewProps {
  ctrl: CommentsController
  /**
   * Passed on to the scrolling list, so that the parent can steer it.
   */
  ref?: Ref<ListHandle>
}

/** What people say about a post. */
export const CommentListView = observer(({ ctrl, ref }: CommentListViewProps) => {
  const { list, entityId } = ctrl
  // Pulling down hands the promise to useRefresh, whereas nobody waits for the one from the retry
  // button, which is why that one goes through unattended.
  const load = () => appProvider.application.getEntityComments(entityId)
  // If the post is gone, the data is emptied even when comments were loaded before, because the
  // notice stands in ListEmptyComponent and shows only for an empty list.
  return (
    <ScrollListWithShadow
      ref={ref}
      listType="FlatList"
      flatListProps={{
        ...useRefresh(load),
        data: list.isPostGone ? [] : list.rootComments,
        keyExtractor: ({ key }) => key,
        renderItem: ({ item }) => <CommentsListItem comment={item} ctrl={ctrl} />,
        contentContainerStyle: styles.content,
        showsVerticalScrollIndicator: false,
        overScrollMode: 'never',
        ListEmptyComponent: <Nothing ctrl={ctrl} onRetry={() => unattended(load())} />,
      }}
    />
  )
})

const Nothing = observer(({ ctrl, onRetry }: { ctrl: CommentsController; onRetry: () => void }) => {
  // The order of the checks decides when several flags are set. A gone post comes first, since
  // loading again would not help. Loading comes before failure, so a retry that sets loading shows
  // the loader even if failed is still true. Only when none is set are there really no comments.
  const { loading, failed, isPostGone } = ctrl.list
  if (isPostGone)
    return <EmptyContentBlock text={strings('post.error')} imageSource={ImageAssets.empty_chats} />
  if (loading) return <ListLoader />
  if (failed) return <RetryBlock onPress={onRetry} />
  return (
    <EmptyContentBlock
      text={strings('comment.empty')}
      imageSource={ImageAssets.empty_chats}
      style={styles.text}
    />
  )
})

const styles = StyleSheet.create({
  content: { paddingHorizontal: Theme.screenWidthPadding, paddingBottom: Theme.space16 },
  text: { width: Theme.aligned(240) },
})
