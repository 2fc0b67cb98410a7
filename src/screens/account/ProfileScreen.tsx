/*
 * Lists the ways from the account to its settings, advertisements, notifications, help and exits.
 * One flag, `isPerson`, is worked out from the profile and its space and decides which card stands
 * on top and which rows exist. The rows keep no state: each press calls the application, which
 * navigates. Signing out and deleting stand apart in `WaysOut`, where both ask before they act.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AccountCard, BusinessAccountCard } from '../../components/account/AccountCard'
import { AccountMenuRow } from '../../components/account/AccountMenuRow'
import { appProvider } from '../../core/appProvider'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Screen } from '../../elements/Screen'
import { SpotlightViewProvider } from '../../elements/SpotlightViewProvider'
import { strings } from '../../translations'
import { withMark } from '../../translations/withMark'
import { Theme } from '../../utils/theme'

/**
 * The account menu. `isTab` says that it stands in the tab bar, in place of a page that a business does not have
 * there.
 */
export const ProfileScreen = observer(({ isTab }: { isTab?: boolean }) => {
  // The navigation methods are called through `app` inside arrow functions, so the event of a
  // press never reaches them as an argument.
  const app = appProvider.application
  // `appCtrl` may be missing. The row of brand requests then gets an undefined counter and is
  // still shown.
  const { profile, complaints, appCtrl } = app.model
  // A loaded space decides by its own kind. Before that, a profile that has the id of a space
  // counts as a person, so the usual user sees the right menu at once. For example, id "1" without
  // a space gives a person; a space of type "community" gives a business, without the rows for
  // editing and privacy; an empty id without a space gives a business too.
  const isPerson = profile.space ? profile.space.isSelfEmployed : profile.profileSpaceId !== ''
  // In the tab bar there is no header and nothing to go back to, so the screen itself is asked to
  // keep the safe area.
  return (
    <Screen safearea={isTab}>
      {!isTab && (
        <ScreenHeader
          centered
          title={strings('profile.title')}
          left={{ icon: 'back', onPress: () => app.navigateBack() }}
        />
      )}
      <ScrollListWithShadow
        listType="ScrollView"
        scrollViewProps={{ showsVerticalScrollIndicator: false, contentContainerStyle: styles.content }}
      >
        <SpotlightViewProvider keyStep="SpaceProfileScreen-1">
          {view => (
            <View ref={view} style={styles.spotlight}>
              {isPerson ? <AccountCard /> : <BusinessAccountCard />}
              {!isPerson && <Line />}
              {isPerson && (
                <AccountMenuRow
                  icon="user"
                  text={strings('profile.update')}
                  onPress={() => app.navigateToProfileSettings()}
                />
              )}
              <AccountMenuRow
                icon="promote"
                text={strings('account.advertising')}
                onPress={() => app.navigateToMyAds()}
              />
              <AccountMenuRow
                icon="notifications"
                text={strings('common.notifications')}
                counter={complaints.countUnread}
                onPress={() => app.navigateToFeedBack(true)}
              />
              <AccountMenuRow
                icon="mark"
                text={strings('brand.request.all')}
                counter={appCtrl?.unreadBrandRequestsChats}
                onPress={() => app.navigateToBrandRequestsScreen()}
              />
            </View>
          )}
        </SpotlightViewProvider>
        <Line />
        <AccountMenuRow
          icon="clip"
          text={strings('profile.terms.menu')}
          onPress={() => app.navigateToTermsAndConditions()}
        />
        <AccountMenuRow
          icon="headphones"
          text={strings('profile.problem')}
          onPress={() => app.navigateToSupport()}
        />
        <Line />
        {isPerson && (
          <AccountMenuRow
            icon="lock"
            text={strings('common.privacy_settings')}
            onPress={() => app.navigateToPrivateSettingsScreen()}
          />
        )}
        <AccountMenuRow
          icon="checklist"
          text={strings('profile_settings_menu.tutorial')}
          onPress={() => app.navigateToTutorials()}
        />
        <AccountMenuRow
          icon="add_user"
          text={strings('profile.friends.add')}
          onPress={() => app.navigateToInviteFriends()}
        />
        <Line />
        <WaysOut />
      </ScrollListWithShadow>
    </Screen>
  )
})

/**
 * Parts the groups of rows. A business gets one more, between its card and the first row.
 */
const Line = () => <View style={styles.line} />

/**
 * An observer of its own, so the start and end of a deletion redraw these two buttons and not the
 * whole menu.
 */
const WaysOut = observer(() => {
  const { model, showConfirmModal, signOut, deleteProfile } = appProvider.application
  // `signOut` is handed over, not called, so it runs only if the user confirms. It has to work
  // without `this`.
  const confirmSignOut = () =>
    showConfirmModal({
      title: strings('profile.logout'),
      text: strings('profile.logout.description'),
      confirmText: strings('common.logout'),
      onConfirm: signOut,
    })
  // The title is the label of the button with a question mark, so the two share one translation.
  const confirmDeletion = () =>
    showConfirmModal({
      title: withMark(strings('account.delete'), '?'),
      text: strings('account.modal.delete'),
      confirmText: strings('common.delete'),
      // The name 'account' must be the same as the one given to `deletions.has` below: that is how
      // the button shows its spinner while the deletion runs. `void` drops the result, since the
      // modal gets nothing to wait for.
      onConfirm: () => void model.deletions.run('account', deleteProfile),
    })
  return (
    <View style={styles.waysOut}>
      <ButtonOutlined icon="logOut" text={strings('profile.logout')} onPress={confirmSignOut} />
      <ButtonOutlined
        warning
        icon="trash"
        text={strings('account.delete')}
        loading={model.deletions.has('account')}
        onPress={confirmDeletion}
      />
    </View>
  )
})

const { aligned } = Theme

/**
 * The spotlight takes back the side padding of `content` with a negative margin and adds it again
 * as its own padding. With a padding of 16, say, the view reaches the screen's edges while its
 * rows still begin at 16, in line with the rows outside it. Change one of the two and the rows
 * shift.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: Theme.screenWidthPadding, paddingBottom: aligned(60) },
  line: { height: 1, marginVertical: Theme.space8, backgroundColor: Theme.bgColorLightGray },
  waysOut: { gap: Theme.space12, marginTop: Theme.space16 },
  /** What the tour lights up: the card and the rows under it. */
  spotlight: { marginHorizontal: -Theme.screenWidthPadding, paddingHorizontal: Theme.screenWidthPadding },
})
