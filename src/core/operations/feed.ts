import { NewsFiltersForm } from '../../models/feed/NewsFiltersForm'
import { AppScreens } from '../AppScreens'
import { operations } from './operations'

export const feedOperations = operations({
  navigateToNews(): void {
    this.navigateToTab(AppScreens.MyNews)
  },

  navigateToPost(postId: string): void {
    if (postId && this.model.session.isAuthorized) this.navigate(AppScreens.SingleNewsScreen, {})
  },

  navigateToCommentsScreen(entityId: string): void {
    this.navigate(AppScreens.CommentsScreen, { entityId })
  },

  showNewsFiltersModal(): void {
    this.modal.show(this.modalRenderers.filtersModal(this.modal, new NewsFiltersForm(this.model)))
  },
})
