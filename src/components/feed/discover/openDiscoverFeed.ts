import { appProvider } from '../../../core/appProvider'
import type { FeedListType } from '../../../models/enumerations'

/** Shows the posts of a discover feed, from one of them on. */
export const openDiscoverFeed = (type: FeedListType, postId?: string): void => {
  const { model, feedOfType, navigateToInterestingFeed } = appProvider.application
  const list = feedOfType(type)
  if (postId) list.setPostId(postId)
  list.setListIsUpdated(false)
  navigateToInterestingFeed(type)
  model.newsScreenCtrl.scrollInterestingFeedToTop()
}
