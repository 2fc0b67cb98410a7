import { action, actionBound, computed, makeObservable, observable, override } from 'mobx'
import { SpaceGroupType, SpaceType, type Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import { PagedList } from '../PagedList'
import type { Pages } from '../Pages'
import { WHOLE } from '../Pagination'
import { AutoplayVideoController } from './AutoplayVideoController'
import type { News } from './News'

interface NewsListOptions {
  /** The posts of a space come all at once. */
  paginationLimit?: number
  spaceId?: string
}

const byType = (posts: News[], type: SpaceType): News[] => posts.filter(({ space }) => space?.type === type)

const newestFirst = (posts: News[]): News[] => [...posts].sort((a, b) => Number(b.id) - Number(a.id))

/** Posts of a feed or of one space, with all the ways in which screens show them. */
export class NewsList extends PagedList<News, Wire.Post> implements Pages {
  readonly model: Root
  spaceId: string
  readonly autoplayCtrl = new AutoplayVideoController()
  /** The post at which a feed opens. */
  selectedPostId = ''
  /** A feed that is opened again begins at its beginning, whatever was read there before. */
  timesOpened = 0
  /** So does whatever shows a post that the user has just written. */
  timesWritten = 0
  /** The feed was refreshed since, and begins at its beginning. */
  listIsUpdated = false
  private timesShown = 0

  constructor(model: Root, { paginationLimit = WHOLE, spaceId = '' }: NewsListOptions = {}) {
    super(({ id }) => model.posts.open(id), paginationLimit)
    this.model = model
    this.spaceId = spaceId
    makeObservable(this, {
      spaceId: observable,
      selectedPostId: observable,
      timesOpened: observable,
      timesWritten: observable,
      listIsUpdated: observable,
      list: override,
      newsList: computed,
      mixedPosts: computed,
      interestingPosts: computed,
      configuredListData: computed,
      openAt: action,
      putFirst: action,
      setPostId: actionBound,
      setSpaceId: actionBound,
      setListIsUpdated: actionBound,
      setFilter: action,
      clear: override,
    })
  }

  /** What was deleted is gone from every feed at once. */
  get list(): News[] {
    const { goneIds } = this.model.posts
    return goneIds.size ? super.list.filter(({ id }) => !goneIds.has(id)) : super.list
  }

  /** So is whatever the user has blocked. */
  get newsList(): News[] {
    if (this.model.complaints.hidesNothing) return this.list
    return this.list.filter(post => !post.isBlockedByComplaint)
  }

  get isEmptyFilteredList(): boolean {
    return this.newsList.length === 0
  }

  /** The newest first. */
  get mixedPosts(): News[] {
    return newestFirst(this.newsList)
  }

  /** What a grid shows. */
  get interestingPosts(): News[] {
    return this.filtered(this.newsList.filter(({ hasPicture }) => hasPicture))
  }

  get firstInterestingPostId(): string | undefined {
    return this.interestingPosts[0]?.id
  }

  /** What a feed shows. Opened at a post, it begins there until it is refreshed, also when that post has gone. */
  get configuredListData(): News[] {
    const { filter } = this.model.newsFilters
    if (this.selectedPostId && !this.listIsUpdated) {
      const earlier = new Set(this.ids.slice(0, Math.max(0, this.ids.indexOf(this.selectedPostId))))
      // Nobody loses the post that they are reading because its photos are taken out.
      const pictured = this.filtered(this.newsList.filter(({ hadPicture }) => hadPicture))
      const following = pictured.filter(({ id }) => !earlier.has(id))
      if (following.length > 0) return following
    }
    return filter === SpaceGroupType.All ? this.newsList : this.filtered(this.mixedPosts)
  }

  private filtered(posts: News[]): News[] {
    const { isFilterCommunity, isFilterSelfEmployed } = this.model.newsFilters
    if (isFilterCommunity) return byType(posts, SpaceType.Community)
    return isFilterSelfEmployed ? byType(posts, SpaceType.SelfEmployed) : posts
  }

  /** Has its feed begin at this post. */
  openAt(id: string): void {
    this.setPostId(id)
    this.setListIsUpdated(false)
    this.timesOpened++
  }

  /**
   * Begins with this post, which is newer than all others. With `anew`, whoever reads there is led to it. A list that
   * was never read has yet to come whole, and what the filter leaves out shows on the page of its space alone.
   */
  putFirst(post: News, anew = false): void {
    if (anew) this.timesWritten++
    const isShown = this.spaceId || this.filtered([post]).length > 0
    if (!this.pagination.question || !isShown) return
    this.byId.set(post.id, post)
    this.ids = [post.id, ...this.ids.filter(id => id !== post.id)]
  }

  setPostId(id = ''): void {
    this.selectedPostId = id
  }

  /** The page of the signed-in user keeps one list, whoever that is. */
  setSpaceId(id: string): void {
    this.spaceId = id
  }

  setListIsUpdated(updated: boolean): void {
    this.listIsUpdated = updated
  }

  /** One filter serves every feed. */
  setFilter(filter: SpaceGroupType): void {
    const { newsFilters } = this.model
    if (filter === newsFilters.filter) return
    this.clear()
    newsFilters.setFilter(filter)
    unattended(appProvider.application.getMainNews())
  }

  loadMore(): Promise<void> {
    return appProvider.application.getMoreNews(this)
  }

  /**
   * A screen that shows this list comes into view. Returns what ends that: nothing plays under another screen. The
   * next one may show the same list, and hears that it is in view before this one hears that it is not.
   */
  onFocus = (): (() => void) => {
    const timesShown = ++this.timesShown
    this.stopAllMedia()
    this.model.newsScreenCtrl.setShown(this)
    this.autoplayCtrl.setActive(true)
    return () => {
      if (timesShown !== this.timesShown) return
      this.autoplayCtrl.setActive(false)
      this.stopAllMedia()
    }
  }

  stopAllMedia = (): void => {
    this.autoplayCtrl.clean()
    for (const { content } of this.list) content.media.stopPlayingAllVideo()
  }

  clear(): void {
    super.clear()
    this.autoplayCtrl.clean()
    this.setPostId()
    this.setListIsUpdated(false)
  }
}
