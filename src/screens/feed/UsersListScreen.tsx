import { useRoute } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { UsersListItem } from '../../components/feed/UsersListItem'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { ListLoader } from '../../elements/lists/ListLoader'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { useRefresh } from '../../elements/lists/useRefresh'
import { Screen } from '../../elements/Screen'
import type { UsersList } from '../../models/feed/UsersList'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

interface UsersListParams {
  list: UsersList
  title: string
  emptyTitle: string
}

/** Who liked or commented on a post. */
export const UsersListScreen = observer(() => {
  const { list, title, emptyTitle } = useRoute().params as UsersListParams
  const { navigateBack } = appProvider.application
  return (
    <Screen safearea>
      <ScreenHeader
        usedSafeArea
        centered
        title={title}
        left={{ icon: 'back', onPress: () => navigateBack() }}
      />
      <ScrollListWithShadow
        listType="FlatList"
        flatListProps={{
          ...useRefresh(list.onRefresh),
          data: list.users,
          keyExtractor: ({ id }) => id,
          renderItem: ({ item }) => <UsersListItem user={item} />,
          contentContainerStyle: { paddingBottom: Theme.aligned(80) },
          ListEmptyComponent: <Nothing list={list} text={emptyTitle} />,
        }}
      />
    </Screen>
  )
})

const Nothing = observer(({ list, text }: { list: UsersList; text: string }) => {
  if (list.loading) return <ListLoader />
  if (list.failed) return <RetryBlock onPress={() => unattended(list.onRefresh())} />
  return <EmptyContentBlock text={text} imageSource={ImageAssets.space_empty} />
})
