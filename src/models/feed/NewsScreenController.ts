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
    const { mainNewsList, interestingList, interestingTodayList, worldInterestingList, myNewsList } =
      this.model
    for (const list of [
      mainNewsList,
      interestingList,
      interestingTodayList,
      worldInterestingList,
      myNewsList,
    ])
      list.stopAllMedia()
  }

  readonly scrollInterestingFeedToTop = (): void =>
    this.interestingFeedRef.current?.scrollToOffset({ offset: 0, animated: true })

  clear(): void {
    this.interestingFeedRef.current = null
  }
}
