import { ApiError } from '../../api/ApiError'
import type { Wire } from '../../api/ServerTypes'
import type { Highlight } from '../../models/stories/Highlight'
import { StoriesViewController } from '../../models/stories/StoriesViewController'
import type { Application } from '../Application'
import { AppScreens } from '../AppScreens'
import { loadInto } from './loadInto'
import { operations } from './operations'

/** Whatever tells of the stories of a space: its place over the feed, and the ring on its page. */
const highlightsOf = ({ model }: Application, spaceId: string): Highlight[] => {
  const page = model.spacePages.list.find(open => open.spaceId === spaceId)
  return [model.highlightsList.get(spaceId), page?.highlight].flatMap(highlight => highlight ?? [])
}

export const storiesOperations = operations({
  async getHighlightsList(): Promise<void> {
    const { highlightsList } = this.model
    await loadInto(highlightsList, this.api.call('getHighlightsList'), reels =>
      highlightsList.syncFromApi(reels),
    )
  },

  /** The stories of a space, which are its highlight too, whoever shows it. One that is gone tells nothing. */
  async getSpaceStories(spaceId: string): Promise<readonly Wire.Story[]> {
    const { stories = [] } = await this.api
      .call('getStories', { reel_id: spaceId })
      .catch((error): Wire.SpaceStories => {
        if (ApiError.isGone(error)) return { id: spaceId }
        throw error
      })
    for (const highlight of highlightsOf(this, spaceId)) highlight.setStories(stories)
    if (!stories.length) this.model.highlightsList.removeById(spaceId)
    return stories
  },

  /** Fills the ring on the space's page. */
  async getSpaceHighlight({ spaceId }: Highlight): Promise<void> {
    await this.getSpaceStories(spaceId)
  },

  /** A viewer that is open on top goes on with this highlight. */
  navigateToStoriesViewScreen(highlight: Highlight, ctrl: StoriesViewController): void {
    this.navigate(AppScreens.StoryView, { highlight, ctrl })
  },

  /**
   * Opens a highlight of the feed, from its row or in place of the one that the viewer shows, if it is still wanted
   * once its stories are there. Tells whether it did.
   */
  async navigateToNextOrPrevHighlight(
    highlight: Highlight,
    prepared?: StoriesViewController | Promise<StoriesViewController>,
    isWanted: () => boolean = () => true,
  ): Promise<boolean> {
    let isOpen = false
    const open = (ctrl: StoriesViewController) => {
      isOpen = ctrl.currentStory !== undefined && isWanted()
      if (isOpen) this.navigateToStoriesViewScreen(highlight, ctrl)
    }
    await this.openAfter(Promise.resolve(prepared ?? this.readHighlight(highlight)), open, true)
    return isOpen
  },

  /** The show of a highlight of the feed, with what the server knows now. */
  async readHighlight({ id }: Highlight): Promise<StoriesViewController> {
    const stories = await this.getSpaceStories(id)
    return new StoriesViewController(id, { stories, onRefresh: this.getHighlightsList })
  },

  /** The user sees a story. The rings know it at once, so that what is seen needs no reading. */
  async markStoryAsViewed({ id, space_id = '', viewed }: Wire.Story): Promise<void> {
    if (viewed) return
    await this.api.call('markStoryAsViewed', { space_id, story_id: id })
    for (const highlight of highlightsOf(this, space_id)) highlight.setStoryViewed(id)
  },

  /** A deleted story is gone wherever its highlight is shown. */
  async deleteStory(highlight: Highlight, storyId: string): Promise<void> {
    const { spaceId } = highlight
    highlight.setLoading(true)
    try {
      await this.confirmed(
        this.api.call('deleteStory', { space_id: spaceId, story_id: storyId }),
        () => this.getSpaceStories(spaceId),
        stories => stories.every(({ id }) => id !== storyId),
      )
      const shown = highlightsOf(this, spaceId)
      for (const one of shown) one.removeStory(storyId)
      // Whoever has closed the viewer meanwhile reads the row no more.
      if (shown.every(({ isEmpty }) => isEmpty)) this.model.highlightsList.removeById(spaceId)
    } finally {
      highlight.setLoading(false)
    }
  },
})
