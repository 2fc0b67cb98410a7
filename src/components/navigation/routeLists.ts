import { AppScreens, outsideStack } from '../../core/AppScreens'

export type RouteKey = keyof typeof AppScreens

export const stackRoutes = (Object.keys(AppScreens) as RouteKey[]).filter(
  key => !outsideStack.includes(AppScreens[key]),
)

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
