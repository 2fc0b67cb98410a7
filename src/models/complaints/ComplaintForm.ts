/*
 * Reports a space, a post or an ad, or blocks it, which sends the same request with other texts
 * around it. The subject fixes the target, and the user only picks the reason. send opens an
 * attempt for that target and hands the work to the application's sendForm; success closes the
 * form, while a refusal goes to explain. isThere looks among the user's complaints for one about
 * the same target.
 */
import { actionBound, makeObservable, observable } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { type Of, record, text } from '../../api/records/shape'
import { ComplaintType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { SingleForm } from '../kit/SingleForm'

/**
 * One of the three ids is set, depending on the content type. isThere is given a target of this
 * shape and does not read the form's own.
 */
const Target = record({ space_id: text, post_id: text, ad_id: text })

/** What the user complains about: the object that holds it, and what it is. */
export interface ComplaintSubject {
  /**
   * Decides which part of backToParams is read: item for spaces, post for postPreview, ad for ads.
   */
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

/** Reports something to the moderators. */
export class ComplaintForm extends SingleForm {
  /**
   * Also the mark of an untouched form: isWritten compares with this same value, so the two have
   * to change together.
   */
  selectedType: ComplaintType = ComplaintType.Spam
  readonly texts: typeof complaintTexts
  private readonly subject: ComplaintSubject

  constructor(subject: ComplaintSubject) {
    super()
    this.subject = subject
    this.texts = subject.immediatelyBlockInfo ? blockTexts : complaintTexts
    makeObservable(this, { selectedType: observable, select: actionBound, send: actionBound })
  }

  get title(): string {
    return strings('common.complain')
  }

  /** Whoever leaves finds the same reason chosen. */
  protected get isWritten(): boolean {
    return this.selectedType !== ComplaintType.Spam
  }

  /**
   * There is no text field here, so there is nothing to keep and nothing for typeAgain to put
   * back.
   */
  readonly typed = []

  typeAgain(): void {}

  private get target() {
    const { item, post, ad } = this.subject.backToParams
    const targets = {
      spaces: { space_id: item?.id },
      postPreview: { post_id: post?.id },
      ads: { ad_id: ad?.id },
    }
    return targets[this.subject.contentType]
  }

  /**
   * The reason is locked while sending, because the request reads it only when it is made.
   */
  select(type: ComplaintType): void {
    if (!this.sending) this.selectedType = type
  }

  async send(): Promise<void> {
    const app = appProvider.application
    // Taken before the first await, to tell afterwards whether the user has moved on meanwhile.
    const isStillHere = app.watcherOfCurrent()
    const { immediatelyBlockInfo, isFromPage } = this.subject
    const { target } = this
    // For post p the key is 'complaint of {"post_id":"p"}'. The reason is not part of it, so
    // choosing another one still continues the same attempt.
    const creation = app.model.attempts.open(`complaint of ${JSON.stringify(target)}`, Target)
    const complain = () => app.createComplaint({ type: this.selectedType, ...target })
    const make = () => creation.make(this.isThere, () => target, complain)
    const send = () => app.orRead(make(), app.getUserComplaints)
    // On failure the form stays open with its reason.
    if (!(await app.sendForm(this, send, this.explain))) return
    // The user has just been told not to see that page any more.
    const leave = () => app.closeForm(this, immediatelyBlockInfo && isFromPage ? 2 : 1)
    const title = strings(this.texts.confirmTitle)
    // A user who has gone elsewhere gets a brief message instead of a dialog over another screen,
    // and the form closes without waiting for them.
    if (isStillHere()) {
      const text = strings(this.texts.confirmText)
      app.showConfirmModal({ title, text, confirmText: strings('common.close'), confirmOnly: true }, leave)
    } else {
      leave()
      app.showSnackMessage(title)
    }
  }

  private readonly explain = (error: ApiError): void => {
    const { reasonOf, showPostGone, tellRefusal } = appProvider.application
    const { post } = this.subject.backToParams
    // A post that no longer exists has its own message; other errors are told as a refusal of this
    // form.
    if (post && ApiError.isGone(error)) showPostGone(post.id)
    else tellRefusal(this, reasonOf(error))
  }

  /** What somebody has complained about is hidden from them, so nobody does it twice. */
  private async isThere(target: Of<typeof Target>): Promise<boolean> {
    // This method is passed on unbound, so it reaches everything through appProvider and must not
    // use this.
    const { getUserComplaints, model } = appProvider.application
    const { space_id = '', post_id = '', ad_id = '' } = target
    // The sets below are filled from the list, so a complaint whose answer was lost shows up in
    // them only after this reading.
    await getUserComplaints()
    const { blockedSpaceIds, blockedPostIds, blockedAdIds } = model.complaints
    return blockedSpaceIds.has(space_id) || blockedPostIds.has(post_id) || blockedAdIds.has(ad_id)
  }
}
