import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { AppScreens } from '../../core/AppScreens'
import { tabHistory } from '../../core/navigationRules'
import { MyTabBar } from './MyTabBar'
import { tabRoutes } from './routeLists'
import { screenOf } from './screens'

const Tab = createBottomTabNavigator()

/** The main sections, one tap apart, and the screens that keep the bar in view. */
export const MainBottomTabNavigator = () => (
  <Tab.Navigator
    {...tabHistory}
    initialRouteName={AppScreens.Spaces}
    screenOptions={{ headerShown: false }}
    tabBar={props => <MyTabBar {...props} />}
  >
    {tabRoutes.map(key => (
      <Tab.Screen key={key} name={AppScreens[key]} getComponent={screenOf(key)} />
    ))}
  </Tab.Navigator>
)
