/*
 * Shows one story page: the pictures of the controller's current story, or the highlight's own
 * photo when there is no current story, with a spinner over either while the controller waits. The
 * controller supplies both the data and the steps back and on. Its clock is shared: the footer's
 * line runs by it, the tap handling gets it, and a hook holds it while something covers the
 * screen.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Spinner } from '../../elements/Spinner'
import type { Highlight } from '../../models/stories/Highlight'
import type { StoriesViewController } from '../../models/stories/StoriesViewController'
import { Theme, withOpacity } from '../../utils/theme'
import { type PreviewLook, PreviewPage } from './PreviewPage'
import { StoryPictures } from './StoryPictures'
import { StoryPreviewHeader } from './StoryPreviewHeader'
import { StoryViewFooter } from './StoryViewFooter'
import { useHeldWhileCovered } from './useHeldWhileCovered'

interface StoryPreviewProps extends PreviewLook {
  highlight: Highlight
  ctrl: StoriesViewController
}

/** One story of a highlight, or the photo of a story that is being made. */
export const StoryPreview = observer((props: StoryPreviewProps) => {
  const { highlight, ctrl, fullScreen, headerTouchable } = props
  // The methods are taken off the controller and handed on alone, so they have to work without it
  // as their receiver.
  const { clock, currentStory, ahead, isWaiting, onPicture, moveToPrevStory, moveToNextStory } = ctrl
  useHeldWhileCovered(clock)
  // Used only while there is no current story; with neither of them the media part stays empty,
  // but the header is still drawn.
  const photo = highlight.storyPreviewfile?.url
  return (
    <PreviewPage
      fullScreen={fullScreen}
      media={
        <>
          {currentStory && <StoryPictures current={currentStory} ahead={ahead} onPicture={onPicture} />}
          {!currentStory && photo && (
            <FastImageWithIndicator source={{ uri: photo }} resizeMode="contain" style={styles.fill} />
          )}
          {isWaiting && (
            <View style={[styles.fill, styles.busy]}>
              <Spinner size="large" color={Theme.bgColor} style={styles.sign} />
            </View>
          )}
        </>
      }
      taps={headerTouchable && { clock, onPrevious: moveToPrevStory, onNext: moveToNextStory }}
      header={<StoryPreviewHeader {...props} />}
      footer={<StoryViewFooter ctrl={ctrl} />}
    />
  )
})

const styles = StyleSheet.create({
  fill: StyleSheet.absoluteFill,
  busy: { alignItems: 'center', justifyContent: 'center' },
  /** White would be lost on a bright picture. */
  sign: {
    padding: Theme.space10,
    borderRadius: Theme.aligned(30),
    backgroundColor: withOpacity(Theme.mainDark, 0.5),
  },
})
