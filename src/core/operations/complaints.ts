/*
 * Takes complaints, blockings and support requests from their screens to the server, and keeps the
 * user's complaints up to date. Posts, spaces and ads each describe their subject in their own way
 * and then meet in `openComplaint`, which finds the draft and opens the form. What the server
 * answers, lists or reports later goes into one store, `model.complaints`, by way of `addFromApi`.
 */
import { ComplaintContentType, type Wire } from '../../api/ServerTypes'
import type { AdvertisingNew } from '../../models/advertising/AdvertisingNew'
import type { BackTarget } from '../../models/chats/CreateBrandConfig'
import { ComplaintForm, type ComplaintSubject } from '../../models/complaints/ComplaintForm'
import { SupportForm } from '../../models/complaints/SupportForm'
import type { News } from '../../models/feed/News'
import type { FilePart } from '../../platform/http'
import { AppScreens } from '../AppScreens'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

export const complaintsOperations = operations({
  navigateToFeedBack(reload?: boolean): void {
    // Not awaited: the screen opens at once and the list fills in behind it.
    if (reload) unattended(this.getUserComplaints())
    this.navigate(AppScreens.FeedBack)
  },

  navigateToComplain(id: string): void {
    this.navigate(AppScreens.Complain, { id, key: id })
  },

  /** `blocks` asks why the user blocks the post, rather than what is wrong with it. */
  navigateToComplaintScreen(post: News, backTo: BackTarget, blocks = false): void {
    this.modal.hide()
    this.openComplaint(post.id, {
      backToParams: { ...backTo.backToParams, post: post.serialize() },
      contentType: 'postPreview',
      immediatelyBlockInfo: blocks,
      isFromPage: this.model.appCtrl?.currentScreen === AppScreens.SingleNewsScreen,
    })
  },

  navigateToSpaceComplaintScreen(
    spaceId: string,
    backTo: BackTarget,
    { blocks = false, isFromPage = false } = {},
  ): void {
    // `item` stands after the spread, so it wins over an `item` that `backTo` brings along.
    this.openComplaint(spaceId, {
      backToParams: { ...backTo.backToParams, item: { id: spaceId } },
      contentType: ComplaintContentType.Spaces,
      immediatelyBlockInfo: blocks,
      isFromPage,
    })
  },

  navigateToAdComplaintScreen({ id }: AdvertisingNew, blocks = false): void {
    this.openComplaint(id, {
      backToParams: { ad: { id } },
      contentType: ComplaintContentType.Ads,
      immediatelyBlockInfo: blocks,
    })
  },

  openComplaint(id: string, subject: ComplaintSubject): void {
    const { contentType, immediatelyBlockInfo } = subject
    // Part of the draft's key, so blocking and complaining about the same thing keep separate
    // drafts: for post 7 the keys are "blocking of postPreview 7" and "complaint of postPreview
    // 7". Without `immediatelyBlockInfo` it is a complaint.
    const kind = `${immediatelyBlockInfo ? 'blocking' : 'complaint'} of ${contentType}`
    const form = this.model.editDrafts.take(`${kind} ${id}`, ComplaintForm, subject)
    this.navigate(AppScreens.CreateComplain, { form })
  },

  navigateToSupport(extra?: object): void {
    // The key is fixed, so there is one support draft, whatever `extra` says about where the user
    // came from.
    const form = this.model.editDrafts.take('support', SupportForm)
    this.navigate(AppScreens.Support, { form, ...extra })
  },

  createSupportRequest(message: string, images: FilePart[]): Promise<void> {
    return this.api.call('createSupportRequest', { message, images })
  },

  async getUserComplaints(): Promise<void> {
    const { complaints } = this.model
    await loadInto(complaints, this.api.call('getUserComplaints'), records => {
      for (const record of records) complaints.addFromApi(record)
    })
  },

  /** What it is about is hidden from the user as soon as the server has it. */
  async createComplaint(complaint: Wire.ComplaintRequestData): Promise<void> {
    const record = await this.api.call('createComplaint', complaint)
    // `is_author` is set here because the user has just written the complaint. If the answer holds
    // no record, the list read below has to bring it.
    if (record) this.model.complaints.addFromApi({ ...record, is_author: true })
    // Not awaited, so a failure to read the list doesn't make a complaint that was accepted look
    // refused.
    unattended(this.getUserComplaints())
  },

  /** The user has opened it, which counts once the server knows. */
  async setComplaintViewed(complaintId: string): Promise<void> {
    // When no answer arrives the request is sent a second time, as viewing twice changes nothing.
    // If that fails too, the error goes to the caller and the complaint stays unviewed here.
    await this.onceMore(() => this.api.call('setComplaintViewed', { complaintId }))
    this.model.complaints.get(complaintId)?.setViewed()
  },

  /** A complaint that was decided while the application runs. What was taken down shows so at once. */
  addComplaint(complaint: Wire.Complaint): void {
    this.model.complaints.addFromApi(complaint)
    const { post, space, is_author } = complaint
    if (post) this.forgetPost(post.id)
    // Read anew only for users other than the author of the complaint; a post, by contrast, is
    // forgotten for the author too.
    if (space && !is_author) unattended(this.loadOpenSpace(space.id))
  },
})
