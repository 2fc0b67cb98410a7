/*
 * Shows the spaces that follow one space, as a searchable list whose rows lead to each follower's
 * page. The list model arrives from the caller. The view draws its filtered entries, and as an
 * observer it draws again when they or the search text change. Retrying and refreshing go through
 * the same read, which hands the model back to the application to be filled.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import type { SpaceSubscribersList } from '../../models/spacePage/SpaceSubscribersList'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { SearchedListScreen } from './SearchedListScreen'
import { SpaceSubscriber } from './SpaceSubscriber'

interface SubscribersViewProps {
  list: SpaceSubscribersList
  /** Who has just begun to follow. */
  newSubscriberId?: string
}

/** Who follows a space. */
export const SubscribersView = observer(({ list, newSubscriberId }: SubscribersViewProps) => {
  const { getSpaceSubscribers, navigateToSpaceScreen } = appProvider.application
  // The id comes from the list itself, so the view needs no space of its own to read again.
  const read = () => getSpaceSubscribers(list, list.spaceId)
  return (
    <SearchedListScreen title={strings('common.subscriber.many')} list={list} onRetry={read}>
      <ScrollListWithShadow
        listType="FlatList"
        style={styles.fill}
        flatListProps={{
          data: list.listFiltered,
          question: list.searchString,
          keyExtractor: ({ id }) => id,
          contentContainerStyle: styles.list,
          onRefresh: read,
          ListEmptyComponent: (
            <EmptyContentBlock text={strings('followers.not')} imageSource={ImageAssets.space_empty} />
          ),
          // Without `newSubscriberId` the comparison is with undefined, and no row with an id is
          // highlighted.
          renderItem: ({ item }) => (
            <SpaceSubscriber
              item={item}
              highlighted={item.id === newSubscriberId}
              onPress={() => navigateToSpaceScreen(item.id)}
            />
          ),
        }}
      />
    </SearchedListScreen>
  )
})

const styles = StyleSheet.create({ fill: { flex: 1 }, list: { paddingVertical: Theme.space10 } })
