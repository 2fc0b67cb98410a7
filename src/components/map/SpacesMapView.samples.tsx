/*
 * Fills the application's model with an invented town and shows the real map view on it. Town puts
 * the records, a search, a loading state or a finished route straight into the model from an
 * effect, then waits for the map to exist and moves it to the wanted place. Nothing is asked of a
 * server for the spaces themselves.
 */
import { runInAction } from 'mobx'
import { useEffect } from 'react'
import { SpaceType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Samples } from '../../dev/samples'
import { SpacesScreenViewMode } from '../../models/enumerations'
import type { LngLat } from '../../platform/map/types'
import { SpacesMapView } from './SpacesMapView'

/**
 * Describes the bundler's require.context, which lists the files of a folder at build time.
 */
declare const require: {
  context(
    folder: string,
    deep: boolean,
    pattern: RegExp,
  ): { keys(): string[]; (key: string): { uri: string } }
}

const people = require.context('../../../backend/media/people', false, /jpg$/)
/**
 * Only names that end in _avatar.jpg are taken here, while any jpg will do for people.
 */
const places = require.context('../../../backend/media/places', false, /_avatar.jpg$/)
const addressesOf = (photos: typeof people) => photos.keys().map(key => photos(key).uri)

const center = { latitude: 55.6805, longitude: 12.5705 }

/** Every fourth is a person, and every fifth has no picture. */
const spaces = (count: number) => {
  const photos = { people: addressesOf(people), places: addressesOf(places) }
  return Array.from({ length: count }, (_, at) => {
    // Indices 0, 4, 8 and so on are people, which gives them the ids 1, 5 and 9.
    const isPerson = at % 4 === 0
    const faces = isPerson ? photos.people : photos.places
    // Turning 2.4 radians a step while the distance grows with the square root spreads the points
    // evenly over a disc. Index 0 lies in the centre, and index 4 is 0.0028 degrees away.
    const angle = at * 2.4
    const distance = 0.0014 * Math.sqrt(at)
    // At this latitude a degree of longitude is only about 0.56 as long as one of latitude. The
    // factor 1.8 makes up for that and keeps the town round.
    return {
      id: `${at + 1}`,
      name: isPerson ? 'Vera Lind' : 'The small bakery',
      type: isPerson ? SpaceType.SelfEmployed : SpaceType.Community,
      address: 'Chapel Street 7, Lindhaven',
      avatar: at % 5 > 2 ? '' : (faces[at % faces.length] ?? ''),
      lat: center.latitude + distance * Math.sin(angle),
      lng: center.longitude + 1.8 * distance * Math.cos(angle),
    }
  })
}

interface TownProps {
  count?: number
  zoom?: number
  /** The space in the middle. */
  middle?: string
  /**
   * The id of the space to which a finished route leads.
   */
  selected?: string
  loading?: boolean
  search?: string
}

const Town = ({ count = 60, zoom = 14.6, middle, selected, loading, search }: TownProps) => {
  const { mapController, geoPosition, spacesFilters, spacesScreenCtrl } = appProvider.application.model
  const { filteredList, directionCtrl, mapViewRef } = mapController
  // biome-ignore lint/correctness/useExhaustiveDependencies: a sample is drawn once
  useEffect(() => {
    const records = spaces(count)
    // Gives the centre when no id is passed or no record has it, and puts longitude first as the
    // map expects.
    const placeOf = (space?: string): LngLat => {
      const { lng = center.longitude, lat = center.latitude } = records.find(({ id }) => id === space) ?? {}
      return [lng, lat]
    }
    spacesScreenCtrl.setViewMode(SpacesScreenViewMode.Map)
    // One action for all changes, so observers see the finished state and no step between.
    runInAction(() => {
      for (const record of records) filteredList.records.set(record.id, record)
      // Hands the list an empty answer under an active search, which leads to the view for nothing
      // found.
      if (search) {
        spacesFilters.searchString = search
        filteredList.processSpaces()({ data: [], page: {} })
      }
      if (loading) filteredList.loading = true
      // Leaves only the action. The wait for the map below still begins.
      if (!selected) return
      for (const record of records)
        if (record.id === selected) appProvider.application.model.spaces.addFromApi(record)
      const [goal, start] = [placeOf(selected), placeOf()]
      directionCtrl.selectedSpaceId = selected
      directionCtrl.routeTime = '7 min'
      directionCtrl.routeDistance = '0.5 km'
      // The way has one corner: from the start along its longitude to the latitude of the goal,
      // then across to it.
      directionCtrl.points = [start, [start[0], goal[1]], goal]
    })
    // The map sets its ref at a time of its own, so this looks every 50 ms until it is there and
    // then moves it once.
    const look = setInterval(() => {
      if (!mapViewRef.current) return
      clearInterval(look)
      mapViewRef.current.moveTo(placeOf(middle), zoom, 0)
    }, 50)
    // Ends the wait if the sample goes away before the map has come.
    return () => clearInterval(look)
  }, [])
  // Done while rendering, because the map view below renders before any effect of this component
  // runs. A position that is already defined is kept.
  if (!geoPosition.lastPosition.defined) geoPosition.load({ lastPosition: center })
  return <SpacesMapView />
}

export const samples: Samples = {
  SpacesMapView: {
    empty: () => <Town count={0} search="bakery" />,
    // Without records and with the flag set, the map lies under the large spinner.
    loading: () => <Town count={0} loading />,
    full: () => <Town />,
  },
  'SpacesMapView far': { full: () => <Town zoom={12.4} count={400} /> },
  'SpacesMapView near': { full: () => <Town zoom={16.3} middle="5" /> },
  'SpacesMapView selected': { full: () => <Town selected="4" /> },
}
