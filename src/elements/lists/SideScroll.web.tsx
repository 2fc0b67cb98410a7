import { useEffect, useRef } from 'react'
import { ScrollView, type ScrollViewInstance } from 'react-native'
import { dragSideways } from './dragSideways'
import type { SideScrollProps } from './SideScroll'

/** A browser gives nested strips their turn by itself, but moves none of them with a mouse. */
export const SideScroll = ({ followsWheel = false, ...props }: SideScrollProps) => {
  const view = useRef<ScrollViewInstance>(null)
  useEffect(
    () => dragSideways(view.current?.getScrollableNode() as unknown as HTMLElement, followsWheel),
    [followsWheel],
  )
  return (
    <ScrollView
      ref={view}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      {...props}
    />
  )
}
