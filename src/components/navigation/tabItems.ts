import type { AppController } from '../../core/AppController'
import type { Application } from '../../core/Application'
import type { GlyphName } from '../../utils/glyphs'
import type { barRoutes } from './routeLists'

interface TabItem {
  /** The key of its caption. */
  caption: string
  icon: GlyphName
  badge?: (controller: AppController) => number
  open: (application: Application) => void
}

/** The five items of the bar, by the name of their route. */
export const tabItems: Record<(typeof barRoutes)[number], TabItem> = {
  Spaces: {
    caption: 'common.location',
    icon: 'location',
    open: ({ model, navigateToSpaces }) => {
      model.spacesScreenCtrl.setViewMode('list')
      navigateToSpaces()
    },
  },
  MyNews: { caption: 'common.news', icon: 'news', open: ({ navigateToNews }) => navigateToNews() },
  Channels: {
    caption: 'common.chats',
    icon: 'chats',
    open: ({ navigateToChatsScreen }) => navigateToChatsScreen(),
  },
  CommunityScreen: {
    caption: 'common.space',
    icon: 'spaces',
    badge: controller => controller.businessMenuBadgeCount,
    open: ({ navigateToCommunityScreen }) => navigateToCommunityScreen(),
  },
  SpaceProfileScreen: {
    caption: 'common.profile',
    icon: 'user',
    badge: controller => controller.profileMenuBadgeCount,
    open: ({ navigateToSpaceProfileScreen }) => navigateToSpaceProfileScreen(),
  },
}

/** Every tab starts afresh: the filters of the last one are forgotten. */
export const pressTab = (application: Application, item: TabItem): void => {
  application.model.spacesFilters.clear()
  item.open(application)
}
