import { makeAutoObservable } from 'mobx'
import { anything, list, record, text } from '../../api/records/shape'
import { appProvider } from '../../core/appProvider'
import { ofService } from '../../core/failures'
import { unattended } from '../../core/operations/operations'
import type { FilePart } from '../../platform/http'
import type { MediaKind } from '../../platform/mediaPicker/types'
import { strings } from '../../translations'
import { getFileExtension } from '../../utils/fileNames'
import { parseJson } from '../../utils/parseJson'
import type { Typed } from '../kit/EditDrafts'
import { anyShape, type PickedMedia } from '../media/PickedMedia'
import { findSavedMedia, SavedMedia } from '../media/savedMedia'
import { SingleCreation } from '../SingleCreation'
import type { Space } from '../spaces/Space'
import { Highlight } from './Highlight'
import { StoriesViewController } from './StoriesViewController'

const Draft = record({ photo: SavedMedia, attempt: anything })

/** Makes a photo a story of a space. */
export class CreateHighlightForm {
  readonly space: Space
  /** What the preview shows. */
  readonly highlight: Highlight
  readonly previewCtrl = new StoriesViewController('')
  sending = false
  /** It was sent, and the server does not have it. */
  hasChanges = false
  /** How much of the photo has left, from 0 to 1. */
  progress = 0
  /** Recognised by what the space told before. */
  private readonly creation = new SingleCreation(list(text))
  /** By a run of the application that has ended while it was sent. */
  private left: Typed = []

  constructor(space: Space) {
    this.space = space
    this.highlight = new Highlight(space.id)
    makeAutoObservable<this, 'creation' | 'left'>(
      this,
      { space: false, highlight: false, previewCtrl: false, creation: false, left: false },
      { autoBind: true },
    )
  }

  get title(): string {
    return strings('news.stories.create')
  }

  get typed(): Typed {
    const { storyPreviewfile: photo } = this.highlight
    if (!photo || !this.hasChanges) return []
    return [{ name: 'photo', value: JSON.stringify({ photo, attempt: this.creation.serialize() }) }]
  }

  typeAgain(typed: Typed): void {
    this.left = typed
  }

  /** Whether there is a photo already that was sent and has not arrived, as far as anybody knows. */
  async findUnsent(): Promise<boolean> {
    const { photo, attempt } = Draft(parseJson(this.left[0]?.value ?? '')) ?? {}
    this.left = []
    const kept = await findSavedMedia(photo)
    if (kept) {
      this.highlight.setMediaSelectorFile(kept)
      this.creation.load(attempt)
      this.setHasChanges(true)
    }
    const { clue } = this.creation
    if (!this.sending && clue && (await this.isThere(clue).catch(ofService(false)))) {
      this.highlight.setMediaSelectorFile()
      this.finish()
    }
    return this.hasChanges
  }

  /** Whether the space tells more than before, and not only what others who run it have told since. */
  private async isThere(before: readonly string[]): Promise<boolean> {
    const { getHighlightsList, getSpaceStories } = appProvider.application
    const isThere = (await getSpaceStories(this.space.id)).some(
      ({ id, inserted_at }) => !before.includes(id) && this.creation.mayHaveMade(inserted_at),
    )
    if (isThere) unattended(getHighlightsList())
    return isThere
  }

  async selectFromCamera(kind: MediaKind): Promise<void> {
    this.preview(await appProvider.application.requestCamera('Story', kind, anyShape))
  }

  async selectFromGallery(): Promise<void> {
    this.preview(await appProvider.application.selectMedia('Story', anyShape))
  }

  private preview([photo]: PickedMedia[]): void {
    if (!photo) return
    this.highlight.setMediaSelectorFile(photo)
    appProvider.application.navigateToHighlightPreview(this)
  }

  /** Publishes the story and leaves the preview. A photo that has not arrived stays there for the next try. */
  async onCreate(): Promise<void> {
    const { storyPreviewfile: photo } = this.highlight
    if (!photo || this.sending) return
    const { closeForm, sendForm } = appProvider.application
    const { url: uri, filename: name } = photo
    const media = { uri, name, type: `image/${getFileExtension(name)}` }
    this.setProgress(0)
    this.setHasChanges(true)
    if (await sendForm(this, () => this.publish(media))) closeForm(this)
  }

  private async publish(photo: FilePart): Promise<void> {
    const { createHighlightStory, getSpaceStories } = appProvider.application
    await this.creation.make(
      this.isThere,
      async () => (await getSpaceStories(this.space.id)).map(({ id }) => id),
      () => createHighlightStory(this.space.id, photo, this.setProgress),
    )
  }

  setSending(sending: boolean): void {
    this.sending = sending
  }

  setHasChanges(hasChanges: boolean): void {
    this.hasChanges = hasChanges
  }

  finish(): void {
    this.hasChanges = false
  }

  setProgress(sent: number, total = 0): void {
    this.progress = total ? sent / total : 0
  }
}
