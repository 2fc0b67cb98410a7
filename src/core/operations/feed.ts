import { SpaceType, type Wire } from '../../api/ServerTypes'
import { FeedListType } from '../../models/enumerations'
import type { News } from '../../models/feed/News'
import { NewsFiltersForm } from '../../models/feed/NewsFiltersForm'
import type { NewsList } from '../../models/feed/NewsList'
import type { PageRange, Question } from '../../models/Pagination'
import type { Application } from '../Application'
import { AppScreens } from '../AppScreens'
import { loadNextPage, loadPages } from './loadPages'
import { operations, unattended } from './operations'

/** What is posted around the user, who may have moved on by the time of the next page. */
const around =
  (request: 'getInterestingList' | 'getInterestingTodayList' | 'getWorldInterestingList') =>
  ({ api, model }: Application): Question<Wire.Post> => {
    const { latitude: lat, longitude: lng } = model.geoPosition.lastPosition
    return ({ limit, after }: PageRange) => api.call(request, { lat, lng, limit, after })
  }

/** What is asked for each feed. */
const feeds = {
  mainNewsList: ({ api, model }: Application): Question<Wire.Post> => {
    const { filter } = model.newsFilters
    return ({ limit, page }) => api.call('getMainNews', { limit, page, space_types: filter })
  },
  interestingList: around('getInterestingList'),
  interestingTodayList: around('getInterestingTodayList'),
  worldInterestingList: around('getWorldInterestingList'),
}
type Feed = keyof typeof feeds

/** Nobody sees how often a hidden post is liked, and there may be pages of them. */
const shownOf = (list: NewsList, posts: readonly Wire.Post[]): string[] =>
  posts.flatMap(({ id }) => (list.get(id)?.isBlockedByComplaint === false ? id : []))

export const feedOperations = operations({
  /** The feed stays where the user left it. */
  navigateToNews(): void {
    if (!this.model.mainNewsList.loading) unattended(this.getMainNews('again'))
    unattended(this.getHighlightsList())
    unattended(this.getWorldDiscoverSpaces(SpaceType.Community))
    unattended(this.getWorldDiscoverSpaces(SpaceType.SelfEmployed))
    this.navigateToTab(AppScreens.MyNews)
  },

  navigateToInterestingFeed(type: FeedListType): void {
    this.navigateToTab(AppScreens.InterestingFeedScreen, { type })
  },

  navigateToProfileNewsFeedScreen(list: NewsList): void {
    const { spaceId, selectedPostId: postId } = list
    this.navigateToTab(AppScreens.ProfileNewsFeed, { list, spaceId, postId })
  },

  showNewsFiltersModal(): void {
    this.modal.show(this.modalRenderers.filtersModal(this.modal, new NewsFiltersForm(this.model)))
  },

  feedOfType(type: FeedListType): NewsList {
    const { worldInterestingList, interestingTodayList, interestingList } = this.model
    if (type === FeedListType.GlobalList) return worldInterestingList
    return type === FeedListType.TodayList ? interestingTodayList : interestingList
  },

  /** What was read stays until the answer takes its place. */
  async loadFeed(feed: Feed, reading: 'first' | 'again' = 'first'): Promise<void> {
    const { geoPosition, [feed]: list } = this.model
    if (feed !== 'mainNewsList' && !geoPosition.lastPosition.defined) return
    const posts = await loadPages(list, reading, feeds[feed](this))
    this.getSocialStatus4PostsList(shownOf(list, posts))
  },

  /** The first page, or all that was read once more. */
  async getMainNews(reading: 'first' | 'again' = 'first'): Promise<void> {
    await this.loadFeed('mainNewsList', reading)
  },

  /** Posts and stories of everybody whom the user follows. They may be others than before. */
  async loadFollowed(): Promise<void> {
    await Promise.all([this.getMainNews('again'), this.getHighlightsList()])
  },

  async getInterestingList(): Promise<void> {
    await this.loadFeed('interestingList')
  },

  async getWorldInterestingList(): Promise<void> {
    await this.loadFeed('worldInterestingList')
  },

  async getInterestingTodayList(): Promise<void> {
    await this.loadFeed('interestingTodayList')
  },

  /** Everything on the discover tab. */
  async loadDiscoverFeeds(): Promise<void> {
    await Promise.all([
      this.getInterestingList(),
      this.getWorldInterestingList(),
      this.getInterestingTodayList(),
    ])
  },

  /** The next page of a feed. The posts of a space have only one. */
  async getMoreNews(list: NewsList): Promise<void> {
    const posts = await loadNextPage(list)
    this.getSocialStatus4PostsList(shownOf(list, posts))
  },

  /** What the user has written is there at once. Nobody writes it again because the lists could not be read. */
  showPublished(post: News, anew: boolean): void {
    this.model.mainNewsList.putFirst(post, anew)
    const page = post.space && this.model.spacePages.get(post.space.id)
    page?.newsList.putFirst(post, anew)
  },

  /** The user has posted in the name of that space: whatever shows its posts shows the new one, too. */
  readPostsOf(spaceId: string): void {
    unattended(this.getMainNews('again'))
    const page = this.model.spacePages.get(spaceId)
    if (page) unattended(this.loadSpaceNews(page.newsList))
  },

  /** All posts of a space. */
  async loadSpaceNews(list: NewsList): Promise<void> {
    const { spaceId } = list
    if (!spaceId) return
    await this.getSpaceNews(list, spaceId, this.model.spaces.get(spaceId)?.postsTab?.id)
  },

  async getSpaceNews(list: NewsList, spaceId: string, tabId?: string): Promise<void> {
    const posts = await loadPages(list, 'first', () => this.api.call('getSpaceNews', { tabId, spaceId }))
    this.getSocialStatus4PostsList(shownOf(list, posts))
  },
})
