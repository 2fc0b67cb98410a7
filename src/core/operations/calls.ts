import { CallHistoryListFilter } from '../../models/calls/CallHistoryList'
import { findCaller } from '../../models/calls/opponents'
import { CallType } from '../../models/enumerations'
import type { Space } from '../../models/spaces/Space'
import { AppScreens } from '../AppScreens'
import { ofDevice } from '../failures'
import { operations, unattended } from './operations'

export const callsOperations = operations({
  /** Back leads to where the user was when they turned to the call, and not to its screen once more. */
  navigateToVideoScreen(): void {
    this.uncoverScreens()
    const covered = this.navigation?.getRootState()?.routes.slice(0, -1)
    this.closeScreen(covered?.find(({ name }) => name === AppScreens.VideoScreen)?.key)
    this.model.callServiceController.setVideoScreen(true)
    this.navigate(AppScreens.VideoScreen)
  },

  /** Begins with all calls: its screen stays behind the tabs, and would show only the missed ones for ever. */
  navigateToCallHistoryScreen(): void {
    this.model.callHistoryList.setFilter(CallHistoryListFilter.All)
    unattended(this.getUnknownCallers())
    this.navigateToTab(AppScreens.CallHistory, {})
  },

  /** Who called while nobody could find out who it was can be called back from then on. */
  async getUnknownCallers(): Promise<void> {
    const { callHistoryList } = this.model
    for (const { uuid = '', connectyUserId, userId } of callHistoryList.filteredData()) {
      const caller = !userId && connectyUserId ? await findCaller(connectyUserId) : undefined
      if (caller) callHistoryList.setCaller(uuid, caller)
    }
  },

  /** Calls the owner of a space. Whoever turns away while they are looked for calls nobody. */
  async startCall(space: Space, callType: CallType = CallType.Audio): Promise<void> {
    const { callServiceController: calls } = this.model
    if (calls.isLoading) return
    if (calls.hasCall) {
      calls.notices.showToastActiveCallInfo()
      return
    }
    const isWanted = calls.beginLookup()
    // The page from which somebody is called may still be on its way.
    if (!space.userId) await this.getSpaceLazy(space.id, true)
    const user = await this.requestAndGetConnectyUser(space).catch(ofDevice('The calls service'))
    if (!isWanted()) return
    calls.setIsLoading(false)
    if (user) {
      this.navigateToVideoScreen()
      void calls.startCall(space.userId, user.id, callType, space)
    } else if (space.connectyUser === false) calls.notices.showToastUserDoesNotHaveCalls()
    else calls.notices.showToastConnectionError()
  },

  /** The owner of a space as the calls service knows them. Only whom it does not know is not looked for again. */
  async requestAndGetConnectyUser(space: Space): Promise<{ id: number }> {
    const { connectyCubeAuthController } = this.model
    // Until the whole space has come, its owner is not known.
    if (space.connectyUser === undefined && space.userId)
      space.setConnectyUser((await connectyCubeAuthController.findUserByExternalId(space.userId)) ?? false)
    if (space.connectyUser) return space.connectyUser
    throw new Error(`ConnectyCube user with externalId=${space.userId} not found`)
  },
})
