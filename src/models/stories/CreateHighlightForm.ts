import { makeAutoObservable } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import type { FilePart } from '../../platform/http'
import type { MediaKind } from '../../platform/mediaPicker/types'
import { getFileExtension } from '../../utils/fileNames'
import type { PickedMedia } from '../media/PickedMedia'
import { chooseMedia, takeMedia } from '../media/pickMedia'
import { SingleCreation } from '../SingleCreation'
import type { Space } from '../spaces/Space'
import { Highlight } from './Highlight'
import { StoriesViewController } from './StoriesViewController'

/** Makes a photo a story of a space. */
export class CreateHighlightForm {
  readonly space: Space
  /** What the preview shows. */
  readonly highlight: Highlight
  readonly previewCtrl = new StoriesViewController('')
  loading = false
  /** How much of the photo has left, from 0 to 1. */
  progress = 0
  /** Recognised by what the space told before. */
  private readonly creation = new SingleCreation<ReadonlySet<string>>()

  constructor(space: Space) {
    this.space = space
    this.highlight = new Highlight(space.id)
    makeAutoObservable<this, 'creation'>(
      this,
      { space: false, highlight: false, previewCtrl: false, creation: false },
      { autoBind: true },
    )
  }

  async selectFromCamera(kind: MediaKind): Promise<void> {
    this.preview(await takeMedia(kind))
  }

  async selectFromGallery(): Promise<void> {
    this.preview(await chooseMedia('photo'))
  }

  private preview(photo?: PickedMedia): void {
    if (!photo) return
    this.highlight.setMediaSelectorFile(photo)
    appProvider.application.navigateToHighlightPreview(this)
  }

  /** Publishes the story and leaves the preview. A photo that has not arrived stays there for the next try. */
  async onCreate(): Promise<void> {
    const { storyPreviewfile: photo } = this.highlight
    if (!photo || this.loading) return
    const { leaverOfCurrent, showRefusal } = appProvider.application
    const leave = leaverOfCurrent()
    const { url: uri, filename: name } = photo
    this.setProgress(0)
    this.setLoading(true)
    try {
      await this.publish({ uri, name, type: `image/${getFileExtension(name)}` })
      leave()
    } catch (error) {
      showRefusal(error)
    }
    this.setLoading(false)
  }

  private async publish(photo: FilePart): Promise<void> {
    const { createHighlightStory, getHighlightsList, getSpaceStories } = appProvider.application
    const { id } = this.space
    const stories = await getSpaceStories(id).catch(error => {
      // It may never have told anything.
      if (ApiError.isGone(error)) return []
      throw error
    })
    const told = new Set(stories.map(story => story.id))
    if (await this.creation.find(async before => stories.some(story => !before.has(story.id))))
      unattended(getHighlightsList())
    else await this.creation.make(told, () => createHighlightStory(id, photo, this.setProgress))
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setProgress(sent: number, total = 0): void {
    this.progress = total ? sent / total : 0
  }
}
