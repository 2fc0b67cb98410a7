import { makeAutoObservable, reaction } from 'mobx'
import { number, record } from '../../api/records/shape'
import { appProvider } from '../../core/appProvider'
import { debounced } from '../../core/debounced'
import { ofDevice } from '../../core/failures'
import type { Root } from '../../core/Root'
import { deviceLocation } from '../../platform/location'
import type { Position } from '../../platform/location/types'
import { Location } from '../Location'

const SavedPosition = record({
  lastPosition: record({ latitude: number, longitude: number }),
  lastPositionUpdateTime: number,
})

const FRESH_FOR = 2 * 3_600_000
/** Screens wait for the position, so a slow answer counts as none. It is still taken when it comes. */
const LONGEST_WAIT = 1500
/** Several positions in a row are sent as one. */
const UPLOAD_DELAY = 1000

/** Where the user is, as far as they let us know. */
export class GeoPosition {
  readonly model: Root
  readonly lastPosition = new Location()
  lastPositionUpdateTime = 0
  /** Whether the user let us know their position in this run. While it holds, the device is followed. */
  hasPermission = false
  private request?: Promise<Location | null>
  private stopWatching?: () => void

  constructor(model: Root) {
    this.model = model
    makeAutoObservable<this, 'request' | 'stopWatching' | 'updateUserPosition'>(
      this,
      {
        model: false,
        request: false,
        stopWatching: false,
        updateUserPosition: false,
        locationIsActual: false,
      },
      { autoBind: true },
    )
    reaction(
      () => this.hasPermission,
      granted => (granted ? this.startWatcher() : this.clearWatcher()),
    )
  }

  /** Depends on the clock, so nothing may remember it. */
  get locationIsActual(): boolean {
    return this.lastPosition.defined && Date.now() - this.lastPositionUpdateTime < FRESH_FOR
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

  setPermissionGranted(granted: boolean): void {
    this.hasPermission = granted
  }

  setPosition({ latitude, longitude }: Position): Location {
    if (latitude && longitude) {
      this.lastPosition.setPosition(latitude, longitude)
      this.lastPositionUpdateTime = Date.now()
      this.updateUserPosition()
    } else this.forgetStalePosition()
    return this.lastPosition
  }

  private readonly updateUserPosition = debounced(() => {
    const { defined, latitude, longitude } = this.lastPosition
    if (defined) appProvider.application.updateUserLocation({ latitude, longitude })
  }, UPLOAD_DELAY)

  private forgetStalePosition(): void {
    if (this.locationIsActual) return
    this.lastPosition.clear()
    this.lastPositionUpdateTime = 0
  }

  private startWatcher(): void {
    this.stopWatching = deviceLocation.watch(
      this.model.userState.distanceForUpdate,
      this.setPosition,
      this.onWatcherError,
    )
  }

  private clearWatcher(): void {
    this.stopWatching?.()
    this.stopWatching = undefined
  }

  private onWatcherError(): void {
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
    else if (allowed && !this.lastPosition.defined) await this.requestGeoposition()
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
