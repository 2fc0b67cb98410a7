/*
 * Collects a message and picked photos or videos and sends them to support. Files enter images
 * through setNewImage when picked, or through findAgain when a draft is restored. typed turns the
 * content into a draft and typeAgain reads it back, so the two must agree on names and format.
 * Sending waits for a pick that is still under way.
 */
import { actionBound, computed, makeObservable, observableShallow, runInAction } from 'mobx'
import { list, record, text } from '../../api/records/shape'
import { appProvider } from '../../core/appProvider'
import type { FilePart } from '../../platform/http'
import { strings } from '../../translations'
import { parseJson } from '../../utils/parseJson'
import type { Typed } from '../kit/EditDrafts'
import { keptPicture } from '../kit/keptPicture'
import { MessageForm } from '../kit/MessageForm'
import { ProxyField } from '../kit/ProxyField'
import { anyShape, type PickedMedia } from '../media/PickedMedia'

const MOST_FILES = 10
/**
 * A draft is read back through this shape, and one that does not fit counts as having no files.
 */
const SavedFiles = list(record({ uri: text, type: text, name: text }))

/** A letter to the support service. */
export class SupportForm extends MessageForm {
  /**
   * Observed shallowly: adding and removing is noticed, a change inside a file is not.
   */
  images: FilePart[] = []
  /** A phone may have to fetch what was picked, long after its picker has closed. */
  private adding?: Promise<void> = undefined
  /**
   * The field has no text of its own but reads and writes message. Only the message is required,
   * so files alone do not make a valid letter.
   */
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
    // With nine files this is 1, which is also the most that the picker is asked for.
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

  /**
   * A draft entry holds text, so the files go in as JSON, and are left out when there are none.
   */
  override get typed(): Typed {
    const files = { name: 'files', value: JSON.stringify(this.images) }
    return this.images.length ? [...super.typed, files] : super.typed
  }

  /**
   * The message is put back at once. The files follow later, because each has to be looked up on
   * the device first.
   */
  override typeAgain(typed: Typed): void {
    super.typeAgain(typed.filter(({ name }) => name === 'message'))
    void this.findAgain(typed.find(({ name }) => name === 'files')?.value)
  }

  /** The files that an earlier run has left, as far as they are on the device. */
  private async findAgain(saved = ''): Promise<void> {
    const files = SavedFiles(parseJson(saved)) ?? []
    // Results come in the order of the files, so the same index joins each address with its type
    // and name. A file that is gone gets an empty address and is dropped below.
    const kept = await Promise.all(files.map(({ uri }) => keptPicture(uri)))
    const found = files.map(({ type = '', name = '' }, at) => ({ uri: kept[at] ?? '', type, name }))
    // Put in front, so that files picked during the lookup are kept, behind the restored ones. The
    // action is needed because this runs after an await.
    runInAction(() => this.images.unshift(...found.filter(({ uri }) => uri)))
  }

  isVideo({ type }: FilePart): boolean {
    return type.includes('video')
  }

  onAddImage(): Promise<void> {
    const options = { ...anyShape, selectVideo: true, multiSelect: true, maxFiles: this.maxFiles }
    // Remembered so that onCreate can wait until these files have arrived in images.
    this.adding = appProvider.application.selectMedia('Letter', options).then(this.setNewImage)
    return this.adding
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
    // The wait is part of the sending, so the form counts as busy meanwhile, and images is read
    // only once the late files are in it.
    const send = async () => {
      await this.adding
      await createSupportRequest(this.message, this.images)
    }
    // A letter that failed stays open with its message and files.
    if (await sendForm(this, send)) closeForm(this)
  }
}
