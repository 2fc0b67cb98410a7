import type { LayerSpecification, SourceSpecification, StyleSpecification } from 'maplibre-gl'
import { locale } from '../../../translations'
import type { MapSource } from '../types'

/** Asks for names in the interface language first, by both ways in which maps write them. */
const inOwnLanguage = (text: unknown): unknown =>
  JSON.parse(
    JSON.stringify(text).replaceAll(
      '["get","name"]',
      `["coalesce",["get","name:${locale}"],["get","name_${locale}"],["get","name"]]`,
    ),
  )

const translated = (layer: LayerSpecification): LayerSpecification =>
  layer.type === 'symbol' && layer.layout?.['text-field']
    ? ({
        ...layer,
        layout: { ...layer.layout, 'text-field': inOwnLanguage(layer.layout['text-field']) },
      } as LayerSpecification)
    : layer

const toSpecification = ({ data, cluster }: MapSource): SourceSpecification => ({
  type: 'geojson',
  data,
  ...(cluster && {
    cluster: true,
    clusterRadius: cluster.radius,
    clusterMaxZoom: cluster.maxZoom,
    maxzoom: cluster.maxZoom + 1,
  }),
})

/** Layers cost time in every frame, even with nothing to draw. */
export const visibilityOf = ({ data }: MapSource): 'visible' | 'none' =>
  'features' in data && !data.features.length ? 'none' : 'visible'

/** A style of the ground with the application's own layers over it, which write in the same font. */
export const withSources = (style: StyleSpecification, sources: readonly MapSource[]): StyleSpecification => {
  const font = style.layers
    .map(layer => (layer.type === 'symbol' ? layer.layout?.['text-font'] : undefined))
    .find(Boolean)
  const writing = font ? { 'text-font': font } : {}
  const own = sources.flatMap(source =>
    source.layers.map(layer => ({
      ...layer,
      source: source.id,
      layout: { ...(layer.type === 'symbol' && writing), ...layer.layout, visibility: visibilityOf(source) },
    })),
  )
  return {
    ...style,
    sources: {
      ...style.sources,
      ...Object.fromEntries(sources.map(source => [source.id, toSpecification(source)])),
    },
    layers: [...style.layers.map(translated), ...(own as LayerSpecification[])],
  }
}
