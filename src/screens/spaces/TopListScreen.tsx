/*
 * Shows a whole top list as a scrolling column of cards under a title. List, title and kind all
 * come with the route, so one screen serves both people and places.
 */
import { useRoute } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { SpaceType } from '../../api/ServerTypes'
import { SpaceCard } from '../../components/spaces/SpaceCard'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { TitledScreen } from '../../elements/TitledScreen'
import { TopListType } from '../../models/enumerations'
import type { TopList } from '../../models/spaces/TopList'
import { Theme } from '../../utils/theme'

interface TopListParams {
  type: TopListType
  list: TopList
  title: string
}

/** Everybody whom a row of cards shows the first of. */
export const TopListScreen = observer(() => {
  const { type, list, title } = useRoute().params as TopListParams
  // One kind holds for all cards, whatever type an item has itself. Anything but Profiles counts
  // as a community.
  const kind = type === TopListType.Profiles ? SpaceType.SelfEmployed : SpaceType.Community
  return (
    <TitledScreen title={title}>
      <ScrollListWithShadow
        listType="FlatList"
        flatListProps={{
          data: list.list,
          // The ids have to be unique within the list, or rows would get mixed up.
          keyExtractor: ({ id }) => id,
          // The list calls this outside the draw of the screen, so what is read from an item here
          // is not observed by the screen itself.
          renderItem: ({ item }) => (
            <View style={styles.card}>
              <SpaceCard space={item} type={kind} />
            </View>
          ),
          contentContainerStyle: { paddingBottom: Theme.space20 },
        }}
      />
    </TitledScreen>
  )
})

const styles = StyleSheet.create({ card: { alignItems: 'center', paddingTop: Theme.space20 } })
