/*
 * Shows the translated sign-in text and nothing else.
 */
import { Text, View } from 'react-native'
import { strings } from '../../translations'

export const WelcomeScreen = () => (
  <View>
    <Text>{strings('common.signin')}</Text>
  </View>
)
