import { observer } from 'mobx-react-lite'
import type { SharedValue } from 'react-native-reanimated'
import { appProvider } from '../../core/appProvider'
import { Theme } from '../../utils/theme'
import { MapSheet } from './MapSheet'
import { ROUTE_HEIGHT, SpaceNavigationInfoBlock } from './SpaceNavigationInfoBlock'
import { SpacesOnCluster } from './SpacesOnCluster'

const { aligned } = Theme

const HEADER_HEIGHT = aligned(178)
const ROW_HEIGHT = aligned(90)

/** As much of the map as the spaces need. A list that is longer than the screen leaves some of the map in sight. */
const heightFor = (count: number): string => {
  const percent = Math.round(((count * ROW_HEIGHT + HEADER_HEIGHT) / Theme.windowHeight) * 100)
  return percent > 100 ? '85%' : `${percent}%`
}

/** The spaces at one address, and then the way there. */
export const ClusterSpacesBottomSheet = observer(
  ({ animatedValue }: { animatedValue: SharedValue<number> }) => {
    const { appCtrl, mapController } = appProvider.application.model
    const { clusterSpaces, directionCtrl } = mapController
    const [first] = clusterSpaces
    const routeHeight = ROUTE_HEIGHT + (appCtrl?.safeAreaInsets.bottom ?? 0)
    return (
      <MapSheet
        animatedValue={animatedValue}
        snapPoints={[directionCtrl.isNavigated ? routeHeight : heightFor(clusterSpaces.length)]}
      >
        {first && directionCtrl.isNavigated ? (
          <SpaceNavigationInfoBlock space={first} />
        ) : (
          <SpacesOnCluster spaces={clusterSpaces} />
        )}
      </MapSheet>
    )
  },
)
