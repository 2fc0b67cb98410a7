/*
 * Draws the scale of the map as a label in a frame. Both the text and the width come from
 * ctrl.scale, so they belong together: a width from another moment would make the label untrue.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import type { MapViewController } from '../../models/map/MapViewController'
import { Theme } from '../../utils/theme'

/** How long the frame is in the world. */
export const MapScale = observer(({ ctrl }: { ctrl: MapViewController }) => {
  const { text, width } = ctrl.scale
  // Touches pass through the frame to the map below it.
  return (
    <View pointerEvents="none" style={[styles.frame, { width }]}>
      <AppText allowFontScaling={false} size={13} color={Theme.bgColorDarkGray} style={styles.text}>
        {text}
      </AppText>
    </View>
  )
})

/**
 * The frame is open at the bottom, and the text's shadow in the background colour sets it off from
 * the map.
 */
const styles = StyleSheet.create({
  frame: {
    paddingVertical: Theme.aligned(2),
    borderWidth: Theme.pt,
    borderBottomWidth: 0,
    borderColor: Theme.bgColorDarkGray,
  },
  text: { textAlign: 'center', textShadowColor: Theme.bgColor, textShadowRadius: 2 },
})
