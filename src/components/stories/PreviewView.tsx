/*
 * Chooses between the preview of an advertisement and that of a story, by which controller it is
 * given.
 */
import { observer } from 'mobx-react-lite'
import type { AdsPreviewController } from '../../models/advertising/AdsPreviewController'
import type { Highlight } from '../../models/stories/Highlight'
import type { StoriesViewController } from '../../models/stories/StoriesViewController'
import { AdvertisingPreview } from '../advertising/AdvertisingPreview'
import type { PreviewLook } from './PreviewPage'
import { StoryPreview } from './StoryPreview'

interface PreviewViewProps extends PreviewLook {
  adsCtrl?: AdsPreviewController
  highlight?: Highlight
  storyCtrl?: StoriesViewController
}

/** What a viewer shows, and what the preview of something new shows in a frame. */
export const PreviewView = observer(({ adsCtrl, highlight, storyCtrl, ...look }: PreviewViewProps) => {
  // Advertising wins if both are given, and it receives none of the `look` props.
  if (adsCtrl) return <AdvertisingPreview ctrl={adsCtrl} />
  // A story needs its highlight as well as its controller; with one of them absent nothing is
  // drawn.
  return highlight && storyCtrl ? <StoryPreview highlight={highlight} ctrl={storyCtrl} {...look} /> : null
})
