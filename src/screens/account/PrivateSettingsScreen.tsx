import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Screen } from '../../elements/Screen'
import { Touchable } from '../../elements/Touchable'
import type { Profile } from '../../models/account/Profile'
import { strings } from '../../translations'
import { animateNextLayout } from '../../utils/animateNextLayout'
import { Theme } from '../../utils/theme'

const visibilityOf = ({ isVisibleInMap, space }: Profile) => {
  if (!isVisibleInMap) return 'profile.public.invisible'
  return space?.enabledUntil ? 'profile.public.visible.20' : 'profile.public.visible.always'
}

/** Who finds the user on the map, and who may read their page. */
export const PrivateSettingsScreen = observer(() => {
  const app = appProvider.application
  const { profile } = app.model
  return (
    <Screen>
      <ScreenHeader
        centered
        title={strings('common.privacy_settings')}
        left={{ icon: 'back', onPress: () => app.navigateBack() }}
      />
      <SettingRow
        title={strings('profile.map.view')}
        value={strings(visibilityOf(profile))}
        onPress={app.openProfileVisibleInMapModal}
      />
      <SettingRow
        title={strings('common.profile')}
        value={strings(profile.isPublic ? 'verification.table.public' : 'verification.table.privat')}
        onPress={app.openProfilePrivacyOptions}
      />
    </Screen>
  )
})

interface SettingRowProps {
  title: string
  /** What is chosen. */
  value: string
  onPress: () => void
}

const SettingRow = ({ title, value, onPress }: SettingRowProps) => (
  <Touchable
    onPress={() => {
      animateNextLayout()
      onPress()
    }}
    style={styles.row}
  >
    <AppText size={16} lineHeight={20} style={styles.title}>
      {title}
    </AppText>
    <AppText size={16} lineHeight={20} color={Theme.tintColor} style={styles.value}>
      {value.trim()}
    </AppText>
  </Touchable>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    // A long value stands below its title.
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: Theme.aligned(48),
    columnGap: Theme.space16,
    paddingVertical: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  title: { flexShrink: 1 },
  value: { flexShrink: 1 },
})
