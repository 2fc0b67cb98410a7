/*
 * Frames the list of the user's spaces in a safe area with its background colour, and names this
 * screen as the one to come back to.
 */
import { StyleSheet } from 'react-native'
import { MySpacesList } from '../../components/spaces/MySpacesList'
import { AppScreens } from '../../core/AppScreens'
import { Screen } from '../../elements/Screen'
import { Theme } from '../../utils/theme'

/** The tab of the user's own spaces. */
export const CommunityScreen = () => (
  <Screen safearea style={styles.screen}>
    <MySpacesList backTo={AppScreens.CommunityScreen} />
  </Screen>
)

const styles = StyleSheet.create({ screen: { backgroundColor: Theme.lightBlueBgColor } })
