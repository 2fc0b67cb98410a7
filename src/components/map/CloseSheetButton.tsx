/*
 * Ends whatever is chosen on the map: a press runs the map controller's clearAllSelectedSpaces,
 * the same function that MapSheet runs on a back press and when its sheet is closed.
 */
import { StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
import { Touchable } from '../../elements/Touchable'
import { Theme } from '../../utils/theme'

/**
 * Width, height and the corner radius all derive from this, and a radius of half the side is what
 * keeps the button a circle.
 */
const size = Theme.aligned(28)

/**
 * The handler is handed over without its controller, so it must work when it is called on its own.
 */
export const CloseSheetButton = () => (
  <Touchable
    useGestureHandler
    aria-label={iconLabel('close')}
    onPress={appProvider.application.model.mapController.clearAllSelectedSpaces}
    style={styles.button}
  >
    <Icon name="close" size={Theme.fontSize14} color={Theme.darkGrayIconColor} />
  </Touchable>
)

const styles = StyleSheet.create({
  button: {
    width: size,
    height: size,
    borderRadius: size / 2,
    backgroundColor: Theme.bg2GrayColor,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
