import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { pictures } from '../../platform/pictures'
import { strings } from '../../translations'
import { formatDuration } from '../../utils/format'
import type { PickedMedia } from '../media/PickedMedia'

type SavedMedia = Pick<
  PostMedia,
  | 'id'
  | 'idFromApi'
  | 'filename'
  | 'url'
  | 'mimeType'
  | 'cover'
  | 'error'
  | 'width'
  | 'height'
  | 'duration'
  | 'size'
  | 'timestamp'
>

/** A photo or video of a post, from the moment when it is picked. */
export class PostMedia {
  /** The server's id, but for what was picked in this editor: that keeps the name it was given here. */
  id = ''
  /** Empty until the server has it. */
  idFromApi = ''
  filename = ''
  /** The file on this device, or the server's once it has it. */
  url = ''
  /** What was picked in this editor, which need not come back from the server to be seen there. */
  private picked = ''
  /** In pixels, as it is shown. */
  width = 0
  height = 0
  mimeType = ''
  /** In seconds. */
  duration = 0
  /** In bytes. */
  size = 0
  /** What a video shows until it plays. */
  cover?: string = undefined
  /** The place among the others, handed out when it was picked. */
  timestamp = 0
  error = ''
  uploading = false
  /** How much of the file has left, from 0 to 1. */
  uploadProgress = 0
  private isWaiting = false
  /** Where on the screen the video plays, if it does. The same post may stand in several places. */
  playingIn?: object = undefined
  /** The player has not got it yet. */
  videoLoading = true
  /** Where the video stands, in seconds. */
  progress = 0

  constructor(values?: Partial<SavedMedia>) {
    // To remember such answers costs more than to give them.
    const plain = {
      playingIn: observableRef,
      isVideo: false,
      isPhoto: false,
      valid: false,
      loading: false,
      previewCover: false,
    }
    makeAutoObservable(this, plain, { autoBind: true })
    Object.assign(this, values)
  }

  get isVideo(): boolean {
    return this.mimeType.includes('video')
  }

  get isPhoto(): boolean {
    return !this.isVideo
  }

  /** It can be shown. Until then it is no page of its post. */
  get valid(): boolean {
    return this.url !== '' && (this.isVideo || (this.width !== 0 && this.height !== 0))
  }

  get loading(): boolean {
    return this.isWaiting || (this.isVideo && this.uploading)
  }

  /** Where its picture is at hand. */
  get photoUrl(): string {
    return this.picked || this.url
  }

  get previewCover(): string {
    return this.cover ?? ''
  }

  get remainingTime(): string {
    return formatDuration(Math.max(0, this.duration - this.progress))
  }

  setFromApi(record: Wire.PostAttachment): void {
    this.id = record.id
    this.idFromApi = record.id
    this.url = record.original ?? this.url
    this.mimeType = record.mime_type ?? ''
    this.duration = record.duration ?? 0
    this.cover = record.cover
    this.timestamp = record.timestamp ?? 0
    this.processSizes(record)
  }

  setFromSelector(media: PickedMedia, timestamp: number): void {
    this.id = `picked-${timestamp}`
    this.url = media.url
    this.picked = media.url
    this.filename = media.filename || 'media'
    this.mimeType = media.mime
    this.duration = (media.duration ?? 0) / 1000
    this.size = media.size
    this.timestamp = timestamp
    if (media.width && media.height) this.setSizes(media.width, media.height)
    else if (this.isPhoto) void this.processPhotoSize()
  }

  /** The server has the file. It knows the size of a video better than the device. */
  setUploaded(record: Wire.PostAttachment): void {
    this.idFromApi = record.id
    this.url = record.original ?? this.url
    this.mimeType = record.mime_type ?? this.mimeType
    this.cover = record.cover ?? this.cover
    this.error = ''
    if (this.isVideo && record.width && record.height)
      this.setSizes(record.width, record.height, record.rotate)
  }

  setSizes(width: number, height: number, rotation = 0): void {
    const isTurned = rotation === 90 || rotation === 270
    this.width = isTurned ? height : width
    this.height = isTurned ? width : height
    this.isWaiting = false
  }

  private processSizes({ width, height, rotate }: Wire.PostAttachment): void {
    if (width && height) this.setSizes(width, height, rotate)
    else if (this.isPhoto && !this.valid) void this.processPhotoSize()
  }

  private async processPhotoSize(): Promise<void> {
    this.setLoading(true)
    try {
      const { width, height } = await pictures.measure(this.url)
      this.setSizes(width, height)
    } catch (failure) {
      runInAction(() => this.setError(String(failure)))
    }
  }

  /** Also when a failure has no words of its own. */
  setError(error: string): void {
    this.error = error || strings('create_password.alert.description')
    this.isWaiting = false
  }

  setLoading(loading: boolean): void {
    this.isWaiting = loading
  }

  setUploading(uploading: boolean): void {
    this.uploading = uploading
    this.uploadProgress = 0
    if (uploading) this.error = ''
  }

  setUploadProgress(progress: number): void {
    this.uploadProgress = progress
  }

  play(place: object): void {
    this.playingIn = place
  }

  /** Everywhere, or in one place alone. */
  stop(place = this.playingIn): void {
    if (this.playingIn === place) this.playingIn = undefined
  }

  setVideoLoading(loading: boolean): void {
    this.videoLoading = loading
  }

  setProgressTime(seconds: number): void {
    this.progress = seconds
  }

  /** Without what only its player knows. */
  serialize(): SavedMedia {
    const { id, idFromApi, filename, url, mimeType, cover, error } = this
    const { width, height, duration, size, timestamp } = this
    return { id, idFromApi, filename, url, mimeType, cover, error, width, height, duration, size, timestamp }
  }

  clone(): PostMedia {
    return new PostMedia(this.serialize())
  }
}
