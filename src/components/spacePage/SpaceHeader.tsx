/*
 * Fills the two ends of the bar over a space's page and wires its buttons to application actions.
 * What stands there follows from the page and the space: the membership and favourites buttons
 * wait for `isRead`, while the back button and the menu do not. The rules `seemsFollowed` and
 * `membershipAction` decide the state, and this code only turns their answers into icons, labels
 * and handlers. Both components are observers, so a change in the store redraws them without any
 * local state.
 */
import { observer } from 'mobx-react-lite'
import { appProvider } from '../../core/appProvider'
import { membershipAction, seemsFollowed } from '../../models/spacePage/spacePageRules'
import { getSpaceViewMenuItems } from '../../models/spaces/getSpaceViewMenuItems'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { BarButton, EdgeButton } from './BarButton'
import { PageBar } from './PageBar'
import type { PageHeaderProps } from './PageHeader'

/** On top of the page of a place. */
export const SpaceHeader = observer(({ page, offset, onBackPress }: PageHeaderProps) => {
  const { space, isRead } = page
  // Taken off the application as bare functions, so they must work without being called as its
  // methods. `addSpaceToFavorites` is handed on as it is, not wrapped with the space.
  const { showMenuModal, addSpaceToFavorites } = appProvider.application
  const isFollowed = seemsFollowed(space)
  return (
    <PageBar
      page={page}
      offset={offset}
      start={{
        outer: <EdgeButton space={space} icon="back" onPress={onBackPress} />,
        // Before that nobody knows what the user is here.
        inner: isRead && <MembershipButton space={space} />,
      }}
      end={{
        inner: isRead && !space.isOwner && (
          <BarButton
            disc={48}
            icon={isFollowed ? 'star' : 'starOutlined'}
            label={strings(isFollowed ? 'common.favorites.delete' : 'common.favorites.add')}
            loading={space.followedByViewer?.isChanging}
            onPress={addSpaceToFavorites}
          />
        ),
        outer: space.id !== '' && (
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

/**
 * The keys have to match the actions that `membershipAction` can return, and the handlers in
 * `MembershipButton` too. `as const` keeps each icon and label a literal instead of a plain
 * string.
 */
const looks = {
  join: { icon: 'login', label: 'common.join' },
  cancel: { icon: 'logOut', label: 'common.request.cancel' },
  chat: { icon: 'chat', label: 'common.chat' },
} as const

const MembershipButton = observer(({ space }: { space: Space }) => {
  const { joinSpace, askToCancelRequest, onSpaceChat } = appProvider.application
  // With no action there is nothing to offer, and the inner slot stays empty. For 'cancel', the
  // lookups give `askToCancelRequest`, the icon 'logOut' and the label 'common.request.cancel'.
  const action = membershipAction(space)
  if (!action) return null
  const run = { join: joinSpace, cancel: askToCancelRequest, chat: onSpaceChat }[action]
  const { icon, label } = looks[action]
  return (
    <BarButton
      // Each is a control of its own, so that a double tap does not ask to take back what it has asked for.
      key={action}
      disc={48}
      icon={icon}
      label={strings(label)}
      loading={space.membership.isChanging}
      onPress={() => run(space)}
    />
  )
})
