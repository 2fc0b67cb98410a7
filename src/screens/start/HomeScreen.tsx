import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { Theme } from '../../utils/theme'

export const HomeScreen = () => (
  <View style={styles.screen}>
    <ActivityIndicator size="large" color={Theme.tintColor} />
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
