/*
 * Holds the place near the bottom edge where the snack bubble appears, and pads it upwards when
 * the keyboard opens. The distance from the bottom follows the type of the last modal entry, so it
 * changes as modals come and go. The bubble is mounted only while a snack is visible and no tour
 * is active.
 */
import { observer } from 'mobx-react-lite'
import { KeyboardAvoidingView, StyleSheet } from 'react-native'
import { appProvider } from '../core/appProvider'
import { Theme } from '../utils/theme'
import { SnackBubble } from './SnackBubble'
import { snackPlace } from './snackPlace'

/** Draws the snack bar's message, over modals too. What lies under the message can still be pressed. */
export const SnacksProvider = observer(() => {
  const { model, modal } = appProvider.application
  // The outer view stays even without a message: the bubble can play its fade out only if it alone
  // is removed, not its parent with it.
  return (
    <KeyboardAvoidingView
      behavior="padding"
      keyboardVerticalOffset={Theme.space8}
      pointerEvents="box-none"
      style={[styles.place, { bottom: snackPlace(modal.lastEntry?.type) }]}
    >
      {model.snacksCtrl.visible && !model.tour.isActive && <SnackBubble />}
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
})
