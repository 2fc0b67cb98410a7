/*
 * Lists the spaces of one map cluster in a bottom sheet, with a count, a route and a distance on
 * top and one tappable row per space below. The route and the distance are those of the first
 * space alone, which stands for the whole group. The list scrolls through a component made by the
 * bottom sheet library, so that dragging the sheet and scrolling the rows do not fight each other.
 * A tap on a row opens that space's screen by its id.
 */
import { useBottomSheetScrollableCreator } from '@gorhom/bottom-sheet'
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Touchable } from '../../elements/Touchable'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { CloseSheetButton } from './CloseSheetButton'
import { RouteRow } from './RouteRow'
import { SpaceSummary } from './SpaceSummary'
import { WalkingDistance } from './WalkingDistance'

const { aligned } = Theme

/**
 * Gives a translation key, not the text itself. The first test must stay first: `every` is true
 * for an empty array, which would otherwise be titled as profiles. With one self-employed space
 * out of two, `some` holds and `every` fails, so the mixed title is chosen.
 */
const titleOf = (spaces: Space[]): string => {
  if (!spaces.some(space => space.isSelfEmployed)) return 'map.address.cluster.spaces'
  return spaces.every(space => space.isSelfEmployed)
    ? 'map.address.cluster.profiles'
    : 'map.address.cluster.spaces_profiles'
}

/** The spaces at one address, where the map cannot tell them apart. */
export const SpacesOnCluster = observer(({ spaces }: { spaces: Space[] }) => {
  const { decodedAddress } = appProvider.application.model.mapController
  // Hooks must run in the same order on each render, so this one stays above the early return for
  // an empty list.
  const renderScrollComponent = useBottomSheetScrollableCreator()
  const [first] = spaces
  if (!first) return null
  return (
    <>
      <View style={styles.header}>
        <View style={styles.top}>
          <AppText size={16} weight="600" style={styles.title}>
            {`${spaces.length} ${strings(titleOf(spaces))}`}
          </AppText>
          <CloseSheetButton />
        </View>
        <RouteRow space={first} address={first.address || decodedAddress} />
        <WalkingDistance distance={first.distanceFormatted} />
      </View>
      <ScrollListWithShadow
        listType="FlatList"
        style={styles.list}
        flatListProps={{
          data: spaces,
          keyExtractor: ({ id }) => id,
          renderItem: ({ item }) => <ClusterRow space={item} />,
          renderScrollComponent,
        }}
      />
    </>
  )
})

const ClusterRow = ({ space }: { space: Space }) => (
  <Touchable
    useGestureHandler
    onPress={() => appProvider.application.navigateToSpaceScreen(space.id)}
    style={styles.row}
  >
    <SpaceSummary space={space} />
    <Icon name="next" size={Theme.fontSize14} color={Theme.grayIconColor} />
  </Touchable>
)

const styles = StyleSheet.create({
  header: {
    gap: Theme.space12,
    paddingHorizontal: Theme.screenWidthPadding,
    paddingTop: Theme.space8,
    paddingBottom: Theme.space12,
  },
  top: { flexDirection: 'row', gap: Theme.space12 },
  title: { flex: 1 },
  list: { borderTopWidth: aligned(1), borderTopColor: Theme.bgColorLightGray },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    paddingHorizontal: Theme.screenWidthPadding,
    paddingVertical: Theme.space10,
  },
})
