import type { Feature, FeatureCollection, Point } from 'geojson'
import { makeAutoObservable, observableRef, reaction, runInAction } from 'mobx'
import { fetchGoogleMapsAddress, ResponseStatus, type Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { ofDevice } from '../../core/failures'
import type { Root } from '../../core/Root'
import type { LngLat, MapHandle, Region } from '../../platform/map/types'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { Location } from '../Location'
import type { Space } from '../spaces/Space'
import { DirectionsController } from './DirectionsController'
import { MapRequestsHistory, type Polygon } from './MapRequestsHistory'
import { markerOf } from './markerOf'
import { belowOf, boundsOf, middleOf, placesOf } from './places'
import { DEFAULT_VISIBLE_RADIUS, SpacesMapList } from './SpacesMapList'
import { getScaleBarInfoFromZoomLevel, zoomForWidth } from './scaleBar'

export const MIN_ZOOM = 1
const INITIAL_ZOOM = 4
export const MAX_CLUSTERS_ZOOM = 18
/** From here on markers have room for their names. */
export const MARKER_LABELS_VISIBILITY_ZOOM = 16
export const SPACES_SOURCE = 'spacesSource'

const { aligned } = Theme
const FIT_INSETS = { top: aligned(200), right: aligned(50), bottom: aligned(150), left: aligned(50) }
/** Beside the scale, the buttons, and the sheet that tells how long the way is. */
const ROUTE_INSETS = { top: aligned(60), right: aligned(70), bottom: aligned(170), left: aligned(40) }
/** More is loaded than is seen: degrees for each metre across the view. */
const MARGIN = 0.000001
const ZOOM_TIME = 100
/** From wherever the user looked to where they are. */
const APPROACH_TIME = 1000
/** The map draws what has been loaded within this time. */
const DRAWN_AFTER = 800

const at = ([longitude, latitude]: LngLat): Location => new Location(latitude, longitude)

/** The map of spaces: where it looks, what it shows there, and what the user chose on it. */
export class MapViewController {
  readonly model: Root
  /** The map that is drawn. */
  readonly mapViewRef: { current: MapHandle | null } = { current: null }
  /** Every open space may have such a map below it. Drawn is that of the screen to which the user came last. */
  screen = ''
  readonly filteredList: SpacesMapList
  readonly directionCtrl: DirectionsController
  private readonly requestsHistory = new MapRequestsHistory()
  /** Unknown until the map has said where it looks. */
  readonly mapCenter = new Location()
  /** What is seen, and a little more. */
  visibleBounds: Polygon = []
  zoom = INITIAL_ZOOM
  /** In whole degrees, which will do for the scale. Unknown until the map has moved. */
  private latitude?: number = undefined
  /** The spaces of the cluster that the user opened. */
  spaceIdsInSelectedCluster: readonly string[] = []
  /** Where they are, when they do not say so themselves. */
  decodedAddress = ''
  /** The map may tell what is in a cluster when the user has long turned to something else. */
  private openingCluster?: Feature<Point>
  private readonly reactionDisposers: (() => void)[]

  constructor(model: Root) {
    this.model = model
    this.filteredList = new SpacesMapList(model)
    this.directionCtrl = new DirectionsController(model)
    makeAutoObservable<this, 'requestsHistory' | 'openingCluster' | 'reactionDisposers'>(
      this,
      {
        model: false,
        mapViewRef: false,
        filteredList: false,
        directionCtrl: false,
        requestsHistory: false,
        openingCluster: false,
        reactionDisposers: false,
        visibleBounds: observableRef,
        spaceIdsInSelectedCluster: observableRef,
      },
      { autoBind: true },
    )
    const { brandsList, categoriesList } = model.spacesFilters
    this.reactionDisposers = [
      reaction(() => [brandsList.checkedIds, categoriesList.checkedIds].join('|'), this.onTicked),
      reaction(() => this.filteredList.filtering, this.onSought),
      reaction(() => model.geoPosition.lastPosition.defined, this.onLocated),
      reaction(() => this.directionCtrl.points, this.onRoute),
      reaction(
        () => this.directionCtrl.isHidden,
        isHidden => isHidden && this.directionCtrl.resetSelectedSpace(),
      ),
    ]
  }

  /** Something is looked for: the map goes where it is, and does not load more while it is moved. */
  get hasActiveFilters(): boolean {
    return this.model.spacesFilters.hasActiveFilters
  }

  /** So far out nobody looks for a place, and everything would be in view. */
  get showsTheWorld(): boolean {
    return this.zoom <= MIN_ZOOM
  }

  /** The scale follows the map on its way, long before that rests and tells where it looks. */
  setZoom(zoom: number, latitude: number): void {
    this.zoom = zoom
    this.latitude = Math.round(latitude)
  }

  setScreen(screen: string): void {
    this.screen = screen
  }

  /** Of two maps that change places, the old one may close last. */
  setMap(map: MapHandle | null): (() => void) | undefined {
    if (!map) return
    this.mapViewRef.current = map
    return () => {
      if (this.mapViewRef.current === map) this.mapViewRef.current = null
    }
  }

  /** Where a map starts: where the last one was, or far above the user. */
  get start(): { center: LngLat; zoom: number } {
    const isKnown = this.mapCenter.defined
    const { longitude, latitude } = isKnown ? this.mapCenter : this.model.geoPosition.lastPosition
    return { center: [longitude, latitude], zoom: isKnown ? this.zoom : INITIAL_ZOOM }
  }

  /** At which the map shows what the first request asks for. */
  private get neighbourhoodZoom(): number {
    return zoomForWidth(2 * DEFAULT_VISIBLE_RADIUS, this.model.geoPosition.lastPosition.latitude)
  }

  get scale(): { text: string; width: number } {
    return getScaleBarInfoFromZoomLevel(this.zoom, this.latitude ?? this.start.center[1])
  }

  get selectedSpaceId(): string {
    return this.directionCtrl.selectedSpaceId
  }

  get spacesList(): Wire.SpaceShort[] {
    return this.filteredList.spacesList4Map
  }

  get clusterSpaces(): Space[] {
    const { spaces } = this.model
    return this.spaceIdsInSelectedCluster
      .flatMap(id => spaces.get(id) ?? [])
      .filter(space => !spaces.hides(space))
  }

  get hasClusterSpaces(): boolean {
    return this.clusterSpaces.length > 0
  }

  /** What the map draws. */
  get spacesList4MapBox(): FeatureCollection<Point> {
    const { cachedPicsList } = this.model
    const placed = this.spacesList.filter(({ lat, lng }) => lat && lng)
    return {
      type: 'FeatureCollection',
      features: placed.map(space => markerOf(space, cachedPicsList.find(space.avatar ?? ''))),
    }
  }

  onRegionChange({ center, northEast, southWest, zoom }: Region): void {
    const [east, north] = northEast
    const [west, south] = southWest
    const margin = (at(northEast).distanceTo(at(southWest)) ?? 0) * MARGIN
    const isFirst = !this.mapCenter.defined
    const isFar = this.model.geoPosition.lastPosition.defined && zoom < this.neighbourhoodZoom
    this.mapCenter.setPosition(center[1], center[0])
    this.setZoom(zoom, center[1])
    // A map that starts from afar is about to leave. Nobody wants half a continent, whatever they change meanwhile.
    if (!isFirst || !isFar) {
      this.visibleBounds = [
        { latitude: south - margin, longitude: east + margin },
        { latitude: south - margin, longitude: west - margin },
        { latitude: north + margin, longitude: west - margin },
        { latitude: north + margin, longitude: east + margin },
      ]
      this.filteredList.setRadius(this.visibleRadius)
    }
    // What is looked for may have been found before there was a map to show it on.
    const isFitted = isFirst && this.hasActiveFilters && this.fitToSpaces()
    if (isFirst && isFar) {
      if (!isFitted) void this.approachUser()
    } else if (!this.hasActiveFilters) this.syncSpaces()
    void this.getCurrentSpaceFeatures()
  }

  /** In whole metres, from the middle to the farthest corner. */
  get visibleRadius(): number {
    const corners = this.visibleBounds.map(({ latitude, longitude }) => new Location(latitude, longitude))
    return Math.round(Math.max(0, ...corners.map(corner => this.mapCenter.distanceTo(corner) ?? 0)))
  }

  /** Loads what the map shows, unless it has been loaded. */
  syncSpaces(): void {
    const isOfUse = this.hasActiveFilters || !this.showsTheWorld
    if (
      this.model.spacesScreenCtrl.isMapView &&
      isOfUse &&
      !this.requestsHistory.inBounds(this.visibleBounds)
    )
      this.filteredList.syncSpacesDebounced(false)
  }

  /** The result is called when everything in what is seen now has been loaded. */
  makeHistorySnapShot(isSyncByTimer: boolean): () => void {
    const { visibleBounds, hasActiveFilters } = this
    const isPart = isSyncByTimer || hasActiveFilters || this.model.spacesFilters.hasChanges
    return () => {
      if (!isPart && visibleBounds.length) this.requestsHistory.addItem(visibleBounds)
    }
  }

  /** Nobody expects the map to move for an answer that they have not asked for. */
  afterSyncSpacesActions(isUnexpected: boolean): void {
    if (this.hasActiveFilters && this.model.spacesScreenCtrl.isMapView && !isUnexpected) this.fitToSpaces()
    appProvider.application.epoch.later(this.getCurrentSpaceFeatures, DRAWN_AFTER)
  }

  /** Shows everything that was found, and the user. Tells whether there is anything. */
  private fitToSpaces(): boolean {
    const places = placesOf(this.spacesList4MapBox.features)
    if (!places.length) return false
    const { defined, longitude, latitude } = this.model.geoPosition.lastPosition
    if (defined) places.push([longitude, latitude])
    this.mapViewRef.current?.fitBounds(...boundsOf(places), FIT_INSETS)
    return true
  }

  private onRoute(points: readonly LngLat[]): void {
    if (points.length) this.mapViewRef.current?.fitBounds(...boundsOf(points), ROUTE_INSETS)
  }

  clearRequestsHistory(): void {
    this.requestsHistory.clear()
  }

  /** The map is about to be shown anew, and says then what it shows. */
  forgetView(): void {
    this.clearRequestsHistory()
    this.visibleBounds = []
    this.latitude = undefined
    this.mapCenter.clear()
  }

  /** A map that was opened before anybody knew where the user is shows the middle of an ocean. */
  private onLocated(isLocated: boolean): void {
    if (isLocated && !this.mapCenter.defined) void this.approachUser()
  }

  private onTicked(): void {
    this.clearRequestsHistory()
    this.syncSpaces()
  }

  /** The list of a cluster would cover what is looked for next. The sheet of a single space leaves room for it. */
  private onSought(): void {
    if (!this.selectedSpaceId) this.clearAllSelectedSpaces()
  }

  /** Makes the pictures of those spaces that stand by themselves: in a cluster they would not be seen. */
  async getCurrentSpaceFeatures(): Promise<void> {
    const points = await this.mapViewRef.current?.getPoints(SPACES_SOURCE).catch(ofDevice('The map'))
    const { cachedPicsList } = this.model
    for (const { properties } of points ?? [])
      void cachedPicsList.make(this.filteredList.records.get(properties?.spaceId)?.avatar ?? '')
  }

  /** A tap beside all markers. */
  onPressMapbox(): void {
    this.directionCtrl.resetSelectedSpace()
    this.model.spacesFilters.searchField.setFocused(false)
  }

  async onPressMapboxPoint([feature]: Feature<Point>[]): Promise<void> {
    if (!feature) return
    this.model.spacesFilters.searchField.setFocused(false)
    if (feature.properties?.cluster) await this.openCluster(feature)
    else {
      const space = this.ensureSpace(feature.properties?.spaceId)
      if (space) this.onSelectSpace(space)
    }
  }

  /**
   * Spaces at one address never part, however near the map is: those are listed. From afar a cluster only stands
   * somewhere near its spaces, so they say where to go.
   */
  private async openCluster(cluster: Feature<Point>): Promise<void> {
    const map = this.mapViewRef.current
    this.clearAllSelectedSpaces()
    this.openingCluster = cluster
    const zoom = await map?.getClusterExpansionZoom(SPACES_SOURCE, cluster).catch(ofDevice('The map'))
    if (!map || !zoom) return
    const count: number = cluster.properties?.point_count
    const leaves = await map.getClusterLeaves(SPACES_SOURCE, cluster, count).catch(ofDevice('The map', []))
    if (this.openingCluster !== cluster) return
    const place = middleOf(placesOf(leaves.length ? leaves : [cluster]))
    const isListed = zoom >= MAX_CLUSTERS_ZOOM && leaves.length > 0
    const reached = Math.min(zoom, MAX_CLUSTERS_ZOOM)
    map.moveTo(isListed ? belowOf(place, reached) : place, reached)
    if (isListed) this.setSpacesFromCluster(leaves.map(({ properties }) => properties?.spaceId))
  }

  onSelectSpace(space: Space): void {
    this.clearSpacesInCluster()
    void this.model.cachedPicsList.make(space.avatar)
    this.directionCtrl.setSelectedSpace(space)
  }

  setSpacesFromCluster(ids: readonly string[]): void {
    for (const id of ids) this.ensureSpace(id)
    this.spaceIdsInSelectedCluster = ids
    this.decodedAddress = ''
    void this.getDecodedAddress()
  }

  /** Of a space that was only a marker so far there is no object yet. */
  ensureSpace(id: string): Space | undefined {
    const { spaces } = this.model
    const record = this.filteredList.records.get(id)
    return spaces.get(id) ?? (record && spaces.addFromApi(record))
  }

  private async getDecodedAddress(): Promise<void> {
    const opened = this.spaceIdsInSelectedCluster
    const [first] = this.clusterSpaces
    if (!first || first.address || !first.location.defined) return
    const { epoch, logger, showSnackMessage } = appProvider.application
    try {
      const { status, results } = await epoch.guard(fetchGoogleMapsAddress(first.location))
      const address = status === ResponseStatus.OK && results?.[0]?.formatted_address
      if (address && opened === this.spaceIdsInSelectedCluster)
        runInAction(() => {
          this.decodedAddress = address
        })
    } catch (error) {
      logger.warn('Can not look up an address', error)
      showSnackMessage(strings('create_password.alert.description'))
    }
  }

  clearSpacesInCluster(): void {
    this.openingCluster = undefined
    this.spaceIdsInSelectedCluster = []
    this.decodedAddress = ''
  }

  clearAllSelectedSpaces(): void {
    this.clearSpacesInCluster()
    this.directionCtrl.resetSelectedSpace()
  }

  onZoomIn(): Promise<void> {
    return this.zoomBy(1)
  }

  onZoomOut(): Promise<void> {
    return this.zoomBy(-1)
  }

  private async zoomBy(step: number): Promise<void> {
    const map = this.mapViewRef.current
    if (!map) return
    const zoom = (await map.getZoom()) + step
    map.zoomTo(Math.min(Math.max(zoom, MIN_ZOOM), MAX_CLUSTERS_ZOOM), ZOOM_TIME)
    void this.getCurrentSpaceFeatures()
  }

  /** Asks where the user is unless the device tells of every move. */
  async toUserLocation(): Promise<void> {
    if (!this.model.geoPosition.isFollowed)
      await appProvider.application.findUser(strings('permissions.location.message'))
    await this.approachUser()
  }

  /** Whoever looks from nearer than their neighbourhood stays so near. */
  private async approachUser(): Promise<void> {
    const { lastPosition } = this.model.geoPosition
    const map = this.mapViewRef.current
    if (!map || !lastPosition.defined) return
    const zoom = Math.max(await map.getZoom(), this.neighbourhoodZoom)
    map.moveTo([lastPosition.longitude, lastPosition.latitude], zoom, APPROACH_TIME)
  }

  destroy(): void {
    for (const dispose of this.reactionDisposers) dispose()
    this.clearAllSelectedSpaces()
    this.forgetView()
    this.filteredList.destroy()
  }
}
