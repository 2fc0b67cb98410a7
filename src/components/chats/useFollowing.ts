import type { FlashListRef } from '@shopify/flash-list'
import { type RefObject, useLayoutEffect, useRef } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewInstance } from 'react-native'

/** So much of a screen may lie below it while the end still counts as in sight. */
export const END = 0.2

/**
 * Keeps the end of a list in sight while rows arrive faster than it moves there. The list by itself would take the way
 * that is left for a reader who has scrolled up.
 */
export const useFollowing = <Row>(list: RefObject<FlashListRef<Row> | null>, rows: readonly Row[]) => {
  const isFollowing = useRef(false)
  const seen = useRef({ offset: 0, height: 0 })
  /** Of the rows, before the last ones came. */
  const length = useRef(0)
  const isAtEnd = useRef(false)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the way to what is new is gone in sight
  useLayoutEffect(() => {
    isAtEnd.current = false
  }, [rows.length])
  const scrollToEnd = (animated: boolean) => {
    const view = list.current?.getNativeScrollRef() as unknown as ScrollViewInstance | null | undefined
    view?.scrollToEnd({ animated })
  }
  return {
    /** Rows above the screen may turn out higher than expected, which moves the end and must not be seen. */
    onCommitLayoutEffect: () => {
      if (isAtEnd.current) scrollToEnd(false)
    },
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { contentOffset, contentSize, layoutMeasurement } = nativeEvent
      const [offset, height] = [contentOffset.y, contentSize.height]
      const below = height - layoutMeasurement.height - offset
      isAtEnd.current = below <= 1
      if (below <= END * layoutMeasurement.height) isFollowing.current = true
      else if (offset < seen.current.offset && height === seen.current.height) isFollowing.current = false
      seen.current = { offset, height }
    },
    onContentSizeChange: (_: number, height: number) => {
      const screen = list.current?.getWindowSize().height ?? 0
      // A short chat has never been scrolled.
      if (length.current && !seen.current.height && length.current <= (1 + END) * screen)
        isFollowing.current = true
      length.current = height
      if (isFollowing.current) scrollToEnd(true)
    },
  }
}
