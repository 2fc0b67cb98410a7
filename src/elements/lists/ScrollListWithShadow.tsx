/*
 * Puts a scroll view, a list or a sectioned list into `ScrollShadowOverlayHoc` and feeds that with
 * scroll events. `listType` picks the variant and with it the props that apply. The wrapper hands
 * down a scroll handler, which is joined with the caller's handlers before it goes to the chosen
 * view.
 */
import type { ReactNode, Ref } from 'react'
import {
  ScrollView,
  type ScrollViewInstance,
  type ScrollViewProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { List, type ListHandle, type ListProps } from './List'
import { type ScrollHandler, ScrollShadowOverlayHoc } from './ScrollShadowOverlayHoc'
import { type Section, SectionedList, type SectionedListProps } from './SectionedList'

interface ShadowProps {
  shadowOpacity?: number
  onScroll?: ScrollHandler
  /**
   * Goes to the wrapper, not to the scroll view or list inside it.
   */
  style?: StyleProp<ViewStyle>
}

interface ScrollViewVariant {
  listType: 'ScrollView'
  scrollViewProps?: ScrollViewProps
  /** The scroll view, to scroll to a place or to measure what lies in it. */
  ref?: Ref<ScrollViewInstance>
  children?: ReactNode
}

interface FlatListVariant<Item> {
  listType: 'FlatList'
  flatListProps: ListProps<Item>
  ref?: Ref<ListHandle>
}

interface SectionListVariant<Item, S extends Section<Item>> {
  listType: 'SectionList'
  sectionListProps: SectionedListProps<Item, S>
  ref?: Ref<ListHandle>
}

type ScrollListWithShadowProps<Item, S extends Section<Item>> = ShadowProps &
  (ScrollViewVariant | FlatListVariant<Item> | SectionListVariant<Item, S>)

/** A scroll view or a list with a shadow under its top edge once it is scrolled. */
export const ScrollListWithShadow = <Item, S extends Section<Item>>(
  props: ScrollListWithShadowProps<Item, S>,
) => (
  <ScrollShadowOverlayHoc shadowOpacity={props.shadowOpacity} style={props.style}>
    {scrollHandler => {
      // One event serves up to three handlers: the shadow first, then the one among the variant's
      // props, then the one beside `listType`. A function given in both places runs twice.
      const handing =
        (own?: ScrollViewProps['onScroll']): ScrollHandler =>
        event => {
          scrollHandler(event)
          own?.(event)
          props.onScroll?.(event)
        }
      switch (props.listType) {
        case 'ScrollView':
          // Props spread after the two defaults may replace them, but `onScroll` comes after the
          // spread: otherwise the caller's handler would push out that of the shadow.
          return (
            <ScrollView
              ref={props.ref}
              keyboardShouldPersistTaps="handled"
              scrollEventThrottle={16}
              {...props.scrollViewProps}
              onScroll={handing(props.scrollViewProps?.onScroll)}
            >
              {props.children}
            </ScrollView>
          )
        case 'FlatList':
          // Only one ref is attached: the one beside `listType` wins over that among the list's
          // props. The sectioned list follows the same rule.
          return (
            <List
              {...props.flatListProps}
              ref={props.ref ?? props.flatListProps.ref}
              onScroll={handing(props.flatListProps.onScroll)}
            />
          )
        case 'SectionList':
          return (
            <SectionedList
              {...props.sectionListProps}
              ref={props.ref ?? props.sectionListProps.ref}
              onScroll={handing(props.sectionListProps.onScroll)}
            />
          )
      }
    }}
  </ScrollShadowOverlayHoc>
)
