import { observer } from 'mobx-react-lite'
import type { Highlight } from '../../models/stories/Highlight'
import type { StoriesViewController } from '../../models/stories/StoriesViewController'
import type { PreviewLook } from './PreviewPage'
import { StoryPreview } from './StoryPreview'

interface PreviewViewProps extends PreviewLook {
  highlight?: Highlight
  storyCtrl?: StoriesViewController
}

/** What a viewer shows, and what the preview of something new shows in a frame. */
export const PreviewView = observer(({ highlight, storyCtrl, ...look }: PreviewViewProps) =>
  highlight && storyCtrl ? <StoryPreview highlight={highlight} ctrl={storyCtrl} {...look} /> : null,
)
