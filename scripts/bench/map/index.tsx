/** The application's map of spaces, or with `?alone` the same points and layers over its library alone. */
import { registerRootComponent } from 'expo'
import { runInAction } from 'mobx'
import { SpaceType } from '../../../src/api/ServerTypes'
import { SpacesMap } from '../../../src/components/map/SpacesMap'
import { Application } from '../../../src/core/Application'
import { appProvider } from '../../../src/core/appProvider'
import { Surroundings } from '../../../src/elements/Surroundings'
import { setI18nConfig } from '../../../src/translations'
import { offer } from '../steps'
import { openBareMap } from './bareMap'
import { drag, draw, keepDrawings } from './watch'

/**
 * The distance of a point from the middle grows with the square of its index, so the last, 2,999,
 * lies up to about 0.031 degrees of latitude or 0.054 of longitude away. The name of the first
 * step repeats this number as text.
 */
const COUNT = 3000
const center = { latitude: 55.68, longitude: 12.57 }
const ZOOM = 12

// Has to stay above everything that makes a map: draw reads a pixel back from the canvas, and a
// context made earlier would not keep its picture for that.
keepDrawings()
setI18nConfig()
const application = new Application()
appProvider.setApplication(application)

/** Denser towards the middle, as towns are. */
const spaces = Array.from({ length: COUNT }, (_, at) => ({
  id: `${at + 1}`,
  name: `The small bakery ${at + 1}`,
  type: at % 3 ? SpaceType.Community : SpaceType.SelfEmployed,
  lat: center.latitude + 0.0000000035 * at ** 2 * Math.sin(at * 2.4),
  lng: center.longitude + 0.000000006 * at ** 2 * Math.cos(at * 2.4),
}))

const { mapController } = application.model

const Page = () => (
  <Surroundings>
    <SpacesMap ctrl={mapController} />
  </Surroundings>
)

/** What the application does with the answer of the server. */
const give = () =>
  runInAction(() => mapController.filteredList.processSpaces()({ data: spaces, page: {} as never }))

/**
 * Brings up one of the two maps and gives back the function that puts the points on it, without
 * calling it, so that this work falls into the first step.
 */
const open = async (): Promise<() => void> => {
  if (location.search === '?alone')
    return openBareMap([center.longitude, center.latitude], ZOOM, () => {
      give()
      return mapController.spacesList4MapBox
    })
  application.model.geoPosition.load({ lastPosition: center })
  registerRootComponent(Page)
  // The ref is empty until the map is mounted, so this looks again in each frame.
  while (!mapController.mapViewRef.current) await new Promise(requestAnimationFrame)
  mapController.mapViewRef.current.moveTo([center.longitude, center.latitude], ZOOM, 0)
  return give
}

const opening = open()
offer({ '3,000 spaces drawn': async () => draw(await opening), 'the map dragged': drag })
