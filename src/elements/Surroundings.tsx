import { type PropsWithChildren, useEffect, useState } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { loadFonts } from '../platform/fonts'
import { isRTL } from '../translations'
import { Theme } from '../utils/theme'

/** A browser's gestures need no root, and their library can wait. */
const Root: typeof View =
  Platform.OS === 'web' ? View : require('react-native-gesture-handler').GestureHandlerRootView

/** What every view of the application stands in: fonts, gestures, insets and the writing direction. */
export const Surroundings = ({ children }: PropsWithChildren) => {
  const [fontsReady, setFontsReady] = useState(false)
  useEffect(() => void loadFonts().then(() => setFontsReady(true)), [])
  const direction = isRTL ? 'rtl' : 'ltr'
  return (
    <Root style={{ flex: 1 }}>
      <SafeAreaProvider>
        <View {...{ dir: direction }} style={[styles.page, Platform.OS !== 'web' && { direction }]}>
          {fontsReady && children}
        </View>
      </SafeAreaProvider>
    </Root>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Theme.bgColor } })
