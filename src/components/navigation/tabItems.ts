/*
 * Holds what the bar needs to know about each tab, and the reset that comes before one opens.
 * pressTab clears the state that the tabs share and then calls the item's open, which resets what
 * is the tab's own and navigates. Calling open directly would leave the old search in place.
 */
import { SpaceGroupType } from '../../api/ServerTypes'
import type { AppController } from '../../core/AppController'
import type { Application } from '../../core/Application'
import type { sections } from '../../core/AppScreens'
import type { GlyphName } from '../../utils/glyphs'

interface TabItem {
  /** The key of its caption. */
  caption: string
  icon: GlyphName
  /**
   * Left out for tabs that count nothing.
   */
  badge?: (controller: AppController) => number
  open: (application: Application) => void
}

/** The five items of the bar, by the name of their route. */
export const tabItems: Record<(typeof sections)[number], TabItem> = {
  Spaces: {
    caption: 'common.location',
    icon: 'location',
    open: ({ model, navigateToSpaces }) => {
      const { spacesScreenCtrl, spacesList, mapController } = model
      // Turning to the list loads it.
      if (spacesScreenCtrl.isMapView) spacesScreenCtrl.setViewMode('list')
      else spacesList.applyRequestByFilter()
      mapController.clearAllSelectedSpaces()
      navigateToSpaces()
    },
  },
  MyNews: {
    caption: 'common.news',
    icon: 'news',
    open: ({ model, navigateToNews }) => {
      model.newsFilters.clearTab()
      navigateToNews()
    },
  },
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

/** Every tab starts afresh: what the last one searched, filtered and opened is forgotten. */
export const pressTab = (application: Application, item: TabItem): void => {
  const { spacesFilters, spacesList, spacesScreenCtrl, mainNewsList } = application.model
  // Read before the two calls below clear the search and the filters; afterwards it could no
  // longer tell that the list holds narrowed results.
  const { isNarrowed } = spacesFilters
  spacesFilters.setSearchString('')
  spacesFilters.clear()
  // Spaces is left out because its own open loads the list, and a second request would follow. The
  // other tabs reload it only if it was narrowed.
  if (isNarrowed && item !== tabItems.Spaces) spacesList.applyRequestByFilter()
  spacesScreenCtrl.setLastWatchedSpaceId('')
  mainNewsList.setFilter(SpaceGroupType.All)
  item.open(application)
}
