/*
 * Prepares the shared model for sample states of the screen with everything nearby: list, map,
 * offers and search. Most samples first set a position and then fill the lists, while the failed
 * one sets no position at all. The preparation runs in an effect, so the screen is drawn once
 * before it and again when the stores change.
 */
import { runInAction } from 'mobx'
import { useEffect } from 'react'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { SpacesScreen } from './SpacesScreen'

const cover = addressOf(require('../../../backend/media/places/lake_cover.jpg'))
const offer = addressOf(require('../../../backend/media/stories/03.jpg'))
const here = { latitude: 55.68, longitude: 12.57 }

const names = ['Lantern', 'Northern Lights Coffee', 'Oak', 'Green Valley Market']
/**
 * The name doubles as the id, so the names have to differ from each other.
 */
const brands = names.map(name => ({ id: name, short_name: name, logo: cover, space_id: '9' }))

/**
 * The type is part of the id, as in "community0" and "self_employed0". People and places can
 * therefore share one list without equal ids. All of them stand at the same point.
 */
const spaces = (type: Wire.SpaceShort['type'], names: string[]) =>
  names.map((name, at) => ({
    id: `${type}${at}`,
    type,
    name,
    cover,
    brands,
    lat: here.latitude,
    lng: here.longitude,
  }))

const people = spaces('self_employed', ['Vera Lind', 'Bartholomew Featherstonehaugh', 'Иван Петров'])
const places = spaces('community', ['The small bakery on the corner', 'Lindhaven Runners', 'مقهى الفانوس'])

const filter = ({ spacesFilters, spacesList, topProfilesList, topSpacesList }: Root) => {
  // The brands have to be in the list before the loop can check them.
  spacesFilters.brandsList.syncFromApi(brands)
  for (const brand of spacesFilters.brandsList.list) brand.setChecked(true)
  spacesFilters.setSourceFilter('community')
  topProfilesList.syncFromApi(people)
  topSpacesList.syncFromApi(places)
  spacesList.syncFromApi([...people, ...places])
}

/**
 * React runs a child's effects before its parent's, so the effects of the screen come before this
 * preparation. One action gathers all its writes into a single update.
 */
const Prepared = ({ prepare }: { prepare: (model: Root) => void }) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: prepares once
  useEffect(() => runInAction(() => prepare(appProvider.application.model)), [])
  return <SpacesScreen />
}

const screen = (prepare: (model: Root) => void) => () => <Prepared prepare={prepare} />

/**
 * The braces drop whatever prepare returns. React would otherwise take a returned function for the
 * clean-up of the effect.
 */
const located = (prepare: (model: Root) => void = () => {}) =>
  screen(model => {
    model.geoPosition.setPosition(here)
    prepare(model)
  })

export const samples: Samples = {
  Spaces: {
    empty: located(({ spacesList }) => void spacesList.load(async () => ({ data: [], page: {} }), {})),
    loading: located(({ topProfilesList, topSpacesList, spacesList }) => {
      for (const list of [topProfilesList, topSpacesList, spacesList]) list.setLoading(true)
    }),
    failed: screen(() => {}),
    full: located(filter),
  },
  'Spaces with offers': {
    full: located(({ ads, spacesList }) => {
      ads.syncFromApi(
        places.map((space, at) => ({ id: `${at}`, space, previewFile: { id: '1', s3Url: offer } })),
      )
      spacesList.syncFromApi(people)
    }),
  },
  'Spaces on the map': {
    full: located(model => {
      filter(model)
      // The map reads a list of its own, keyed by id, which filter leaves untouched. The places go
      // straight into it before the view changes to the map.
      for (const place of places) model.mapController.filteredList.records.set(place.id, place)
      model.spacesScreenCtrl.setViewMode('map')
    }),
  },
  'Spaces search': {
    empty: located(({ spacesFilters }) => spacesFilters.setSearchType('EVERYWHERE')),
    full: located(({ spacesFilters }) => spacesFilters.showSearchBottomSheet()),
  },
}
