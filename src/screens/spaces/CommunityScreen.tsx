import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { MySpacesList } from '../../components/spaces/MySpacesList'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { Screen } from '../../elements/Screen'
import { Theme } from '../../utils/theme'

/** The tab of the user's own spaces. */
export const CommunityScreen = observer(() => (
  <Screen
    safearea={appProvider.application.model.callServiceController.disableSafeArea}
    style={styles.screen}
  >
    <MySpacesList backTo={AppScreens.CommunityScreen} />
  </Screen>
))

const styles = StyleSheet.create({ screen: { backgroundColor: Theme.lightBlueBgColor } })
