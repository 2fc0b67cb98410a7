import { observable, runInAction } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import type { PostMedia } from './PostMedia'

/** Whatever an editor has sent to the server. What the saved post does not name is taken away again. */
export class PostUploads {
  private readonly postId: string
  /** The server's ids of what has arrived. */
  readonly ids = observable.set<string>()
  /** What stays, once the editor is closed. */
  private kept?: ReadonlySet<string>

  constructor(postId: string) {
    this.postId = postId
  }

  async send(media: PostMedia): Promise<void> {
    media.setUploading(true)
    try {
      const record = await appProvider.application.createPostAttachment(media, this.postId)
      runInAction(() => {
        this.ids.add(record.id)
        media.setUploaded(record)
      })
      // Nobody waits for it any more.
      if (this.kept) this.discard([record.id])
    } catch (failure) {
      media.setError(failure instanceof Error ? failure.message : '')
    } finally {
      media.setUploading(false)
    }
  }

  /** The editor closes, and these belong to the post. */
  finish(kept: readonly string[]): void {
    if (this.kept) return
    this.kept = new Set(kept)
    this.discard([...this.ids])
  }

  discard(ids: readonly string[]): void {
    const app = appProvider.application
    const unneeded = ids.filter(id => !this.kept?.has(id))
    void Promise.all(unneeded.map(id => app.deletePostAttachment(id))).catch(() =>
      app.showSnackMessage(strings('create_password.alert.description')),
    )
  }
}
