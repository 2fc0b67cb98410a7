/*
 * Shows three counts of what the user's invitations led to, read from the user state. The screen
 * does not ask for them when it opens: whoever opens it starts the request, and only the retry
 * block starts another. Until the counts are known it shows a spinner or that retry block.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { AppText } from '../../elements/AppText'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { Screen } from '../../elements/Screen'
import { Spinner } from '../../elements/Spinner'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** How many people the user's invitations have brought. */
export const InviteStatisticScreen = observer(() => {
  const { model, navigateBack, getReferralStatistics } = appProvider.application
  // `knowsReferrals` outranks `loading`: once there are counts, a later request leaves the rows in
  // place instead of putting a spinner there.
  const { installed, registered, communityCreated, loading, knowsReferrals } = model.userState
  // The translation key is also the React key of its row, so no key may appear twice. `as const`
  // keeps the keys as literal types for `strings`.
  const rows = [
    ['statistic.invites', installed],
    ['common.profile.many', registered],
    ['common.spaces', communityCreated],
  ] as const
  return (
    <Screen>
      <ScreenHeader
        centered
        title={strings('profile.friends.add')}
        left={{ icon: 'back', onPress: () => navigateBack() }}
      />
      {!knowsReferrals &&
        (loading ? (
          <Spinner size="large" style={styles.spinner} />
        ) : (
          <RetryBlock onPress={() => unattended(getReferralStatistics())} />
        ))}
      {knowsReferrals &&
        rows.map(([label, count]) => (
          <View key={label} style={styles.row}>
            <AppText size={16} lineHeight={20} style={styles.label}>
              {strings(label)}
            </AppText>
            <AppText size={16} weight="700">
              {count}
            </AppText>
          </View>
        ))}
    </Screen>
  )
})

/**
 * The label takes at most half of the row and wraps beyond that, which leaves room for the count.
 */
const styles = StyleSheet.create({
  spinner: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: Theme.aligned(48),
    paddingHorizontal: Theme.screenWidthPadding,
  },
  label: { maxWidth: '50%' },
})
