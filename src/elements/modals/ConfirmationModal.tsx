/*
 * Draws a dialog's title, text and buttons in one of the `confirmationLooks`. It only draws: each
 * button's `action` has to close the dialog itself, and placing it on the screen is up to whoever
 * renders it.
 */
import { Platform, StyleSheet, View } from 'react-native'
import type { DialogButton } from '../../models/kit/ConfirmModalConfig'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { FittedText } from '../FittedText'
import { Touchable } from '../Touchable'
import { confirmationLooks } from './confirmationLooks'

interface Props {
  title: string
  text: string
  /**
   * Cancel is expected first. The texts serve as React keys, so no two buttons of a dialog may
   * share one.
   */
  buttons: DialogButton[]
  buttonsInVerticalRows?: boolean
  look?: keyof typeof confirmationLooks
}

/**
 * Everything but iOS gets the Android look, browsers included.
 */
const ownLook = Platform.OS === 'ios' ? 'ios' : 'android'

/** In one row Cancel comes first; in rows of their own the confirming button is on top. */
export const ConfirmationModal = ({ title, text, buttons, buttonsInVerticalRows, look = ownLook }: Props) => {
  const styles = confirmationLooks[look]
  // In rows, Cancel and OK become OK and Cancel; the copy is needed because `reverse` would
  // reorder the caller's own array. `first` applies only in a row of two or more, so a single
  // button goes without it.
  return (
    <View role="alertdialog" aria-label={title || text} style={styles.box}>
      <View style={styles.message}>
        {title !== '' && (
          <AppText style={styles.title} maxFontSizeMultiplier={1.2}>
            {title}
          </AppText>
        )}
        {text !== '' && <AppText style={styles.text}>{text}</AppText>}
      </View>
      <View style={buttonsInVerticalRows ? styles.rows : styles.row}>
        {(buttonsInVerticalRows ? [...buttons].reverse() : buttons).map((button, at) => (
          <Touchable
            key={button.text}
            onPress={button.action}
            style={[styles.button, !buttonsInVerticalRows && buttons.length > 1 && at === 0 && styles.first]}
          >
            <FittedText
              numberOfLines={1}
              maxFontSizeMultiplier={1.2}
              style={[styles.label, button.isConfirm && shared.confirm]}
            >
              {button.text}
            </FittedText>
          </Touchable>
        ))}
      </View>
    </View>
  )
}

const shared = StyleSheet.create({ confirm: { color: Theme.tintColor } })
