/*
 * Builds the menu of a space from a fixed table of rows. The roles and state of the space are
 * first turned into flags, the rows whose flag is set are kept, and each becomes an item that runs
 * its action on the application when pressed. Flags are worked out when the menu is built, while
 * the action reads the space at the press, so a changed membership needs a newly built menu. The
 * options pass through to the actions, which use them to tell where the user came from.
 */
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import type { BackTarget } from '../chats/CreateBrandConfig'
import type { ModalMenuItem } from '../kit/ModalMenuItem'
import type { Space } from './Space'

interface SpaceMenuOptions {
  /** Where the user comes from. */
  backTo?: BackTarget
  /** The menu was opened in a list, not on the page of the space. */
  fromList?: boolean
}

/** What a viewer may do with a space. Of a blocked one only the way there, its settings and the way out are left. */
const getSpaceViewMenuItemsAccess = (space: Space) => {
  const { isSelfEmployed: isProfile, isOwner, isAdmin, isMember, isGuest, hasAdminRules } = space
  // When this is false only the route, editing and leaving can remain: an administrator of a
  // blocked community gets the last two.
  const isOpen = !space.isBanned
  return {
    showRoutes: isProfile && (isGuest || space.isFavorite) && space.enabled,
    showEditSpace: hasAdminRules,
    showCreateBrand: isOwner && isOpen && space.canCreateBrand,
    showAddBrandAmbassador: !isProfile && isOpen && !space.hasBrand && (isAdmin || isOwner),
    showAdminChat: isOpen && !hasAdminRules && !isProfile,
    showChatMenu: hasAdminRules && isOpen,
    showBecomeBrandAmbassador: space.canBecomeBrandAmbassador && !isProfile && isOpen,
    showRecommend: isOpen,
    showInviteSpace: !isProfile && isOpen,
    showComplain: !hasAdminRules && isOpen,
    showCreateAds: !isProfile && isOwner && isOpen,
    showLeave: (isMember || isAdmin) && !isOwner,
  }
}

interface MenuRow {
  /** The key of its title. */
  title: string
  /**
   * Tied to the keys of the access object, so a flag that is renamed or removed there no longer
   * compiles here.
   */
  flag: keyof ReturnType<typeof getSpaceViewMenuItemsAccess>
  run(space: Space, options: SpaceMenuOptions): unknown
  /** The sheet that it opens takes the menu's place. */
  keepsMenu?: boolean
  warning?: boolean
}

/**
 * Blocking and complaining share one screen and one flag and differ in blocks alone. Without
 * backTo the user returns to the list of spaces, and a missing fromList counts as the page.
 */
const complain =
  (blocks: boolean): MenuRow['run'] =>
  (space, { backTo, fromList }) =>
    appProvider.application.navigateToSpaceComplaintScreen(
      space.id,
      backTo ?? { screen: AppScreens.Spaces },
      { blocks, isFromPage: !fromList },
    )

const rows: readonly MenuRow[] = [
  {
    title: 'common.route',
    flag: 'showRoutes',
    run: space => appProvider.application.navigateToSpaceLocation(space),
  },
  {
    title: 'space.update',
    flag: 'showEditSpace',
    run: (space, { fromList }) => appProvider.application.navigateToEditSpaceScreen(space, !fromList),
  },
  {
    title: 'brand.create',
    flag: 'showCreateBrand',
    keepsMenu: true,
    run(space) {
      const backToParams = { spaceId: space.id, item: { id: space.id } }
      appProvider.application.showCreateBrandInfo({
        space,
        backTo: { screen: AppScreens.Space, backToParams },
      })
    },
  },
  {
    title: 'brand.request',
    flag: 'showAddBrandAmbassador',
    // The space itself is the author here. The row for becoming an ambassador opens the same
    // request with the user's profile space as author.
    run: ({ id }) => appProvider.application.navigateToBrandAmbassadorRequest({ authorSpaceId: id }),
  },
  {
    title: 'offer.request',
    flag: 'showAdminChat',
    run: space => appProvider.application.navigateToSpaceAdministrationRequest(space),
  },
  {
    title: 'chat.open',
    flag: 'showChatMenu',
    run: space => appProvider.application.onSpaceChat(space),
  },
  {
    title: 'ambassador.request.add',
    flag: 'showBecomeBrandAmbassador',
    run(space) {
      // The function is called without its object, so it has to stay bound to the application.
      const { model, navigateToBrandAmbassadorRequest } = appProvider.application
      const brandId = space.firstBrandInList?.id
      // With no brand in the list nothing opens, and the press just closes the menu.
      if (brandId)
        navigateToBrandAmbassadorRequest({ space, brandId, authorSpaceId: model.profile.profileSpaceId })
    },
  },
  {
    title: 'common.share',
    flag: 'showRecommend',
    run: space => appProvider.application.shareSpace(space),
  },
  {
    title: 'space.invite',
    flag: 'showInviteSpace',
    run: space => appProvider.application.navigateToInviteCommunity(space),
  },
  { title: 'common.block', flag: 'showComplain', run: complain(true) },
  { title: 'common.complain', flag: 'showComplain', run: complain(false) },
  {
    title: 'space.advertising',
    flag: 'showCreateAds',
    run: space => appProvider.application.onCreateAdvertising(space),
  },
  {
    title: 'space.leave',
    flag: 'showLeave',
    warning: true,
    // The second argument is true on the page of the space, where leaving may lead back; in a list
    // the user stays.
    run: (space, { fromList }) => appProvider.application.askToLeaveSpace(space, !fromList),
  },
]

/** What the user may do with a space, in a fixed order. */
export const getSpaceViewMenuItems = (space: Space, options: SpaceMenuOptions = {}): ModalMenuItem[] => {
  const access = getSpaceViewMenuItemsAccess(space)
  return rows
    .filter(({ flag }) => access[flag])
    .map(({ title, warning, keepsMenu, run }) => ({
      title: strings(title),
      warning,
      onPress() {
        // Hiding comes before run, because run may open a dialogue of its own, as leaving does,
        // and a later hide would hit that one. The result is returned so that a caller can wait
        // for it.
        if (!keepsMenu) appProvider.application.modal.hide()
        return run(space, options)
      },
    }))
}
