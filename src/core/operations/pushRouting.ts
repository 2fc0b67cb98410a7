import { type Of, record, type Shape, text } from '../../api/records/shape'
import { CallType } from '../../models/enumerations'
import type { PushPayload } from '../../platform/push/types'
import Analytics from '../Analytics'
import type { Application } from '../Application'
import { type AppScreen, AppScreens } from '../AppScreens'
import { operations, unattended } from './operations'

/** Ids become parts of addresses, and anybody may have written the message. */
const id: Shape<string> = value => (/^[\w!:-]+$/.test(text(value) ?? '') ? text(value) : undefined)

/** All that a message can say about where it leads. */
const Target = record({
  callType: text,
  handle: text,
  uuid: id,
  initiatorId: id,
  screen: text,
  channel: text,
  type: text,
  id,
  complaint_id: id,
  post_id: id,
  repost_id: id,
  spaceId: id,
  space_id: id,
  follower_space_id: id,
})
type Target = Of<typeof Target>
const RequestChat = record({ type: text, id })

type Route = (app: Application, target: Target, opened: boolean) => void

/** What the user was doing in the running application stays below, with all that was typed. */
const aboveSpaces =
  (open: Route): Route =>
  (app, target, opened) => {
    if (!opened) app.navigateToSpaces()
    open(app, target, opened)
  }

/** They show what belongs to the user or to everybody, and need to be told nothing. */
const openedByName = [AppScreens.CallHistory, AppScreens.PrivateSettingsScreen, AppScreens.TermsAndConditions]

/**
 * The screens that a message can open: those that make sense to somebody who comes from outside. Without
 * `opened` the screens above come first.
 */
const screens: { [Name in AppScreen]?: Route } = {
  ...Object.fromEntries(openedByName.map(name => [name, aboveSpaces(app => app.navigate(name))])),
  [AppScreens.Spaces]: app => app.navigateToSpaces(),
  [AppScreens.MyNews]: aboveSpaces(app => app.navigateToNews()),
  [AppScreens.Contacts]: aboveSpaces(app => app.navigateToContactsScreen()),
  [AppScreens.Channels]: aboveSpaces(app => app.navigateToChatsScreen()),
  [AppScreens.CommunityScreen]: aboveSpaces(app => app.navigateToCommunityScreen()),
  [AppScreens.SpaceProfileScreen]: aboveSpaces(app => app.navigateToSpaceProfileScreen()),
  [AppScreens.Profile]: aboveSpaces(app => app.navigateToProfileScreen()),
  [AppScreens.BrandRequestsScreen]: aboveSpaces(app => app.navigateToBrandRequestsScreen()),
  [AppScreens.Space]: aboveSpaces((app, { spaceId = '' }) => app.navigateToSpaceScreen(spaceId)),
  [AppScreens.AdvertisingScreen]: aboveSpaces(app => app.navigateToMyAds()),
  [AppScreens.PointsScreen]: aboveSpaces(app => app.navigateToPoints()),
  [AppScreens.Transactions]: aboveSpaces(app => app.navigateToTransactionsScreen()),
  // The viewer plays what is chosen there.
  [AppScreens.ViewAdsNew]: app => app.navigateToSpaces(),
  [AppScreens.InviteStatisticScreen]: aboveSpaces(app => app.navigateToInviteStatistics()),
  [AppScreens.Support]: aboveSpaces(app => app.navigateToSupport()),
  [AppScreens.Tutorials]: aboveSpaces(app => app.navigateToTutorials()),
  [AppScreens.FeedBack]: (app, { complaint_id }, opened) => {
    unattended(app.getUserComplaints())
    if (!opened) {
      app.navigateToSpaceProfileScreen()
      app.navigateToProfileScreen()
      app.navigateToFeedBack()
    }
    if (complaint_id) app.navigateToComplain(complaint_id)
  },
  [AppScreens.MembershipChats]: (app, _target, opened) => {
    if (!opened) app.navigateToCommunityScreen()
    app.navigateToMembershipChatsScreen()
  },
  [AppScreens.CommentsScreen]: aboveSpaces((app, { post_id }) => {
    if (post_id) app.navigateToCommentsScreen(post_id)
  }),
  [AppScreens.SingleNewsScreen]: aboveSpaces((app, { repost_id, post_id = '' }) =>
    app.navigateToPost(repost_id || post_id),
  ),
  [AppScreens.SpaceSubscribers]: aboveSpaces((app, { space_id, follower_space_id }) => {
    if (space_id && follower_space_id) app.navigateToNewSubscriber(space_id, follower_space_id)
  }),
}

const requestChats: Record<string, (app: Application, channelId: string, opened: boolean) => void> = {
  space_admins: (app, channelId, opened) => {
    if (!opened) {
      app.navigateToCommunityScreen()
      app.navigateToMembershipChatsScreen(true)
    }
    app.navigateToSpaceAdministrationChat({ channelId })
  },
  brand_request: (app, channelId, opened) => {
    if (!opened) openBrandRequests(app, 'brand_request', channelId)
    app.navigateToCreateBrandChat({ channelId })
  },
  brand_ambassador_request: (app, channelId, opened) => {
    if (!opened) openBrandRequests(app, 'brand_ambassador_request', channelId)
    app.navigateToBrandAmbassadorChat({ channelId })
  },
}

/** Going back from an archived chat leads to the archive. The chat itself waits for no answer about that. */
const openBrandRequests = (app: Application, type: string, channelId: string): void => {
  app.navigateToSpaceProfileScreen()
  app.navigateToProfileScreen()
  const list = app.navigateToBrandRequestsScreen()
  app
    .getChatStatus(type, channelId)
    .then(list.setIsArchive, error => app.logger.info('Nobody knows whether the chat is archived', error))
}

export const pushRoutingOperations = operations({
  /** Opens what the user has tapped. Should it turn out that they have to sign in first, they get there afterwards. */
  async openMessage(payload: PushPayload, opened = false): Promise<void> {
    const { interruptedWork, session, tappedMessage } = this.model
    try {
      await this.processNotification(payload, opened)
    } catch (error) {
      this.logger.error('Can not process notification', error)
    }
    // A call is over by then.
    if (payload.callType) return
    const { place } = this
    if (session.isAuthorized) tappedMessage.setOpened(payload, () => this.place === place)
    else interruptedWork.add('tappedMessage', payload)
  },

  /**
   * Opens what a push message is about. `opened` says that the user tapped it in the running application; at
   * launch the way back has to be built first.
   */
  async processNotification(payload: PushPayload, opened = false): Promise<void> {
    const { session, profile, callServiceController } = this.model
    // A message for a user who has signed out since is nobody's business, and a newcomer signs up first.
    if (!session.isAuthorized || !profile.isSignedUp) return
    if (opened) this.uncoverScreens()
    const target = Target(payload) ?? {}
    const { callType, screen, channel, type, id } = target
    if (callType) {
      this.logger.log('Try open call incoming screen', payload)
      const { uuid: ID = '', initiatorId, handle } = target
      callServiceController.onDummyCallListener({
        ID,
        initiatorID: Number(initiatorId),
        handle,
        callType: callType === CallType.Video ? CallType.Video : CallType.Audio,
      })
    } else if (screen) {
      this.logger.log('Try open screen with data', payload)
      if (screen === AppScreens.ViewAdsNew) Analytics.logPushAdOpen()
      if (Object.hasOwn(screens, screen)) screens[screen as AppScreen]?.(this, target, opened)
    } else if (channel) {
      Analytics.logPushMessageOpen()
      const chat = RequestChat(JSON.parse(channel))
      this.logger.info('Try open channel', chat)
      if (chat?.id) requestChats[chat.type ?? '']?.(this, chat.id, opened)
    } else if ((type === 'main_space' || type === 'direct') && id) {
      if (!opened) this.navigateToChatsScreen()
      this.navigateToChannel(id, type)
    } else if (!type) {
      this.logger.info('Push notification does not have any data; Open "Spaces".')
      // At launch the start screens follow anyway.
      if (opened) this.navigateToStartScreens()
    }
  },
})
