import type { ComponentType } from 'react'
import { AppScreens } from '../../core/AppScreens'

type Key = keyof typeof AppScreens

/**
 * The screen of each route, loaded when the route first opens. A route that is not listed shows a
 * placeholder with its name.
 */
const loaders: { [K in Key]?: () => ComponentType } = {
  BottomBar: () => require('./MainBottomTabNavigator').MainBottomTabNavigator,
  LoadingScreen: () => require('../../screens/start/LoadingScreen').LoadingScreen,
  Welcome: () => require('../../screens/onboarding/WelcomeScreen').WelcomeScreen,
  Home: () => require('../../screens/onboarding/HomeScreen').HomeScreen,
}

const placeholder = () => require('../../screens/start/PlaceholderScreen').PlaceholderScreen

export const screenOf = (key: Key): (() => ComponentType) => loaders[key] ?? placeholder

/** Names that no navigator registers: four have no screen, one exists only among the tabs. */
const outsideStack: Key[] = ['LoadingScreen', 'SpaceMembers', 'Job', 'CreateAdvertising', 'SpaceChat']

export const stackRoutes = (Object.keys(AppScreens) as Key[]).filter(key => !outsideStack.includes(key))

/** The five tabs of the bar, then the routes that open inside the tab container. */
export const barRoutes = ['Spaces', 'MyNews', 'Channels', 'CommunityScreen', 'SpaceProfileScreen'] as const

export const tabRoutes: Key[] = [
  ...barRoutes,
  'MembershipChats',
  'Space',
  'BrandRequestsScreen',
  'LoadingScreen',
  'InterestingFeedScreen',
  'ProfileNewsFeed',
  'Contacts',
  'CallHistory',
  'Profile',
  'Tutorials',
]

export const routesWithoutBar: Key[] = ['Profile', 'Tutorials']
