/*
 * Shows the time and distance of a route with a close button, and the address of its goal below.
 * The numbers come from directionCtrl, while the space only supplies the address. The content has
 * to fit ROUTE_HEIGHT, because MapBottomSheet uses that as its only snap point and the cluster
 * sheet adds just the bottom inset to it.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import type { Space } from '../../models/spaces/Space'
import { Theme } from '../../utils/theme'
import { CloseSheetButton } from './CloseSheetButton'

const { aligned } = Theme

/** How tall a sheet is that shows nothing but the way. */
export const ROUTE_HEIGHT = aligned(140)

/** The way on foot to a space, which the map draws. */
export const SpaceNavigationInfoBlock = observer(({ space }: { space: Space }) => {
  const { decodedAddress, directionCtrl } = appProvider.application.model.mapController
  // An empty address counts as missing here, so the decoded one takes over. If that is empty as
  // well, the line is left out and takes no room.
  const address = space.address || decodedAddress
  return (
    <View style={styles.block}>
      <View style={styles.header}>
        <Icon name="faWalking" size={aligned(20)} color={Theme.tintColor} />
        <AppText size={18} weight="600">
          {directionCtrl.routeTime}
        </AppText>
        <View style={styles.dot} />
        <AppText size={16} color={Theme.darkGreyColor}>
          {directionCtrl.routeDistance}
        </AppText>
        <View style={styles.gap} />
        <CloseSheetButton />
      </View>
      {address !== '' && (
        <AppText numberOfLines={2} color={Theme.textDarkBlueH900} style={styles.address}>
          {address}
        </AppText>
      )}
    </View>
  )
})

/**
 * The growing gap pushes the close button to the far end, and the dot is round because its radius
 * is half its side.
 */
const styles = StyleSheet.create({
  block: { gap: Theme.space12, paddingTop: Theme.space8, paddingHorizontal: Theme.screenWidthPadding },
  header: { flexDirection: 'row', alignItems: 'center', gap: Theme.space8 },
  dot: {
    width: aligned(4),
    height: aligned(4),
    borderRadius: aligned(2),
    backgroundColor: Theme.grayIconColor,
  },
  gap: { flex: 1 },
  address: { alignSelf: 'flex-start' },
})
