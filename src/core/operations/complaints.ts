import { runInAction } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { BackTarget } from '../../models/chats/CreateBrandConfig'
import type { News } from '../../models/feed/News'
import { AppScreens } from '../AppScreens'
import { operations, unattended } from './operations'

export const complaintsOperations = operations({
  navigateToFeedBack(reload?: boolean): void {
    if (reload) unattended(this.getUserComplaints())
    this.navigate(AppScreens.FeedBack)
  },

  navigateToComplain(id: string): void {
    this.navigate(AppScreens.Complain, { id, key: id })
  },

  /** `blocks` asks why the user blocks the post, rather than what is wrong with it. */
  navigateToComplaintScreen(post: News, backTo: BackTarget, blocks = false): void {
    this.modal.hide()
    this.navigate(AppScreens.CreateComplain, {
      backTo: backTo.screen,
      backToParams: { ...backTo.backToParams, post: post.serialize() },
      contentType: 'postPreview',
      immediatelyBlockInfo: blocks,
    })
  },

  navigateToSupport(extra?: object): void {
    this.navigate(AppScreens.Support, extra)
  },

  async getUserComplaints(): Promise<void> {
    const complaints = await this.api.call('getUserComplaints')
    runInAction(() => {
      for (const complaint of complaints) this.model.complaints.addFromApi(complaint)
    })
  },

  /** A complaint that was decided while the application runs. */
  addComplaint(complaint: Wire.Complaint): void {
    this.model.complaints.addFromApi(complaint)
    if (complaint.post) this.model.mainNewsList.deleteItem(complaint.post.id)
  },
})
