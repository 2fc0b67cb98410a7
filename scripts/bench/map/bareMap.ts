/*
 * Opens a full-window map with the application's style, pictures and layers but none of its
 * components. It waits for the style, adds what the layers need, and returns a function that puts
 * the points on the map.
 */
import type { FeatureCollection } from 'geojson'
import { type GeoJSONSource, Map as LibraryMap, setWorkerUrl } from 'maplibre-gl'
import { markerPictures } from '../../../src/components/map/markerPictures'
import { spaceLayers } from '../../../src/components/map/spaceLayers'
import { MAP_STYLE } from '../../../src/core/config'

const nothing: FeatureCollection = { type: 'FeatureCollection', features: [] }

/** The library as its own examples use it. The result hands over the points, which are made beforehand. */
export const openBareMap = async (
  center: [number, number],
  zoom: number,
  points: () => FeatureCollection,
): Promise<() => void> => {
  // Set before the map is made, as the map starts its worker from this address.
  setWorkerUrl('/mapWorker.mjs')
  const container = document.createElement('div')
  Object.assign(container.style, { position: 'fixed', inset: '0' })
  document.body.append(container)
  const map = new LibraryMap({ container, style: MAP_STYLE, center, zoom, fadeDuration: 0 })
  await map.once('load')
  for (const [name, picture] of Object.entries(markerPictures))
    map.addImage(name, (await map.loadImage((picture as unknown as { uri: string }).uri)).data)
  // The source starts empty and must exist before the layers that draw from it.
  map.addSource('spaces', {
    type: 'geojson',
    data: nothing,
    cluster: true,
    clusterRadius: 35,
    clusterMaxZoom: 18,
    maxzoom: 19,
  })
  for (const layer of spaceLayers('')) map.addLayer({ ...layer, source: 'spaces' } as never)
  // Made before returning, so that a caller who times the returned function does not time this
  // too.
  const data = points()
  return () => void map.getSource<GeoJSONSource>('spaces')?.setData(data)
}
