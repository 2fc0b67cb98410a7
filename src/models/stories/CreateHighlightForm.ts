import { makeAutoObservable } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import type { MediaKind } from '../../platform/mediaPicker/types'
import { getFileExtension } from '../../utils/fileNames'
import type { PickedMedia } from '../media/PickedMedia'
import { chooseMedia, takeMedia } from '../media/pickMedia'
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
  /** What the space told before the last try. */
  private told?: ReadonlySet<string> = undefined

  constructor(space: Space) {
    this.space = space
    this.highlight = new Highlight(space.id)
    makeAutoObservable<this, 'told'>(
      this,
      { space: false, highlight: false, previewCtrl: false, told: false },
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
    const { createHighlightStory, hideRefusal, leaverOfCurrent, showRefusal } = appProvider.application
    const leave = leaverOfCurrent()
    const { url: uri, filename: name } = photo
    hideRefusal()
    this.setProgress(0)
    this.setLoading(true)
    const media = { uri, name, type: `image/${getFileExtension(name)}` }
    try {
      if ((await this.isThere()) || (await createHighlightStory(this.space.id, media, this.setProgress)))
        leave()
    } catch (error) {
      showRefusal(error)
    }
    this.setLoading(false)
  }

  /** The last try may have succeeded although its answer was lost. */
  private async isThere(): Promise<boolean> {
    const { getHighlightsList, getSpaceStories } = appProvider.application
    const { told } = this
    const stories = await getSpaceStories(this.space.id).catch(error => {
      // It may never have told anything.
      if (ApiError.isGone(error)) return []
      throw error
    })
    this.told = new Set(stories.map(({ id }) => id))
    const isThere = told !== undefined && stories.some(({ id }) => !told.has(id))
    if (isThere) unattended(getHighlightsList())
    return isThere
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setProgress(sent: number, total = 0): void {
    this.progress = total ? sent / total : 0
  }
}
