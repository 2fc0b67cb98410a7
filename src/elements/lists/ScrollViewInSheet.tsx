import { BottomSheetScrollView, type BottomSheetScrollViewMethods } from '@gorhom/bottom-sheet'
import { type Ref, useCallback, useImperativeHandle } from 'react'
import type { ScrollViewProps } from 'react-native'
import { type SharedValue, useAnimatedRef, useScrollOffset } from 'react-native-reanimated'

interface ScrollViewInSheetProps extends ScrollViewProps {
  /** Follows the scrolling on the animation thread. */
  offset: SharedValue<number>
  ref?: Ref<BottomSheetScrollViewMethods>
}

const ScrollViewInSheet = ({ offset, ref, children, ...rest }: ScrollViewInSheetProps) => {
  const view = useAnimatedRef<BottomSheetScrollViewMethods>()
  useScrollOffset(view, offset)
  useImperativeHandle(ref, () => view.current as BottomSheetScrollViewMethods)
  // The sheet leaves a pull at the top to the list only if it knows that this refreshes.
  const refresh: object = { onRefresh: rest.refreshControl?.props.onRefresh }
  return (
    <BottomSheetScrollView {...rest} {...refresh} ref={view}>
      {children}
    </BottomSheetScrollView>
  )
}

/** The `renderScrollComponent` of a list in a draggable sheet: both then follow one finger. */
export const useScrollViewInSheet = (offset: SharedValue<number>) =>
  useCallback((props: ScrollViewProps) => <ScrollViewInSheet {...props} offset={offset} />, [offset])
