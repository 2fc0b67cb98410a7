import type { Space } from '../../models/spaces/Space'
import { CreateHighlightForm } from '../../models/stories/CreateHighlightForm'
import type { FilePart } from '../../platform/http'
import { AppScreens } from '../AppScreens'
import { operations, unattended } from './operations'

/** From the wish to tell a story to the story in its place. */
export const storiesMakingOperations = operations({
  /** Asks in whose name. */
  showChoosePlaceForHighlights(): void {
    unattended(this.getAllMySpaces())
    this.modal.show(this.modalRenderers.showChoosePlaceForHighlightsModal(this.modal))
  },

  /** Asks for the photo, unless the last one has not arrived yet. */
  async showStoryPhotoMenu(space: Space): Promise<void> {
    const form = this.model.editDrafts.take(`story of ${space.id}`, CreateHighlightForm, space)
    const { findUnsent, selectFromCamera, selectFromGallery } = form
    await this.openAfter(findUnsent(), isThere => {
      if (isThere) {
        this.modal.hide()
        this.navigateToHighlightPreview(form)
      } else
        void this.showMediaMenu({
          'common.camera.add': () => selectFromCamera('photo'),
          'common.gallery.add': selectFromGallery,
        })
    })
  },

  navigateToHighlightPreview(form: CreateHighlightForm): void {
    this.navigate(AppScreens.StoryPreviewNew, { form })
  },

  async createHighlightStory(
    spaceId: string,
    media: FilePart,
    onProgress?: (sent: number, total: number) => void,
  ): Promise<void> {
    const request = this.api.call('createSpaceHighlight', { space_id: spaceId, media }, { onProgress })
    // The row over the feed and the ring on the space's page show it. Where only the answer was lost, they keep the user
    // from telling it anew.
    await this.thenRead(request, () => Promise.all([this.getHighlightsList(), this.getSpaceStories(spaceId)]))
  },
})
