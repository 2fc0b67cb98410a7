import { makeAutoObservable } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { list, number, record, text } from '../../api/records/shape'
import { Wire } from '../../api/ServerTypes'
import Analytics from '../../core/Analytics'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { debounced } from '../../core/debounced'
import { unattended } from '../../core/operations/operations'
import { strings } from '../../translations'
import { isEqual } from '../../utils/isEqual'
import { parseJson } from '../../utils/parseJson'
import type { Typed } from '../kit/EditDrafts'
import { fieldOf } from '../kit/fields'
import type { ProxyField } from '../kit/ProxyField'
import type { Location } from '../Location'
import { SavedMedia } from '../media/savedMedia'
import { pointsText } from '../points/pointsText'
import type { Space } from '../spaces/Space'
import { AdPurchase } from './AdPurchase'
import { AdsPreviewController } from './AdsPreviewController'
import { AdUpload } from './AdUpload'
import type { AdvertisingNew } from './AdvertisingNew'
import { type AdvertisingTerms, PriceQuote } from './PriceQuote'

/** Milliseconds without a move, after which the price of what the sliders show is asked for. */
const QUIET = 300
/** Milliseconds after which somebody may have looked at the preview. A tap before was meant for the form's button. */
const GLANCE = 700

/** Why nothing was paid, though nobody has refused it. */
const NO_PLACE = 'no place'
const NEW_PRICE = 'new price'

/** What outlives the process. */
const Draft = record({
  name: text,
  description: text,
  photo: Wire.AdvertisingMediaFile,
  video: Wire.AdvertisingMediaFile,
  /** What the form shows of the video. */
  frame: Wire.AdvertisingMediaFile,
  radius: number,
  lifetime: number,
  /** The photo and the video that were still on their way. */
  missing: list(SavedMedia),
})

/** Makes a new advertisement, perhaps out of an earlier one. */
export class AdsCreateOrEditForm {
  readonly sourceAds: AdvertisingNew
  readonly advertising: AdvertisingNew
  radiusInMeters = 3000
  /** In seconds. */
  lifetime = 24 * 3600
  readonly quote = new PriceQuote()
  /** What the user has seen and gone on with, in points. */
  agreedPrice = 0
  private agreedAt = Number.NEGATIVE_INFINITY
  /** It is being created. */
  sending = false
  /** It is paid for, and its screens have nothing more to do. */
  isCreated = false
  /** Plays it as others will see it. */
  readonly previewCtrl: AdsPreviewController
  readonly photo: AdUpload
  readonly video: AdUpload
  readonly nameField: ProxyField
  readonly descriptionField: ProxyField
  private readonly purchase: AdPurchase
  private readonly loadPriceAndCoverageDebounced = debounced(() => unattended(this.getPrice()), QUIET)

  /** `what` names what is made here, however often it is begun. */
  constructor(source: AdvertisingNew, what = '') {
    this.sourceAds = source
    this.purchase = new AdPurchase(what)
    this.advertising = source.clone()
    this.radiusInMeters = source.radius || this.radiusInMeters
    this.lifetime = Math.round(source.lifetime) || this.lifetime
    this.previewCtrl = new AdsPreviewController(this.advertising)
    this.previewCtrl.setSingleMode()
    this.previewCtrl.setPreviewMode()
    this.photo = new AdUpload('photo', this.advertising.setThumbnailFile)
    this.video = new AdUpload('video', file => this.takeVideo(file))
    makeAutoObservable<this, 'purchase' | 'loadPriceAndCoverageDebounced'>(
      this,
      { purchase: false, loadPriceAndCoverageDebounced: false },
      { autoBind: true },
    )
    this.nameField = fieldOf(this.advertising, 'name', {
      validator: name => (name ? undefined : strings('verification.require.error')),
    })
    this.descriptionField = fieldOf(this.advertising, 'description')
  }

  get title(): string {
    return strings('common.advertising.add')
  }

  get radiusInKilometers(): number {
    return this.radiusInMeters / 1000
  }

  get lifetimeInHours(): number {
    return this.lifetime / 3600
  }

  private get terms(): AdvertisingTerms {
    return { radius: this.radiusInMeters, lifetime: this.lifetime }
  }

  /** The price is that of what the sliders show. */
  get isPriced(): boolean {
    return !this.quote.loading && this.quote.isFor(this.terms)
  }

  /** Whoever may have paid already lacks nothing: they go on, and hear whether they have. */
  get isEnoughCash(): boolean {
    const { cash } = appProvider.application.model.profile
    return cash.defined && (cash.balance >= this.quote.price || this.purchase.isUncertain)
  }

  get previewFile(): Wire.AdvertisingMediaFile | undefined {
    return this.advertising.thumbnailMediaFile ?? this.advertising.videoFile
  }

  get isValid(): boolean {
    return this.nameField.isValid && this.previewFile !== undefined
  }

  get isUploading(): boolean {
    return this.photo.isBusy || this.video.isBusy
  }

  /** Nobody pays for an advertisement whose video has stayed behind. */
  get canContinue(): boolean {
    const isComplete = this.isValid && !this.isUploading && !this.video.unsent
    return isComplete && this.isPriced && this.isEnoughCash
  }

  /** The user has done their part, and what is missing is on its way. */
  get isWaiting(): boolean {
    return this.nameField.isValid && (this.isUploading || (this.isValid && this.quote.loading))
  }

  get hasChanges(): boolean {
    if (this.isCreated) return false
    const [before, now] = [this.sourceAds, this.advertising].map(ad => [
      ad.name,
      ad.description,
      ad.thumbnailMediaFile?.id,
      ad.videoFile?.id,
    ])
    const isPicked = this.isUploading || this.photo.unsent || this.video.unsent
    return Boolean(isPicked) || !before?.every((value, at) => isEqual(value, now?.[at]))
  }

  get typed(): Typed {
    if (!this.hasChanges) return []
    const { name, description, thumbnailMediaFile, videoFile, tempThumbnailFile } = this.advertising
    const files = { photo: thumbnailMediaFile, video: videoFile, frame: tempThumbnailFile }
    const terms = { radius: this.radiusInMeters, lifetime: this.lifetime }
    const missing = [this.photo, this.video].map(upload => upload.missing ?? {})
    const draft = { name, description, ...files, ...terms, missing }
    return [{ name: 'advertisement', value: JSON.stringify(draft) }]
  }

  typeAgain([typed]: Typed): void {
    const draft = Draft(parseJson(typed?.value ?? ''))
    if (!draft) return
    const { name = '', description = '', photo, video, frame, radius, lifetime, missing = [] } = draft
    const files = { thumbnailMediaFile: photo, videoFile: video, tempThumbnailFile: frame }
    Object.assign(this.advertising, { name, description, ...files })
    this.radiusInMeters = radius || this.radiusInMeters
    this.lifetime = lifetime || this.lifetime
    for (const [at, upload] of [this.photo, this.video].entries()) void upload.findAgain(missing[at])
  }

  get space(): Space | undefined {
    return this.advertising.space
  }

  /** Where people are shown it: around the space, or around the user if it is their own page. */
  get adsStoryLocation(): Location | undefined {
    const { geoPosition } = appProvider.application.model
    return this.space?.isOwnSpace ? geoPosition.lastPosition : this.space?.location
  }

  /** As the server takes it. There is none without a place. */
  get adsStory(): Wire.CreateAdvertisingParams | undefined {
    const { advertising, adsStoryLocation: place, previewFile } = this
    const { name, description, spaceId, videoFile, thumbnailMediaFile } = advertising
    if (!place?.defined) return undefined
    return {
      name,
      description,
      lifetime: this.lifetime,
      radius: this.radiusInMeters,
      mediaFileIds: [videoFile, thumbnailMediaFile].flatMap(file => file?.id ?? []),
      spaceId,
      useLevelDiscount: true,
      lat: place.latitude,
      lng: place.longitude,
      ...(previewFile && { previewFileId: previewFile.id }),
    }
  }

  setRadius(kilometres: number): void {
    this.radiusInMeters = kilometres * 1000
    this.loadPriceAndCoverageDebounced()
  }

  setLifetime(hours: number): void {
    this.lifetime = hours * 3600
    this.loadPriceAndCoverageDebounced()
  }

  /** Without an answer the last price stays, which no longer counts. */
  getPrice(): Promise<void> {
    return appProvider.application.getAdvertisingPrice(this.quote, this.terms)
  }

  /** The server cuts the picture that is offered as the cover. */
  private async takeVideo(video: Wire.AdvertisingMediaFile): Promise<void> {
    const { getAdsVideoPreview, modal, model, showAdvertisingChooseCoverageModal } = appProvider.application
    const frame = await getAdsVideoPreview(video.id)
    this.advertising.setVideo(video, frame)
    // Whoever has closed this form may be filling in another one.
    const shown = model.appCtrl?.currentRoute?.params as { form?: unknown } | undefined
    const isInSight = shown?.form === this && !modal.isVisible
    if (isInSight && !this.advertising.thumbnailMediaFile && !this.photo.isBusy)
      showAdvertisingChooseCoverageModal(this)
  }

  /** With the video goes its cover. */
  clearVideo(): void {
    this.advertising.clearVideo()
    this.clearThumbnail()
  }

  clearThumbnail(): void {
    this.advertising.setThumbnailFile(undefined)
  }

  /** Leads on to what is missing, or to the preview, where the price that is shown now is agreed to. */
  onContinue(): void {
    const app = appProvider.application
    const { videoFile, thumbnailMediaFile } = this.advertising
    if (!this.canContinue) return
    if (!this.space?.isOwnSpace && !this.adsStory) this.explainPlace()
    else if (videoFile && !thumbnailMediaFile) app.showAdvertisingChooseCoverageModal(this)
    else {
      this.agreedPrice = this.quote.price
      this.agreedAt = performance.now()
      app.navigateToAdvertisingPreviewNew(this)
    }
  }

  /** For a touch on a button that does not lead on yet. */
  explainMissing(): void {
    const { getUserCash4Ads, model, showRefusal, showSnackMessage } = appProvider.application
    const { photo, video } = this
    this.nameField.markAsDirty()
    if (video.unsent) void video.send(video.unsent)
    else if (!this.previewFile && photo.unsent) void photo.send(photo.unsent)
    else if (!this.previewFile && !this.isUploading) showSnackMessage(strings('verification.photo.error'))
    else if (!this.isPriced && !this.quote.loading) void this.getPrice().catch(showRefusal)
    else if (!this.isEnoughCash) {
      const advice = strings('advertising.point.add.notification')
      showSnackMessage(advice)
      // They may have come since.
      unattended(
        getUserCash4Ads().then(() => (this.isEnoughCash ? model.snacksCtrl.hide(advice) : undefined)),
      )
    }
  }

  /** Pays for it and leaves its screens. */
  async onCreate(): Promise<void> {
    if (this.sending || this.isCreated || performance.now() - this.agreedAt < GLANCE) return
    const { reloadAfterPaying, sendForm } = appProvider.application
    await sendForm(this, this.pay, this.explain)
    reloadAfterPaying()
  }

  private async pay(): Promise<void> {
    const story = await this.placedStory()
    if (!story) throw new ApiError(NO_PLACE)
    this.celebrate(await this.purchase.run(story, this.checkPrice))
  }

  private explain(error: ApiError): void {
    const { isFormOnTop, model, navigateBack, reasonOf, tellRefusal } = appProvider.application
    if (error.code === NO_PLACE) this.explainPlace()
    else if (error.code === NEW_PRICE) {
      // The form tells what it costs now.
      if (model.appCtrl?.currentScreen === AppScreens.AdvertisingPreviewNew && isFormOnTop(this))
        navigateBack()
      tellRefusal(this, `${strings('advertising.price.changed')} ${pointsText(this.quote.price)}`)
    } else tellRefusal(this, reasonOf(error))
  }

  /** Whoever makes advertising for their own page is asked where they are. */
  private async placedStory(): Promise<Wire.CreateAdvertisingParams | undefined> {
    const { findUser } = appProvider.application
    const isPlaced =
      !this.space?.isOwnSpace || (await findUser(strings('advertising.place.profile')))?.defined
    return isPlaced ? this.adsStory : undefined
  }

  private explainPlace(): void {
    const { modal, model, showSnackMessage } = appProvider.application
    if (!this.space?.isOwnSpace) showSnackMessage(strings('advertising.place.space'))
    // Whoever lets the device be found has heard already that it takes too long.
    else if (!modal.isVisible && !model.geoPosition.hasPermission)
      showSnackMessage(strings('advertising.place.profile'))
  }

  /** Prices may change while the user looks at the preview. */
  private async checkPrice(): Promise<void> {
    await this.getPrice()
    if (!this.isPriced || this.quote.price !== this.agreedPrice) throw new ApiError(NEW_PRICE)
  }

  private celebrate(result: 'created' | 'found'): void {
    const { closeForm, getMyAdvertisingList, model, showSnackMessage } = appProvider.application
    const { price } = this.quote
    this.isCreated = true
    Analytics.logPurchase({ amount: price })
    Analytics.setPaymentIdentify(price)
    Analytics.logAdCreated({
      ad_radius: this.radiusInMeters,
      ad_lifetime: this.lifetime,
      ad_initial_price: price,
      ad_points_off: model.profile.cash.balance - price,
      ad_promocode_off: 0,
    })
    Analytics.setAdCreatedIdentify()
    // The preview, and what lies below it.
    closeForm(this)
    closeForm(this)
    showSnackMessage(strings(result === 'found' ? 'advertising.add.found' : 'advertising.add.success'))
    unattended(getMyAdvertisingList())
  }

  setSending(sending: boolean): void {
    this.sending = sending
    // What is being paid for stands still.
    this.previewCtrl.clock.hold('paying', sending)
  }

  finish(): void {
    this.photo.destroy()
    this.video.destroy()
  }
}
