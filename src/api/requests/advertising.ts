import type { FilePart } from '../../platform/http'
import { UserCash } from '../records/account'
import {
  Advertising,
  AdvertisingMediaFile,
  AdvertisingPrice,
  AdvertisingViewedData,
  type CreateAdvertisingParams,
  Payment,
  PaymentPackage,
  Transaction,
} from '../records/advertising'
import { anything } from '../records/shape'
import { form, many, monetization, nothing, one, optional, path, request, v1 } from '../request'

type ById = { id: string }

/** Paid advertising, its media and viewers, and the points that pay for it. */
export const advertisingRequests = {
  getAdvertisingStories: request(
    ({ lat, lng, radius }: { lat: number; lng: number; radius: number }) =>
      monetization.get(path`/advertising/story/distribution?lat=${lat}&lng=${lng}&radius=${radius}`),
    many(Advertising),
  ),
  getMyAdvertisingList: request(() => monetization.get('/advertising/story/list'), many(Advertising)),
  getAdvertisingStory: request(
    ({ id }: ById) => monetization.get(path`/advertising?id=${id}`),
    one(Advertising),
  ),
  archiveAdvertising: request(
    ({ id }: ById) => monetization.post(path`/advertising/archive?id=${id}`),
    nothing,
  ),
  uploadMedia4Advertising: request(
    ({ attachment }: { attachment: FilePart }) =>
      monetization.post('/content/upload', form({ file: attachment })),
    one(AdvertisingMediaFile),
  ),
  getVideoPreview4Advertising: request(
    ({ mediaFileId }: { mediaFileId: string }) =>
      monetization.get(path`/content/video/preview?mediaFileId=${mediaFileId}&start=1`),
    one(AdvertisingMediaFile),
  ),
  getAdvertisingPrice: request(
    ({ lifetime, radius }: { lifetime: number; radius: number }) =>
      monetization.ask('/advertising/story/price', { lifetime, radius }),
    one(AdvertisingPrice),
  ),
  createAdsStory: request(
    (story: CreateAdvertisingParams) => monetization.post('/advertising/story', story),
    optional(Advertising),
  ),
  setAdvertisingViewed: request(
    ({ id }: ById) => monetization.post(path`/advertising/viewed?id=${id}`),
    nothing,
  ),
  getAdvertisingViewed: request(
    ({ id }: ById) => monetization.get(path`/advertising/viewed?id=${id}`),
    many(AdvertisingViewedData),
  ),

  getUserCash4Ads: request(
    () => monetization.get('/cash/accounts'),
    answer => many(UserCash)(answer).at(0),
  ),
  getTransactions: request(
    ({ id }: ById) => v1.get(path`/users/me/cash_accounts/${id}/transactions`),
    many(Transaction),
  ),
  getAvailableGateways: request(() => monetization.get('/payment/gateways'), many(anything)),
  getPaymentPackages: request(() => monetization.get('/payment/packages'), many(PaymentPackage)),
  createNewPayment: request(
    ({ paymentPackageId }: { paymentPackageId: string }) =>
      monetization.post('/payment', { paymentPackageId }),
    one(Payment),
  ),
}
