import { observable, runInAction } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { appProvider } from '../../core/appProvider'
import type { PostMedia } from './PostMedia'
import type { PostMediaList } from './PostMediaList'

/** The files that an editor has sent to the server. What the saved post does not name is taken away again. */
export class PostUploads {
  private readonly postId: string
  /** The server's ids of what has arrived. */
  readonly ids = observable.set<string>()
  /** Of all that has set out. The server gives them back with the files, also with one whose answer got lost. */
  private readonly timestamps = observable.set<number>()
  /** What stays, once the editor is closed. */
  private kept?: ReadonlySet<string>
  /** Of those whose earlier try may have arrived, though nobody has heard of it. */
  readonly unheard = new Set<number>()

  constructor(postId: string) {
    this.postId = postId
  }

  /** Whether a file of the post comes from this editor. */
  has({ idFromApi, timestamp }: PostMedia): boolean {
    return this.ids.has(idFromApi) || this.timestamps.has(timestamp)
  }

  async send(media: PostMedia): Promise<void> {
    if (media.uploading) return
    media.setUploading(true)
    runInAction(() => this.timestamps.add(media.timestamp))
    try {
      const record = await appProvider.application.createPostAttachment(media, this.postId)
      runInAction(() => {
        this.ids.add(record.id)
        media.setUploaded(record)
      })
      if (this.kept) appProvider.application.withdraw({ files: [record.id] }) // It has come too late.
    } catch (failure) {
      if (!ApiError.isRefusal(failure)) this.unheard.add(media.timestamp)
      media.setError(failure instanceof Error ? failure.message : '')
    } finally {
      media.setUploading(false)
    }
  }

  /** An earlier run of the application ended before its answer came. */
  sendAgain(media: PostMedia): Promise<void> {
    this.unheard.add(media.timestamp)
    return this.send(media)
  }

  /** What has not arrived gets another chance. */
  async sendMissing({ list }: PostMediaList): Promise<void> {
    await Promise.all(list.filter(({ idFromApi }) => !idFromApi).map(media => this.send(media)))
  }

  /** The editor closes. Of these and of what it has sent, only `kept` belongs to the post. The rest is told. */
  finish(kept: readonly string[], others: readonly string[] = []): string[] {
    if (this.kept) return []
    this.kept = new Set(kept)
    return [...new Set([...this.ids, ...others])].filter(id => !kept.includes(id))
  }
}
