import { appProvider } from '../../../core/appProvider'
import type { FeedListType } from '../../../models/enumerations'

/** Shows the posts of a discover feed, from one of them on. */
export const openDiscoverFeed = (type: FeedListType, postId?: string): void => {
  const { feedOfType, navigateToInterestingFeed } = appProvider.application
  const list = feedOfType(type)
  list.openAt(postId ?? list.selectedPostId)
  navigateToInterestingFeed(type)
}
