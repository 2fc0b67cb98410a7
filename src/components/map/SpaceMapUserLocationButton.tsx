/*
 * One map button in the shared box; the caller decides what a press does, and SpacesMapView passes
 * the controller's toUserLocation.
 */
import { View } from 'react-native'
import { strings } from '../../translations'
import { MapButton } from './MapButton'
import { mapButtonBox } from './mapButtonBox'

export const SpaceMapUserLocationButton = ({ onPress }: { onPress: () => unknown }) => (
  <View style={mapButtonBox}>
    <MapButton icon="mapLocation" name={strings('space.address.use_my')} onPress={onPress} />
  </View>
)
