/*
 * Lists the approved complaints from the store under a header that does not depend on it. The
 * outer component draws only the frame; the inner one is the observer, so a change in the store
 * redraws the list alone. The list decides by itself between the records, a spinner, a retry
 * button and the empty text.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { AppNotificationsItem } from '../../components/complaints/AppNotificationsItem'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Screen } from '../../elements/Screen'
import { Spinner } from '../../elements/Spinner'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

/** What the moderators decided about the user's complaints, and about the user's own content. */
export const FeedBackScreen = () => (
  <Screen>
    <ScreenHeader
      centered
      title={strings('common.notifications')}
      titleAppearance="dualLine"
      left={{ icon: 'back', onPress: () => appProvider.application.navigateBack() }}
    />
    <AppNotificationsList />
  </Screen>
)

const AppNotificationsList = observer(() => {
  const { model, getUserComplaints } = appProvider.application
  const { approvedList, loading, failed } = model.complaints
  // Comes before the checks of `loading` and `failed`, so records that are already there stay
  // visible during a reload or after a failed one. With the spinner first, each reload would hide
  // them.
  if (approvedList.length)
    return (
      <ScrollListWithShadow
        listType="FlatList"
        flatListProps={{
          data: approvedList,
          keyExtractor: ({ id }) => id,
          renderItem: ({ item }) => <AppNotificationsItem item={item} />,
          showsVerticalScrollIndicator: false,
          contentContainerStyle: styles.list,
        }}
      />
    )
  if (loading) return <Spinner size="large" style={styles.spinner} />
  // The result of the call is not used here; the list learns of progress or another failure only
  // from the store.
  if (failed) return <RetryBlock onPress={() => unattended(getUserComplaints())} />
  // Left for the case that nothing is listed, loading or failed, so an empty list is not mistaken
  // for one still on its way.
  return <EmptyContentBlock text={strings('feedback.empty')} imageSource={ImageAssets.notification_empty} />
})

const styles = StyleSheet.create({
  list: { paddingBottom: Theme.aligned(40) },
  spinner: { flex: 1 },
})
