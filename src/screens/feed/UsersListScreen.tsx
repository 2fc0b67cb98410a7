/*
 * Lists people from a model given in the route, together with the titles to show. The list can be
 * refreshed by a pull, and while it has no rows, Nothing explains why: still loading, failed, or
 * truly empty.
 */
import { useRoute } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { UsersListItem } from '../../components/feed/UsersListItem'
import { unattended } from '../../core/operations/operations'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { ListLoader } from '../../elements/lists/ListLoader'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { useRefresh } from '../../elements/lists/useRefresh'
import { TitledScreen } from '../../elements/TitledScreen'
import type { UsersList } from '../../models/feed/UsersList'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

/**
 * The wording comes from the caller, so the screen need not know which kind of list it shows.
 */
interface UsersListParams {
  list: UsersList
  title: string
  emptyTitle: string
}

/** Who liked or commented on a post. */
export const UsersListScreen = observer(() => {
  const { list, title, emptyTitle } = useRoute().params as UsersListParams
  // useRefresh is a hook, so it must run at each render and may not be moved behind a condition.
  // Its props are spread first, which lets the ones below win over any of the same name.
  return (
    <TitledScreen title={title}>
      <ScrollListWithShadow
        listType="FlatList"
        flatListProps={{
          ...useRefresh(list.onRefresh),
          data: list.list,
          keyExtractor: ({ id }) => id,
          renderItem: ({ item }) => <UsersListItem user={item} />,
          contentContainerStyle: { paddingBottom: Theme.aligned(80) },
          ListEmptyComponent: <Nothing list={list} text={emptyTitle} />,
        }}
      />
    </TitledScreen>
  )
})

/**
 * Stands in for the rows only when there are none, so a failed refresh leaves loaded people in
 * view. Loading is tested before failure: a retry shows the loader even if the failed flag is
 * still set.
 */
const Nothing = observer(({ list, text }: { list: UsersList; text: string }) => {
  if (list.loading) return <ListLoader />
  if (list.failed) return <RetryBlock onPress={() => unattended(list.onRefresh())} />
  return <EmptyContentBlock text={text} imageSource={ImageAssets.space_empty} />
})
