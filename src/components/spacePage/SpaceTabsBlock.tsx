import { observer } from 'mobx-react-lite'
import { useDeferredValue, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { AppScreen } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { AnimatedWidthButton, type CollapsibleButton } from '../../elements/buttons/AnimatedWidthButton'
import { CollapsingList, type CollapsingListHandle } from '../../elements/lists/CollapsingList'
import { FiltersList } from '../../elements/lists/FiltersList'
import { ActiveTabs } from '../../models/enumerations'
import { SPACE_FILTER_HEIGHT } from '../../models/feed/AutoplayVideoController'
import { News } from '../../models/feed/News'
import { PostCreateOrEditForm } from '../../models/feed/PostCreateOrEditForm'
import type { SpacePage } from '../../models/spacePage/SpacePage'
import { shownTab } from '../../models/spacePage/spacePageRules'
import type { SheetReference } from '../../models/spaces/SheetReference'
import { strings } from '../../translations'
import { withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'
import { Mode } from '../feed/ListModeBox'
import { useAutoplay } from '../feed/media/mediaInView'
import { BAR_HEIGHT } from './PageBar'
import { PageHeader } from './PageHeader'
import { PageRowView } from './PageRowView'
import { ProfileOrSpaceCard } from './ProfileOrSpaceCard'
import { type PageRow, pageRows } from './pageRows'

const NO_ROWS: PageRow[] = []

interface SpaceTabsBlockProps {
  page: SpacePage
  /** The tab that is shown first. */
  activeTab?: ActiveTabs
  /** Where a complaint about a post leads back to. */
  backTo: AppScreen
  onBackPress?: () => unknown
  callVariantRef?: SheetReference
}

/**
 * The page of a space: one list, whose header is the card and whose rows are those of the chosen tab. The top bar
 * lies over it.
 */
export const SpaceTabsBlock = observer((props: SpaceTabsBlockProps) => {
  const { page, activeTab = ActiveTabs.Posts, backTo, onBackPress, callVariantRef } = props
  const { space, newsList, variant, isAwaited } = page
  const { loadSpacePage, model } = appProvider.application
  const { top } = useSafeAreaInsets()
  const offset = useSharedValue(0)
  const list = useRef<CollapsingListHandle>(null)
  const button = useRef<CollapsibleButton>(null)
  const [chosen, choose] = useState<ActiveTabs>(activeTab)
  const [mode, setMode] = useState<Mode>(Mode.Feed)
  const [isRefreshing, setRefreshing] = useState(false)
  const { frame, onScroll } = useAutoplay(newsList.autoplayCtrl, SPACE_FILTER_HEIGHT)
  const hasTabs = variant === 'full'
  const tab = hasTabs && !isAwaited ? shownTab(page, chosen) : undefined
  const { geoPosition } = model
  useEffect(() => {
    if (tab === ActiveTabs.Contacts) geoPosition.requestGeoposition().catch(() => {})
  }, [tab, geoPosition])

  // The card is there at once, and what stands below it follows.
  const isCardDrawn = useDeferredValue(true, false)
  const rows = isCardDrawn ? pageRows(page, tab, mode) : NO_ROWS
  const showOther =
    <T,>(set: (value: T) => void) =>
    (value: T) => {
      list.current?.toFirstRow()
      set(value)
    }
  const refresh = () => {
    setRefreshing(true)
    return loadSpacePage(page).finally(() => setRefreshing(false))
  }
  return (
    <View ref={frame} style={styles.page}>
      <CollapsingList
        top={list}
        offset={offset}
        covered={top + BAR_HEIGHT}
        header={<ProfileOrSpaceCard page={page} />}
        pinned={
          hasTabs && (
            <View style={styles.tabs}>
              <FiltersList
                isLoading={isAwaited}
                data={page.tabs.map(({ id, text }) => ({ id, text: strings(text) }))}
                value={tab}
                onSelect={showOther(choose)}
              />
            </View>
          )
        }
        data={rows}
        keyExtractor={row => ('key' in row ? row.key : row.kind)}
        getItemType={({ kind }) => kind}
        renderItem={({ item }) => (
          <PageRowView row={item} page={page} backTo={backTo} mode={mode} onSelectMode={showOther(setMode)} />
        )}
        extraData={mode}
        showsVerticalScrollIndicator={false}
        progressViewOffset={top + BAR_HEIGHT}
        refreshing={isRefreshing}
        onRefresh={refresh}
        onScroll={event => {
          AnimatedWidthButton.processOnScrollForCollapse(button.current, event)
          if (tab === ActiveTabs.Posts && mode === Mode.Feed) onScroll(event)
        }}
        contentContainerStyle={styles.content}
      />
      <PageHeader page={page} offset={offset} onBackPress={onBackPress} callVariantRef={callVariantRef} />
      {tab === ActiveTabs.Posts && space.hasAdminRules && (
        <View style={styles.button}>
          <AnimatedWidthButton ref={button} text={strings('post.add')} onPress={() => writePost(page)} />
        </View>
      )}
    </View>
  )
})

const writePost = ({ space, newsList }: SpacePage): void => {
  const { model, navigateToCreateOrEditPostScreen, loadSpaceNews } = appProvider.application
  const post = new News(model)
  post.setSpace(space)
  navigateToCreateOrEditPostScreen(new PostCreateOrEditForm(post), () => unattended(loadSpaceNews(newsList)))
}

const { aligned } = Theme

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingBottom: aligned(80), backgroundColor: Theme.bgColor },
  tabs: { ...withShadow({}, { shadowType: 'BottomOnly', shadowOpacity: 0.2 }) },
  button: { position: 'absolute', bottom: Theme.space20, end: aligned(15) },
})
