import { StyleSheet, View } from 'react-native'
import { Theme } from '../../utils/theme'
import { Button, type ButtonProps } from './Button'

const { aligned } = Theme

/** The main action of a form, over the bottom of its screen. */
export const FloatButton = (props: ButtonProps) => (
  <View style={styles.place}>
    <Button {...props} />
  </View>
)

const styles = StyleSheet.create({
  place: { position: 'absolute', bottom: aligned(50), start: aligned(15), end: aligned(15) },
})
