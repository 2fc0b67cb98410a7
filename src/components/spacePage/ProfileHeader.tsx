/*
 * Fills the places of `PageBar` for profiles. The user's own page has inner buttons alone, so
 * these move right to the edges when the bar folds up. Somebody else's page has an outer button on
 * each side as well, and there chat and call stop beside back and the menu.
 */
import { observer } from 'mobx-react-lite'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { getSpaceViewMenuItems } from '../../models/spaces/getSpaceViewMenuItems'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { BarButton, EdgeButton } from './BarButton'
import { CallButton } from './CallButton'
import { PageBar } from './PageBar'
import type { PageHeaderProps } from './PageHeader'

/** On top of the user's own page: what has happened, and the settings. */
export const OwnProfileHeader = observer(({ page, offset }: PageHeaderProps) => {
  // The functions are called without `application` in front of them, so they must not rely on the
  // call to set `this`.
  const { model, navigateToFeedBack, navigateToProfileScreen, getProfile } = appProvider.application
  const openSettings = () => {
    // The profile is requested but not waited for, so the settings open at once, whatever comes of
    // the request.
    unattended(getProfile())
    navigateToProfileScreen()
  }
  return (
    <PageBar
      page={page}
      offset={offset}
      start={{
        inner: (
          <BarButton
            disc={48}
            icon="notifications"
            label={strings('common.notifications')}
            counter={model.complaints.countUnread}
            onPress={() => navigateToFeedBack(true)}
          />
        ),
      }}
      end={{
        inner: (
          <BarButton
            disc={48}
            icon="settings"
            label={strings('profile_settings_menu.title')}
            color={Theme.mainDark}
            onPress={openSettings}
          />
        ),
      }}
    />
  )
})

/** On top of somebody else's page. */
export const ProfileHeader = observer(({ page, offset, onBackPress, callVariantRef }: PageHeaderProps) => {
  const { space } = page
  // The menu is given a function and not a finished list, so its items are not worked out while
  // the header renders.
  const { onSpaceChat, showMenuModal } = appProvider.application
  return (
    <PageBar
      page={page}
      offset={offset}
      start={{
        outer: <EdgeButton space={space} icon="back" onPress={onBackPress} />,
        inner: (
          <BarButton
            disc={48}
            icon="chat"
            label={strings('common.chat')}
            onPress={() => onSpaceChat(space)}
          />
        ),
      }}
      end={{
        inner: <CallButton space={space} callVariantRef={callVariantRef} />,
        outer: (
          <EdgeButton
            space={space}
            icon="ellipsis"
            onPress={() => showMenuModal(() => getSpaceViewMenuItems(space))}
          />
        ),
      }}
    />
  )
})
