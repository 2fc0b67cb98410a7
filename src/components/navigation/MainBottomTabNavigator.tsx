import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { useIsFocused } from '@react-navigation/native'
import type { PropsWithChildren } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import { AppScreens } from '../../core/AppScreens'
import { tabHistory } from '../../core/navigationRules'
import { Later } from '../start/Later'
import { MyTabBar } from './MyTabBar'
import { tabRoutes } from './routeLists'
import { routeScreens } from './routeScreens'

const Tab = createBottomTabNavigator()

/** The main sections, one tap apart, and the screens that keep the bar in view. */
export const MainBottomTabNavigator = () => (
  <Tab.Navigator
    {...tabHistory}
    initialRouteName={AppScreens.Spaces}
    screenOptions={{ headerShown: false }}
    screenLayout={({ children }) => (Platform.OS === 'web' ? <OutOfReach>{children}</OutOfReach> : children)}
    tabBar={props => (
      <>
        <MyTabBar {...props} />
        <Later>{({ PostRehearsal }) => <PostRehearsal />}</Later>
      </>
    )}
  >
    {tabRoutes.map(key => (
      <Tab.Screen key={key} name={AppScreens[key]} getComponent={routeScreens[key]} />
    ))}
  </Tab.Navigator>
)

/** In a browser a tab that is left lies behind the others, where the keyboard would still find its buttons. */
const OutOfReach = ({ children }: PropsWithChildren) => (
  <View style={[styles.tab, !useIsFocused() && styles.left]}>{children}</View>
)

const styles = StyleSheet.create({
  tab: { flex: 1 },
  // Its opposite is never said: that would shine through whatever covers all tabs.
  left: { visibility: 'hidden' } as object,
})
