import { makeAutoObservable } from 'mobx'
import { ComplaintType, type Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { SingleCreation } from '../SingleCreation'

/** What the user complains about: the object that holds it, and what it is. */
export interface ComplaintSubject {
  contentType: 'spaces' | 'postPreview' | 'ads'
  backToParams: { item?: { id: string }; post?: { id: string }; ad?: { id: string } }
  /** The user blocks it, which is the same to the server. */
  immediatelyBlockInfo?: boolean
  /** It was opened from the page of what it is about. */
  isFromPage?: boolean
}

const complaintTexts = {
  description: 'create_complain.description',
  button: 'complaint.send',
  confirmTitle: 'create_complain.alert.title',
  confirmText: 'create_complain.alert.description',
}
const blockTexts: typeof complaintTexts = {
  description: 'block.cause.add',
  button: 'common.block',
  confirmTitle: 'block.alert.title',
  confirmText: 'block.alert.description',
}

/** Reports something to the moderators. It is sent once. */
export class ComplaintForm {
  selectedType: ComplaintType = ComplaintType.Spam
  loading = false
  sent = false
  readonly texts: typeof complaintTexts
  private readonly subject: ComplaintSubject
  private readonly creation = new SingleCreation<Wire.ComplaintRequestData>()

  constructor(subject: ComplaintSubject) {
    this.subject = subject
    this.texts = subject.immediatelyBlockInfo ? blockTexts : complaintTexts
    makeAutoObservable<this, 'subject' | 'creation'>(
      this,
      { texts: false, subject: false, creation: false },
      { autoBind: true },
    )
  }

  private get target() {
    const { item, post, ad } = this.subject.backToParams
    const targets = {
      spaces: { space_id: item?.id },
      postPreview: { post_id: post?.id },
      ads: { ad_id: ad?.id },
    }
    return targets[this.subject.contentType]
  }

  select(type: ComplaintType): void {
    if (!this.loading) this.selectedType = type
  }

  async send(): Promise<void> {
    if (this.loading || this.sent) return
    const app = appProvider.application
    const { immediatelyBlockInfo, isFromPage } = this.subject
    // The user has just been told not to see that page any more.
    const leave = app.leaverOfCurrent(immediatelyBlockInfo && isFromPage ? 2 : 1)
    const isStillHere = app.watcherOfCurrent()
    this.loading = true
    try {
      const complaint = { type: this.selectedType, ...this.target }
      if (!(await this.creation.find(this.isThere)))
        await this.creation.make(complaint, () => app.createComplaint(complaint))
      this.finish(true)
      const title = strings(this.texts.confirmTitle)
      const config = {
        title,
        text: strings(this.texts.confirmText),
        confirmText: strings('common.close'),
        confirmOnly: true,
      }
      if (isStillHere()) return app.showConfirmModal(config, leave)
      leave()
      app.showSnackMessage(title)
    } catch (error) {
      this.finish(false)
      const { post } = this.subject.backToParams
      if (post) app.showPostRefusal(error, post.id)
      else app.showRefusal(error)
    }
  }

  /** What somebody has complained about is hidden from them, so nobody does it twice. */
  private async isThere(complaint: Wire.ComplaintRequestData): Promise<boolean> {
    const { getUserComplaints, model } = appProvider.application
    const { space_id = '', post_id = '', ad_id = '' } = complaint
    await getUserComplaints()
    const { blockedSpaceIds, blockedPostIds, blockedAdIds } = model.complaints
    return blockedSpaceIds.has(space_id) || blockedPostIds.has(post_id) || blockedAdIds.has(ad_id)
  }

  private finish(sent: boolean): void {
    this.loading = false
    this.sent = sent
  }
}
