import { StyleSheet } from 'react-native'
import { Screen } from '../../elements/Screen'
import { Spinner } from '../../elements/Spinner'

/** Shown to a signed-in user while the first screen is prepared. */
export const LoadingScreen = () => (
  <Screen safearea>
    <Spinner size="large" style={styles.indicator} />
  </Screen>
)

const styles = StyleSheet.create({ indicator: { flex: 1 } })
