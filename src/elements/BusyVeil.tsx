/*
 * Draws a half-clear layer with a spinner, announced as a modal dialog.
 */
import { StyleSheet, View } from 'react-native'
import { strings } from '../translations'
import { Theme, withOpacity } from '../utils/theme'
import { Spinner } from './Spinner'

/** Covers a screen that waits, and takes its touches. */
export const BusyVeil = () => (
  <View role="alertdialog" aria-modal aria-label={strings('common.loading')} style={styles.veil}>
    <Spinner size="large" />
  </View>
)

/**
 * It fills its parent, not the window, so it belongs in the screen's outermost view, after the
 * content it covers.
 */
const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: withOpacity(Theme.bgColor, 0.75),
  },
})
