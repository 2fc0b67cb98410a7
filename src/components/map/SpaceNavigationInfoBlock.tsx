import { observer } from 'mobx-react-lite'
import { StyleSheet, Text, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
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
  const address = space.address || decodedAddress
  return (
    <View style={styles.block}>
      <View style={styles.header}>
        <Icon name="faWalking" size={aligned(20)} color={Theme.tintColor} />
        <Text maxFontSizeMultiplier={1.5} style={styles.time}>
          {directionCtrl.routeTime}
        </Text>
        <View style={styles.dot} />
        <Text maxFontSizeMultiplier={1.5} style={styles.distance}>
          {directionCtrl.routeDistance}
        </Text>
        <View style={styles.gap} />
        <CloseSheetButton />
      </View>
      {address !== '' && (
        <Text numberOfLines={2} maxFontSizeMultiplier={1.5} style={styles.address}>
          {address}
        </Text>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  block: { gap: Theme.space12, paddingTop: Theme.space10, paddingHorizontal: Theme.screenWidthPadding },
  header: { flexDirection: 'row', alignItems: 'center', gap: Theme.space8 },
  time: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize18,
    fontWeight: '600',
    color: Theme.mainDark,
  },
  dot: {
    width: aligned(4),
    height: aligned(4),
    borderRadius: aligned(2),
    backgroundColor: Theme.grayIconColor,
  },
  gap: { flex: 1 },
  distance: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize16,
    color: Theme.darkGreyColor,
  },
  address: {
    alignSelf: 'flex-start',
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize14,
    color: Theme.textDarkBlueH900,
  },
})
