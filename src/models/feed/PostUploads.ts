import { observable, runInAction } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import type { PostMedia } from './PostMedia'
import type { PostMediaList } from './PostMediaList'

/** The files that an editor has sent to the server. What the saved post does not name is taken away again. */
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
    if (media.uploading) return
    media.setUploading(true)
    try {
      const record = await appProvider.application.createPostAttachment(media, this.postId)
      runInAction(() => {
        this.ids.add(record.id)
        media.setUploaded(record)
      })
      if (this.kept) this.discard([record.id]) // It has come too late.
    } catch (failure) {
      media.setError(failure instanceof Error ? failure.message : '')
    } finally {
      media.setUploading(false)
    }
  }

  /** What has not arrived gets another chance. */
  async sendMissing({ list }: PostMediaList): Promise<void> {
    await Promise.all(list.filter(({ idFromApi }) => !idFromApi).map(media => this.send(media)))
  }

  /** The editor closes. Of these and of what it has sent, only `kept` belongs to the post. */
  finish(kept: readonly string[], others: readonly string[] = []): void {
    if (this.kept) return
    this.kept = new Set(kept)
    this.discard([...this.ids, ...others])
  }

  private discard(ids: readonly string[]): void {
    const app = appProvider.application
    for (const id of new Set(ids))
      if (!this.kept?.has(id))
        app.deletePostAttachment(id).catch(error => {
          if (!ApiError.isGone(error)) app.showSnackMessage(strings('create_password.alert.description'))
        })
  }
}
