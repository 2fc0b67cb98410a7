import type { Wire } from '../../api/ServerTypes'
import type { Highlight } from '../../models/stories/Highlight'
import { loadInto } from './loadInto'
import { operations } from './operations'

export const storiesOperations = operations({
  async getHighlightsList(): Promise<void> {
    const { highlightsList } = this.model
    await loadInto(highlightsList, this.api.call('getHighlightsList'), reels =>
      highlightsList.syncFromApi(reels),
    )
  },

  /** The stories of a space, which are its highlight too, whoever shows it. */
  async getSpaceStories(spaceId: string): Promise<readonly Wire.Story[]> {
    const { stories = [] } = await this.api.call('getStories', { reel_id: spaceId })
    this.model.highlightsList.get(spaceId)?.setStories(stories)
    return stories
  },

  async getSpaceHighlight(highlight: Highlight): Promise<void> {
    await loadInto(highlight, this.getSpaceStories(highlight.spaceId), highlight.setStories)
  },
})
