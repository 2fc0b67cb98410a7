import type { TopListType } from '../../models/enumerations'
import type { BackTarget } from '../../models/spaces/CreateBrandConfig'
import type { Space } from '../../models/spaces/Space'
import { SpaceSubscribersList } from '../../models/spaces/SpaceSubscribersList'
import type { TopList } from '../../models/spaces/TopList'
import { type AppScreen, AppScreens } from '../AppScreens'
import type { NavigationHandle } from '../NavigationHandle'
import { openEntry } from '../navigationRules'
import { operations, unattended } from './operations'

const RETRY = 100

export const navigationOperations = operations({
  /** Opens a route, as soon as there is a navigator to open it. */
  navigate(name: AppScreen, params?: object): void {
    const navigation: NavigationHandle | undefined = this.navigation
    if (navigation?.isReady()) openEntry(navigation, name, params)
    else this.epoch.later(() => this.navigate(name, params), RETRY)
  },

  navigateBack(count?: number): void {
    for (let step = 0; step < (count || 1); step++) if (this.navigation?.canGoBack()) this.navigation.goBack()
  },

  /** Opens a route of the tab container. With a key the route gets a container of its own. */
  navigateToTab(screen: AppScreen, params?: object, key?: string): void {
    this.navigate(AppScreens.BottomBar, key ? { screen, params, key } : { screen, params })
  },

  navigateToLoadingScreen(): void {
    this.navigateToTab(AppScreens.LoadingScreen)
  },

  navigateToWelcome(): void {
    this.navigate(AppScreens.Welcome, {})
  },

  navigateToBannedProfileScreen(): void {
    this.navigate(AppScreens.BannedProfileScreen)
  },

  navigateToSignInScreen(): void {
    this.navigate(AppScreens.SignInScreen)
  },

  navigateToSignUpType(): void {
    this.navigate(AppScreens.SignUpTypeScreen)
  },

  navigateToOnboarding(): void {
    this.navigate(AppScreens.Slider)
  },

  navigateToSupport(extra?: object): void {
    this.navigate(AppScreens.Support, extra)
  },

  navigateToProfileScreen(key = 'Profile'): void {
    this.navigateToTab(AppScreens.Profile, undefined, key)
  },

  navigateToFeedBack(reload?: boolean): void {
    if (reload) unattended(this.getUserComplaints())
    this.navigate(AppScreens.FeedBack)
  },

  navigateToComplain(id: string): void {
    this.navigate(AppScreens.Complain, { id, key: id })
  },

  navigateToCommentsScreen(entityId: string): void {
    this.navigate(AppScreens.CommentsScreen, { entityId })
  },

  navigateToSpaceScreen(spaceId: string, extra?: object): void {
    if (spaceId) unattended(this.openSpace(spaceId, extra))
  },

  /** Opens the space once it is there. The user's own page as a person is a tab of its own. */
  async openSpace(spaceId: string, extra?: object): Promise<Space | null> {
    const { profile } = this.model
    if (spaceId === profile.profileSpaceId && profile.space?.isSelfEmployed) {
      this.navigateToSpaceProfileScreen()
      return profile.space
    }
    const space = await this.getSpace(spaceId)
    this.navigateToTab(AppScreens.Space, { spaceId, ...extra }, spaceId)
    return space
  },

  /** The user's own page where it is a community rather than a person. */
  navigateToOwnSpaceScreen(): void {
    unattended(this.getMyFavoriteSpaces())
    unattended(this.getAllMySpaces())
    this.navigateToSpaceScreen(this.model.profile.profileSpaceId)
  },

  /** A guest who followed an invitation sees the space, and is asked to join it. */
  navigateToInviteSpace(): void {
    const spaceId = this.model.inviteCtrl.spaceInviteData?.spaceId
    if (!spaceId) return
    unattended(
      this.openSpace(spaceId).then(space => {
        if (space?.isGuest && !space.isFavorite && !space.isProfileSpace) this.showInvitationModal(spaceId)
      }),
    )
  },

  navigateToCreateBrandRequest({ id }: Space, backTo?: BackTarget): void {
    this.navigate(AppScreens.CreateBrandRequestScreen, { spaceId: id, backTo })
  },

  navigateToMembers({ id, membership }: Space, backTo?: BackTarget): void {
    this.navigate(AppScreens.SpaceSettingsMembers, { spaceID: id, role: membership.role, backTo })
  },

  /** Who follows a space. */
  navigateToSubscribers(space: Space): void {
    const list = new SpaceSubscribersList(space)
    unattended(this.getSpaceSubscribers(list, space.id))
    this.navigate(AppScreens.SpaceSubscribers, { list, key: `subscriber${space.id}` })
  },

  /** Whom a space follows. */
  navigateToSubscriptions(space: Space): void {
    const list = new SpaceSubscribersList(space)
    unattended(this.getSpaceFollows(list, space.id))
    const key = `subscription${space.id}`
    this.navigate(AppScreens.SubscriptionsScreen, { list, isProfile: space.isProfileSpace, key })
  },

  navigateToTopListScreen(type: TopListType, list: TopList, title: string): void {
    this.navigate(AppScreens.TopListScreen, { type, list, title })
  },

  navigateToPost(postId: string): void {
    if (postId && this.model.session.isAuthorized) this.navigate(AppScreens.SingleNewsScreen, {})
  },

  navigateToSharedPost(): void {
    this.navigateToPost(this.model.inviteCtrl.newsInviteData?.newsId ?? '')
  },
})
