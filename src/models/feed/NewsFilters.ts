/*
 * Keeps the space type by which the news feeds are narrowed and the tab that is open. The filter
 * itself lives in the base class, and this class adds the tab. Feeds read the shared instance from
 * the model, while a filter sheet works on a clone, so an unfinished choice does not touch them.
 */
import { actionBound, makeObservable, observable } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import type { GlyphName } from '../../utils/glyphs'
import type { ValueOf } from '../../utils/ValueOf'
import { KindFilter } from '../spaces/KindFilter'

export const NewsTabNamesEnum = { MyFeed: 'MyFeed', Interesting: 'Interesting' } as const
export type NewsTabNamesEnum = ValueOf<typeof NewsTabNamesEnum>

interface NewsTab {
  id: NewsTabNamesEnum
  /** The key of its name. */
  text: string
  icon: GlyphName
  keyStepTour: string
}

/** Whose posts the feeds show, and which of them is open. A filter sheet edits a copy. */
export class NewsFilters extends KindFilter {
  readonly model: Root
  readonly tabs: readonly NewsTab[] = [
    { id: NewsTabNamesEnum.MyFeed, text: 'news.feed', icon: 'news', keyStepTour: 'MyNews-1' },
    { id: NewsTabNamesEnum.Interesting, text: 'news.discover', icon: 'discovery', keyStepTour: 'MyNews-2' },
  ]
  tabValue: NewsTabNamesEnum = NewsTabNamesEnum.MyFeed

  constructor(model: Root) {
    super()
    this.model = model
    makeObservable(this, {
      tabValue: observable,
      onSelectTab: actionBound,
      clearTab: actionBound,
      clear: actionBound,
    })
  }

  get hasActiveFilter(): boolean {
    return !this.isFilterAll
  }

  /** Turning to a tab loads it. */
  onSelectTab(tab: NewsTabNamesEnum): void {
    // The tab changes before its posts are asked for, and the request is not waited for, so the
    // new tab is open while they are still on their way.
    this.tabValue = tab
    const app = appProvider.application
    unattended(tab === NewsTabNamesEnum.Interesting ? app.loadDiscoverFeeds() : app.getMainNews())
  }

  /**
   * Goes back to the first tab without loading it, unlike `onSelectTab`.
   */
  clearTab(): void {
    this.tabValue = NewsTabNamesEnum.MyFeed
  }

  clear(): void {
    this.clearFilter()
    this.clearTab()
  }

  /**
   * The copy carries the filter but not the open tab, which starts again at `MyFeed`.
   */
  clone(): NewsFilters {
    const copy = new NewsFilters(this.model)
    copy.setFilter(this.filter)
    copy.setSourceFilter(this.filter)
    return copy
  }
}
