/*
 * Draws one person as a row with avatar, name and a menu button. A press on the person opens their
 * space, or shows a message if it is deleted. The menu holds one entry, which leads on to the
 * complaint screen. Which of these are offered depends on whether the space is the user's own,
 * deleted or banned.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import type { User } from '../../models/feed/User'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/**
 * A deleted space still reacts to a press, but with a message, as there is no page to show.
 */
const open = ({ id, deleted }: Space) => {
  const { navigateToSpaceScreen, showSnackMessage } = appProvider.application
  if (deleted) showSnackMessage(strings('profile.deleted.description'))
  else navigateToSpaceScreen(id)
}

const showMenu = ({ id: spaceId }: Space) => {
  const { modal, showMenuModal, navigateToSpaceComplaintScreen } = appProvider.application
  // Blocks nothing by itself: it closes the menu and then opens the complaint screen, with
  // `blocks: true` and the users list as the place to return to.
  const block = () => {
    modal.hide()
    navigateToSpaceComplaintScreen(spaceId, { screen: AppScreens.UsersListScreen }, { blocks: true })
  }
  showMenuModal([{ title: strings('common.block'), warning: true, onPress: block }])
}

/** One of those who liked or commented on a post. */
export const UsersListItem = observer(({ user: { space } }: { user: User }) => {
  const { id, name, avatar, deleted, isBanned } = space
  // The user's own row can neither be pressed nor has a menu. A banned space can still be opened
  // but has no menu, and a deleted one shows a general text instead of its name.
  const isOwn = id === appProvider.application.model.profile.profileSpaceId
  return (
    <View style={styles.row}>
      <Touchable disabled={isOwn} onPress={() => open(space)} style={styles.person}>
        <AvatarBlock image={avatar} size="medium" isBlocked={isBanned} isDeleted={deleted} />
        <AppText
          numberOfLines={1}
          size={16}
          weight="600"
          color={deleted ? Theme.grayIconColor : undefined}
          style={styles.name}
        >
          {deleted ? strings('profile.deleted') : name}
        </AppText>
      </Touchable>
      {!isOwn && !deleted && !isBanned && (
        <Icon name="ellipsis" size={20} color={Theme.grayIconColor} onPress={() => showMenu(space)} />
      )}
    </View>
  )
})

/**
 * person takes all the width that the menu leaves, and name may shrink within it, so a long name
 * is cut instead of pushing the menu out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    paddingVertical: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Theme.space12 },
  name: { flexShrink: 1 },
})
