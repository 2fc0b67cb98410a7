import type { AppScreens } from '../../core/AppScreens'

/** The bar's container is no screen, and four names have none. */
export type RouteKey = Exclude<
  keyof typeof AppScreens,
  'BottomBar' | 'SpaceMembers' | 'Job' | 'CreateAdvertising' | 'SpaceChat'
>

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
