import { ActiveTabs } from '../../models/enumerations'
import type { News } from '../../models/feed/News'
import type { SpacePage } from '../../models/spacePage/SpacePage'
import type { PageVariant } from '../../models/spacePage/spacePageRules'
import { Mode } from '../feed/ListModeBox'

/** All that stands below the card of a page, one under the other. */
export type PageRow =
  | { kind: 'post'; key: string; post: News }
  | { kind: 'pictures'; key: string; posts: readonly News[] }
  | {
      kind:
        | Exclude<PageVariant, 'full'>
        | 'awaited'
        | 'count'
        | 'noPosts'
        | 'filteredPosts'
        | 'missedPosts'
        | 'info'
        | 'contacts'
    }

const COLUMNS = 3

const postRows = ({ newsList }: SpacePage, mode: Mode): PageRow[] => {
  const { mixedPosts, interestingPosts, isEmpty, pagination } = newsList
  if (isEmpty) return [{ kind: pagination.currentPage > 0 ? 'noPosts' : 'missedPosts' }]
  if (mode === Mode.Feed)
    return [{ kind: 'count' }, ...mixedPosts.map(post => ({ kind: 'post' as const, key: post.id, post }))]
  const rows: PageRow[] = [{ kind: 'count' }]
  for (let at = 0; at < interestingPosts.length; at += COLUMNS) {
    const posts = interestingPosts.slice(at, at + COLUMNS)
    rows.push({ kind: 'pictures', key: `pictures ${posts[0]?.id}`, posts })
  }
  // The filter of the feed holds here too, and whoever does not think of it would miss the pictures.
  const isFiltered = !interestingPosts.length && mixedPosts.some(({ hasPicture }) => hasPicture)
  return isFiltered ? [...rows, { kind: 'filteredPosts' }] : rows
}

/** What a page shows with that tab chosen. */
export const pageRows = (page: SpacePage, tab: ActiveTabs | undefined, mode: Mode): PageRow[] => {
  if (page.variant !== 'full') return [{ kind: page.variant }]
  if (page.isAwaited) return [{ kind: 'awaited' }]
  if (tab === ActiveTabs.Posts) return postRows(page, mode)
  return [{ kind: tab === ActiveTabs.Info ? 'info' : 'contacts' }]
}
