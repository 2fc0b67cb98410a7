import type { PushPayload } from '../../platform/push/types'
import Analytics from '../Analytics'
import type { Application } from '../Application'
import { type AppScreen, AppScreens, outsideStack } from '../AppScreens'
import { operations, unattended } from './operations'

type Route = (app: Application, payload: PushPayload, opened: boolean) => void

/** The ways to the screens that need more than their name. Without `opened` the screens above come first. */
const screens: { [Name in AppScreen]?: Route } = {
  [AppScreens.FeedBack]: (app, { complaint_id }, opened) => {
    unattended(app.getUserComplaints())
    if (!opened) {
      app.navigateToSpaceProfileScreen()
      app.navigateToProfileScreen()
      app.navigateToFeedBack()
    }
    if (complaint_id) app.navigateToComplain(complaint_id)
  },
  [AppScreens.MembershipChats]: (app, _payload, opened) => {
    if (!opened) app.navigateToCommunityScreen()
    app.navigateToMembershipChatsScreen()
  },
  [AppScreens.CommentsScreen]: (app, { post_id }) => {
    if (!post_id) return
    app.navigateToSpaces()
    app.navigateToCommentsScreen(post_id)
  },
  [AppScreens.SingleNewsScreen]: (app, { repost_id, post_id }) => {
    const id = repost_id || post_id
    if (!id) return
    app.navigateToSpaces()
    app.navigateToPost(id)
  },
  [AppScreens.SpaceSubscribers]: (app, { space_id, follower_space_id }) => {
    if (!space_id || !follower_space_id) return
    app.navigateToSpaces()
    app.navigate(AppScreens.SpaceSubscribers, { spaceId: space_id, newSubscriberId: follower_space_id })
  },
}

/** The tab bar and the steps of a sign-in are opened by the application alone. */
const closed: AppScreen[] = [
  AppScreens.BottomBar,
  AppScreens.LoginWithPhoneScreen,
  AppScreens.ConfirmationCode,
  ...outsideStack,
]
const openable = Object.values(AppScreens).filter(name => !closed.includes(name))
const isOpenable = (name: string): name is AppScreen => (openable as string[]).includes(name)

const requestChats: Record<string, (app: Application, channelId: string, opened: boolean) => void> = {
  space_admins: (app, channelId, opened) => {
    if (!opened) {
      app.navigateToCommunityScreen()
      app.navigateToMembershipChatsScreen()
    }
    app.navigateToSpaceAdministrationChat({ channelId })
  },
  brand_request: (app, channelId, opened) => {
    if (!opened) openBrandRequests(app)
    app.navigateToCreateBrandChat({ channelId })
  },
  brand_ambassador_request: (app, channelId, opened) => {
    if (!opened) openBrandRequests(app)
    app.navigateToBrandAmbassadorChat({ channelId })
  },
}

const openBrandRequests = (app: Application): void => {
  app.navigateToSpaceProfileScreen()
  app.navigateToProfileScreen()
  app.navigateToBrandRequestsScreen()
}

export const pushRoutingOperations = operations({
  /**
   * Opens what a push message is about. `opened` says that the user tapped it in the running application; at
   * launch the way back has to be built first.
   */
  async processNotification(payload: PushPayload, opened = false): Promise<void> {
    // A message for a user who has signed out since is nobody's business.
    if (!this.model.session.isAuthorized) return
    const { callType, screen, channel, type, id } = payload
    if (callType) {
      this.logger.log('Try open call incoming screen', payload)
      const call = { ID: payload.uuid ?? '', initiatorID: Number(payload.initiatorId) }
      this.model.callServiceController.onDummyCallListener(call)
    } else if (screen) {
      this.logger.log('Try open screen with data', payload)
      if (screen === AppScreens.ViewAdsNew) Analytics.logPushAdOpen()
      this.openPushedScreen(screen, payload, opened)
    } else if (channel) {
      Analytics.logPushMessageOpen()
      const chat: { type?: string; id?: string } = JSON.parse(channel)
      this.logger.info('Try open channel', chat)
      if (chat.id) requestChats[chat.type ?? '']?.(this, chat.id, opened)
    } else if ((type === 'main_space' || type === 'direct') && id) {
      if (!opened) this.navigateToChatsScreen()
      this.navigateToChannel(id, type)
    } else if (!type) {
      this.logger.info('Push notification does not have any data; Open "Spaces".')
      // At launch the start screens follow anyway.
      if (opened) this.navigateToStartScreens()
    }
  },

  openPushedScreen(name: string, payload: PushPayload, opened: boolean): void {
    if (!isOpenable(name)) return
    const route = screens[name]
    if (route) route(this, payload, opened)
    else {
      if (!opened) this.navigateToSpaces()
      this.navigate(name, payload)
    }
  },
})
