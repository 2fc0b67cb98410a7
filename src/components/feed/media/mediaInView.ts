import { useCallback, useRef } from 'react'
import type { HostInstance } from 'react-native'
import type { ScrollHandler } from '../../../elements/lists/ScrollShadowOverlayHoc'
import type { AutoplayVideoController, PostInView } from '../../../models/feed/AutoplayVideoController'

/** The photos and videos that are drawn now, by the post that they belong to. */
const drawn = new WeakMap<AutoplayVideoController, Map<string, HostInstance>>()

/** For the view that holds the media of a post. It hears of its end by a `null`: browsers' views know no other way. */
export const useMediaInView = (ctrl: AutoplayVideoController | undefined, postId: string) => {
  const own = useRef<HostInstance>(null)
  return useCallback(
    (view: HostInstance | null) => {
      if (!ctrl) return
      const media = drawn.get(ctrl) ?? new Map<string, HostInstance>()
      drawn.set(ctrl, media)
      if (view) media.set(postId, view)
      // Another row may have taken the post over.
      else if (media.get(postId) === own.current) media.delete(postId)
      own.current = view
    },
    [ctrl, postId],
  )
}

const middleOf = (view: HostInstance): number => {
  const { top, height } = view.getBoundingClientRect()
  return top + height / 2
}

/**
 * Lets the videos of a list play as they come into view: `frame` is what the list fills. Rows that are used again
 * don't report where they stand, so their media is measured when a video is chosen.
 */
export const useAutoplay = (ctrl: AutoplayVideoController, covered?: number) => {
  const frame = useRef<HostInstance>(null)
  const onScroll = useCallback<ScrollHandler>(
    ({ nativeEvent }) => {
      const verticalOffset = nativeEvent.contentOffset.y
      const posts = (): PostInView[] => {
        const top = frame.current?.getBoundingClientRect().top ?? 0
        return [...(drawn.get(ctrl) ?? [])]
          .map(([id, view]) => ({ id, mediaMiddle: middleOf(view) - top + verticalOffset }))
          .sort((a, b) => a.mediaMiddle - b.mediaMiddle)
      }
      const listHeight = nativeEvent.layoutMeasurement.height
      ctrl.processPositionAndVisibility({ verticalOffset, listHeight, covered, posts })
    },
    [ctrl, covered],
  )
  return { frame, onScroll }
}
