/*
 * Stacks the two zoom buttons in one box with a thin line between them, and hands their presses to
 * the map controller.
 */
import { StyleSheet, View } from 'react-native'
import type { MapViewController } from '../../models/map/MapViewController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { MapButton } from './MapButton'
import { mapButtonBox } from './mapButtonBox'

/** The buttons touch, so a finger has its room on the outer sides. */
const room = { left: 2, right: 2, top: 0, bottom: 0 }

/**
 * Each button adds 4 on its outer side and 0 towards the line, so the areas that take a press
 * never overlap. The handlers are passed without their controller and must work that way.
 */
export const SpaceMapZoomActions = ({ ctrl }: { ctrl: MapViewController }) => (
  <View style={mapButtonBox}>
    <MapButton
      icon="plus"
      name={strings('map.zoom.in')}
      onPress={ctrl.onZoomIn}
      hitSlop={{ ...room, top: 4 }}
    />
    <View style={styles.line} />
    <MapButton
      icon="minus"
      name={strings('map.zoom.out')}
      onPress={ctrl.onZoomOut}
      hitSlop={{ ...room, bottom: 4 }}
    />
  </View>
)

/**
 * A hairline is the thinnest line the platform can draw, so the buttons practically touch.
 */
const styles = StyleSheet.create({
  line: {
    height: StyleSheet.hairlineWidth,
    marginHorizontal: Theme.space8,
    backgroundColor: Theme.borderGreyColor,
  },
})
