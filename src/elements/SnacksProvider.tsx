import { observer } from 'mobx-react-lite'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { appProvider } from '../core/appProvider'
import { Theme, withOpacity } from '../utils/theme'
import { AppText } from './AppText'
import { Icon } from './Icon'
import { fadeIn, fadeOut } from './modals/motion'
import { measureSnack, snackPlace } from './snackPlace'
import { Touchable } from './Touchable'

/** Draws the snack bar's message, over modals too. What lies under the message can still be pressed. */
export const SnacksProvider = observer(() => {
  const { model, modal } = appProvider.application
  const { visible, message, closeIconVisible, okVisible, hide } = model.snacksCtrl
  return (
    <KeyboardAvoidingView
      behavior="padding"
      keyboardVerticalOffset={Theme.space8}
      pointerEvents="box-none"
      style={[styles.place, { bottom: snackPlace(modal.lastEntry?.type) }]}
    >
      {visible && !model.tour.isActive && (
        <Animated.View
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
      )}
    </KeyboardAvoidingView>
  )
})

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    top: 0,
    start: Theme.screenWidthPadding,
    end: Theme.screenWidthPadding,
    justifyContent: 'flex-end',
  },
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
