import type { Wire } from '../../api/ServerTypes'
import { push } from '../../platform/push'
import { operations } from './operations'

/** Where push messages for the user go. Whatever fails here is written down and disturbs nobody. */
export const devicesOperations = operations({
  /** Tells every service that pushes how to reach this device, if somebody is signed in and wants to be reached. */
  async updateFcmToken(): Promise<void> {
    try {
      const { device, getStreamClient, session } = this.model
      // Otherwise the messages of the last user would come by the same token, or their removal would end this one's.
      if (!(await this.epoch.guard(device.departures.finish())) || !session.isAuthorized) return
      if (!(await this.epoch.guard(push.requestPermission()))) return
      const token = await this.epoch.guard(push.getToken())
      device.setFirebaseToken(token)
      this.updateDevice(device.serialize())
      this.updateFcmRegistration(token)
      getStreamClient.saveNotificationToken(token)
    } catch (error) {
      this.logger.warn('No push service now. The next return to the application tries again', error)
    }
  },

  updateFcmRegistration(fcmToken: string): void {
    if (!fcmToken) {
      this.logger.log('Failed', 'No token received')
      return
    }
    this.api
      .call('updateFcmRegistration', { fcmToken })
      .catch(error => this.logger.error('Can not save token to the core API', error))
  },

  updateDevice(device: Wire.DeviceRecord): void {
    this.api.call('updateDevice', device).then(
      () => this.logger.log('Saved device', device.udid),
      error => this.logger.error('Can not save device', device.udid, error),
    )
  },

  /** Speaks for a user who has signed out. */
  async deleteDevice(udid: string, token: string): Promise<void> {
    try {
      await this.api.call('deleteDevice', { udid }, { token })
      this.logger.log(`Device with udid ${udid} deleted`)
    } catch (error) {
      this.logger.error(`Can not delete device with udid ${udid}`, error)
      throw error
    }
  },

  sendCallNotification(userIds: string[], callInfo: Wire.CallNotification['callInfo']): void {
    this.api.call('sendCallNotification', { userIds, callInfo }).then(
      () => this.logger.log('Call notification sent', callInfo),
      error => this.logger.error('Call notification does NOT sent', callInfo, error),
    )
  },
})
