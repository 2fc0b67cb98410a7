import { makeAutoObservable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { PickedMedia } from '../media/PickedMedia'
import type { Space } from '../spaces/Space'

/** The stories of one space. It has that space's id. */
export class Highlight {
  id = ''
  space?: Space = undefined
  spaceId = ''
  /** The user has seen every story of it. */
  isViewed = false
  stories: readonly Wire.Story[] = []
  loading = false
  /** The photo of a story that is being made. */
  storyPreviewfile?: PickedMedia = undefined

  constructor(spaceId = '') {
    this.spaceId = spaceId
    makeAutoObservable(
      this,
      { space: observableRef, stories: observableRef, storyPreviewfile: observableRef },
      { autoBind: true },
    )
  }

  get isEmpty(): boolean {
    return this.stories.length === 0
  }

  setFromApi({ id, space, viewed = false }: Wire.Highlight): void {
    this.id = id
    this.space = space && appProvider.application.model.spaces.addFromApi(space)
    this.spaceId = space?.id ?? ''
    this.isViewed = viewed
  }

  /** What the server knows now replaces what was shown: seen stories are told apart, deleted ones are gone. */
  setStories(stories: readonly Wire.Story[]): void {
    this.stories = stories
    this.isViewed = stories.every(({ viewed }) => viewed)
  }

  setStoryViewed(storyId: string): void {
    if (!this.isEmpty)
      this.setStories(this.stories.map(story => (story.id === storyId ? { ...story, viewed: true } : story)))
  }

  removeStory(storyId: string): void {
    this.setStories(this.stories.filter(({ id }) => id !== storyId))
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setMediaSelectorFile(file?: PickedMedia): void {
    this.storyPreviewfile = file
  }
}
