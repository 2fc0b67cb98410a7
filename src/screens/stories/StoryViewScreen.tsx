/*
 * Hands the highlight and the controller from the route to a full-screen preview. The hardware
 * back press and the preview's own closing both run `close`, which reports to analytics and then
 * closes the controller. Unmounting calls `onClosed`, whatever led to it.
 */
import { useRoute } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { PreviewView } from '../../components/stories/PreviewView'
import Analytics from '../../core/Analytics'
import { Screen } from '../../elements/Screen'
import type { Highlight } from '../../models/stories/Highlight'
import type { StoriesViewController } from '../../models/stories/StoriesViewController'
import { Theme } from '../../utils/theme'

interface StoryViewParams {
  highlight: Highlight
  ctrl: StoriesViewController
}

/** Plays the stories of a space, and then those of the next one in the feed. */
export const StoryViewScreen = () => {
  const { highlight, ctrl } = useRoute().params as StoryViewParams
  // The effect's cleanup runs only on unmount and would otherwise keep the controller of the first
  // render; the ref gives it the latest one.
  const latest = useRef(ctrl)
  latest.current = ctrl
  useEffect(() => () => latest.current.onClosed(), [])
  const close = () => {
    Analytics.logAdInteraction({ ad_interaction: 'dismiss' })
    // Taken before `ctrl.close()`, while the clock still stands where the viewer stopped. A share
    // of 0.426 is logged as 43.
    Analytics.logStoryView({ story_percent: Math.round(ctrl.clock.filled() * 100) })
    Analytics.setStoryViewIdentify()
    ctrl.close()
  }
  return (
    <Screen onHardwareBackPressed={close} style={{ backgroundColor: Theme.mainDark }}>
      <PreviewView fullScreen headerTouchable highlight={highlight} storyCtrl={ctrl} onClose={close} />
    </Screen>
  )
}
