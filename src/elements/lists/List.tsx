import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list'
import { observer } from 'mobx-react-lite'
import {
  type ComponentType,
  createElement,
  isValidElement,
  type ReactElement,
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
import type { Pages } from '../../models/Pages'
import { isRTL } from '../../translations'
import { PagesEmpty, PagesEnd } from './PagesEnd'
import { PullToRefresh } from './PullToRefresh'
import type { ScrollHandler } from './ScrollShadowOverlayHoc'
import { useReadingOn } from './useReadingOn'
import { useRowsAhead } from './useRowsAhead'

export type ListHandle = Pick<
  FlashListRef<unknown>,
  'scrollToOffset' | 'scrollToIndex' | 'scrollToTop' | 'scrollToEnd'
>

/** A strip of cards is short: an ordinary horizontal scroll view. */
type Missing = 'horizontal'
type Own =
  'data' | 'renderItem' | 'keyExtractor' | 'onRefresh' | 'onEndReached' | 'onScroll' | 'refreshControl'

interface RowsProps<Item> extends Omit<FlashListProps<Item>, Own | Missing> {
  data: readonly Item[]
  /**
   * Draws a row, and again when a store that it reads changes. A row that leaves the screen is used again for
   * another item: give what holds a state of its own a `key`.
   */
  renderItem(info: { item: Item; index: number }): ReactNode
  keyExtractor(item: Item, index: number): string
  /** What the rows answer, such as the text of a search. The answer to another question begins with its first row. */
  question?: string | number
  /** When it returns a promise, nothing is refreshed a second time until that settles. */
  onRefresh?: () => unknown
  onScroll?: ScrollHandler
  ref?: Ref<ListHandle>
}

/**
 * Of a list that comes in pages: it reads itself on, and says what becomes of that. `ListEmptyComponent` and
 * `ListFooterComponent` stand there once it has ended.
 */
interface PagesProps {
  pages: Pages
  /** Also asks for a first page that never came. */
  onRefresh: () => unknown
  /** Stands there until the first rows come. */
  placeholder?: ReactElement
}

export type ListProps<Item> = RowsProps<Item> & (PagesProps | { pages?: undefined })

/** Every list of the application that may grow long. */
export const List = <Item,>(props: ListProps<Item>) =>
  props.pages ? <PagedRows {...props} /> : <Rows {...props} />

const PagedRows = observer((props: RowsProps<unknown> & PagesProps) => {
  const { pages, placeholder, data, ListEmptyComponent, ListFooterComponent, ...rest } = props
  // Whenever its rows are another array, the list looks for its end again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: so it does for a page of which nothing is shown
  const rows = useMemo(() => [...data], [data, pages.pagination.currentPage])
  const readOn = useReadingOn(pages, rows.length === 0 && rows)
  return (
    <Rows
      {...rest}
      data={rows}
      onEndReached={readOn}
      ListEmptyComponent={
        <PagesEmpty pages={pages} placeholder={placeholder} onRefresh={rest.onRefresh}>
          {elementOf(ListEmptyComponent)}
        </PagesEmpty>
      }
      ListFooterComponent={
        rows.length > 0 ? (
          <PagesEnd pages={pages} onRefresh={rest.onRefresh}>
            {elementOf(ListFooterComponent)}
          </PagesEnd>
        ) : undefined
      }
    />
  )
}) as <Item>(props: RowsProps<Item> & PagesProps) => ReactNode

const elementOf = (content: RowsProps<unknown>['ListEmptyComponent']): ReactNode =>
  !content || isValidElement(content) ? content : createElement(content as ComponentType)

const Rows = <Item,>(props: RowsProps<Item> & { onEndReached?: () => void }) => {
  const { data, renderItem, extraData, onRefresh, question, onScroll, ref, ...rest } = props
  const list = useRef<FlashListRef<Item>>(null)
  const offset = useRef(0)
  const rowsAhead = useRowsAhead()
  useImperativeHandle(ref, () => list.current as ListHandle, [])

  // Rows that come on top never move what is being read, but whoever is at the top gets to see them.
  const answered = useRef(question)
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is about a change of the rows
  useInsertionEffect(() => {
    if (offset.current <= 0 || answered.current !== question) list.current?.prepareForLayoutAnimationRender()
  }, [data, question])
  useLayoutEffect(() => {
    if (answered.current === question) return
    answered.current = question
    list.current?.scrollToOffset({ offset: 0, animated: false })
  }, [question])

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
        rowsAhead.areDrawn || data.length <= SCREENFUL ? rest.ListFooterComponent : undefined
      }
      contentContainerStyle={[!data.length && styles.empty, rest.contentContainerStyle]}
      ref={list}
      data={data}
      // A row whose place changes may look different there.
      extraData={useMemo(() => ({ data, extraData }), [data, extraData])}
      renderItem={useCallback(
        ({ item, index }: { item: Item; index: number }) => (
          <Row draw={renderItem as RowProps['draw']} item={item} index={index} extraData={extraData} />
        ),
        [renderItem, extraData],
      )}
      refreshControl={
        onRefresh && (
          <PullToRefresh
            refreshing={Boolean(rest.refreshing)}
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
