import { compareStructural, makeAutoObservable, observableRef, reaction } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { debounced } from '../../core/debounced'
import { loadPages } from '../../core/operations/loadPages'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import { ProxyField } from '../kit/ProxyField'
import type { Pages } from '../Pages'
import { Pagination } from '../Pagination'
import type { ChatChannel } from './ChatChannel'
import { type ChannelFilter, ChannelFilterTypes, constructFilters } from './chatKinds'
import { CHATS_AT_ONCE } from './GetStreamClient'

const SEARCH_PAUSE = 250

interface FilterTab {
  id: ChannelFilter
  text: string
}

/**
 * A list of request chats under its tabs. It shows what is known of the chats at any moment, so that nothing has to be
 * read again when somebody writes or a chat is archived.
 */
export class ChatsFilteredList implements Pages {
  readonly filters: readonly FilterTab[]
  filter: ChannelFilter
  isArchive = false
  searchInput = ''
  searchInput4Filter = ''
  readonly searchInputField = new ProxyField({
    getter: () => this.searchInput,
    setter: text => this.setSearchInput(text),
  })
  readonly pagination = new Pagination<string>(CHATS_AT_ONCE)
  loading = false
  failed = false
  /** The chats that the service has named for the present question. */
  private found: ReadonlySet<string> = new Set()
  /**
   * When the oldest chat of the pages that were read was written in. Older ones wait for their page, though they may be
   * known: others would come to stand between them, above whoever has scrolled there.
   */
  private readTo?: string = undefined
  private readonly model: Root
  private readonly search = debounced(() => this.setSearch4Filter(this.searchInput), SEARCH_PAUSE)

  constructor(model: Root, filters: readonly FilterTab[]) {
    this.model = model
    this.filters = filters
    this.filter = filters[0]?.id ?? 'All'
    makeAutoObservable<this, 'model' | 'search' | 'found'>(
      this,
      { model: false, filters: false, search: false, pagination: false, found: observableRef },
      { autoBind: true },
    )
  }

  /** The requests to join stand on cards of their own, beside the letters to administrators. */
  private get shownFilter(): ChannelFilter {
    return this.filter === 'Membership' ? 'SpaceAdministration' : this.filter
  }

  get chatsQueryFilters(): object {
    const { shownFilter: filter, isArchive, searchInput4Filter: search } = this
    return constructFilters({ filter, isArchive, search }, this.model.profile.id)
  }

  /** Those written in last come first. Nobody sees a chat of others before there is a word in it. */
  get list(): ChatChannel[] {
    const { model, isArchive, found, readTo = '', searchInput4Filter } = this
    const kinds: readonly string[] = ChannelFilterTypes[this.shownFilter]
    return model.getStreamChats.channelList
      .filter(({ id, type, isFrozen, data, lastMessageAt }) => {
        const isOwn = data.created_by?.id === model.profile.id
        return (
          kinds.includes(type) &&
          isFrozen === isArchive &&
          (isOwn || lastMessageAt) &&
          (found.has(id) || (!searchInput4Filter && lastMessageAt >= readTo))
        )
      })
      .sort(({ lastMessageAt: one }, { lastMessageAt: other }) => Number(one < other) - Number(one > other))
  }

  /** Keeps the list up to date while its screen is open: for every new question, and for every new connection. */
  watch(): () => void {
    return reaction(
      () => [this.chatsQueryFilters, this.model.getStreamClient.connections],
      () => {
        if (this.model.getStreamClient.connected) unattended(appProvider.application.loadChats(this))
      },
      { fireImmediately: true, equals: compareStructural },
    )
  }

  load(): Promise<unknown> {
    const { chatsQueryFilters: filter, isArchive } = this
    // Whatever has been archived since stands before no page any more.
    const hasLeft = (id: string) => this.model.getStreamChats.get(id)?.isFrozen !== isArchive
    return loadPages(this, 'first', ({ limit, page = 1 }) => {
      const left = page === 1 ? 0 : [...this.found].filter(hasLeft).length
      return this.ask({ filter, limit, offset: Math.max(0, limit * (page - 1) - left) })
    })
  }

  loadMore(): Promise<unknown> {
    return appProvider.application.loadMoreChats(this)
  }

  addFromApi(id: string): void {
    this.found = new Set([...this.found, id])
    this.setReadTo(id)
  }

  syncFromApi(ids: readonly string[]): void {
    this.found = new Set(ids)
    this.setReadTo(ids.length < CHATS_AT_ONCE ? undefined : ids.at(-1))
    if (ids.length < CHATS_AT_ONCE && !this.searchInput4Filter) this.askForUnnamed()
  }

  /** Nobody loses their place because the first page was read once more. */
  private setReadTo(id = ''): void {
    const time = this.model.getStreamChats.get(id)?.lastMessageAt ?? ''
    if (this.readTo === undefined || time < this.readTo) this.readTo = time
  }

  /** They have come into the archive or out of it, or the user has no part in them any more. */
  private askForUnnamed(): void {
    const { getChannel } = this.model.getStreamClient
    for (const { type, id, isWatched } of this.list) if (!isWatched) unattended(getChannel(type, id))
  }

  private async ask(part: { filter: object; limit: number; offset: number }): Promise<string[]> {
    const sort = [{ field: 'last_message_at', direction: -1 } as const]
    const channels = await this.model.getStreamClient.findChats({ ...part, sort })
    return channels.map(({ id }) => id)
  }

  setFilter(filter: ChannelFilter): void {
    this.filter = filter
    this.readTo = undefined
  }

  setIsArchive(isArchive: boolean): void {
    this.isArchive = isArchive
    this.clearSearchInputImmediately()
  }

  setSearchInput(text: string): void {
    this.searchInput = text
    this.search()
  }

  private setSearch4Filter(text: string): void {
    this.searchInput4Filter = text
    this.found = new Set()
    this.readTo = undefined
  }

  clearSearchInputImmediately(): void {
    this.search.cancel()
    this.searchInput = ''
    this.setSearch4Filter('')
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setFailed(failed: boolean): void {
    this.failed = failed
  }
}
