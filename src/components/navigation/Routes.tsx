import { createStackNavigator } from '@react-navigation/stack'
import { WelcomeScreen } from '../../screens/onboarding/WelcomeScreen'

const Stack = createStackNavigator()

export const Routes = () => (
  <Stack.Navigator screenOptions={{ headerShown: false }}>
    <Stack.Screen name="Welcome" component={WelcomeScreen} />
  </Stack.Navigator>
)
