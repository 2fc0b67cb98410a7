import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import type { MapViewController } from '../../models/map/MapViewController'
import { Theme } from '../../utils/theme'

/** How long the frame is in the world. */
export const MapScale = observer(({ ctrl }: { ctrl: MapViewController }) => (
  <View pointerEvents="none" style={styles.frame}>
    <AppText allowFontScaling={false} size={13} color={Theme.bgColorDarkGray} style={styles.text}>
      {ctrl.scaleText}
    </AppText>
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
  text: { textShadowColor: Theme.bgColor, textShadowRadius: 2 },
})
