import type { PostMedia } from '../../../models/feed/PostMedia'
import type { VideoSoundController } from '../../../models/feed/VideoSoundController'

/** What an editor lets its user do with the media of a post. */
export interface MediaControls {
  onDelete(id: string): void
  onReloadMedia(media: PostMedia): void
  /** An editor has sound of its own. */
  soundCtrl: VideoSoundController
  /** Whether a video starts over at its end. */
  repeat: boolean
}
