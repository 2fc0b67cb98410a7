import { makeAutoObservable } from 'mobx'
import { number, record } from '../../api/records/shape'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { deviceLocation } from '../../platform/location'
import { Location } from '../Location'

const SavedPosition = record({
  lastPosition: record({ latitude: number, longitude: number }),
  lastPositionUpdateTime: number,
})

const FRESH_FOR = 2 * 3_600_000
/** Screens wait for the position, so a slow answer counts as none. It is still taken when it comes. */
const LONGEST_WAIT = 1500

/** Where the user is, as far as they let us know. */
export class GeoPosition {
  readonly model: Root
  readonly lastPosition = new Location()
  lastPositionUpdateTime = 0
  private request?: Promise<Location | null>

  constructor(model: Root) {
    this.model = model
    makeAutoObservable<this, 'request'>(
      this,
      { model: false, request: false, locationIsActual: false },
      { autoBind: true },
    )
  }

  /** Depends on the clock, so nothing may remember it. */
  get locationIsActual(): boolean {
    return this.lastPosition.defined && Date.now() - this.lastPositionUpdateTime < FRESH_FOR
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
    try {
      if (!(await deviceLocation.requestPermission())) {
        this.hideFromMap()
        return null
      }
      const position = deviceLocation.currentPosition().then(this.setPosition)
      const tooLate = new Promise<never>((_, reject) => setTimeout(reject, LONGEST_WAIT))
      return await Promise.race([position, tooLate])
    } catch {
      this.forgetStalePosition()
      appProvider.application.showGeolocationErrorModal()
      return null
    }
  }

  setPosition({ latitude, longitude }: { latitude: number; longitude: number }): Location {
    if (latitude && longitude) {
      this.lastPosition.setPosition(latitude, longitude)
      this.lastPositionUpdateTime = Date.now()
    } else this.forgetStalePosition()
    return this.lastPosition
  }

  private forgetStalePosition(): void {
    if (this.locationIsActual) return
    this.lastPosition.clear()
    this.lastPositionUpdateTime = 0
  }

  /** Calls back when the application may not know the position. Asks the user nothing. */
  async checkLocationPermission(onRefused: () => void): Promise<void> {
    if (!(await deviceLocation.hasPermission())) onRefused()
  }

  /** A user whose position cannot be known is not shown on the map. */
  async checkLocationProvider(): Promise<void> {
    if (this.model.profile.isVisibleInMap && !(await deviceLocation.isAvailable())) this.hideFromMap()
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
