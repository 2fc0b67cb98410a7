/*
 * Covers the screen with the start animation, takes the launch screen away and starts the
 * controller of the animation. `AppRootView` mounts it while that controller says it is playing.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import splash from '../../../assets/animations/splash.json'
import { appProvider } from '../../core/appProvider'
import { START_ANIMATION } from '../../core/StartAnimationController'
import { hideLaunchScreen } from '../../platform/launchScreen'
import { VectorAnimation } from '../../platform/vectorAnimation'
import { Theme } from '../../utils/theme'

/** The curtain over everything while the application starts. It swallows every touch. */
export const SplashAnimationView = () => {
  const start = appProvider.application.model.appCtrl?.startAnimationCtrl
  // Effects run after the curtain has been rendered, so it is already mounted when the launch
  // screen goes.
  useEffect(hideLaunchScreen, [])
  // Runs again only if the controller is replaced, and does nothing without one.
  useEffect(() => start?.start(), [start])
  return (
    <View style={styles.curtain} testID="curtain" aria-hidden>
      <VectorAnimation drawing={splash} milliseconds={START_ANIMATION} style={styles.drawing} />
    </View>
  )
}

const styles = StyleSheet.create({
  curtain: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Theme.bgColor,
  },
  drawing: { width: Theme.windowWidth - 2 * Theme.space20 },
})
