import { makeAutoObservable, observableShallow } from 'mobx'
import { appProvider } from '../../core/appProvider'
import type { FilePart } from '../../platform/http'
import { strings } from '../../translations'
import { ProxyField } from '../kit/ProxyField'
import type { PickedMedia } from '../media/PickedMedia'

const MOST_FILES = 10

/** A letter to the support service. */
export class SupportForm {
  message = ''
  images: FilePart[] = []
  loading = false
  readonly messageField: ProxyField

  constructor() {
    makeAutoObservable(this, { images: observableShallow, messageField: false }, { autoBind: true })
    this.messageField = new ProxyField({
      getter: () => this.message,
      setter: this.setMessage,
      title: strings('support.message'),
      validator: message => (message ? undefined : strings('support.row.messege.required')),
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

  get hasChanges(): boolean {
    return this.message !== '' || this.images.length > 0
  }

  setMessage(message: string): void {
    this.message = message
  }

  isVideo({ type }: FilePart): boolean {
    return type.includes('video')
  }

  async onAddImage(): Promise<void> {
    const { modal, selectMedia, showSnackMessage } = appProvider.application
    // The guide to photos leads here when there is no room for more as well.
    if (this.imageLimitExceeded) return showSnackMessage(strings('gallery.media.error'))
    const closeMenu = modal.closerOfCurrent()
    try {
      const options = { selectVideo: true, needCrop: true, freeStyleCropEnabled: true }
      const files = await selectMedia({ ...options, multiSelect: true, maxFiles: this.maxFiles })
      if (files) this.setNewImage(files)
    } catch {
      this.alertMessage()
    }
    closeMenu()
  }

  setNewImage(files: readonly PickedMedia[]): void {
    for (const { url, mime, filename } of files)
      this.images.push({ uri: url, type: mime, name: filename || 'media' })
  }

  onRemoveImage(index: number): void {
    this.images.splice(index, 1)
  }

  async onCreate(): Promise<void> {
    if (!this.isValid || this.loading) return
    const { createSupportRequest, hideRefusal, leaverOfCurrent, showRefusal } = appProvider.application
    const leave = leaverOfCurrent()
    hideRefusal()
    this.setLoading(true)
    try {
      await createSupportRequest(this.message, this.images)
      leave()
    } catch (error) {
      showRefusal(error)
    }
    this.setLoading(false)
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  alertMessage(): void {
    appProvider.application.showSnackMessage(strings('create_password.alert.description'))
  }
}
