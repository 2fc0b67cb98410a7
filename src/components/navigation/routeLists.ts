import { AppScreens } from '../../core/AppScreens'

export type RouteKey = keyof typeof AppScreens

/** Names that no navigator registers: four have no screen, one exists only among the tabs. */
const outsideStack: RouteKey[] = ['LoadingScreen', 'SpaceMembers', 'Job', 'CreateAdvertising', 'SpaceChat']

export const stackRoutes = (Object.keys(AppScreens) as RouteKey[]).filter(key => !outsideStack.includes(key))

/** The five tabs of the bar, then the routes that open inside the tab container. */
export const barRoutes = ['Spaces', 'MyNews', 'Channels', 'CommunityScreen', 'SpaceProfileScreen'] as const

export const tabRoutes: RouteKey[] = [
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

export const routesWithoutBar: RouteKey[] = ['Profile', 'Tutorials']
