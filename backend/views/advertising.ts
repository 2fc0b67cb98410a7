/*
 * Turns stored advertisements into the records that clients receive. Ids of files and spaces are
 * looked up in the state and replaced by what they stand for, and views are counted anew on each
 * call. An advertisement's lifetime counts in seconds from its creation.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { mediaUrl } from '../address.ts'
import { type Advertising, find, type State, type User } from '../state.ts'
import { spaceOf } from './spaces.ts'

export const fileOf = (state: State, id: string | undefined) => find(state, 'media_files', id)

export const advertisingOf = (state: State, ad: Advertising, viewer: User): Wire.Advertising => {
  // The position and the file ids are taken out here so that "rest" does not carry them into the
  // answer.
  const { previewFileId, mediaFileIds = [], lat, lng, ...rest } = ad
  const space = find(state, 'spaces', ad.spaceId)
  const views = state.ad_views.filter(({ content_id }) => content_id === ad.id)
  // A media file that is not found drops out of the list and leaves no gap.
  return {
    ...rest,
    previewFile: fileOf(state, previewFileId),
    mediaFiles: mediaFileIds.flatMap(id => fileOf(state, id) ?? []),
    space: space && spaceOf(state, space, viewer),
    currentViews: views.length,
    viewed: views.some(({ user_id }) => user_id === viewer.id),
  }
}

/** Where points are accounted for, an advertisement looks like a post. */
export const advertisementPost = (state: State, ad: Advertising): Wire.Post => {
  // Without a picture, both cover and attachments stay undefined.
  const picture = fileOf(state, ad.previewFileId)
  const original = picture && mediaUrl(picture.storageUri ?? '')
  return {
    id: ad.id,
    description: ad.description || ad.name,
    inserted_at: ad.created,
    cover: original,
    attachments: picture && [
      { id: picture.id, original, mime_type: 'image/jpeg', width: picture.width, height: picture.height },
    ],
  }
}

/** An advertisement runs until its time is over or its owner ends it. */
export const isRunning = ({ archived, created, lifetime = 0 }: Advertising) =>
  !archived && Date.parse(created) + lifetime * 1000 > Date.now()
