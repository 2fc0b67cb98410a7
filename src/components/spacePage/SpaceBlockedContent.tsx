/*
 * Tells the viewer of a blocked space why it is blocked and offers the actions that are left.
 * Flags of the space choose each part separately, so several can stand together: admin rules bring
 * the reason, the terms and support, a follower can stop following, the user's own profile offers
 * signing out, and members or admins can leave. The buttons share one busy state, so a change
 * begun with one shows on all of them.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { LICENSE_URL } from '../../core/config'
import { AppText } from '../../elements/AppText'
import { ButtonOutlined, type ButtonOutlinedProps } from '../../elements/buttons/ButtonOutlined'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { checkUrlAndOpen } from '../../utils/links'
import { Theme } from '../../utils/theme'
import { SpaceBlockedRow } from './SpaceBlockedRow'

/** What is said first: the owner of a blocked profile finds the reason alone. */
const noticeOf = ({ isSelfEmployed, isOwnSpace, hasAdminRules }: Space) => {
  // The order decides: the user's own space is dropped first, whatever its other flags say, and
  // `hasAdminRules` counts only for what is not a profile.
  if (isOwnSpace) return undefined
  if (isSelfEmployed) return { title: 'block.profile', text: 'block.space.description' }
  // It has no text because those with admin rules read the reason right below.
  if (hasAdminRules) return { title: 'block.notification.space' }
  return { title: 'block.space', text: 'block.space.description' }
}

/** Takes the place of the tabs of a blocked page: why it is blocked, and what the viewer can do. */
export const SpaceBlockedContent = observer(({ space }: { space: Space }) => {
  const { addSpaceToFavorites, leaverOfCurrent, navigateToSupport, onLeaveSpace, signOut } =
    appProvider.application
  const { isSelfEmployed, isOwnSpace, isOwner, isFavorite, isMember, isAdmin, hasAdminRules } = space
  const notice = noticeOf(space)
  const reason = isSelfEmployed ? 'block.login.description' : 'block.notification.space.description'
  /** A member who also follows the space can still take that back. */
  const leave = async () => {
    // Both flags come from the render whose button was pressed, so they tell how things stood
    // before leaving. With both true the page stays open; an admin for whom `isMember` is false is
    // led away even when following.
    const stays = isFavorite && isMember
    // Fetched before the wait, so it goes by what is current at the press and not by what is
    // current once the answer is there.
    const leavePage = leaverOfCurrent()
    // A falsy result of `onLeaveSpace` keeps the page open.
    if ((await onLeaveSpace(space)) && !stays) leavePage()
  }
  const isChanging = space.membership.isChanging || space.followedByViewer?.isChanging
  // Called as a plain function, since a component defined in here would be a new type at each
  // render. `loading` follows the spread, so the shared state wins over a passed one, and the
  // passed style comes last: `half` adds its `flex` to the common height.
  const button = (props: ButtonOutlinedProps) => (
    <ButtonOutlined {...props} loading={space.loading || isChanging} style={[styles.button, props.style]} />
  )
  return (
    <View style={styles.content}>
      {notice && <SpaceBlockedRow title={strings(notice.title)} text={notice.text && strings(notice.text)} />}
      {hasAdminRules &&
        [reason, 'block.notification.unblock'].map(text => (
          <AppText key={text} lineHeight={20} style={styles.text}>
            {strings(text)}
          </AppText>
        ))}
      {!isOwner &&
        !isOwnSpace &&
        isFavorite &&
        button({ icon: 'star', text: strings('common.favorites.delete'), onPress: addSpaceToFavorites })}
      {hasAdminRules && (
        <View style={styles.pair}>
          {button({
            icon: 'clip',
            text: strings('common.terms.short'),
            onPress: () => checkUrlAndOpen(LICENSE_URL),
            style: styles.half,
          })}
          {button({
            icon: 'headphones',
            text: strings('common.support.short'),
            // The way back takes the serialized space along with its id, and not the store object
            // itself.
            onPress: () =>
              navigateToSupport({
                backTo: AppScreens.Space,
                backToParams: { spaceId: space.id, item: space.serialize() },
              }),
            style: styles.half,
          })}
        </View>
      )}
      {/* The account menu opens from the page that stood here. */}
      {isOwnSpace &&
        button({ warning: true, icon: 'logOut', text: strings('common.leave'), onPress: signOut })}
      {(isMember || isAdmin) &&
        button({ warning: true, icon: 'logOut', text: strings('space.leave'), onPress: leave })}
    </View>
  )
})

const { aligned } = Theme

const styles = StyleSheet.create({
  content: {
    gap: aligned(15),
    paddingTop: aligned(40),
    paddingBottom: Theme.space24,
    paddingHorizontal: aligned(15),
  },
  text: { textAlign: 'center' },
  pair: { flexDirection: 'row', gap: Theme.space12 },
  half: { flex: 1 },
  button: { height: aligned(36), borderRadius: aligned(10) },
})
