import { AppScreens, sections } from '../../core/AppScreens'

type AnyKey = keyof typeof AppScreens

/** The bar's container is no screen, and four names have none. */
const withoutScreen = ['BottomBar', 'SpaceMembers', 'Job', 'CreateAdvertising', 'SpaceChat'] as const
export type RouteKey = Exclude<AnyKey, (typeof withoutScreen)[number]>
export const routeKeys = (Object.keys(AppScreens) as AnyKey[]).filter(
  (key): key is RouteKey => !withoutScreen.some(other => other === key),
)

/** The five tabs of the bar, then the routes that open inside the tab container. */
export const tabRoutes: RouteKey[] = [
  ...sections,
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
