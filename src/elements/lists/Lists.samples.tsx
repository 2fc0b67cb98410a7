/*
 * Shows the lists in their various states, fed with made-up people. `people` makes the rows,
 * `Page` puts a header and filters above them, and small components hold the state for pulling,
 * paging and searching. The paged samples go through `PeopleInPages`, which answers the requests
 * of `loadPages` itself after a short wait, so that hidden rows and failing pages can be staged.
 * `samples` gathers it all by title and then by state.
 */
import { makeAutoObservable, observable, runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ApiError } from '../../api/ApiError'
import { loadNextPage, loadPages } from '../../core/operations/loadPages'
import type { Samples } from '../../dev/samples'
import { ProxyField } from '../../models/kit/ProxyField'
import type { Pages } from '../../models/Pages'
import { Pagination } from '../../models/Pagination'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { AvatarDummy } from '../avatars/AvatarDummy'
import { SpacesSearchBlock } from '../forms/SpacesSearchBlock'
import { ScreenHeader } from '../headers/ScreenHeader'
import { RadioButton } from '../RadioButton'
import { Screen } from '../Screen'
import { FavoritesTabSkeleton } from '../skeletons'
import { EmptyContentBlock } from './EmptyContentBlock'
import { FiltersList } from './FiltersList'
import type { ListProps } from './List'
import { NothingWasFoundText } from './NothingWasFoundText'
import { ScrollListWithShadow } from './ScrollListWithShadow'
import { useRefresh } from './useRefresh'

interface Person {
  id: number
  name: string
  work: string
}

/**
 * Ids run on from `from` without a gap: `people(11, 3)` gives 11, 12 and 13. Those divisible by
 * three, here 12, get the long text, so that rows differ in height.
 */
const people = (from: number, count: number): Person[] =>
  Array.from({ length: count }, (_, at) => from + at).map(id => ({
    id,
    name: `Vera Lind ${id}`,
    work: id % 3 ? 'Photographer' : 'Photographer, teaches drawing to children and their parents on Sundays',
  }))

/**
 * Keeps no state of its own and derives what varies from the person, which suits a list that uses
 * a row again for another item.
 */
const PersonRow = ({ person }: { person: Person }) => (
  <View style={styles.row}>
    <AvatarDummy size="medium" icon="user" variant={person.id % 17} />
    <View style={styles.texts}>
      <AppText size={16} weight="600">
        {person.name}
      </AppText>
      <AppText color={Theme.grayIconColor}>{person.work}</AppText>
    </View>
    <RadioButton type="withPlusIcon" checked={person.id % 5 === 0} label={person.name} />
  </View>
)

/**
 * Kept outside the components so that `renderItem` stays the same function at each redraw; List
 * memoizes its own callback on it.
 */
const rows: Pick<ListProps<Person>, 'renderItem' | 'keyExtractor'> = {
  renderItem: ({ item }) => <PersonRow person={item} />,
  keyExtractor: ({ id }) => `${id}`,
}

const Line = () => <View style={styles.line} />

/**
 * The filter moves only the underline; the children are not filtered by it.
 */
const Page = ({ children, isLoading }: { children: ReactNode; isLoading?: boolean }) => {
  const [filter, setFilter] = useState('all')
  // The first tab takes the id 'all' instead of its key, to match the initial state. The second
  // gets a tour step and the third an icon, so that these forms are seen as well.
  const tabs = ['common.all', 'common.posts', 'common.contacts', 'common.brands', 'common.chats']
  return (
    <Screen safearea>
      <ScreenHeader usedSafeArea title={strings('common.subscribers')} centered />
      <FiltersList
        data={tabs.map((key, at) => ({
          id: at ? key : 'all',
          text: strings(key),
          icon: at === 2 ? 'user' : undefined,
          keyStepTour: at === 1 ? 'MyNews-1' : undefined,
        }))}
        value={filter}
        onSelect={setFilter}
        isLoading={isLoading}
      />
      {children}
    </Screen>
  )
}

const wait = (time: number) => new Promise(done => setTimeout(done, time))

/** A pull brings newer ones. */
const People = () => {
  // Passed as a function, so the 2000 people are made once and not at every render.
  const [data, setData] = useState(() => people(1, 2000))
  const refreshed = useRefresh(async () => {
    await wait(600)
    // Counts down from the first id held: 1 brings -2, -1 and 0, and the next pull -5, -4 and -3.
    // Keys therefore stay unique however often it is pulled. An empty list counts from 1.
    setData(held => [...people((held[0]?.id ?? 1) - 3, 3), ...held])
  })
  return (
    <Page>
      <ScrollListWithShadow listType="FlatList" flatListProps={{ ...rows, ...refreshed, data }} />
    </Page>
  )
}

interface Service {
  /**
   * How many people all pages hold together, hidden ones included.
   */
  total: number
  /** The first so many are not to be shown. */
  hidden?: number
  /** Each page but the first, the first time that it is asked for. */
  fails?: boolean
}

class PeopleInPages implements Pages {
  readonly pagination = new Pagination<Person>(4)
  failed = false
  shown: readonly Person[] = []
  asked = 0
  private readonly service: Service

  constructor(service: Service) {
    this.service = service
    // `autoBind` lets `load` be handed over as a bare `onRefresh` without losing `this`. The call
    // comes before the first load, so that what the load changes is already observed.
    makeAutoObservable<this, 'service'>(this, { pagination: false, service: false }, { autoBind: true })
    void this.load()
  }

  load(): Promise<unknown> {
    const { total, fails } = this.service
    // Made anew with each load, so after a refresh the later pages fail once more.
    const missed = new Set<number>()
    return loadPages(this, 'first', async ({ limit, page = 1 }) => {
      // Counted before the wait, so a request that fails counts too. The callback may run outside
      // an action, hence `runInAction`.
      runInAction(() => this.asked++)
      await wait(300)
      // The page is noted before the error is thrown, which lets the second request for it
      // through.
      if (fails && page > 1 && !missed.has(page)) {
        missed.add(page)
        throw new ApiError('offline')
      }
      // With a limit of 4 and a total of 10, page 3 starts from 8 and brings only 9 and 10. A page
      // past the end gets a negative count, of which `Array.from` makes an empty array.
      const from = (page - 1) * limit
      return people(from + 1, Math.min(limit, total - from))
    })
  }

  loadMore(): Promise<unknown> {
    return loadNextPage(this)
  }

  /**
   * With `hidden` at 9, the person with id 10 is the first to be shown. The array is replaced, not
   * changed in place, as its readonly type demands.
   */
  addFromApi(person: Person): void {
    if (person.id > (this.service.hidden ?? 0)) this.shown = [...this.shown, person]
  }

  /**
   * Starts from nothing and sends each record through the same filter. As it is an action,
   * observers see only the finished list.
   */
  syncFromApi(records: readonly Person[]): void {
    this.shown = []
    for (const person of records) this.addFromApi(person)
  }

  setLoading(): void {}

  setFailed(failed: boolean): void {
    this.failed = failed
  }
}

/**
 * The props are the service itself. The store is made from the first ones and kept, so later props
 * do not reach it.
 */
const InPages = observer((service: Service) => {
  const [list] = useState(() => new PeopleInPages(service))
  return (
    <Page>
      <AppText>{`Asked ${list.asked}`}</AppText>
      <ScrollListWithShadow
        listType="FlatList"
        flatListProps={{
          ...rows,
          pages: list,
          // Another array at every redraw, as a store may give it.
          data: [...list.shown],
          onRefresh: list.load,
          ListEmptyComponent: EmptyContentBlock,
          ListFooterComponent: <AppText>These are all</AppText>,
        }}
      />
    </Page>
  )
})

/**
 * Made once for the module; a change of the search text only filters it.
 */
const everybody = people(1, 2000)

const Searched = observer(() => {
  const [sought] = useState(() => observable.box(''))
  const [field] = useState(
    () =>
      new ProxyField({ getter: () => sought.get(), setter: value => runInAction(() => sought.set(value)) }),
  )
  // Reading the box during the render is what makes the observer draw anew. The same text goes to
  // the list as its `question`, which takes it back to the first row. 'Lind 19' leaves 19, 190 to
  // 199 and 1900 to 1999.
  const text = sought.get()
  return (
    <Screen safearea>
      <View style={styles.field}>
        <SpacesSearchBlock searchField={field} onSearchClear={() => field.setValue('')} />
      </View>
      <ScrollListWithShadow
        listType="FlatList"
        flatListProps={{ ...rows, data: everybody.filter(({ name }) => name.includes(text)), question: text }}
      />
    </Screen>
  )
})

const Empty = () => {
  const [refreshing, setRefreshing] = useState(false)
  const [data, setData] = useState<Person[]>([])
  return (
    <Page>
      <ScrollListWithShadow
        listType="FlatList"
        flatListProps={{
          ...rows,
          data,
          refreshing,
          // Returns a promise, so a second pull does nothing until the wait is over. The rows that
          // come then replace the empty block.
          async onRefresh() {
            setRefreshing(true)
            await wait(600)
            setRefreshing(false)
            setData(people(1, 3))
          },
          ListEmptyComponent: (
            <EmptyContentBlock
              text={strings('news.feed.empty')}
              imageSource={ImageAssets.empty_news}
              withButton
            />
          ),
        }}
      />
    </Page>
  )
}

/**
 * Each state is a function, so a paged store starts to load only when its sample is drawn.
 */
export const samples: Samples = {
  List: {
    empty: () => <Empty />,
    loading: () => (
      <Page isLoading>
        <FavoritesTabSkeleton />
      </Page>
    ),
    full: () => <People />,
  },
  'List pages': {
    // All ten ids are hidden, so the pages do come but the list ends empty.
    empty: () => <InPages total={10} hidden={10} />,
    failed: () => <InPages total={40} fails />,
    // If a page holds four, the first two show nothing and the third shows 10, 11 and 12: the list
    // has to read on by itself.
    full: () => <InPages total={40} hidden={9} />,
  },
  'List search': { full: () => <Searched /> },
  'List sections': {
    empty: () => (
      <Screen safearea style={styles.search}>
        <NothingWasFoundText />
      </Screen>
    ),
    // The sections hold ids 1 to 3, 11 to 14 and 21 to 25, so no key occurs twice across them.
    full: () => (
      <Page>
        <ScrollListWithShadow
          listType="SectionList"
          sectionListProps={{
            ...rows,
            sections: ['A', 'B', 'C'].map((key, at) => ({ key, data: people(10 * at + 1, 3 + at) })),
            renderSectionHeader: ({ section }) => (
              <AppText color={Theme.grayIconColor} style={styles.section}>
                {section.key}
              </AppText>
            ),
            ItemSeparatorComponent: Line,
          }}
        />
      </Page>
    ),
  },
  'List grid': {
    full: () => (
      <Page>
        <ScrollListWithShadow
          listType="FlatList"
          flatListProps={{
            ...rows,
            data: people(1, 40),
            numColumns: 3,
            // Stands after the spread of `rows` and so replaces its `renderItem`. Forty items in
            // three columns leave one alone in the last line.
            renderItem: ({ item }) => <AppText style={styles.cell}>{item.id}</AppText>,
          }}
        />
      </Page>
    ),
  },
  'List scroll view': {
    // The ref scrolls down by 30 on mounting, so that the shadow can be seen without a touch.
    // React also calls it with null on unmounting, hence the `?.`.
    full: () => (
      <Screen safearea>
        <ScreenHeader usedSafeArea title={strings('common.edit')} centered />
        <ScrollListWithShadow
          listType="ScrollView"
          shadowOpacity={0.5}
          scrollViewProps={{ showsVerticalScrollIndicator: false }}
          ref={view => view?.scrollTo({ y: 30, animated: false })}
        >
          {people(1, 30).map(person => (
            <PersonRow key={person.id} person={person} />
          ))}
        </ScrollListWithShadow>
      </Screen>
    ),
  },
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    paddingVertical: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  texts: { flex: 1 },
  section: { padding: Theme.screenWidthPadding },
  line: {
    height: 1,
    marginHorizontal: Theme.screenWidthPadding,
    backgroundColor: Theme.bgColorLightGray,
  },
  cell: { height: 112, margin: 2, padding: Theme.space8, backgroundColor: Theme.bg2GrayColor },
  search: { padding: Theme.screenWidthPadding },
  field: { flexDirection: 'row', padding: Theme.screenWidthPadding },
})
