/*
 * Shows the message held by the application's snack bar controller near the bottom of its place,
 * above the keyboard. As an observer it draws again when the controller's state changes; it keeps
 * no state of its own, and both buttons close the bar through the controller's `hide`. With
 * `box-none`, touches beside the bubble reach what lies beneath.
 */
import { observer } from 'mobx-react-lite'
import { KeyboardAvoidingView, StyleSheet, Text } from 'react-native'
import Animated from 'react-native-reanimated'
import { appProvider } from '../core/appProvider'
import { Theme, withOpacity } from '../utils/theme'
import { Icon } from './Icon'
import { iconLabel } from './iconLabel'
import { fadeIn, fadeOut } from './modals/motion'
import { Touchable } from './Touchable'

/** Draws the snack bar's message. */
export const SnacksProvider = observer(() => {
  // `hide` is taken off the controller and called bare, so it must work without its `this`. The
  // presses wrap it in a function, which keeps the press event from reaching it as an argument.
  const { visible, message, closeIconVisible, okVisible, hide } = appProvider.application.model.snacksCtrl
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.place} pointerEvents="box-none">
      {visible && (
        <Animated.View role="alert" style={styles.bubble} entering={fadeIn} exiting={fadeOut}>
          <Text maxFontSizeMultiplier={1.5} style={styles.message}>
            {message.trim()}
          </Text>
          {closeIconVisible && (
            <Touchable
              aria-label={iconLabel('close')}
              hitSlop={Theme.smallElementsHitSlop}
              onPress={() => hide()}
            >
              <Icon name="close" size={Theme.fontSize16} color={Theme.grayIconColor} />
            </Touchable>
          )}
          {okVisible && (
            <Touchable hitSlop={Theme.smallElementsHitSlop} onPress={() => hide()}>
              <Text maxFontSizeMultiplier={1.5} style={styles.ok}>
                OK
              </Text>
            </Touchable>
          )}
        </Animated.View>
      )}
    </KeyboardAvoidingView>
  )
})

/**
 * `place` covers the whole parent and pushes the bubble to its end. The message may shrink, so a
 * long one wraps and leaves the buttons their room.
 */
const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  bubble: {
    marginBottom: 70,
    marginHorizontal: Theme.screenWidthPadding,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Theme.space12,
    paddingVertical: Theme.space14,
    paddingHorizontal: Theme.space16,
    borderRadius: Theme.aligned(12),
    backgroundColor: withOpacity(Theme.bgColorDarkGray, 0.8),
  },
  message: {
    flexShrink: 1,
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize14,
    color: Theme.bgColor,
  },
  ok: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize14,
    fontWeight: '600',
    color: Theme.mapPinCommunity,
  },
})
