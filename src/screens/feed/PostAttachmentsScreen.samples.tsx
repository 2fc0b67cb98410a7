/*
 * Mounts the full-screen pager of attachments under a made-up route, turning a raw post record
 * into a model first. The photo sample passes index 1 and so begins at the second page; the video
 * sample takes the default 0.
 */
import type { Wire } from '../../api/ServerTypes'
import { posts } from '../../components/feed/postsForSamples'
import { appProvider } from '../../core/appProvider'
import { AtRoute } from '../../dev/AtRoute'
import type { Samples } from '../../dev/samples'
import { News } from '../../models/feed/News'
import { PostAttachmentsScreen } from './PostAttachmentsScreen'

const screen =
  (record: Wire.Post, index = 0) =>
  () => (
    <AtRoute params={() => ({ post: new News(appProvider.application.model, record), index })}>
      <PostAttachmentsScreen />
    </AtRoute>
  )

export const samples: Samples = {
  'Photos of a post': { full: screen(posts['long text'], 1) },
  'Video of a post': { full: screen(posts.video) },
}
