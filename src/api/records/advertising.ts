/*
 * Cleans advertisements, their files, prices and viewers as they arrive, and types the parameters
 * for creating one. Members are checked one at a time, so a bad value costs only itself, while an
 * advertisement, file or viewer without an id is dropped whole.
 */
import { entity, flag, list, number, type Of, record, text, time } from './shape.ts'
import { Space } from './spaces.ts'

export const AdvertisingMediaFile = entity({
  filename: text,
  storageUri: text,
  s3Url: text,
  width: number,
  height: number,
  rotate: number,
})
export type AdvertisingMediaFile = Of<typeof AdvertisingMediaFile>

/**
 * A preview file without an id leaves `previewFile` absent, and such a media file is missing from
 * the list. Times may arrive as text or milliseconds: 1900000000000 is read as
 * 2030-03-17T17:46:40.000Z.
 */
export const Advertising = entity({
  authorId: text,
  name: text,
  description: text,
  previewFile: AdvertisingMediaFile,
  mediaFiles: list(AdvertisingMediaFile),
  spaceId: text,
  space: Space,
  currentViews: number,
  paid: flag,
  created: time,
  blocked: flag,
  lifetime: number,
  archived: flag,
  archivedDate: time,
  viewed: flag,
  radius: number,
  price: record({ basePrice: number }),
})
export type Advertising = Of<typeof Advertising>

/**
 * Numbers may arrive as text: "12" becomes 12, while "twelve" leaves the member absent.
 */
export const AdvertisingPrice = record({ basePrice: number, views: number, viewsBusiness: number })
export type AdvertisingPrice = Of<typeof AdvertisingPrice>

export interface CreateAdvertisingParams {
  name: string
  description: string
  /** In seconds. */
  lifetime: number
  /** In metres. */
  radius: number
  /**
   * Files are sent by id only, though an `Advertising` brings them whole.
   */
  mediaFileIds: string[]
  previewFileId?: string
  spaceId: string
  useLevelDiscount: boolean
  lat: number
  lng: number
}

/** Somebody who has seen an advertisement. */
export const AdvertisingViewedData = entity({
  firstName: text,
  lastName: text,
  avatar: text,
  profileSpaceId: text,
  profileSpaceProfession: text,
})
export type AdvertisingViewedData = Of<typeof AdvertisingViewedData>
