import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { Theme, withOpacity } from '../utils/theme'

/** Covers a screen that waits, and takes its touches. */
export const BusyVeil = () => (
  <View aria-modal style={styles.veil}>
    <ActivityIndicator size="large" color={Theme.tintColor} />
  </View>
)

const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: withOpacity(Theme.bgColor, 0.75),
  },
})
