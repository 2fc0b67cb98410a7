import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list'
import { observer } from 'mobx-react-lite'
import {
  type ReactNode,
  type Ref,
  useCallback,
  useImperativeHandle,
  useInsertionEffect,
  useLayoutEffect,
  useMemo,
  useRef,
} from 'react'
import {
  type LayoutChangeEvent,
  Platform,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native'
import { isRTL } from '../../translations'
import { createNextPage } from './nextPage'
import { PullToRefresh } from './PullToRefresh'
import type { ScrollHandler } from './ScrollShadowOverlayHoc'
import { useRowsAhead } from './useRowsAhead'

export type ListHandle = Pick<
  FlashListRef<unknown>,
  'scrollToOffset' | 'scrollToIndex' | 'scrollToTop' | 'scrollToEnd'
>

/** A strip of cards is short: an ordinary horizontal scroll view. */
type Missing = 'horizontal'
type Own =
  'data' | 'renderItem' | 'keyExtractor' | 'onRefresh' | 'onEndReached' | 'onScroll' | 'refreshControl'

export interface ListProps<Item> extends Omit<FlashListProps<Item>, Own | Missing> {
  data: readonly Item[]
  /**
   * Draws a row, and again when a store that it reads changes. A row that leaves the screen is used again for
   * another item: give what holds a state of its own a `key`.
   */
  renderItem(info: { item: Item; index: number }): ReactNode
  keyExtractor(item: Item, index: number): string
  /** When it returns a promise, nothing is refreshed a second time until that settles. */
  onRefresh?: () => unknown
  /** Asks for the next page, once for each. */
  onEndReached?: () => unknown
  /** What was loaded last. Needed where a page may bring nothing to show, since others have to follow then. */
  page?: unknown
  onScroll?: ScrollHandler
  ref?: Ref<ListHandle>
}

/** Every list of the application that may grow long. */
export const List = <Item,>(props: ListProps<Item>) => {
  const { data, renderItem, extraData, onRefresh, onEndReached, page, onScroll, ref, ...rest } = props
  const refreshing = Boolean(rest.refreshing)
  const list = useRef<FlashListRef<Item>>(null)
  const offset = useRef(0)
  const rowsAhead = useRowsAhead()
  useImperativeHandle(ref, () => list.current as ListHandle, [])

  // Whenever its rows are another array, the list looks for its end again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: so it does for another page
  const rows = useMemo(() => [...data], [data, page, refreshing])
  const latest = useRef({ rows, page, refreshing, onEndReached })
  latest.current = { rows, page, refreshing, onEndReached }
  const reportEnd = useRef(createNextPage(() => latest.current)).current

  // Rows that come on top never move what is being read, but whoever is at the top gets to see them.
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is about a change of the rows
  useInsertionEffect(() => {
    if (offset.current <= 0) list.current?.prepareForLayoutAnimationRender()
  }, [rows])

  return (
    <FlashList
      // Otherwise the first tap on a row only closes the keyboard.
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      CellRendererComponent={listCell}
      drawDistance={rowsAhead.drawDistance}
      onLoad={rowsAhead.onLoad}
      {...rest}
      ListFooterComponent={
        rowsAhead.areDrawn || rows.length <= SCREENFUL ? rest.ListFooterComponent : undefined
      }
      contentContainerStyle={[!rows.length && styles.empty, rest.contentContainerStyle]}
      ref={list}
      data={rows}
      // A row whose place changes may look different there.
      extraData={useMemo(() => ({ rows, extraData }), [rows, extraData])}
      renderItem={useCallback(
        ({ item, index }: { item: Item; index: number }) => (
          <Row draw={renderItem as RowProps['draw']} item={item} index={index} extraData={extraData} />
        ),
        [renderItem, extraData],
      )}
      onEndReached={reportEnd}
      refreshControl={
        onRefresh && (
          <PullToRefresh
            refreshing={refreshing}
            onRefresh={onRefresh}
            progressViewOffset={rest.progressViewOffset}
          />
        )
      }
      onScroll={event => {
        rowsAhead.draw()
        offset.current = event.nativeEvent.contentOffset.y
        onScroll?.(event)
      }}
    />
  )
}

/** Rows that may end on the screen. What follows more of them waits as the rows ahead do. */
const SCREENFUL = 20

interface RowProps {
  draw(info: { item: unknown; index: number }): ReactNode
  item: unknown
  index: number
  extraData: unknown
}

/**
 * A browser tells of a row's size a moment later, when a search may have taken the row away. Nor does it mirror places
 * that are counted from the left, as phones do.
 */
const BrowserCell = ({ style: { left, ...style }, onLayout, ...rest }: ViewProps & { style: ViewStyle }) => {
  const report = useRef(onLayout)
  useLayoutEffect(() => {
    report.current = onLayout
    return () => {
      report.current = undefined
    }
  }, [onLayout])
  return (
    <View
      {...rest}
      onLayout={useCallback((event: LayoutChangeEvent) => report.current?.(event), [])}
      style={[style, isRTL ? { start: left } : { left }]}
    />
  )
}

const Row = observer(({ draw, item, index }: RowProps) => draw({ item, index }))

/** What stands in for the rows fills the list. */
const styles = StyleSheet.create({ empty: { flexGrow: 1 } })

/** What holds a row where the list needs help with it. */
export const listCell = Platform.OS === 'web' ? BrowserCell : undefined
