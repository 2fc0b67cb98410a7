import { makeAutoObservable } from 'mobx'
import { type Of, record, text } from '../../api/records/shape'
import { ComplaintType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'

const Target = record({ space_id: text, post_id: text, ad_id: text })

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

  constructor(subject: ComplaintSubject) {
    this.subject = subject
    this.texts = subject.immediatelyBlockInfo ? blockTexts : complaintTexts
    makeAutoObservable<this, 'subject'>(this, { texts: false, subject: false }, { autoBind: true })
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
    const {
      createComplaint,
      hideRefusal,
      leaverOfCurrent,
      model,
      showConfirmModal,
      showPostRefusal,
      showRefusal,
    } = appProvider.application
    const { immediatelyBlockInfo, isFromPage } = this.subject
    // The user has just been told not to see that page any more.
    const leave = leaverOfCurrent(immediatelyBlockInfo && isFromPage ? 2 : 1)
    hideRefusal()
    this.loading = true
    try {
      const { target } = this
      const creation = model.attempts.open(`complaint of ${JSON.stringify(target)}`, Target)
      if (!(await creation.find(this.isThere)))
        await creation.make(target, () => createComplaint({ type: this.selectedType, ...target }))
      this.finish(true)
      const config = {
        title: strings(this.texts.confirmTitle),
        text: strings(this.texts.confirmText),
        confirmText: strings('common.close'),
        confirmOnly: true,
      }
      showConfirmModal(config, leave)
    } catch (error) {
      this.finish(false)
      const { post } = this.subject.backToParams
      if (post) showPostRefusal(error, post.id)
      else showRefusal(error)
    }
  }

  /** What somebody has complained about is hidden from them, so nobody does it twice. */
  private async isThere(target: Of<typeof Target>): Promise<boolean> {
    const { getUserComplaints, model } = appProvider.application
    const { space_id = '', post_id = '', ad_id = '' } = target
    await getUserComplaints()
    const { blockedSpaceIds, blockedPostIds, blockedAdIds } = model.complaints
    return blockedSpaceIds.has(space_id) || blockedPostIds.has(post_id) || blockedAdIds.has(ad_id)
  }

  private finish(sent: boolean): void {
    this.loading = false
    this.sent = sent
  }
}
