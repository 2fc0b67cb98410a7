import { NavigationContext } from '@react-navigation/native'
import { type PropsWithChildren, use, useEffect, useRef } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { appProvider } from '../core/appProvider'
import { onBackPress } from '../platform/backButton'
import { Theme } from '../utils/theme'

interface ScreenProps {
  /** Keeps clear of the status bar; without it, the header does. */
  safearea?: boolean
  style?: StyleProp<ViewStyle>
  /** Takes the place of the phone's own step back. Give it from the start or not at all. */
  onHardwareBackPressed?: () => unknown
}

/** What every route's view stands in. */
export const Screen = ({
  safearea,
  style,
  onHardwareBackPressed,
  children,
}: PropsWithChildren<ScreenProps>) => {
  useBackPress(onHardwareBackPressed)
  return (
    <SafeAreaView edges={safearea ? ['top'] : ['left', 'right']} style={[styles.screen, style]}>
      {children}
    </SafeAreaView>
  )
}

/** What another screen or a modal covers leaves the back button to it. */
export const useBackPress = (handler?: () => unknown) => {
  const navigation = use(NavigationContext)
  const latest = useRef(handler)
  latest.current = handler
  const wanted = useRef(Boolean(handler)).current
  useEffect(() => {
    if (!wanted) return
    return onBackPress(() => {
      if (appProvider.application.modal.isVisible || navigation?.isFocused() === false) return false
      latest.current?.()
      return true
    })
  }, [navigation, wanted])
}

/** A swipe asks nothing, so it leads back only while nothing is lost. It exists on iOS alone. */
export const useSwipeBack = (isSafe: boolean): void => {
  const navigation = use(NavigationContext)
  useEffect(() => navigation?.setOptions({ gestureEnabled: isSafe }), [navigation, isSafe])
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Theme.bgColor } })
