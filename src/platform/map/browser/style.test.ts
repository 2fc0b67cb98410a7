/*
 * Checks that `withSources` joins a small ground style and one marker source into a single list of
 * layers.
 */
import type { StyleSpecification } from 'maplibre-gl'
import { expect, test } from 'vitest'
import { findBestAvailableLanguage } from '../../../translations'
import type { MapSource } from '../types'
import { withSources } from './style'

const ground: StyleSpecification = {
  version: 8,
  sources: { town: { type: 'geojson', data: '/town.json' } },
  layers: [
    { id: 'land', type: 'background' },
    {
      id: 'names',
      type: 'symbol',
      source: 'town',
      layout: { 'text-field': ['get', 'name'], 'text-font': ['Inter'] },
    },
  ],
}

test('places are named in the interface language where the map knows how, and markers write as the map does', () => {
  // `withSources` takes no language but reads the shared locale, so this has to come first.
  findBestAvailableLanguage(['ru-RU'])
  const spaces: MapSource = {
    id: 'spaces',
    data: { type: 'FeatureCollection', features: [] },
    layers: [{ id: 'count', type: 'symbol', layout: { 'text-field': '7' } }],
  }
  const { layers } = withSources(ground, [spaces])
  // The list must match in length and order, markers last, but each layer only in the keys named
  // here: the `visibility` of 'none', due to the empty `features`, is not compared.
  expect(layers).toMatchObject([
    { id: 'land' },
    {
      id: 'names',
      layout: { 'text-field': ['coalesce', ['get', 'name:ru'], ['get', 'name_ru'], ['get', 'name']] },
    },
    { id: 'count', source: 'spaces', layout: { 'text-field': '7', 'text-font': ['Inter'] } },
  ])
})
