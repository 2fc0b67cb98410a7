import type { ReactNode, Ref } from 'react'
import {
  ScrollView,
  type ScrollViewInstance,
  type ScrollViewProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { type ScrollHandler, ScrollShadowOverlayHoc } from './ScrollShadowOverlayHoc'

interface ScrollListWithShadowProps {
  listType: 'ScrollView'
  scrollViewProps?: ScrollViewProps
  shadowOpacity?: number
  onScroll?: ScrollHandler
  style?: StyleProp<ViewStyle>
  /** The scroll view, to scroll to a place or to measure what lies in it. */
  ref?: Ref<ScrollViewInstance>
  children?: ReactNode
}

/** Scrolls its content, with a shadow under its top edge once scrolled. */
export const ScrollListWithShadow = (props: ScrollListWithShadowProps) => {
  const { scrollViewProps, shadowOpacity, onScroll, style, ref, children } = props
  return (
    <ScrollShadowOverlayHoc shadowOpacity={shadowOpacity} style={style}>
      {scrollHandler => (
        <ScrollView
          ref={ref}
          scrollEventThrottle={16}
          {...scrollViewProps}
          onScroll={event => {
            scrollHandler(event)
            scrollViewProps?.onScroll?.(event)
            onScroll?.(event)
          }}
        >
          {children}
        </ScrollView>
      )}
    </ScrollShadowOverlayHoc>
  )
}
