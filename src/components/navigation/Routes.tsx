import { createStackNavigator } from '@react-navigation/stack'
import { observer } from 'mobx-react-lite'
import { Platform } from 'react-native'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { entryId, unsavedStays } from '../../core/navigationRules'
import { MainBottomTabNavigator } from './MainBottomTabNavigator'
import { routeScreens } from './routeScreens'

const Stack = createStackNavigator<Record<string, { key?: string } | undefined>>()

/** Below the welcome screen there are none yet, so that the first start need not wait for them. */
const TabsOfUser = observer(() =>
  appProvider.application.model.session.isAuthorized ? <MainBottomTabNavigator /> : null,
)

/** The loading screen exists only among the tabs. */
const { LoadingScreen, ...openedScreens } = routeScreens
const stackScreens = { BottomBar: () => TabsOfUser, ...openedScreens }

/** A swipe back would leave the welcome screen backwards, or lose what is being written or chosen. */
const withoutSwipeBack: string[] = [
  AppScreens.Welcome,
  AppScreens.CreateOrEditPost,
  AppScreens.InterestsSelector,
  AppScreens.Support,
  AppScreens.AdvertisingCreate,
  AppScreens.AdvertisingPreviewNew,
]

/** Whether screens come and go at once. Only where they would slide does this load what knows the user's wish. */
const useStillness: () => boolean =
  Platform.OS === 'ios' ? require('react-native-reanimated').useReducedMotion : () => true

/** The history of opened screens. Its first entry is the tab container. */
export const Routes = () => {
  const still = useStillness()
  return (
    <Stack.Navigator
      {...unsavedStays}
      initialRouteName={AppScreens.BottomBar}
      // In a browser that means no height: a list would draw all its rows and forget its place.
      detachInactiveScreens={Platform.OS !== 'web'}
      screenOptions={({ route }) => ({
        headerShown: false,
        // Otherwise a browser lets the page grow with a long list, which then never scrolls by itself.
        cardStyle: { flex: 1 },
        animation: still ? 'none' : 'slide_from_right',
        gestureEnabled: !withoutSwipeBack.includes(route.name),
      })}
    >
      {Object.entries(stackScreens).map(([key, getComponent]) => (
        <Stack.Screen
          key={key}
          name={AppScreens[key as keyof typeof AppScreens]}
          getComponent={getComponent}
          getId={entryId}
        />
      ))}
    </Stack.Navigator>
  )
}
