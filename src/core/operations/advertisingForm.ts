import { ApiError } from '../../api/ApiError'
import { processErrorMessage, type Wire } from '../../api/ServerTypes'
import { AdPurchase } from '../../models/advertising/AdPurchase'
import { AdsCreateOrEditForm } from '../../models/advertising/AdsCreateOrEditForm'
import { AdvertisingNew } from '../../models/advertising/AdvertisingNew'
import type { AdvertisingTerms, PriceQuote } from '../../models/advertising/PriceQuote'
import type { PickedMedia } from '../../models/media/PickedMedia'
import type { Space } from '../../models/spaces/Space'
import type { MediaKind } from '../../platform/mediaPicker/types'
import { strings } from '../../translations'
import { AppScreens } from '../AppScreens'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

/** Making an advertisement and paying for it. */
export const advertisingFormOperations = operations({
  async onCreateAdvertising(space: Space): Promise<void> {
    const source = Object.assign(new AdvertisingNew(), { spaceId: space.id })
    await this.navigateToAdvertisingForm(source, space)
  },

  /** Begins a new one with what an earlier one was like. */
  async onCopyAdvertising(space: Space, id: string): Promise<void> {
    const source = this.model.myAdsList.get(id)
    await (source ? this.navigateToAdvertisingForm(source, space) : this.onCreateAdvertising(space))
  },

  /**
   * Whether there are enough points can be told only to somebody whose balance is known. Whoever has paid already, and
   * never got the answer, hears that before anything else.
   */
  async navigateToAdvertisingForm(source: AdvertisingNew, { id, isWhole, location }: Space): Promise<void> {
    // Lists may not tell where a space is, and it is shown to the people around it.
    const place = isWhole || location.defined || this.getSpaceLazy(id, true)
    const { editDrafts } = this.model
    const what = `advertisement ${source.id} of ${id}`
    const isSending = editDrafts.find(what, AdsCreateOrEditForm)?.sending
    const purchase = new AdPurchase(what)
    const isMade = isSending ? false : purchase.isMade()
    await this.openAfter(Promise.all([isMade, this.getUserCash4Ads(), place]), ([isPaid]) => {
      this.modal.hide()
      if (isPaid) {
        purchase.setTold()
        editDrafts.recall(what)
        this.showSnackMessage(strings('advertising.add.found'))
        return
      }
      if (this.model.spaces.get(id)?.deleted) return this.showSnackMessage(strings('space.deleted'))
      const form = editDrafts.take(what, AdsCreateOrEditForm, source, what)
      // What is on its way asks for itself, and waits for no other answer than its own.
      if (!form.sending) unattended(form.getPrice())
      this.navigate(AppScreens.AdvertisingCreate, { form })
    }).catch(this.showRefusal)
  },

  /** Of several look-ups only the last one's answer counts. */
  async getAdvertisingPrice(quote: PriceQuote, terms: AdvertisingTerms): Promise<void> {
    const price = this.api.call('getAdvertisingPrice', terms)
    await loadInto(quote, price, answer => quote.setFromApi(terms, answer))
  },

  uploadAdsMedia(
    { url: uri, mime: type, filename: name }: PickedMedia,
    onProgress: (sent: number) => void,
  ): Promise<Wire.AdvertisingMediaFile> {
    return this.api.call(
      'uploadMedia4Advertising',
      { attachment: { uri, type, name } },
      { onProgress: (sent, total) => onProgress(total ? sent / total : 0) },
    )
  },

  /** A frame of a video that the server has. */
  getAdsVideoPreview(mediaFileId: string): Promise<Wire.AdvertisingMediaFile> {
    return this.api.call('getVideoPreview4Advertising', { mediaFileId })
  },

  explainUnsentMedia(kind: MediaKind, error: unknown): void {
    if (!ApiError.isApiError(error)) throw error
    const reason = processErrorMessage({ error, app: this })
    this.showSnackMessageWithCloseIcon(`${strings(`advertising.${kind}.unsent`)} ${reason}`)
  },

  createAdsStory(story: Wire.CreateAdvertisingParams): Promise<Wire.Advertising | undefined> {
    return this.api.call('createAdsStory', story)
  },

  /** What an attempt to pay has changed, whether or not its answer has come. */
  reloadAfterPaying(): void {
    this.getUserBalance()
    unattended(this.loadSpacesAdsStories())
  },

  navigateToAdvertisingPreviewNew(form: AdsCreateOrEditForm): void {
    this.navigate(AppScreens.AdvertisingPreviewNew, {
      form,
      titles: {
        headerLabel: strings('advertising.preview'),
        buttonLabel: strings('common.advertising.add'),
      },
    })
  },

  /** Whom the price reaches. */
  showAdvertisingDiapasonModal(quote: PriceQuote): void {
    this.modal.show(this.modalRenderers.advertisingDiapasonModal(this.modal, quote))
  },

  showAdvertisingChooseCoverageModal(form: AdsCreateOrEditForm): void {
    this.modal.show(this.modalRenderers.advertisingChooseCoverageModal(this.modal, form))
  },

  showAdvertisingMediaPreviewModal(form: AdsCreateOrEditForm, isVideo = false): void {
    this.modal.show(this.modalRenderers.advertisingMediaPreviewModal(this.modal, form, isVideo))
  },
})
