import type { Root } from '../../core/Root'
import type { NewsList } from './NewsList'

/** Ties the videos of the main feed to the screens that show it. */
export class NewsScreenController {
  readonly model: Root
  /** The list of the discover feed's screen. */
  readonly interestingFeedRef: NewsList['ref'] = { current: null }

  constructor(model: Root) {
    this.model = model
  }

  get list(): NewsList {
    return this.model.mainNewsList
  }

  readonly onFocus = (): void => this.list.onFocus()

  readonly onBlur = (): void => this.list.onBlur()

  /** The application leaves the screen: whatever feed was open falls silent. */
  readonly stopAllMedia = (): void => {
    const { mainNewsList, interestingList, interestingTodayList, worldInterestingList, spacePages } =
      this.model
    const feeds = [mainNewsList, interestingList, interestingTodayList, worldInterestingList]
    for (const list of [...feeds, ...spacePages.list.map(({ newsList }) => newsList)]) list.stopAllMedia()
  }

  readonly scrollInterestingFeedToTop = (): void =>
    this.interestingFeedRef.current?.scrollToOffset({ offset: 0, animated: true })

  clear(): void {
    this.interestingFeedRef.current = null
  }
}
