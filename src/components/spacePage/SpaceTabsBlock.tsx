/*
 * Puts together the whole page of a space in two steps: the card alone on the first render, then
 * the list and the top bar around it. One shared scroll offset ties the three together. `PageList`
 * holds the chosen tab, the feed mode and the refreshing state, and derives from them the rows,
 * the write button and whether videos may play. The space and its posts come from the observed
 * `page`, so nothing of them is copied into local state.
 */
import { observer } from 'mobx-react-lite'
import { useDeferredValue, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { type SharedValue, useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { AppScreen } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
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
import { useSnackAboveCorner } from '../navigation/useSnackAboveCorner'
import { ChangeProfileStatusModal } from './ChangeProfileStatusModal'
import { FirstCard } from './FirstCard'
import { avatarBottom, BAR_HEIGHT } from './PageBar'
import { PageHeader } from './PageHeader'
import { PageRowView } from './PageRowView'
import { ProfileOrSpaceCard } from './ProfileOrSpaceCard'
import { pageRows } from './pageRows'
import { useKeptCurrent } from './useKeptCurrent'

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
 * The page of a space. Its card is there at once; the list, of which it is the header, and the top bar follow
 * behind and over it.
 */
export const SpaceTabsBlock = (props: SpaceTabsBlockProps) => {
  // Created here, above the three parts, because each of them gets the same value; a shared value
  // changes without rendering this component again.
  const offset = useSharedValue(0)
  // False on the first render, then true in a deferred one right after it. The heavy list
  // therefore does not hold up the first picture of the card.
  const isComplete = useDeferredValue(true, false)
  const { page, onBackPress, callVariantRef } = props
  useKeptCurrent(page, appProvider.application.renewSpacePage)
  // The order matters, as later siblings are drawn over earlier ones: list, card, top bar. Until
  // the list is there, `begun` supplies the background.
  return (
    <View style={[styles.page, !isComplete && styles.begun]}>
      {isComplete && <PageList {...props} offset={offset} />}
      <FirstCard page={page} offset={offset} />
      {isComplete && (
        <PageHeader page={page} offset={offset} onBackPress={onBackPress} callVariantRef={callVariantRef} />
      )}
    </View>
  )
}

interface PageListProps extends SpaceTabsBlockProps {
  /** How far the page is scrolled. */
  offset: SharedValue<number>
}

/** One list for the whole page: its header is the card, and its rows are those of the chosen tab. */
const PageList = observer((props: PageListProps) => {
  const { page, activeTab = ActiveTabs.Posts, backTo, offset } = props
  const { space, newsList, variant, isAwaited } = page
  const { loadSpacePage, model } = appProvider.application
  const { top } = useSafeAreaInsets()
  const list = useRef<CollapsingListHandle>(null)
  const button = useRef<CollapsibleButton>(null)
  // The prop is only the starting value. Changing `activeTab` later does not move a page that is
  // already open.
  const [chosen, choose] = useState<ActiveTabs>(activeTab)
  const [mode, setMode] = useState<Mode>(Mode.Feed)
  const [isRefreshing, setRefreshing] = useState(false)
  const { frame, onScroll } = useAutoplay(newsList.autoplayCtrl, SPACE_FILTER_HEIGHT)
  const hasTabs = variant === 'full'
  // Undefined while the page is awaited or has no tabs, and everything that hangs on a tab then
  // stays off: the write button, the geoposition and autoplay. `chosen` is kept meanwhile, so the
  // choice counts once the page has come.
  const tab = hasTabs && !isAwaited ? shownTab(page, chosen) : undefined
  const mayWrite = tab === ActiveTabs.Posts && space.hasAdminRules
  useSnackAboveCorner(mayWrite)
  const { geoPosition } = model
  // Asks for the position when the contacts are opened, not when the page is, and again on each
  // return to them. The page does without it if the request fails, so the rejection ends here.
  useEffect(() => {
    if (tab === ActiveTabs.Contacts) geoPosition.requestGeoposition().catch(() => {})
  }, [tab, geoPosition])

  // Rows without a `key` of their own are told apart by `kind` alone, so there may be at most one
  // of each such kind in the list. `mode` also goes to the list as `extraData`, because the rows
  // are drawn with it.
  const rows = pageRows(page, tab, mode)
  // Wraps a setter so that the list goes to its first row before the content changes; otherwise
  // the new rows could open somewhere in the middle. It serves both tabs and modes, hence the type
  // parameter, whose comma keeps it from being read as a tag.
  const showOther =
    <T,>(set: (value: T) => void) =>
    (value: T) => {
      list.current?.toFirstRow()
      set(value)
    }
  // Local state, so the indicator turns only for a pull and not for other loads of the page.
  // `finally` takes it away after a failure as well.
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
        question={newsList.timesWritten}
        keyExtractor={row => ('key' in row ? row.key : row.kind)}
        getItemType={({ kind }) => kind}
        renderItem={({ item }) => (
          <PageRowView row={item} page={page} backTo={backTo} mode={mode} onSelectMode={showOther(setMode)} />
        )}
        extraData={mode}
        showsVerticalScrollIndicator={false}
        // Higher up the avatar would hide it.
        progressViewOffset={top + avatarBottom(space)}
        refreshing={isRefreshing}
        onRefresh={refresh}
        onScroll={event => {
          AnimatedWidthButton.processOnScrollForCollapse(button.current, event)
          // Other tabs and the other modes do not report their scrolling to autoplay, while the
          // write button's collapse above follows every scroll.
          if (tab === ActiveTabs.Posts && mode === Mode.Feed) onScroll(event)
        }}
        contentContainerStyle={styles.content}
      />
      {mayWrite && (
        <View style={styles.button}>
          <AnimatedWidthButton ref={button} text={strings('post.add')} onPress={() => writePost(page)} />
        </View>
      )}
      <ChangeProfileStatusModal space={space} />
    </View>
  )
})

/**
 * Starts a new post in the name of the space. The space is set before the form is made, so the
 * form gets a post that already belongs somewhere. Nothing is stored here; the post goes on to the
 * editing screen inside its form.
 */
const writePost = ({ space }: SpacePage): void => {
  const { model, navigateToCreateOrEditPostScreen } = appProvider.application
  const post = new News(model)
  post.setSpace(space)
  navigateToCreateOrEditPostScreen(new PostCreateOrEditForm(post, space))
}

const { aligned } = Theme

/**
 * The bottom padding of 80 lets the last row scroll clear of the button that floats over the list.
 * `end` instead of `right` puts that button on the left in right-to-left languages.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  begun: { backgroundColor: Theme.bgColor },
  content: { paddingBottom: aligned(80), backgroundColor: Theme.bgColor },
  tabs: { ...withShadow({}, { shadowType: 'BottomOnly', shadowOpacity: 0.2 }) },
  button: { position: 'absolute', bottom: Theme.space20, end: aligned(15) },
})
