import { googleSignIn } from '../../platform/googleSignIn'
import { push } from '../../platform/push'
import { strings } from '../../translations'
import Analytics from '../Analytics'
import { AppScreens } from '../AppScreens'
import { ofDevice, ofService } from '../failures'
import type { LogRecord } from '../LogsController'
import { operations } from './operations'

export const accountSignOutOperations = operations({
  /**
   * The requests that still need the user's token leave first. Then everything that the user set in motion
   * ends, nothing of them stays in memory, and the file on the device forgets them before anything can go
   * wrong.
   */
  logout(): void {
    const { model } = this
    if (!model.session.isAuthorized) return
    // The other side has to hear of it while there is a line.
    model.callServiceController.stopCall()
    this.leaveDevice()
    model.logsCtrl.sendRemainLogs()
    push.clearTray().catch(ofDevice('The tray'))
    googleSignIn.signOut().catch(ofDevice('Google'))

    this.epoch.end()
    this.missedReads.clear()
    this.modal.hide()
    model.snacksCtrl.hidePassing()
    model.clear()
    void this.saveState()
    this.saveLogs()
    this.storage.forgetAside()
    Analytics.forgetUser()
    this.forgetScreens()
  },

  /** No service reaches the user here any more. */
  leaveDevice(): void {
    const { device, profile, session, connectyCubeAuthController } = this.model
    const { udid, firebaseToken, departures } = device
    const { id: userId, getStreamToken } = profile
    const callsSession = connectyCubeAuthController.logout()
    departures.add({ to: 'push' }, { to: 'backend', id: udid, token: session.accessToken })
    if (firebaseToken && getStreamToken)
      departures.add({ to: 'chats', id: firebaseToken, userId, token: getStreamToken })
    if (callsSession) departures.add({ to: 'calls', token: callsSession })
    device.setFirebaseToken(undefined)
  },

  /** The user leaves because they want to. */
  signOut(): void {
    this.logout()
    // Whoever was not let in has no more here than a letter to the support service.
    this.model.editDrafts.clear()
    this.navigateToWelcome()
    Analytics.logLogOut()
  },

  /** Going back must not lead the next user to the screens of the last one. */
  forgetScreens(): void {
    if (this.navigation?.isReady())
      this.navigation.resetRoot({
        index: 1,
        routes: [{ name: AppScreens.BottomBar }, { name: AppScreens.Welcome }],
      })
  },

  /** A user whose account the server has not deleted stays signed in. */
  async deleteProfile(): Promise<void> {
    try {
      await this.api.call('deleteProfile')
    } catch (error) {
      // Where only the answer was lost, nobody is let in any more, and the user learns it now.
      await this.getProfile().catch(ofService())
      if (this.model.session.isAuthorized) this.showRefusal(error, strings('account.delete'))
      return
    }
    this.logout()
    this.navigateToWelcome()
  },

  sendLogs(logs: LogRecord[]): Promise<void> {
    return this.model.session.isAuthorized ? this.api.call('sendLogs', { logs }) : Promise.reject()
  },
})
