/*
 * Shows two privacy settings of the profile, each as a row with its present value. A press opens
 * the application's modal or options, where the choice is made; the screen itself changes nothing.
 * It observes the profile, so a new choice appears here as soon as the store holds it, with a
 * spinner while it is still awaited.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Screen } from '../../elements/Screen'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import { useLasting } from '../../elements/useLasting'
import type { Profile } from '../../models/account/Profile'
import { strings } from '../../translations'
import { animateNextLayout } from '../../utils/animateNextLayout'
import { Theme } from '../../utils/theme'

/**
 * Picks a translation key from three cases. Off the map gives "invisible", whatever end time the
 * space may hold. On the map, an `enabledUntil` gives the limited wording, and no end time, or no
 * space at all, gives "always".
 */
const visibilityOf = ({ isVisibleInMap, space }: Profile) => {
  if (!isVisibleInMap) return 'profile.public.invisible'
  return space?.enabledUntil ? 'profile.public.visible.20' : 'profile.public.visible.always'
}

/** Who finds the user on the map, and who may read their page. */
export const PrivateSettingsScreen = observer(() => {
  // The two `open…` methods are handed to the rows as bare functions, so they have to work without
  // `this`. `navigateBack` is called on `app` itself.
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
        isAwaited={profile.isVisibilityAwaited}
        onPress={app.openProfileVisibleInMapModal}
      />
      <SettingRow
        title={strings('common.profile')}
        value={strings(profile.isPublic ? 'verification.table.public' : 'verification.table.privat')}
        isAwaited={profile.isPrivacyAwaited}
        onPress={app.openProfilePrivacyOptions}
      />
    </Screen>
  )
})

interface SettingRowProps {
  title: string
  /** What is chosen. */
  value: string
  /** Others don't know of it yet. */
  isAwaited: boolean
  /**
   * Called right after the next layout change has been set to animate.
   */
  onPress: () => void
}

/**
 * The value is trimmed because it stands flush with the edge of the row, where a stray space in a
 * translation would show.
 */
const SettingRow = ({ title, value, isAwaited, onPress }: SettingRowProps) => {
  // Both the spinner and `aria-busy` follow this value and not `isAwaited` itself, so what is seen
  // and what is read aloud agree.
  const isSlow = useLasting(isAwaited)
  return (
    <Touchable
      aria-busy={isSlow}
      onPress={() => {
        // Has to come before `onPress`: it prepares the animation for the layout change that the
        // press may cause, such as a value that grows or a spinner that appears.
        animateNextLayout()
        onPress()
      }}
      style={styles.row}
    >
      <AppText size={16} lineHeight={20} style={styles.title}>
        {title}
      </AppText>
      <View style={styles.choice}>
        {isSlow && <Spinner aria-hidden />}
        <AppText size={16} lineHeight={20} color={Theme.tintColor} style={styles.value}>
          {value.trim()}
        </AppText>
      </View>
    </Touchable>
  )
}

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
  choice: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: Theme.space8 },
  value: { flexShrink: 1 },
})
