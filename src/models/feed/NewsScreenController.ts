import type { Root } from '../../core/Root'
import type { NewsList } from './NewsList'

/** Ties the videos of the feeds to what is on the screen. */
export class NewsScreenController {
  readonly model: Root
  /** The feed that was last on the screen. */
  private shown?: NewsList = undefined

  constructor(model: Root) {
    this.model = model
  }

  setShown(list: NewsList): void {
    this.shown = list
  }

  /** The application leaves the screen: whatever plays falls silent. */
  readonly stopAllMedia = (): void => {
    this.shown?.stopAllMedia()
    this.model.inviteCtrl.news?.content.media.stopPlayingAllVideo()
  }

  clear(): void {
    this.shown = undefined
  }
}
