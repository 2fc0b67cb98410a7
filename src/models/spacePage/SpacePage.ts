import { makeAutoObservable } from 'mobx'
import type { Root } from '../../core/Root'
import { NewsList } from '../feed/NewsList'
import { Space } from '../spaces/Space'
import { Highlight } from '../stories/Highlight'
import { MembersList } from './MembersList'
import { getTabsList, type PageFacts, pageBar, pageVariant } from './spacePageRules'

/** The page of a space or a person: begins with what lists know, and is filled while the user looks at it. */
export class SpacePage implements PageFacts {
  readonly model: Root
  readonly spaceId: string
  readonly newsList: NewsList
  /** What the ring around the avatar tells of. */
  readonly highlight: Highlight
  /** Whoever comes back to them finds what they have changed still on its way. */
  readonly members: MembersList
  /** The space has come as a whole. */
  isRead = false
  /** That of all pages in which this one was last asked for, if ever. */
  private round?: number = undefined
  loading = false
  /** Why the space has not come: the status of the answer, or 0 when there was none. */
  refusal?: number = undefined
  private readonly unknown = new Space()

  constructor(model: Root, spaceId: string) {
    this.model = model
    this.spaceId = spaceId
    this.highlight = new Highlight(spaceId)
    this.members = new MembersList(model, spaceId)
    const isOwn = spaceId === model.profile.profileSpaceId
    this.newsList = isOwn ? model.myNewsList : new NewsList(model)
    this.newsList.setSpaceId(spaceId)
    makeAutoObservable(
      this,
      { model: false, spaceId: false, newsList: false, highlight: false, members: false },
      { autoBind: true },
    )
  }

  get space(): Space {
    return this.model.spaces.get(this.spaceId) ?? this.unknown
  }

  /** Whatever was asked for last has come. */
  get isUpToDate(): boolean {
    return this.isRead && !this.loading && this.refusal === undefined
  }

  get isAwaited(): boolean {
    const { pagination, failed } = this.newsList
    return this.refusal === undefined && !(this.isRead && (pagination.currentPage > 0 || failed))
  }

  /**
   * What cards know of a space fills all of its page but the posts. Nothing fills the page of a private person whom
   * the user has just begun to follow.
   */
  get hasFailed(): boolean {
    const { isWhole, isFollowed, isFavorite, isPublic, isSelfEmployed } = this.space
    const isJustOpened = isSelfEmployed && !isPublic && isFollowed && !isFavorite
    const isMissing = isJustOpened || (!this.isRead && !isWhole)
    return this.refusal !== undefined && isMissing && !this.isGone && !this.isClosed
  }

  get isGone(): boolean {
    return this.refusal === 404 || this.refusal === 410
  }

  get isClosed(): boolean {
    return this.refusal === 403
  }

  get hasPosts(): boolean {
    const { isEmptyFilteredList, pagination } = this.newsList
    return !isEmptyFilteredList || pagination.currentPage === 0
  }

  get hasInterests(): boolean {
    return !this.model.profile.interestGroups.isEmpty
  }

  get variant() {
    return pageVariant(this)
  }

  get bar() {
    return pageBar(this)
  }

  get tabs() {
    return getTabsList(this)
  }

  /** Others may have changed the space since, and what the user may do there. Nobody may have asked for it either. */
  get isOutdated(): boolean {
    return this.spaceId !== '' && this.round !== this.model.spacePages.round
  }

  setAsked(): void {
    this.round = this.model.spacePages.round
  }

  setRead(): void {
    this.isRead = true
    this.refusal = undefined
  }

  setRefusal(refusal: number): void {
    this.refusal = refusal
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }
}
