/*
 * Renders the given spaces with the application's own screen, list and rows, without loading
 * anything itself.
 */
import { SpaceListItem } from '../../src/components/spaces/SpaceListItem'
import { ScrollListWithShadow } from '../../src/elements/lists/ScrollListWithShadow'
import { Screen } from '../../src/elements/Screen'
import type { Space } from '../../src/models/spaces/Space'

/** The application begins with a list of places. */
export const Places = ({ places }: { places: Space[] }) => (
  <Screen>
    <ScrollListWithShadow
      listType="FlatList"
      style={{ flex: 1 }}
      flatListProps={{
        data: places,
        // The list tells its rows apart by this id, so no two places may share one.
        keyExtractor: ({ id }) => id,
        renderItem: ({ item }) => <SpaceListItem space={item} />,
      }}
    />
  </Screen>
)
