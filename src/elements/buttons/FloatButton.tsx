import { StyleSheet, View } from 'react-native'
import { Theme } from '../../utils/theme'
import { useSnackAbove } from '../snackPlace'
import { Button, type ButtonProps } from './Button'
import { wideButton } from './wideButton'

const { aligned } = Theme

const BOTTOM = aligned(50)

/** The main action of a form, over the bottom of its screen. */
export const FloatButton = (props: ButtonProps) => {
  useSnackAbove(BOTTOM + wideButton.shape.height)
  return (
    <View style={styles.place}>
      <Button {...props} />
    </View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', bottom: BOTTOM, start: aligned(15), end: aligned(15) },
})
