import polyline from '@mapbox/polyline'
import type { Feature, LineString } from 'geojson'
import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { fetchWalkingRoute } from '../../api/addressLookUps'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import type { LngLat } from '../../platform/map/types'
import { strings } from '../../translations'
import type { Coordinates } from '../Location'
import type { Space } from '../spaces/Space'

/** The space that is selected on the map, and the way there on foot. */
export class DirectionsController {
  readonly model: Root
  selectedSpaceId = ''
  /** The server has told all that it will of the selected space. */
  isTold = false
  loading = false
  routeTime = ''
  routeDistance = ''
  points: LngLat[] = []
  /** Asked for last. An answer to any other is of no use. */
  private request?: object

  constructor(model: Root) {
    this.model = model
    makeAutoObservable<this, 'request'>(
      this,
      { model: false, request: false, points: observableRef },
      { autoBind: true },
    )
  }

  get selectedSpace(): Space | undefined {
    return this.model.spaces.get(this.selectedSpaceId)
  }

  /** It was deleted or blocked since. */
  get isHidden(): boolean {
    return this.selectedSpace !== undefined && this.model.spaces.hides(this.selectedSpace)
  }

  /** A route is shown. */
  get isNavigated(): boolean {
    return this.routeTime !== ''
  }

  get isValidDirection(): boolean {
    return this.points.length > 1
  }

  get routeGeoJson(): Feature<LineString> {
    return {
      type: 'Feature',
      properties: {},
      geometry: { type: 'LineString', coordinates: this.points },
    }
  }

  /** What the map knows of the space is shown at once, the rest as soon as it has loaded. */
  setSelectedSpace({ id }: Space): void {
    this.resetSelectedSpace()
    this.selectedSpaceId = id
    unattended(appProvider.application.getSelectedSpace())
  }

  /** An answer about one that was selected before says nothing of this one. */
  setTold(id: string): void {
    this.isTold ||= id === this.selectedSpaceId
  }

  resetSelectedSpace(): void {
    this.request = undefined
    this.selectedSpaceId = ''
    this.isTold = false
    this.loading = false
    this.routeTime = ''
    this.routeDistance = ''
    this.points = []
  }

  /** Looks for the way from where the user is. */
  async fetchDirections(destination: Coordinates): Promise<void> {
    const { epoch, logger, showSnackMessage } = appProvider.application
    const { geoPosition, snacksCtrl } = this.model
    const refusal = strings('route.error')
    const request = {}
    this.request = request
    this.loading = true
    snacksCtrl.hide(refusal)
    const answer = epoch.guard(fetchWalkingRoute(geoPosition.lastPosition, destination))
    const route = await answer.catch(error => logger.error('Can not get a route', error))
    if (this.request !== request) return
    runInAction(() => {
      this.loading = false
      if (!route) return
      this.routeTime = route.time
      this.routeDistance = route.distance
      this.points = polyline.decode(route.line).map(([latitude, longitude]) => [longitude, latitude])
    })
    if (!route) showSnackMessage(refusal)
  }
}
