import { makeAutoObservable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { withValue } from '../../translations/withMark'
import { getRemainingTime } from '../../utils/dates'
import { checkFileIsVideo } from '../../utils/validators'
import { currentTime } from '../currentTime'
import { decodeDate } from '../decodeDate'
import type { Space } from '../spaces/Space'
import { adFileAddress } from './adFileAddress'

const HOUR = 3_600_000
const addressOf = (file?: Wire.AdvertisingMediaFile): string =>
  file?.s3Url || (file?.storageUri ? adFileAddress(file.storageUri) : '')

/** A file that lies on its side tells its size as it is stored, not as it is seen. */
const upright = (file: Wire.AdvertisingMediaFile): Wire.AdvertisingMediaFile =>
  file.rotate === 90 || file.rotate === 270 ? { ...file, width: file.height, height: file.width } : file

/** An advertisement: a story that the people around a place are shown, for some hours. */
export class AdvertisingNew {
  id = ''
  authorId = ''
  name = ''
  description = ''
  thumbnailMediaFile?: Wire.AdvertisingMediaFile = undefined
  videoFile?: Wire.AdvertisingMediaFile = undefined
  /** What the server cut out of a new video, to choose as the cover. */
  tempThumbnailFile?: Wire.AdvertisingMediaFile = undefined
  spaceId = ''
  currentViews = 0
  /** In points. */
  price = 0
  paid = false
  created = 0
  /** In seconds. */
  lifetime = 0
  /** Moderators have taken it down. */
  blocked = false
  archived = false
  archivedDate = 0
  /** In metres. */
  radius = 0
  viewed = false

  constructor() {
    makeAutoObservable(
      this,
      { thumbnailMediaFile: observableRef, videoFile: observableRef, tempThumbnailFile: observableRef },
      { autoBind: true },
    )
  }

  get thumbnailUrl(): string {
    return addressOf(this.thumbnailMediaFile)
  }

  get videoUrl(): string {
    return addressOf(this.videoFile)
  }

  get tempThumbnailUrl(): string {
    return addressOf(this.tempThumbnailFile)
  }

  get space(): Space | undefined {
    return appProvider.application.model.spaces.get(this.spaceId)
  }

  get isBlockedByComplaint(): boolean {
    const { complaints } = appProvider.application.model
    return (
      complaints.blockedAdIds.has(this.id) ||
      complaints.hidesSpace({ id: this.spaceId, userId: this.authorId })
    )
  }

  /** In hours, whatever has begun counting in full. */
  get remainingTime(): number {
    return getRemainingTime(this.created, this.lifetime, currentTime())
  }

  get totalInHours(): number {
    return this.lifetime / 3600
  }

  /** How long it ran. */
  get actualLifetime(): string {
    const { archivedDate, created, totalInHours } = this
    const hours = archivedDate ? Math.floor((archivedDate - created) / HOUR) : totalInHours
    return `${hours} ${strings('common.hour')}`
  }

  get viewedTime(): string {
    if (this.archived) return this.actualLifetime
    const passed = this.totalInHours - this.remainingTime
    return `${passed} ${strings('common.hour')} ${strings('common.of')} ${this.totalInHours}`
  }

  get spaceNameText(): string {
    if (this.space?.isSelfEmployed) return strings('common.profile')
    return withValue(strings('common.space'), this.space?.name ?? '')
  }

  get statusText(): string {
    if (this.blocked) return strings('advertising.status.blocked')
    return strings(this.archived ? 'advertising.status.completed' : 'advertising.status.active')
  }

  setFromApi(record: Wire.Advertising): void {
    this.id = record.id
    this.authorId = record.authorId ?? ''
    this.name = record.name ?? ''
    this.description = record.description ?? ''
    this.setThumbnailFile(record.previewFile)
    this.setVideoFile(record.mediaFiles?.find(({ filename }) => checkFileIsVideo(filename ?? '')))
    if (record.space) appProvider.application.model.spaces.addFromApi(record.space)
    this.spaceId = record.spaceId || record.space?.id || ''
    this.currentViews = record.currentViews ?? 0
    this.paid = record.paid ?? false
    this.created = decodeDate(record.created)
    this.lifetime = record.lifetime ?? 0
    this.blocked = record.blocked ?? false
    this.archived = record.archived ?? false
    this.archivedDate = decodeDate(record.archivedDate)
    // An answer may be older than the user's last look.
    this.viewed ||= record.viewed ?? false
    this.radius = record.radius || this.radius
    if (record.price) this.price = Math.ceil((record.price.basePrice ?? 0) / 100)
  }

  /** For forms: what a new advertisement takes over from this one. */
  clone(): AdvertisingNew {
    const { name, description, thumbnailMediaFile, videoFile, spaceId } = this
    return Object.assign(new AdvertisingNew(), { name, description, thumbnailMediaFile, videoFile, spaceId })
  }

  setThumbnailFile(file?: Wire.AdvertisingMediaFile): void {
    this.thumbnailMediaFile = file && upright(file)
  }

  setVideoFile(file?: Wire.AdvertisingMediaFile): void {
    this.videoFile = file && upright(file)
  }

  /** A new one comes with a frame. */
  setVideo(file: Wire.AdvertisingMediaFile, frame: Wire.AdvertisingMediaFile): void {
    this.setVideoFile(file)
    this.tempThumbnailFile = upright(frame)
  }

  /** The frame has its orientation already. */
  takeFrameAsCover(): void {
    this.thumbnailMediaFile = this.tempThumbnailFile
  }

  clearVideo(): void {
    this.videoFile = undefined
    this.tempThumbnailFile = undefined
  }

  setViewed(): void {
    this.viewed = true
  }
}
