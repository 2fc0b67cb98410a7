/*
 * Looks up one complaint by the id from the route and draws it from the store, so the screen can
 * change when the record comes or goes. A stored record wins over the state of the store: it stays
 * visible during a reload and after a failed one. Without a record there is a spinner while
 * loading, a retry button after a failure, and otherwise the text that it is gone.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ComplainBlockedContent } from '../../components/complaints/ComplainBlockedContent'
import { ComplainReportBlock } from '../../components/complaints/ComplainReportBlock'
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

interface Props {
  route: { params: { id: string } }
}

/** One decision of the moderators. A push message may open it before it has come, or when it is no more. */
export const ComplainScreen = observer(({ route }: Props) => {
  // `getUserComplaints` is called without an id, so a retry does not ask for this one record
  // alone.
  const { model, navigateBack, getUserComplaints } = appProvider.application
  // An inset of 0 is falsy, so `||` puts the fixed padding in its place below, where `??` would
  // keep the 0.
  const { bottom } = useSafeAreaInsets()
  const { complaints } = model
  // Undefined while the store has no such record, so the header falls back to the general title.
  const complaint = complaints.get(route.params.id)
  // A missing record also selects `ComplainBlockedContent`, but `Content` is drawn only in the
  // branch that has a record.
  const Content = complaint?.isAuthor ? ComplainReportBlock : ComplainBlockedContent
  return (
    <Screen>
      <ScreenHeader
        centered
        title={complaint?.notificationTitle ?? strings('common.notifications')}
        titleAppearance="dualLine"
        left={{ icon: 'back', onPress: () => navigateBack() }}
      />
      {complaint ? (
        <ScrollListWithShadow
          listType="ScrollView"
          scrollViewProps={{
            contentContainerStyle: [styles.content, { paddingBottom: bottom || Theme.space16 }],
          }}
        >
          <Content complaint={complaint} />
        </ScrollListWithShadow>
      ) : complaints.loading ? (
        <Spinner size="large" style={styles.spinner} />
      ) : complaints.failed ? (
        <RetryBlock onPress={() => unattended(getUserComplaints())} />
      ) : (
        <EmptyContentBlock
          text={strings('common.refused.gone')}
          imageSource={ImageAssets.notification_empty}
        />
      )}
    </Screen>
  )
})

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    gap: Theme.space16,
    paddingTop: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  spinner: { flex: 1 },
})
