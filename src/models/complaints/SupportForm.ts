import { actionBound, computed, makeObservable, observableShallow } from 'mobx'
import { appProvider } from '../../core/appProvider'
import type { FilePart } from '../../platform/http'
import { strings } from '../../translations'
import { MessageForm } from '../kit/MessageForm'
import { ProxyField } from '../kit/ProxyField'
import { anyShape, type PickedMedia } from '../media/PickedMedia'

const MOST_FILES = 10

/** A letter to the support service. */
export class SupportForm extends MessageForm {
  images: FilePart[] = []
  override readonly messageField = new ProxyField({
    getter: () => this.message,
    setter: text => this.setMessage(text),
    title: strings('support.message'),
    validator: message => (message ? undefined : strings('support.row.messege.required')),
  })

  constructor() {
    super()
    makeObservable(this, {
      images: observableShallow,
      isValid: computed,
      maxFiles: computed,
      imageLimitExceeded: computed,
      onAddImage: actionBound,
      setNewImage: actionBound,
      onRemoveImage: actionBound,
      onCreate: actionBound,
    })
  }

  get isValid(): boolean {
    return this.messageField.isValid
  }

  get maxFiles(): number {
    return MOST_FILES - this.images.length
  }

  get imageLimitExceeded(): boolean {
    return this.maxFiles <= 0
  }

  get title(): string {
    return strings('profile.problem')
  }

  protected override get isWritten(): boolean {
    return this.message !== '' || this.images.length > 0
  }

  isVideo({ type }: FilePart): boolean {
    return type.includes('video')
  }

  async onAddImage(): Promise<void> {
    const options = { ...anyShape, selectVideo: true, multiSelect: true, maxFiles: this.maxFiles }
    this.setNewImage(await appProvider.application.selectMedia('Letter', options))
  }

  setNewImage(files: readonly PickedMedia[]): void {
    for (const { url, mime, filename } of files)
      this.images.push({ uri: url, type: mime, name: filename || 'media' })
  }

  onRemoveImage(index: number): void {
    this.images.splice(index, 1)
  }

  async onCreate(): Promise<void> {
    if (!this.isValid) return
    const { closeForm, createSupportRequest, sendForm } = appProvider.application
    if (await sendForm(this, () => createSupportRequest(this.message, this.images))) closeForm(this)
  }
}
