/*
 * Keeps the screens mounted in a view of full size and puts the tour after them, so that it is
 * drawn on top. While a tour is active, the props spread on that view shut the screens off.
 */
import { observer } from 'mobx-react-lite'
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import type { SpotlightTourController } from '../../models/tours/SpotlightTourController'
import { Later } from '../start/Later'
import { useCoveredByRest } from '../start/useCoveredByRest'

interface SpotlightTourHostProps {
  ctrl: SpotlightTourController
}

/** Lays the tour that runs over the screens, which nothing can reach meanwhile. */
export const SpotlightTourHost = observer(({ ctrl, children }: PropsWithChildren<SpotlightTourHostProps>) => (
  <>
    <View style={styles.behind} {...useCoveredByRest(ctrl.isActive)}>
      {children}
    </View>
    <Later>{({ SpotlightTour }) => <SpotlightTour ctrl={ctrl} />}</Later>
  </>
))

const styles = StyleSheet.create({ behind: { flex: 1 } })
