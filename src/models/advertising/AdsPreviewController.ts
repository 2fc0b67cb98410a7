import { makeAutoObservable, observable, observableRef } from 'mobx'
import Analytics from '../../core/Analytics'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { ShowClock } from '../media/ShowClock'
import type { AdvertisingNew } from './AdvertisingNew'

/** Whoever has watched so much of a video has seen it. */
const ENOUGH = 0.75
/** Milliseconds for which the last picture of a video stays. */
const REST = 300

interface Cover {
  id: string
  media: string
}
const coverOf = ({ id, thumbnailUrl }: AdvertisingNew): Cover => ({ id, media: thumbnailUrl })

const isOffline = () => appProvider.application.model.appCtrl?.isOffline

/**
 * One run of the advertisement player: through those around the user, or for a single one. Its clock is held by
 * whatever keeps an advertisement from going on, be it a picture or a video.
 */
export class AdsPreviewController {
  ad: AdvertisingNew
  /** One alone, whose author looks at it: the server hears of no view. */
  singleAdsMode = false
  /** Otherwise it stands in a frame, as an example, and nothing follows. */
  fullScreen = true
  readonly clock = new ShowClock(() => this.moveToNextAds())
  /** How much of the video has been watched, from 0 to 1. */
  progressValue = 0
  /** Where the video is, in seconds. */
  position = 0
  hasEnded = false
  /** The video cannot be had, so the cover stands for it. */
  isBroken = false
  descriptionVisible = false
  private isOpen = false
  private readonly counted = observable.set<string>()

  constructor(ad: AdvertisingNew) {
    this.ad = ad
    makeAutoObservable(this, { ad: observableRef, clock: false }, { autoBind: true })
  }

  /** Nobody is led back to what they have seen, even while the server has not confirmed it. */
  private get order(): AdvertisingNew[] {
    return appProvider.application.model.ads.unviewed.filter(({ id }) => !this.counted.has(id))
  }

  /** After one that has been seen comes the first of those that have not. */
  get nextAd(): AdvertisingNew | undefined {
    return this.singleAdsMode ? undefined : this.order[this.order.indexOf(this.ad) + 1]
  }

  get previousAd(): AdvertisingNew | undefined {
    return this.singleAdsMode ? undefined : this.order[this.order.indexOf(this.ad) - 1]
  }

  get cover(): Cover {
    return coverOf(this.ad)
  }

  get nextCovers(): Cover[] {
    return this.nextAd ? [coverOf(this.nextAd)] : []
  }

  get isVideo(): boolean {
    return this.ad.videoUrl !== '' && !this.isBroken
  }

  get isPlaying(): boolean {
    return this.isOpen && this.isVideo && !this.hasEnded && this.clock.holds.size === 0
  }

  setSingleMode(): void {
    this.singleAdsMode = true
  }

  setPreviewMode(): void {
    this.fullScreen = false
  }

  /** The player is there. */
  open(): void {
    this.isOpen = true
    this.show(this.ad)
  }

  /** The player is gone: nothing follows any more. */
  close(): void {
    this.isOpen = false
    this.clock.stop()
  }

  moveToNextAds(): void {
    if (!this.isOpen || !this.fullScreen) return
    if (this.nextAd) this.show(this.nextAd)
    else this.leave()
  }

  moveToPreviousAds(): void {
    if (this.isOpen && this.fullScreen && this.previousAd) this.show(this.previousAd)
  }

  /** The user closes the player. */
  dismiss(): void {
    if (!this.isOpen) return
    const percent = Math.round(100 * (this.isVideo ? this.progressValue : this.clock.filled()))
    Analytics.logAdInteraction({ ad_interaction: 'dismiss' })
    if (this.ad.paid) {
      Analytics.logAdView({ ad_percent: percent })
      Analytics.setAdViewIdentify()
    } else {
      Analytics.logStoryView({ story_percent: percent })
      Analytics.setStoryViewIdentify()
    }
    this.leave()
  }

  /** The picture is there or did not come; only then does its time begin. Without a network it waits. */
  onPicture(id: string, isThere: boolean): void {
    if (id !== this.ad.id || this.ad.videoUrl || (!isThere && isOffline())) return
    this.clock.hold('loading', false)
    if (isThere) this.countView()
  }

  onVideoProgress(seconds: number, duration: number): void {
    if (!duration || this.hasEnded) return
    this.position = seconds
    this.progressValue = Math.max(this.progressValue, Math.min(1, seconds / duration))
    if (this.progressValue >= ENOUGH) this.countView()
  }

  onVideoEnd(): void {
    this.hasEnded = true
    this.progressValue = 1
    this.countView()
    this.clock.start(REST)
  }

  onVideoError(): void {
    if (isOffline()) return
    this.isBroken = true
    this.clock.start()
  }

  toggleDescriptionVisible(): void {
    this.descriptionVisible = !this.descriptionVisible
    this.clock.hold('reading', this.descriptionVisible)
  }

  stop(): void {
    // Another video takes the stage only from a player that is covered, and that stands still already.
  }

  private leave(): void {
    this.close()
    appProvider.application.navigateBack()
  }

  private show(ad: AdvertisingNew): void {
    this.ad = ad
    this.progressValue = 0
    this.position = 0
    this.hasEnded = false
    this.isBroken = false
    this.descriptionVisible = false
    this.clock.stop()
    this.clock.hold('reading', false)
    this.clock.hold('loading', !this.isVideo && ad.thumbnailUrl !== '')
    if (!this.isVideo) this.clock.start()
    if (!ad.space) void appProvider.application.getSpaceLazy(ad.spaceId)
  }

  /** Once in a run, however often the user comes by. */
  private countView(): void {
    const { id } = this.ad
    if (!this.fullScreen || this.singleAdsMode || this.counted.has(id)) return
    this.counted.add(id)
    unattended(appProvider.application.setAdvertisingViewed(id))
  }
}
