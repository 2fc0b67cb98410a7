import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../../core/appProvider'
import { unattended } from '../../../core/operations/operations'
import { AnimatedWidthButton } from '../../../elements/buttons/AnimatedWidthButton'
import { EmptyContentBlock } from '../../../elements/lists/EmptyContentBlock'
import { List, type ListHandle } from '../../../elements/lists/List'
import type { ScrollHandler } from '../../../elements/lists/ScrollShadowOverlayHoc'
import { useRefresh } from '../../../elements/lists/useRefresh'
import { InterestingPostSkeleton } from '../../../elements/skeletons'
import { strings } from '../../../translations'
import { ImageAssets } from '../../../utils/imageAssets'
import { Theme } from '../../../utils/theme'
import { InterestingPostItem } from '../InterestingPostItem'
import { Mode } from '../ListModeBox'
import { DiscoverHeader } from './DiscoverHeader'
import { useStartAt } from './useStartAt'
import { WorldTops } from './WorldTops'

interface DiscoverProps {
  scrollHandler?: ScrollHandler
}

/** Posts from beyond the user's own feed, or the people and places that are worth a look. */
export const InterestImageList = observer(({ scrollHandler }: DiscoverProps) => {
  const { model, loadDiscoverFeeds } = appProvider.application
  const { worldInterestingList: world, geoPosition } = model
  const isLocated = geoPosition.lastPosition.defined
  // The tab may be open before the device knows where the user is, without which nothing is asked for.
  useEffect(() => {
    if (isLocated && world.isEmpty && !world.loading) unattended(loadDiscoverFeeds())
  }, [isLocated, world, loadDiscoverFeeds])
  const [{ mode, startAt }, show] = useState<{ mode: Mode; startAt: number }>({ mode: Mode.Grid, startAt: 0 })
  const offset = useRef(0)
  const onScroll: ScrollHandler = event => {
    offset.current = event.nativeEvent.contentOffset.y
    scrollHandler?.(event)
  }
  if (world.loading && world.isEmptyFilteredList) return <InterestingPostSkeleton />
  const shared = {
    // Both begin with the same header, so the switch in it stays where it was pressed.
    onSelectMode: (next: Mode) => show({ mode: next, startAt: offset.current }),
    scrollHandler: onScroll,
    startAt,
  }
  return mode === Mode.Feed ? <WorldTops mode={mode} {...shared} /> : <WorldGrid {...shared} />
})

interface WorldGridProps extends DiscoverProps {
  onSelectMode: (mode: Mode) => void
  /** How far it is scrolled at first. */
  startAt: number
}

const WorldGrid = observer(({ onSelectMode, scrollHandler, startAt }: WorldGridProps) => {
  const { model, loadDiscoverFeeds, navigateToSpaces } = appProvider.application
  const { worldInterestingList: world, interestingTodayList, geoPosition } = model
  const list = useRef<ListHandle>(null)
  const [stripEnd, setStripEnd] = useState(0)
  useStartAt(startAt, offset => list.current?.scrollToOffset({ offset }))
  return (
    <View style={styles.frame}>
      <List
        ref={list}
        {...useRefresh(loadDiscoverFeeds)}
        numColumns={3}
        pages={world}
        data={world.interestingPosts}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <InterestingPostItem post={item} />}
        // High enough for that before its rows are drawn.
        contentContainerStyle={[styles.content, startAt > 0 && { minHeight: startAt + Theme.windowHeight }]}
        showsVerticalScrollIndicator={false}
        // The strip of the day is either there or out of the way.
        snapToOffsets={interestingTodayList.interestingPosts.length && stripEnd ? [0, stripEnd] : undefined}
        snapToEnd={false}
        onScroll={scrollHandler}
        ListHeaderComponent={
          <View style={styles.header}>
            <DiscoverHeader
              mode={Mode.Grid}
              onSelectMode={onSelectMode}
              onMore={offset => list.current?.scrollToOffset({ offset, animated: true })}
              onStripEnd={setStripEnd}
            />
          </View>
        }
        // Nothing is asked for before the device knows where the user is.
        placeholder={geoPosition.lastPosition.defined ? undefined : <Nothing />}
        ListEmptyComponent={Nothing}
      />
      {world.isEmptyFilteredList && !world.loading && !world.failed && !world.pagination.canReadOn && (
        <View style={styles.search}>
          <AnimatedWidthButton text={strings('common.search')} icon="search" onPress={navigateToSpaces} />
        </View>
      )}
    </View>
  )
})

const Nothing = observer(() => {
  const { newsFilters } = appProvider.application.model
  return (
    <EmptyContentBlock
      imageSource={ImageAssets.empty_news}
      text={strings(newsFilters.hasActiveFilter ? 'news.discover.filter.empty' : 'news.discover.empty')}
      style={styles.text}
    />
  )
})

const styles = StyleSheet.create({
  frame: { flex: 1 },
  content: { paddingHorizontal: Theme.screenWidthPadding },
  /** Its strips reach to the edges of the screen. */
  header: { marginHorizontal: -Theme.screenWidthPadding },
  text: { width: Theme.aligned(300) },
  search: { position: 'absolute', bottom: Theme.space20, end: Theme.space16 },
})
