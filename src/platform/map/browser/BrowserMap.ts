import type { Feature, Point } from 'geojson'
import {
  AttributionControl,
  type GeoJSONSource,
  Map as LibraryMap,
  type Point as Pixel,
  prewarm,
  setWorkerUrl,
} from 'maplibre-gl'
import { MAP_STYLE } from '../../../core/config'
import { isRTL, strings } from '../../../translations'
import { watchConnectivity } from '../../connectivity'
import { pointsAround } from '../pointsAround'
import type { Insets, LngLat, MapHandle, MapLayer, MapProps, MapSource } from '../types'
import { emptyPicture, readPicture } from './pictures'
import { visibilityOf, withSources } from './style'

/** Before the first map, with the script of the library's worker. */
export const startWorker = (script: Blob): void => {
  setWorkerUrl(URL.createObjectURL(script))
  // Maps come and go as users switch between them and lists, so what every map needs stays.
  prewarm()
}

/** Of a move for which nobody says how long. */
const MOVE_TIME = 500
/** A finger hits what lies so near, in points. */
const REACH = 22

/** A map in a page, over the library that draws it. */
export class BrowserMap implements MapHandle {
  private readonly library: LibraryMap
  private props: MapProps
  /** What the library draws, or will once it has the style. */
  private drawn: readonly MapSource[] = []
  private hasStyle = false
  /** Something did not come over the network. */
  private isIncomplete = false
  /** Pictures that the layers asked for in vain, and where they were looked for. */
  private readonly missing = new Map<string, string | number | undefined>()
  private rest?: ReturnType<typeof setTimeout>
  private zoomAhead?: number
  private readonly closing = new AbortController()
  private readonly stopWatching: () => void

  /** Fails where the browser cannot draw in three dimensions. */
  constructor(container: HTMLElement, props: MapProps) {
    this.props = props
    const { center, zoom, minZoom, maxZoom } = props
    this.library = new LibraryMap({
      container,
      center,
      zoom,
      minZoom,
      maxZoom,
      maxPitch: 0,
      dragRotate: false,
      touchPitch: false,
      boxZoom: false,
      attributionControl: false,
      // A marker that puts on another picture must not blink.
      fadeDuration: 0,
      validateStyle: __DEV__,
      locale: { 'Map.Title': strings('spaces.map') },
    })
    this.library.touchZoomRotate.disableRotation()
    this.library.keyboard.disableRotation()
    this.library.addControl(
      new AttributionControl({ compact: false }),
      isRTL ? 'bottom-left' : 'bottom-right',
    )
    this.library.setMissingStyleImageResolver(name => this.addPicture(name))
    this.library.on('move', () => {
      clearTimeout(this.rest)
      this.rest = setTimeout(() => this.onRest(), this.props.restTime)
    })
    this.library.on('zoom', () => this.props.onZoom?.(this.library.getZoom(), this.library.getCenter().lat))
    this.library.on('moveend', () => {
      this.zoomAhead = undefined
    })
    this.library.on('click', ({ point, originalEvent }) => {
      // A double press zooms, and is no second press.
      if (originalEvent.detail < 2) this.press(point)
    })
    this.library.on('style.load', () => {
      this.hasStyle = true
      this.draw()
      this.addOwnPictures()
    })
    const canvas = this.library.getCanvas()
    this.library.on('dataloading', () => {
      canvas.ariaBusy = 'true'
    })
    this.library.on('idle', () => {
      canvas.ariaBusy = 'false'
    })
    // The library draws it all again by itself when the browser lets it.
    this.library.on('webglcontextlost', () => {
      this.hasStyle = false
    })
    this.library.on('error', ({ error }) => {
      if ('status' in error) this.isIncomplete = true
      else console.error(error)
    })
    this.stopWatching = watchConnectivity(({ reachable }) => {
      if (!reachable) return
      if (this.isIncomplete) void this.loadStyle()
      this.askForPictures()
    })
    void this.loadStyle()
  }

  close(): void {
    this.closing.abort()
    this.hasStyle = false
    this.stopWatching()
    clearTimeout(this.rest)
    this.library.remove()
  }

  show(props: MapProps): void {
    this.props = props
    this.draw()
    this.forgetMissing((name, source) => props.images[name] !== source)
  }

  /** The places where such a picture belongs ask for it again. */
  private forgetMissing(isOfUse: (name: string, source?: string | number) => boolean): void {
    for (const [name, source] of this.missing)
      if (isOfUse(name, source)) {
        this.missing.delete(name)
        if (this.hasStyle) this.library.removeImage(name)
      }
  }

  /** Those that did not come over the network may come now. */
  private askForPictures(): void {
    this.forgetMissing((_, source) => source !== undefined)
  }

  private async loadStyle(): Promise<void> {
    this.isIncomplete = false
    try {
      const response = await fetch(MAP_STYLE, this.closing)
      const style = await response.json()
      this.drawn = this.props.sources
      this.hasStyle = false
      this.missing.clear()
      this.library.setStyle(withSources(style, this.drawn), { diff: false })
    } catch {
      this.isIncomplete = true
    }
  }

  /** Tells the library what has changed. What is the same it leaves alone. */
  private draw(): void {
    if (!this.hasStyle) return
    const before = this.drawn
    this.drawn = this.props.sources
    for (const [at, source] of this.drawn.entries()) {
      const { id, data, layers } = source
      const old = before[at]
      if (data !== old?.data) void this.library.getSource<GeoJSONSource>(id)?.setData(data)
      const visibility = visibilityOf(source)
      if (!old || visibility !== visibilityOf(old))
        for (const layer of layers) this.library.setLayoutProperty(layer.id, 'visibility', visibility)
      if (layers === old?.layers) continue
      for (const layer of layers) {
        this.library.setFilter(layer.id, layer.filter as never)
        for (const [name, value] of Object.entries(layer.layout ?? {}))
          this.library.setLayoutProperty(layer.id, name as never, value as never)
        for (const [name, value] of Object.entries(layer.paint ?? {}))
          this.library.setPaintProperty(layer.id, name as never, value as never)
      }
    }
  }

  /** The few that come with the application are there before the first marker needs them. */
  private addOwnPictures(): void {
    for (const [name, picture] of Object.entries(this.props.images))
      if (typeof picture !== 'string' && !this.library.hasImage(name)) void this.addPicture(name)
  }

  private async addPicture(name: string): Promise<void> {
    const source = this.props.images[name]
    const picture = source === undefined ? undefined : await readPicture(source).catch(() => undefined)
    // Meanwhile the map may have closed, or begun anew and asked again.
    if (!this.hasStyle || this.library.hasImage(name)) return
    if (!picture) this.missing.set(name, source)
    this.library.addImage(name, picture?.image ?? emptyPicture, { pixelRatio: picture?.density })
  }

  private press(point: Pixel): void {
    for (const { layers, onPress } of this.props.sources.toReversed()) {
      const features = onPress ? this.featuresAt(point, layers) : []
      if (features.length) {
        onPress?.(features)
        return
      }
    }
    this.props.onPress?.()
  }

  /** What lies under the finger, or else what lies near it. */
  private featuresAt({ x, y }: Pixel, drawnBy: readonly MapLayer[]): Feature<Point>[] {
    // A press may come before the ground is there, and the layers come after it.
    const options = { layers: drawnBy.map(({ id }) => id).filter(id => this.library.getLayer(id)) }
    const hit = this.library.queryRenderedFeatures([x, y], options)
    const near = hit.length
      ? hit
      : this.library.queryRenderedFeatures(
          [
            [x - REACH, y - REACH],
            [x + REACH, y + REACH],
          ],
          options,
        )
    return near.map(feature => feature.toJSON() as Feature<Point>)
  }

  private onRest(): void {
    this.reportRegion()
    // Whoever moves an empty map wants to see one.
    if (this.isIncomplete && !this.hasStyle) void this.loadStyle()
    this.askForPictures()
  }

  reportRegion(): void {
    const [center, bounds] = [this.library.getCenter().wrap(), this.library.getBounds()]
    this.props.onRegionChange?.({
      center: center.toArray(),
      northEast: bounds.getNorthEast().toArray(),
      southWest: bounds.getSouthWest().toArray(),
      zoom: this.library.getZoom(),
    })
  }

  /** On its way to a zoom the map counts as there, so that quick steps add up. */
  async getZoom(): Promise<number> {
    return this.zoomAhead ?? this.library.getZoom()
  }

  moveTo(center: LngLat, zoom: number, duration = MOVE_TIME): void {
    this.library.easeTo({ center, zoom, duration })
    this.zoomAhead = zoom
  }

  zoomTo(zoom: number, duration = MOVE_TIME): void {
    this.library.zoomTo(zoom, { duration })
    this.zoomAhead = zoom
  }

  fitBounds(northEast: LngLat, southWest: LngLat, padding: Insets): void {
    this.library.fitBounds([southWest, northEast], { padding })
  }

  async getPoints(sourceId: string): Promise<Feature<Point>[]> {
    await this.untilDrawn(sourceId)
    const found = this.library.querySourceFeatures(sourceId, { filter: ['!', ['has', 'point_count']] })
    return pointsAround(
      found.map(point => point.toJSON()),
      this.library.getCenter().toArray(),
    )
  }

  /** What has just been told to the library is there a moment later, on a slow device much later. */
  private untilDrawn(sourceId: string): Promise<void> {
    return new Promise(done => {
      const look = () => {
        if (!this.hasStyle || !this.library.isSourceLoaded(sourceId)) return
        this.library.off('sourcedata', look)
        done()
      }
      this.library.on('sourcedata', look)
      look()
    })
  }

  async getClusterExpansionZoom(sourceId: string, { properties }: Feature<Point>): Promise<number> {
    return this.clusters(sourceId).getClusterExpansionZoom(properties?.cluster_id)
  }

  async getClusterLeaves(
    sourceId: string,
    { properties }: Feature<Point>,
    limit: number,
  ): Promise<Feature<Point>[]> {
    const leaves = await this.clusters(sourceId).getClusterLeaves(properties?.cluster_id, limit, 0)
    return leaves as Feature<Point>[]
  }

  private clusters(sourceId: string): GeoJSONSource {
    const source = this.hasStyle && this.library.getSource<GeoJSONSource>(sourceId)
    if (!source) throw new Error(`The map does not show ${sourceId}`)
    return source
  }
}
