/*
 * Draws one snack message, with a close icon and an OK button when the controller asks for them.
 * Text, flags and `hide` come from `snacksCtrl`, and the observer redraws the bubble when they
 * change. `SnacksProvider` mounts and unmounts it, which starts the fade in and the fade out, and
 * each layout goes to `measureSnack`.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { appProvider } from '../core/appProvider'
import { Theme, withOpacity } from '../utils/theme'
import { AppText } from './AppText'
import { useCoveredOnceGone } from './covered'
import { Icon } from './Icon'
import { fadeIn, fadeOut } from './modals/motion'
import { measureSnack } from './snackPlace'
import { Touchable } from './Touchable'

/** One message of the snack bar. */
export const SnackBubble = observer(() => {
  // `hide` is taken off its controller and called on its own, so it must work without `this` being
  // the controller.
  const { message, closeIconVisible, okVisible, hide } = appProvider.application.model.snacksCtrl
  // The bubble itself takes no touches and its text opts out entirely, so only the close icon and
  // OK catch a press. The arrow functions around `hide` keep the press event from reaching it as
  // an argument.
  return (
    <Animated.View
      ref={useCoveredOnceGone()}
      role="alert"
      pointerEvents="box-none"
      style={styles.bubble}
      onLayout={measureSnack}
      entering={fadeIn}
      exiting={fadeOut}
    >
      <View pointerEvents="none" style={styles.message}>
        <AppText color={Theme.bgColor}>{message.trim()}</AppText>
      </View>
      {closeIconVisible && (
        <Icon name="close" size={Theme.fontSize16} color={Theme.grayIconColor} onPress={() => hide()} />
      )}
      {okVisible && (
        <Touchable hitSlop={Theme.smallElementsHitSlop} onPress={() => hide()}>
          <AppText weight="600" color={Theme.mapPinCommunity}>
            OK
          </AppText>
        </Touchable>
      )}
    </Animated.View>
  )
})

const styles = StyleSheet.create({
  bubble: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Theme.space12,
    paddingVertical: Theme.space14,
    paddingHorizontal: Theme.space16,
    borderRadius: Theme.aligned(12),
    // Lets only a hint of what lies below through, which is mostly other text.
    backgroundColor: withOpacity(Theme.bgColorDarkGray, 0.95),
  },
  message: { flexShrink: 1 },
})
