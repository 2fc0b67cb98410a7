import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { SpaceJoinRequestView } from '../../components/chats/SpaceJoinRequestView'
import { SearchedListScreen } from '../../components/spacePage/SearchedListScreen'
import { appProvider } from '../../core/appProvider'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

/** What arrives for the spaces that the user manages: who wants to join them. */
export const MembershipChatsScreen = observer(() => {
  const { model, getSpaceJoinRequests } = appProvider.application
  const { spaceJoinRequests: requests } = model
  return (
    <SearchedListScreen title={strings('space.requests')} list={requests} onRetry={getSpaceJoinRequests}>
      <ScrollListWithShadow
        listType="FlatList"
        style={styles.fill}
        flatListProps={{
          data: requests.listFiltered,
          keyExtractor: ({ id }) => id,
          contentContainerStyle: styles.list,
          onRefresh: getSpaceJoinRequests,
          ListEmptyComponent: (
            <EmptyContentBlock
              text={strings('space.request.membership.empty')}
              imageSource={ImageAssets.request_empty}
            />
          ),
          renderItem: ({ item }) => (
            <SpaceJoinRequestView
              request={item}
              onApprove={requests.onApprove}
              onDecline={requests.onDecline}
            />
          ),
        }}
      />
    </SearchedListScreen>
  )
})

const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { paddingVertical: Theme.space16, paddingHorizontal: Theme.screenWidthPadding },
})
