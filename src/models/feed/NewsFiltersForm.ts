/*
 * Edits a clone of the shared filters, so a choice reaches the feeds only when `apply` hands it to
 * the main list, which reloads if it differs.
 */
import type { Root } from '../../core/Root'
import { FiltersForm } from '../spaces/FiltersForm'
import type { NewsFilters } from './NewsFilters'

/** Whose posts the main feed shows. */
export class NewsFiltersForm extends FiltersForm<NewsFilters> {
  readonly texts = { title: 'news.filter', profiles: 'news.profile.show', communities: 'news.space.show' }

  constructor(model: Root) {
    super(model.newsFilters.clone())
  }

  apply = (): void => {
    this.filters.model.mainNewsList.setFilter(this.filters.filter)
  }
}
