import { makeAutoObservable } from 'mobx'
import type { Wire } from '../api/ServerTypes'
import { deviceInfo } from '../platform/deviceInfo'
import { APP_ENVIRONMENT, AppVariants } from './config'
import { Departures } from './Departures'

/** This installation, as the services that push to it know it. */
export class Device {
  udid = ''
  firebaseToken?: string = undefined
  /** iOS has a second token for calls. */
  voipToken?: string = undefined
  /** Whose it was before. */
  readonly departures = new Departures()

  constructor() {
    makeAutoObservable(this, { departures: false }, { autoBind: true })
  }

  /** The system tells the id only when asked, and not at once. */
  async identify(): Promise<void> {
    this.setUdid(await deviceInfo.uniqueId())
  }

  private setUdid(udid: string): void {
    this.udid = udid
  }

  setFirebaseToken(token: string | undefined): void {
    this.firebaseToken = token
  }

  setVoipToken(token: string | undefined): void {
    this.voipToken = token
  }

  serialize(): Wire.DeviceRecord {
    return {
      udid: this.udid,
      platform: deviceInfo.platform,
      environment: APP_ENVIRONMENT === AppVariants.Production ? 'PRODUCTION' : 'DEVELOPMENT',
      firebaseToken: this.firebaseToken ?? null,
      voipToken: this.voipToken ?? null,
    }
  }
}
