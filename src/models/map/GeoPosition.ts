import { makeAutoObservable } from 'mobx'
import { number, record } from '../../api/records/shape'
import { appProvider } from '../../core/appProvider'
import { debounced } from '../../core/debounced'
import { ofDevice } from '../../core/failures'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import { deviceLocation } from '../../platform/location'
import type { Position } from '../../platform/location/types'
import { currentTime } from '../../utils/currentTime'
import { Location } from '../Location'

const SavedPosition = record({
  lastPosition: record({ latitude: number, longitude: number }),
  lastPositionUpdateTime: number,
})

const FRESH_FOR = 2 * 3_600_000
/** Screens wait for the position, so a slow answer counts as none. It is still taken when it comes. */
const LONGEST_WAIT = 1500
/** Whoever has waited so long for what is around them should hear why nothing comes. */
const PATIENCE = 10_000
/** Several positions in a row are sent as one. */
const UPLOAD_DELAY = 1000

/** Where the user is, as far as they let us know. */
export class GeoPosition {
  readonly model: Root
  readonly lastPosition = new Location()
  lastPositionUpdateTime = 0
  /** Whether the user let us know their position in this run. While it holds, the device is followed. */
  hasPermission = false
  /** The device has been asked, and has had its time. Indoors it may never say anything. */
  private hasHadTime = false
  private request?: Promise<Location | null>
  private stopWatching?: () => void
  /** The device has said that it cannot be followed, and nothing since. Some systems never go on by themselves. */
  private hasLostTrack = false
  /** The server has yet to hear where the user is. */
  private isUntold = false

  constructor(model: Root) {
    this.model = model
    makeAutoObservable<this, 'request' | 'stopWatching' | 'hasLostTrack' | 'isUntold' | 'tellSoon'>(
      this,
      {
        model: false,
        request: false,
        stopWatching: false,
        hasLostTrack: false,
        isUntold: false,
        tellSoon: false,
        locationIsActual: false,
        isFollowed: false,
      },
      { autoBind: true },
    )
  }

  /** Whether a move of the user would be noticed. */
  get isFollowed(): boolean {
    return this.hasPermission && !this.hasLostTrack
  }

  /** Whether it is worth waiting for the first position. */
  get isExpected(): boolean {
    return this.hasPermission && !this.hasHadTime
  }

  /** Depends on the clock, so nothing may remember it. */
  get locationIsActual(): boolean {
    return this.lastPosition.defined && currentTime() - this.lastPositionUpdateTime < FRESH_FOR
  }

  /** Changes with every move. */
  get lastPositionCompareString(): string {
    return `${this.lastPosition.longitude}${this.lastPosition.latitude}`
  }

  /**
   * Asks for the permission where needed. Null when there is no position to be had; it never fails. Whoever
   * asks while an answer is on its way gets that one, unless they signed out before it came.
   */
  requestGeoposition(): Promise<Location | null> {
    this.request ??= this.askForPosition().finally(() => {
      this.request = undefined
    })
    return appProvider.application.epoch.guard(this.request)
  }

  private async askForPosition(): Promise<Location | null> {
    const granted = await deviceLocation.requestPermission().catch(ofDevice('The permission'))
    this.setPermissionGranted(granted ?? false)
    if (granted === false) this.hideFromMap()
    return granted ? this.getCurrentPosition() : null
  }

  private async getCurrentPosition(): Promise<Location | null> {
    const position = deviceLocation.currentPosition().then(this.setPosition)
    setTimeout(this.endTime, PATIENCE)
    const tooLate = new Error('The position takes too long')
    const guard = new Promise<never>((_, reject) => setTimeout(reject, LONGEST_WAIT, tooLate))
    try {
      return await Promise.race([position, guard])
    } catch (failure) {
      if (failure !== tooLate) {
        this.setPermissionGranted(false)
        this.forgetStalePosition()
      }
      appProvider.application.showGeolocationErrorModal()
      return null
    }
  }

  private endTime(): void {
    this.hasHadTime = true
  }

  /** While the application may know where the user is, the device is followed. */
  setPermissionGranted(granted: boolean): void {
    if (!granted || this.hasLostTrack) this.clearWatcher()
    this.hasPermission = granted
    if (granted) this.stopWatching ??= this.startWatcher()
  }

  setPosition({ latitude, longitude }: Position): Location {
    if (latitude && longitude) {
      this.lastPosition.setPosition(latitude, longitude)
      this.lastPositionUpdateTime = currentTime()
      this.isUntold = true
      this.tellSoon()
    } else this.forgetStalePosition()
    return this.lastPosition
  }

  private readonly tellSoon = debounced(() => unattended(this.updateUserPosition()), UPLOAD_DELAY)

  /** To be called whenever a position that was lost on its way has a new chance. It is the latest that takes it. */
  async updateUserPosition(): Promise<void> {
    const { lastPosition, lastPositionCompareString: told } = this
    const { defined, latitude, longitude } = lastPosition
    if (!this.isUntold || !defined || !this.model.session.isAuthorized) return
    await appProvider.application.updateUserLocation({ latitude, longitude })
    if (told === this.lastPositionCompareString) this.isUntold = false
  }

  private forgetStalePosition(): void {
    if (this.locationIsActual) return
    this.lastPosition.clear()
    this.lastPositionUpdateTime = 0
  }

  private startWatcher(): () => void {
    return deviceLocation.watch(this.model.userState.distanceForUpdate, this.onMove, this.onWatcherError)
  }

  private clearWatcher(): void {
    this.stopWatching?.()
    this.stopWatching = undefined
    this.hasLostTrack = false
  }

  private onMove(position: Position): void {
    this.hasLostTrack = false
    this.setPosition(position)
  }

  private onWatcherError(): void {
    this.hasLostTrack = true
    void this.checkLocationProvider()
    appProvider.application.showGeolocationErrorModal()
  }

  /**
   * Calls back when the application may not know the position. Asks the user nothing: who has allowed it in the
   * system's settings meanwhile need not do so again.
   */
  async checkLocationPermission(onRefused: () => void): Promise<void> {
    const allowed = await deviceLocation.hasPermission().catch(ofDevice('The permission'))
    if (allowed === false) onRefused()
    else if (allowed && !(this.isFollowed && this.lastPosition.defined)) await this.requestGeoposition()
  }

  /** A user whose position cannot be known is not shown on the map. */
  async checkLocationProvider(): Promise<void> {
    if (!this.model.profile.isVisibleInMap) return
    if (!(await deviceLocation.isAvailable().catch(ofDevice('The position', true)))) this.hideFromMap()
  }

  private hideFromMap(): void {
    this.model.appCtrl?.disableVisibleInMap()
  }

  serialize() {
    const { latitude, longitude } = this.lastPosition
    return {
      lastPosition: { latitude, longitude },
      lastPositionUpdateTime: this.lastPositionUpdateTime,
    }
  }

  load(stored: unknown): void {
    const saved = SavedPosition(stored)
    if (!saved) return
    this.lastPosition.setFromApi(saved.lastPosition)
    this.lastPositionUpdateTime = saved.lastPositionUpdateTime ?? 0
  }
}
