/*
 * Draws the first entry of `alerts` as a dialog over the whole screen, and nothing while there is
 * none.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { alerts, closeAlert } from '../../platform/alert/index.web'
import { onBackPress } from '../../platform/backButton'
import { ConfirmationModal } from './ConfirmationModal'
import { dialogPlace } from './dialogPlace'

/** Takes the place of the system's alerts. */
export const AlertHost = observer(() => {
  const [shown] = alerts
  const isShown = shown !== undefined
  // Back presses are answered with `true` and close nothing. The hook stands before the early
  // return, since hooks must run in each render.
  useEffect(() => (isShown ? onBackPress(() => true) : undefined), [isShown])
  if (!shown) return null
  const buttons = shown.buttons.map(({ text, onPress }) => ({
    text,
    action() {
      // Closed first, so that `onPress` runs with this alert already dismissed.
      closeAlert(shown)
      onPress?.()
    },
  }))
  return (
    <View style={[StyleSheet.absoluteFill, dialogPlace]}>
      <ConfirmationModal title={shown.title} text={shown.text} buttons={buttons} />
    </View>
  )
})
