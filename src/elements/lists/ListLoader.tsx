import { ActivityIndicator, StyleSheet } from 'react-native'
import { Theme } from '../../utils/theme'

/** Stands after the last row while more of them load. */
export const ListLoader = () => (
  <ActivityIndicator size="large" color={Theme.tintColor} style={styles.loader} />
)

const styles = StyleSheet.create({ loader: { paddingTop: Theme.space18 } })
