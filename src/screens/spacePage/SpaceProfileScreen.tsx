/*
 * Shows the user's own space with its tabs, or the account screen when that space is a business.
 * Which of the two is drawn follows from the profile in the store, so the tab changes over by
 * itself when the profile does.
 */
import { useRoute } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { usePlaysInView } from '../../components/feed/media/usePlaysInView'
import { SpaceTabsBlock } from '../../components/spacePage/SpaceTabsBlock'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { Screen } from '../../elements/Screen'
import type { ActiveTabs } from '../../models/enumerations'
import { Theme } from '../../utils/theme'
import { ProfileScreen } from '../account/ProfileScreen'

/** The tab of the user's own page. A business has its account menu here, and its page among the spaces. */
export const SpaceProfileScreen = observer(() => {
  // The tab can be opened without params; activeTab is then undefined.
  const { activeTab } = (useRoute().params ?? {}) as { activeTab?: ActiveTabs }
  const { profile, spacePages } = appProvider.application.model
  const page = spacePages.open(profile.profileSpaceId)
  usePlaysInView(page.newsList)
  // This return has to stay below the hooks, since React needs the same hooks at every draw and
  // the profile can change between draws. A profile without a space goes on to the page.
  if (profile.space && !profile.space.isSelfEmployed) return <ProfileScreen isTab />
  return (
    <Screen style={styles.screen}>
      <SpaceTabsBlock page={page} activeTab={activeTab} backTo={AppScreens.SpaceProfileScreen} />
    </Screen>
  )
})

const styles = StyleSheet.create({ screen: { backgroundColor: Theme.lightBlueBgColor } })
