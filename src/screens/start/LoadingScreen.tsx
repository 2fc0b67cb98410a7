import { ActivityIndicator, StyleSheet } from 'react-native'
import { Screen } from '../../elements/Screen'
import { Theme } from '../../utils/theme'

/** Shown to a signed-in user while the first screen is prepared. */
export const LoadingScreen = () => (
  <Screen safearea>
    <ActivityIndicator size="large" color={Theme.tintColor} style={styles.indicator} />
  </Screen>
)

const styles = StyleSheet.create({ indicator: { flex: 1 } })
