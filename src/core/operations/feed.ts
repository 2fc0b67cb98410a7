import { SpaceType, type Wire } from '../../api/ServerTypes'
import { FeedListType } from '../../models/enumerations'
import { NewsFiltersForm } from '../../models/feed/NewsFiltersForm'
import type { NewsList } from '../../models/feed/NewsList'
import type { PageRange, Reading } from '../../models/Pagination'
import type { Application } from '../Application'
import { AppScreens } from '../AppScreens'
import { loadPages } from './loadPages'
import { operations, unattended } from './operations'

const around = ({ model }: Application, { limit, after }: PageRange): Wire.InterestingListParams => {
  const { latitude: lat, longitude: lng } = model.geoPosition.lastPosition
  return { lat, lng, limit, after }
}

/** What is asked for each feed. The discover feeds begin where the user is. */
const feeds = {
  mainNewsList: (app: Application, { limit, page }: PageRange) =>
    app.api.call('getMainNews', { limit, page, space_types: app.model.newsFilters.filter }),
  interestingList: (app: Application, range: PageRange) =>
    app.api.call('getInterestingList', around(app, range)),
  interestingTodayList: (app: Application, range: PageRange) =>
    app.api.call('getInterestingTodayList', around(app, range)),
  worldInterestingList: (app: Application, range: PageRange) =>
    app.api.call('getWorldInterestingList', around(app, range)),
}
type Feed = keyof typeof feeds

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
  async loadFeed(feed: Feed, reading: Reading): Promise<readonly Wire.Post[]> {
    const { geoPosition, [feed]: list } = this.model
    if (feed !== 'mainNewsList' && !geoPosition.lastPosition.defined) return []
    const posts = await loadPages(list, reading, range => feeds[feed](this, range))
    this.getSocialStatus4PostsList(posts.map(({ id }) => id))
    return posts
  },

  /** The first page, or all that was read once more. */
  async getMainNews(reading: 'first' | 'again' = 'first'): Promise<void> {
    await this.loadFeed('mainNewsList', reading)
  },

  async getInterestingList(): Promise<void> {
    await this.loadFeed('interestingList', 'first')
  },

  async getWorldInterestingList(): Promise<void> {
    await this.loadFeed('worldInterestingList', 'first')
  },

  /** Reads on until there is something to show: the strip of the day leaves out posts without a picture. */
  async getInterestingTodayList(): Promise<void> {
    const { interestingTodayList: list } = this.model
    let posts = await this.loadFeed('interestingTodayList', 'first')
    while (posts.length && !list.interestingPosts.length)
      posts = await this.loadFeed('interestingTodayList', 'next')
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
    const feed = (Object.keys(feeds) as Feed[]).find(name => this.model[name] === list)
    if (feed) await this.loadFeed(feed, 'next')
  },

  /** All posts of a space. */
  async loadSpaceNews(list: NewsList): Promise<void> {
    const { spaceId } = list
    if (!spaceId) return
    const tabId = this.model.spaces.get(spaceId)?.postsTab?.id
    const posts = await loadPages(list, 'first', () => this.api.call('getSpaceNews', { tabId, spaceId }))
    this.getSocialStatus4PostsList(posts.map(({ id }) => id))
  },
})
