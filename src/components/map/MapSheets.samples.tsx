/*
 * Puts the two map sheets on a plain stage, without a real map, in the states worth looking at.
 * Each sample wraps a function that fills the application's model. MapStage runs it on its first
 * render and then picks the sheet from the controller's state, just as the real map view does. The
 * records are shared constants built on top of one another, so a change to one reaches those that
 * spread it.
 */
import { runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Samples } from '../../dev/samples'
import { Screen } from '../../elements/Screen'
import { Theme } from '../../utils/theme'
import { TAB_BAR_HEIGHT } from '../navigation/MyTabBar'
import { ClusterSpacesBottomSheet } from './ClusterSpacesBottomSheet'
import { MapBottomSheet } from './MapBottomSheet'

const { aligned } = Theme

/**
 * One address for all records, so that they can stand together in a cluster.
 */
const place = { lat: 55.681, lng: 12.571, address: '14 Harbour Street, Lindhaven' }

const hours = (from: string, to: string) => ({ from, to })
/**
 * Has no tabs, which is how a space looks before its details have arrived.
 */
const bakery: Wire.Space = {
  ...place,
  id: '12',
  type: 'community',
  name: 'The small bakery at the corner of the old market square',
  categories: [{ id: '1', name: 'Bakery', primary: true }],
}
/**
 * Adds the contacts and a week in which some days lack an opening hour, a closing hour or both, so
 * the schedule is also drawn with gaps.
 */
const bakeryInFull: Wire.Space = {
  ...bakery,
  website: 'bakery.example',
  tabs: [
    {
      id: '121',
      type: 'contacts',
      data: { phone: { number: '+1 202 555 0143' }, email: 'hello@bakery.example' },
    },
    {
      id: '123',
      type: 'work_schedule',
      visible: true,
      data: {
        mon: hours('08:00', '18:00'),
        tue: hours('08:00', '18:00'),
        wed: hours('08:00', '18:00'),
        thu: hours('', '13:00'),
        fri: hours('08:00', '20:30'),
        sat: hours('09:00', ''),
        sun: hours('', ''),
      },
    },
  ],
}
/**
 * Overrides id, name and category but keeps the tabs of the bakery, website included.
 */
const gallery: Wire.Space = {
  ...bakeryInFull,
  id: '13',
  name: 'Blue Room',
  categories: [{ id: '2', name: 'NFT', primary: true }],
}
const tailor: Wire.Space = {
  ...place,
  id: '14',
  type: 'self_employed',
  name: 'Vera Lind',
  profession: 'Makes and mends coats, dresses and costumes for the stage, and teaches sewing on Sundays',
}
/**
 * The ids run from 20 to 211 and the names from 1 to 12, so none clashes with the ids 12, 13 and
 * 14 above.
 */
const people = Array.from(
  { length: 12 },
  (_, at): Wire.Space => ({ ...tailor, id: `2${at}`, name: `Vera Lind ${at + 1}`, profession: 'Tailor' }),
)

/** Stands in for the map, with what lies above and below it, and shows the sheets as the map does. */
const MapStage = observer(({ prepare }: { prepare: () => void }) => {
  // A state initializer runs during the first render, before the controller is read below. An
  // effect would run too late, and the first frame would show the stage without its sheet.
  useState(() =>
    runInAction(() => {
      // Some 450 m from the shared place, so there is a distance to walk.
      appProvider.application.model.geoPosition.lastPosition.setPosition(55.6822, 12.5778)
      prepare()
    }),
  )
  const { selectedSpaceId, hasClusterSpaces } = appProvider.application.model.mapController
  // The open sheet writes its upper edge here, and the empty view marked "edge" follows it.
  const top = useSharedValue(0)
  const edge = useAnimatedStyle(() => ({ top: top.value }))
  return (
    <Screen style={styles.screen}>
      <View style={styles.map}>
        <Animated.View testID="edge" style={edge} />
        {hasClusterSpaces && <ClusterSpacesBottomSheet animatedValue={top} />}
        {selectedSpaceId !== '' && <MapBottomSheet animatedValue={top} />}
      </View>
      <View style={styles.bar} />
    </Screen>
  )
})

/**
 * Adds the records to the model's spaces and gives back their ids, since the map controller refers
 * to spaces by id.
 */
const known = (...records: Wire.Space[]): string[] => {
  const { spaces } = appProvider.application.model
  return records.map(record => spaces.addFromApi(record).id)
}

/**
 * Writes straight to directionCtrl, so it has to run inside the action that MapStage opens. The
 * extra fields are spread last and would win over the id.
 */
const select = (record: Wire.Space, more: object = {}) => {
  const [selectedSpaceId] = known(record)
  Object.assign(appProvider.application.model.mapController.directionCtrl, { selectedSpaceId, ...more })
}

const open = (...records: Wire.Space[]) => {
  appProvider.application.model.mapController.setSpacesFromCluster(known(...records))
}

/**
 * This stage draws no line, so the route needs no points.
 */
const walk = { routeTime: '9 mins', routeDistance: '0.7 km', points: [] }

/**
 * Returns a function, so the model is touched when a sample is drawn and not when this module
 * loads.
 */
const stage = (prepare: () => void) => (): ReactNode => <MapStage prepare={prepare} />

/**
 * The bakery has no tabs, and isTold is what makes its sheet show an empty list instead of a
 * spinner. The loading tailor gets a spinner in place of the route button.
 */
export const samples: Samples = {
  'Map sheet': {
    empty: stage(() => select(bakery, { isTold: true })),
    loading: stage(() => select(tailor, { loading: true })),
    full: stage(() => select(bakeryInFull)),
  },
  'Map sheet of a gallery': { full: stage(() => select(gallery)) },
  'Map sheet with a route': { full: stage(() => select(bakeryInFull, walk)) },
  'Map cluster': {
    empty: stage(() => open(bakery, tailor)),
    full: stage(() => open(bakery, gallery, tailor)),
  },
  'Map cluster of people': { full: stage(() => open(...people)) },
}

const styles = StyleSheet.create({
  screen: { paddingTop: aligned(44) },
  map: { flex: 1, backgroundColor: Theme.bg2GrayColor },
  bar: { height: TAB_BAR_HEIGHT, borderTopWidth: aligned(1), borderTopColor: Theme.bgColorLightGray },
})
