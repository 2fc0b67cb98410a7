/*
 * Puts an address beside a button that asks directionCtrl for the way to the space. While the
 * controller is loading, a spinner takes the button's place, so no second request can be started
 * from here until the first has ended.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { Spinner } from '../../elements/Spinner'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** Where a space is, and the way there. */
export const RouteRow = observer(({ space, address }: { space: Space; address: string }) => {
  // Reading loading inside the observer is what redraws the row when a request starts or ends.
  // fetchDirections is taken off its controller and must work when called on its own.
  const { loading, fetchDirections } = appProvider.application.model.mapController.directionCtrl
  return (
    <View style={styles.row}>
      <View style={styles.place}>
        <AppText numberOfLines={2} color={Theme.textDarkBlueH900}>
          {address}
        </AppText>
      </View>
      {loading ? (
        <View style={styles.button}>
          <Spinner />
        </View>
      ) : (
        <ButtonOutlined
          useGestureHandler
          text={strings('common.route')}
          onPress={() => fetchDirections(space.location)}
          style={styles.button}
        />
      )}
    </View>
  )
})

/**
 * The button style also sizes the box around the spinner, so the address does not shift when one
 * replaces the other. The address takes all the width that is left.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Theme.space12 },
  place: { flex: 1, alignItems: 'flex-start' },
  button: {
    width: aligned(104),
    height: aligned(36),
    borderRadius: Theme.space10,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
