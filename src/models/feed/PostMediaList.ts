import { action, computed, makeObservable, override } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { strings } from '../../translations'
import { currentTime } from '../../utils/currentTime'
import { EntityList } from '../EntityList'
import type { PickedMedia } from '../media/PickedMedia'
import { PostMedia } from './PostMedia'

const MEDIA_COUNT_LIMIT = 10

let lastTimestamp = 0
/** Rises with every file: the server gives a post's files back in this order, and one pick takes no time. */
const nextTimestamp = (): number => {
  lastTimestamp = Math.max(lastTimestamp + 1, currentTime())
  return lastTimestamp
}

/** The photos and videos of a post, in their order. */
export class PostMediaList extends EntityList<PostMedia, Wire.PostAttachment> {
  readonly mediaCountLimit = MEDIA_COUNT_LIMIT

  constructor() {
    super(() => new PostMedia())
    makeObservable(this, {
      list: override,
      hasMediaInUpload: computed,
      addFromSelector: action,
      take: action,
      follow: action,
      setFromApi: action,
      stopPlayingAllVideo: action,
    })
  }

  /** What can be shown. */
  get list(): PostMedia[] {
    return super.list.filter(({ valid }) => valid)
  }

  /** Also what cannot be shown yet. */
  get all(): PostMedia[] {
    return super.list
  }

  get serverIds(): string[] {
    return this.all.flatMap(({ idFromApi }) => idFromApi || [])
  }

  get remainCount(): number {
    return this.mediaCountLimit - this.list.length
  }

  get hasMediaInUpload(): boolean {
    return this.all.some(({ uploading }) => uploading)
  }

  /** As people count: the first one is 1. */
  get mediaIndexWithError(): number[] {
    return this.list.flatMap(({ error }, at) => (error ? [at + 1] : []))
  }

  get hasMediaErrors(): boolean {
    return this.mediaIndexWithError.length > 0
  }

  /** Names those that did not reach the server. */
  get failure(): string {
    return this.hasMediaErrors
      ? `${strings('gallery.media.server.error')} №${this.mediaIndexWithError.join(', ')}`
      : ''
  }

  get photo(): PostMedia[] {
    return this.list.filter(({ isPhoto }) => isPhoto)
  }

  get video(): PostMedia[] {
    return this.list.filter(({ isVideo }) => isVideo)
  }

  get firstPhoto(): PostMedia | undefined {
    return this.photo[0]
  }

  get emptyVideo(): boolean {
    return this.video.length === 0
  }

  addFromSelector(media: PickedMedia): PostMedia {
    const added = new PostMedia()
    added.setFromSelector(media, nextTimestamp())
    this.put(added)
    return added
  }

  /** What stays keeps its object, and with it a video the place where it stands. */
  setFromApi(records: readonly Wire.PostAttachment[]): void {
    this.syncFromApi([...records].sort((a, b) => (a.timestamp ?? 0) - (b.timestamp ?? 0)))
  }

  deleteItem(id: string): void {
    this.removeById(id)
  }

  stopPlayingAllVideo(place?: object): void {
    for (const video of this.video) video.stop(place)
  }

  /** Becomes a copy of these. */
  take(files: readonly PostMedia[]): void {
    this.clear()
    for (const file of files) this.put(file.clone())
  }

  /** The original, which had those before, has changed. What was added and removed in this copy stays so. */
  follow(original: readonly PostMedia[], before: readonly string[]): void {
    const added = this.all.filter(({ id }) => !before.includes(id))
    this.take(original.filter(({ id }) => this.has(id) || !before.includes(id)))
    for (const media of added) this.put(media)
  }
}
