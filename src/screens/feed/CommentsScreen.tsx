/*
 * Shows the comments of one post above an editor for adding another. The list and the editor share
 * the controller from the route, and a ref lets the editor's success scroll the list to its end.
 */
import { useRoute } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { KeyboardAvoidingView, StyleSheet } from 'react-native'
import { CommentEditor } from '../../components/feed/comments/CommentEditor'
import { CommentListView } from '../../components/feed/comments/CommentListView'
import { appProvider } from '../../core/appProvider'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import type { ListHandle } from '../../elements/lists/List'
import { Screen } from '../../elements/Screen'
import type { CommentsController } from '../../models/feed/CommentsController'
import { strings } from '../../translations'

/** The comments of a post, and what the user has to add. */
export const CommentsScreen = observer(() => {
  // The cast is not checked at run time: opening this route without a ctrl fails as soon as
  // ctrl.list is read.
  const { ctrl } = useRoute().params as { ctrl: CommentsController }
  const list = useRef<ListHandle>(null)
  // Once the post is gone the editor disappears, but the list stays. If the list is not mounted
  // when a comment has been added, the scroll is skipped.
  return (
    <Screen safearea>
      <KeyboardAvoidingView behavior="padding" style={styles.page}>
        <ScreenHeader
          usedSafeArea
          centered
          title={strings('common.comment')}
          left={{ icon: 'back', onPress: () => appProvider.application.navigateBack() }}
        />
        <CommentListView ref={list} ctrl={ctrl} />
        {!ctrl.list.isPostGone && (
          <CommentEditor ctrl={ctrl} onAdded={() => void list.current?.scrollToEnd({ animated: true })} />
        )}
      </KeyboardAvoidingView>
    </Screen>
  )
})

const styles = StyleSheet.create({ page: { flex: 1 } })
