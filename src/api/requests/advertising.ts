/*
 * Covers the life of an advertisement: uploading its media, asking its price, creating, showing,
 * archiving and counting views. Media goes first, since the id that the upload answers with is
 * what a new advertisement refers to. Lists decode to an empty array when the answer is no list,
 * but throw when it is unreadable.
 */
import type { FilePart } from '../../platform/http'
import {
  Advertising,
  AdvertisingMediaFile,
  AdvertisingPrice,
  AdvertisingViewedData,
  type CreateAdvertisingParams,
} from '../records/advertising'
import { form, many, monetization, nothing, one, optional, path, request, unasked } from '../request'

type ById = { id: string }

/**
 * Ids go through the `path` tag, so an id such as `a&b` becomes `a%26b` and cannot add a
 * parameter. `getAdvertisingPrice` uses `ask`: it is a POST, yet marked as a read because it
 * changes nothing.
 */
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
    ({ id }: ById) => unasked(monetization.post(path`/advertising/viewed?id=${id}`)),
    nothing,
  ),
  getAdvertisingViewed: request(
    ({ id }: ById) => monetization.get(path`/advertising/viewed?id=${id}`),
    many(AdvertisingViewedData),
  ),
}
