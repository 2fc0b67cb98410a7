/*
 * Fills the window with the theme's background colour and centres one large spinner on it, taking
 * no props and holding no state.
 */
import { StyleSheet, View } from 'react-native'
import { Spinner } from '../../elements/Spinner'
import { Theme } from '../../utils/theme'

export const HomeScreen = () => (
  <View style={styles.screen}>
    <Spinner size="large" />
  </View>
)

const styles = StyleSheet.create({
  screen: {
    width: Theme.windowWidth,
    height: Theme.windowHeight,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Theme.bgColor,
  },
})
