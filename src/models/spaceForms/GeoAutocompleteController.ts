import { makeAutoObservable, observableRef, runInAction, when } from 'mobx'
import {
  fetchGoogleMapAutocomplete,
  fetchGoogleMapGeoLocation,
  fetchGoogleMapsAddress,
} from '../../api/addressLookUps'
import type { ResponseStatus } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { debounced } from '../../core/debounced'
import type { MapHandle, Region } from '../../platform/map/types'
import { strings } from '../../translations'
import { required } from '../kit/fields'
import { ProxyField } from '../kit/ProxyField'
import { type Coordinates, Location } from '../Location'

const SEARCH_DELAY = 500
/** Of a new place, whose surroundings its owner knows. */
const STREET_ZOOM = 15
/** Earlier forms kept it with places whose map nobody had moved. */
const WORLD_ZOOM = 1
/** Maps report a zoom that nobody has touched with tiny differences. */
const SAME_ZOOM = 0.01
/** In metres. */
const SAME_POINT = 2

interface Place extends Coordinates {
  address: string
}

/**
 * Finds a place by its address, on the map or where the user is. Address and point are of one place at any time:
 * whatever the user does next overtakes what is still being looked up.
 */
export class GeoAutocompleteController {
  address = ''
  readonly location = new Location()
  /** Of the map, which is kept with the place. */
  zoomLevel = STREET_ZOOM
  predictions: string[] = []
  /** The predictions, or that there are none, are the answer to what is typed. */
  isDone = false
  /** Addresses are being looked for. */
  loading = false
  /** The point of an address is being looked for, or the address of a point. */
  mapIsLoading = false
  /** The same of the place where the user is, which counts once they agree. */
  userIsSought = false
  mapLocked = true
  /** While an answer is awaited, nothing is wrong yet. */
  readonly field = new ProxyField({
    getter: () => this.address,
    setter: text => this.setAddress(text),
    validator: text => required(text) ?? this.validatePoint(),
    title: strings('space.address'),
  })
  private map: MapHandle | null = null
  private latest?: object = undefined
  /** The user is busy with something else, where no question about a place is understood. */
  private readonly isElsewhere: () => boolean

  constructor(isElsewhere = () => false) {
    this.isElsewhere = isElsewhere
    makeAutoObservable<this, 'map' | 'latest' | 'isElsewhere' | 'loadPredictionsDebounced' | 'look'>(
      this,
      {
        predictions: observableRef,
        field: false,
        map: false,
        latest: false,
        isElsewhere: false,
        loadPredictionsDebounced: false,
        look: false,
      },
      { autoBind: true },
    )
  }

  get isEmpty(): boolean {
    return this.predictions.length === 0
  }

  get isBusy(): boolean {
    return this.loading || this.mapIsLoading || this.userIsSought
  }

  /** Nobody knows the address as it is typed. */
  get isUnknown(): boolean {
    return this.isDone && this.isEmpty
  }

  private validatePoint(): string | undefined {
    if (this.location.defined || this.isBusy) return undefined
    return strings(`space_create.rows.about_space.location.${this.isUnknown ? 'empty' : 'not_valid'}`)
  }

  /** Takes a place as it is stored. */
  setPlace({ address, latitude, longitude }: Place): void {
    this.overtake()
    this.predictions = []
    this.isDone = false
    this.address = address
    this.location.setPosition(latitude, longitude)
  }

  /** What is typed has no point until an address is chosen. */
  setAddress(text: string): void {
    this.overtake()
    this.field.markAsClean()
    this.address = text
    this.location.clear()
    if (!text.trim()) this.predictions = []
    // What was found stays until there is something better; that nothing was found does not.
    if (this.isEmpty) this.isDone = false
    if (text.trim()) this.loadPredictionsDebounced(text)
  }

  setZoomLevel(zoom: number): void {
    this.zoomLevel = zoom > WORLD_ZOOM ? zoom : STREET_ZOOM
  }

  setMapLock(locked: boolean): void {
    this.mapLocked = locked
  }

  setMap(map: MapHandle | null): void {
    this.map = map
  }

  private overtake(): void {
    this.loadPredictionsDebounced.cancel()
    this.latest = undefined
    this.loading = false
    this.mapIsLoading = false
    this.userIsSought = false
  }

  /** Resolves with nothing when it fails, and never once the user has done something else. */
  private async look<T>(
    busy: 'loading' | 'mapIsLoading' | 'userIsSought',
    answer: Promise<T>,
  ): Promise<T | undefined> {
    const look = {}
    runInAction(() => {
      this.overtake()
      this.latest = look
      this[busy] = true
    })
    const { epoch, logger } = appProvider.application
    const found = await epoch
      .guard(answer)
      .catch(error => void logger.error('Can not look up an address', error))
    if (this.latest !== look) return new Promise(() => {})
    runInAction(() => {
      this[busy] = false
    })
    return found
  }

  private readonly loadPredictionsDebounced = debounced(
    (text: string) => void this.loadPredictions(text),
    SEARCH_DELAY,
  )

  /** The network is back: what was typed without it has found nothing. */
  searchAgain(): void {
    const { address, location, isBusy } = this
    if (address.trim() && !location.defined && !isBusy) void this.loadPredictions(address)
  }

  private async loadPredictions(text: string): Promise<void> {
    const answer = await this.look('loading', fetchGoogleMapAutocomplete(text))
    if (answer?.status !== 'OK' && answer?.status !== 'ZERO_RESULTS') return
    runInAction(() => {
      this.predictions = (answer.predictions ?? []).flatMap(({ description }) => description ?? [])
      this.isDone = true
    })
  }

  /** One of the addresses found. */
  choose(address: string): void {
    this.field.setFocused(false)
    void this.loadGoogleMapLocation(address)
  }

  private async loadGoogleMapLocation(address: string): Promise<void> {
    const answer = await this.look('mapIsLoading', fetchGoogleMapGeoLocation(address))
    const { lat: latitude = 0, lng: longitude = 0 } = answer?.results?.[0]?.geometry?.location ?? {}
    if (!latitude || !longitude) return this.explain(answer)
    this.setPlace({ address, latitude, longitude })
  }

  /**
   * The map has come to rest. A pan takes its middle; a change of zoom alone brings the place back there. While a
   * pan still waits for its address, the latest middle counts.
   */
  onRegionChange({ center: [longitude, latitude], zoom }: Region): void {
    if (this.mapLocked || !this.location.defined) return
    const isZoomed = Math.abs(zoom - this.zoomLevel) > SAME_ZOOM
    if (isZoomed) this.zoomLevel = zoom
    const moved = this.location.distanceTo(new Location(latitude, longitude)) ?? 0
    if (isZoomed && !this.mapIsLoading) this.showPoint()
    else if (moved > SAME_POINT) void this.loadGoogleMapAddress({ latitude, longitude })
    else this.overtake()
  }

  /** A point without an address leaves the place where it was, and the map goes back there. */
  private async loadGoogleMapAddress(point: Coordinates): Promise<void> {
    const answer = await this.look('mapIsLoading', fetchGoogleMapsAddress(point))
    const address = answer?.results?.[0]?.formatted_address
    if (address) return this.setPlace({ ...point, address })
    this.explain(answer)
    this.showPoint()
  }

  /** The user says whether the address found is theirs. */
  async getCurrentLocationAddress(): Promise<void> {
    const { findUser, modal, showApplyCurrentAddress, showGeolocationErrorModal, watcherOfCurrent } =
      appProvider.application
    const isStillHere = watcherOfCurrent()
    const position = await this.look('userIsSought', findUser(strings('permissions.location.address')))
    // Whoever leaves the empty input for this has forgotten nothing.
    if (!this.address) this.field.markAsClean()
    const point = position?.serialize()
    // Whoever has refused it is being asked.
    if (!point) return modal.isVisible ? undefined : showGeolocationErrorModal()
    const toBeAsked = async () => {
      const found = await fetchGoogleMapsAddress(point)
      await when(() => !this.isElsewhere())
      return found
    }
    const answer = await this.look('userIsSought', toBeAsked())
    const address = answer?.results?.[0]?.formatted_address
    if (!address) return this.explain(answer)
    const apply = () => {
      this.setPlace({ ...point, address })
      this.showPoint()
    }
    if (isStillHere()) showApplyCurrentAddress(apply, address)
  }

  private explain(answer?: { status?: ResponseStatus }): void {
    const isUnknown = answer?.status === 'ZERO_RESULTS'
    const text = isUnknown
      ? 'space_create.rows.about_space.location.empty'
      : 'create_password.alert.description'
    appProvider.application.showSnackMessage(strings(text))
  }

  private showPoint(): void {
    const { defined, latitude, longitude } = this.location
    if (defined) this.map?.moveTo([longitude, latitude], this.zoomLevel)
  }
}
