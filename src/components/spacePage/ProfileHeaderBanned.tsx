import { StyleSheet, View } from 'react-native'
import { HeaderSign } from './HeaderSign'

/** Stands on top of the notice to somebody whose account is blocked. */
export const ProfileHeaderBanned = () => (
  <View style={styles.header}>
    <HeaderSign icon="blocked_user" />
  </View>
)

const styles = StyleSheet.create({
  header: { height: 90, alignItems: 'center', justifyContent: 'center' },
})
