import { observer } from 'mobx-react-lite'
import { StyleSheet, Text, View } from 'react-native'
import type { MapViewController } from '../../models/map/MapViewController'
import { Theme } from '../../utils/theme'

/** How long the frame is in the world. */
export const MapScale = observer(({ ctrl }: { ctrl: MapViewController }) => (
  <View pointerEvents="none" style={styles.frame}>
    <Text allowFontScaling={false} style={styles.text}>
      {ctrl.scaleText}
    </Text>
  </View>
))

const styles = StyleSheet.create({
  frame: {
    paddingHorizontal: Theme.space8,
    paddingVertical: Theme.aligned(2),
    borderWidth: Theme.pt,
    borderBottomWidth: 0,
    borderColor: Theme.bgColorDarkGray,
  },
  text: {
    color: Theme.bgColorDarkGray,
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize13,
    textShadowColor: Theme.bgColor,
    textShadowRadius: 2,
  },
})
