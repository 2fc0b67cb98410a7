/*
 * Shows a green bar that fades in and out with the call's presence and opens the video screen when
 * pressed. A shared value drives the opacity of the coloured layer alone, so the text above it
 * stays fully visible while the colour pulses.
 */
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { useCoveredOnceGone } from '../../elements/covered'
import { fadeIn, fadeOut } from '../../elements/modals/motion'
import { Touchable } from '../../elements/Touchable'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/**
 * The text is pushed to the lower edge of this height, 5 above its end.
 */
export const CALL_BAR_HEIGHT = Theme.aligned(65)

/** Leads back to the call from wherever the user is. */
export const CallBar = () => {
  const light = useSharedValue(0.6)
  useEffect(() => {
    // Goes from 0.6 to 1 in one second and, being reversed, back in the next; -1 repeats that
    // without end.
    light.value = withRepeat(withTiming(1, { duration: 1000 }), -1, true)
  }, [light])
  const pulse = useAnimatedStyle(() => ({ opacity: light.value }))
  return (
    <Animated.View ref={useCoveredOnceGone()} entering={fadeIn} exiting={fadeOut}>
      <Animated.View style={[styles.color, pulse]} />
      <Touchable onPress={() => appProvider.application.navigateToVideoScreen()} style={styles.bar}>
        <AppText weight="600" lineHeight={18} color={Theme.mainDark}>
          {strings('common.call')}
        </AppText>
      </Touchable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  color: { ...StyleSheet.absoluteFill, backgroundColor: Theme.greenColor },
  bar: { height: CALL_BAR_HEIGHT, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 5 },
})
