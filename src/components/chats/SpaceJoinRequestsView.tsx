/*
 * Lists join requests and tells their model when the screen gains or loses focus. The model
 * supplies the rows, the loading and failure flags and the handlers for both answers, while
 * pulling down and the retry button run the same fetch.
 */
import { useFocusEffect } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Spinner } from '../../elements/Spinner'
import type { SpaceJoinRequestsList } from '../../models/spacePage/SpaceJoinRequestsList'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { SpaceJoinRequestView } from './SpaceJoinRequestView'

/** Everybody who wants to join one of the user's spaces. */
export const SpaceJoinRequestsView = observer(({ requests }: { requests: SpaceJoinRequestsList }) => {
  const { getSpaceJoinRequests } = appProvider.application
  useFocusEffect(
    useCallback(() => {
      // The cleanup runs on blur, on unmount and when another requests object arrives. Without
      // useCallback it would run after every render as well.
      requests.setOnScreen(true)
      return () => requests.setOnScreen(false)
    }, [requests]),
  )
  // Both checks ask for an empty list, so a refresh or a failure leaves rows already loaded in
  // sight. If both flags are set, loading wins.
  if (requests.isEmpty && requests.loading) return <Spinner size="large" style={styles.fill} />
  if (requests.isEmpty && requests.failed) return <RetryBlock onPress={getSpaceJoinRequests} />
  return (
    <ScrollListWithShadow
      listType="FlatList"
      style={styles.fill}
      flatListProps={{
        data: requests.listFiltered,
        keyExtractor: ({ id }) => id,
        contentContainerStyle: styles.list,
        onRefresh: getSpaceJoinRequests,
        ListEmptyComponent: requests.nothingFound ? (
          <EmptyContentBlock />
        ) : (
          <EmptyContentBlock
            text={strings('space.request.membership.empty')}
            imageSource={ImageAssets.request_empty}
          />
        ),
        // FlatList calls this outside the observer above, so each row tracks its own request by
        // being an observer itself.
        renderItem: ({ item }) => (
          <SpaceJoinRequestView
            request={item}
            onApprove={requests.onApprove}
            onDecline={requests.onDecline}
          />
        ),
      }}
    />
  )
})

const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { paddingVertical: Theme.space16, paddingHorizontal: Theme.screenWidthPadding },
})
