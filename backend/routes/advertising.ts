/*
 * Sells and shows advertisements that reach a circle around a point, and keeps the pictures and
 * videos they use. Files are uploaded first and get ids; creating an advertisement then refers to
 * those ids, computes the price on the server and charges the author before it is stored. Readers
 * are offered the running advertisements near them and report what they viewed, which the author
 * can look up. Price, radius and distance work in seconds and metres.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { list, number, record, text } from '../../src/api/records/shape.ts'
import { mediaPath } from '../address.ts'
import { bare, forbidden, invalid, notFound, nothing } from '../http/answers.ts'
import { forUsers, type UserAsk } from '../http/router.ts'
import { measure } from '../measure.ts'
import { coverFor } from '../pictures.ts'
import { type Advertising, find } from '../state.ts'
import { distance, pointOf } from '../town/geo.ts'
import { advertisingOf, isRunning } from '../views/advertising.ts'
import { personOf } from '../views/people.ts'
import { isAdmin } from '../views/spaces.ts'
import { cashAccountOf, spend } from './payments.ts'

const Reach = record({ lifetime: number, radius: number })
const Story = record({
  name: text,
  description: text,
  lifetime: number,
  radius: number,
  mediaFileIds: list(text),
  previewFileId: text,
  spaceId: text,
  lat: number,
  lng: number,
})

/** Half a point for each hour and kilometre; every square kilometre holds a few more people. */
const priceOf = ({ lifetime = 0, radius = 0 }: { lifetime?: number; radius?: number }) => {
  // For 7200 seconds and 3000 metres this gives 2 hours and 3 kilometres: 9 * 14 + 2 * 6 = 138
  // views, 28 of them business views, and a base price of 2 * 3 * 50 = 300.
  const [hours, kilometres] = [lifetime / 3600, radius / 1000]
  const views = Math.round(kilometres ** 2 * 14 + hours * 6)
  return { basePrice: Math.round(hours * kilometres * 50), views, viewsBusiness: Math.round(views / 5) }
}

const adNamed = ({ state, query }: UserAsk): Advertising => {
  const ad = find(state, 'ads', query.get('id'))
  if (!ad) throw notFound()
  return ad
}

/**
 * The lookup comes first, so an unknown id answers not found, and forbidden means that the
 * advertisement exists but belongs to someone else.
 */
const ownAd = (ask: UserAsk): Advertising => {
  const ad = adNamed(ask)
  if (ad.authorId !== ask.user.id) throw forbidden()
  return ad
}

const create = ({ backend, state, json, user }: UserAsk): Advertising => {
  const story = Story(json) ?? {}
  const { name, spaceId = '', mediaFileIds = [], previewFileId, lifetime, radius } = story
  if (!name?.trim()) throw invalid({ name: "can't be blank" })
  // Zero is refused like a missing value; either one would make the price 0.
  if (!lifetime || !radius) throw invalid({ radius: 'is invalid' })
  if (!isAdmin(state, spaceId, user)) throw forbidden()
  // The preview counts as a file here, so one file of either kind is enough, but every id named
  // has to be known.
  const files = [...mediaFileIds, ...(previewFileId ? [previewFileId] : [])]
  if (!files.length || !files.every(id => find(state, 'media_files', id)))
    throw invalid({ mediaFileIds: 'are invalid' })
  const { basePrice } = priceOf(story)
  const space = find(state, 'spaces', spaceId)
  // The story is spread first so that the fields below win over what was sent. A latitude or
  // longitude that is missing or 0 is taken from the space, and is 0 if the space has none.
  const ad: Advertising = {
    ...story,
    id: backend.newId(),
    authorId: user.id,
    price: { basePrice },
    created: new Date().toISOString(),
    // Without a cover of its own, an advertisement shows its picture.
    previewFileId: previewFileId ?? mediaFileIds[0],
    lat: story.lat || space?.lat || 0,
    lng: story.lng || space?.lng || 0,
    paid: true,
    blocked: false,
    archived: false,
  }
  // Charging comes before storing: if it throws, no advertisement is left behind unpaid. The price
  // comes from priceOf, not from the request.
  spend(backend, user, basePrice, ad.id)
  state.ads.push(ad)
  return ad
}

export const advertisingRoutes = forUsers('/core/monetization-api/v1', {
  /** Advertisements of others whose reach includes the reader. */
  'GET /advertising/story/distribution': ({ state, query, user }) => {
    const from = pointOf(query.get('lat'), query.get('lng'))
    const reaches = ({ lat, lng, radius = 0 }: Advertising) => {
      // Without a usable position the distance is infinite, so no advertisement with a finite
      // radius reaches the reader.
      const away = from ? distance(from, { lat, lng }) : Number.POSITIVE_INFINITY
      // Both circles have to hold: at 800 metres, an advertisement with radius 1000 is still left
      // out when the reader asks for 500. A missing radius in the query counts as 0.
      return away <= radius && away <= Number(query.get('radius'))
    }
    const ads = state.ads.filter(ad => isRunning(ad) && !ad.blocked && ad.authorId !== user.id && reaches(ad))
    return bare(ads.map(ad => advertisingOf(state, ad, user)))
  },
  'GET /advertising/story/list': ({ state, user }) =>
    bare(state.ads.filter(({ authorId }) => authorId === user.id).map(ad => advertisingOf(state, ad, user))),
  'GET /advertising': ask => bare(advertisingOf(ask.state, adNamed(ask), ask.user)),
  'POST /advertising/story/price': ({ json }) =>
    bare(priceOf(Reach(json) ?? {}) satisfies Wire.AdvertisingPrice),
  'POST /advertising/story': ask => bare(advertisingOf(ask.state, create(ask), ask.user)),
  'POST /advertising/archive': ask => {
    // ownAd runs before anything is assigned, so a stranger's request changes nothing. Archiving
    // again renews the date.
    Object.assign(ownAd(ask), { archived: true, archivedDate: new Date().toISOString() })
    return nothing()
  },

  'POST /advertising/viewed': ask => {
    const view = { content_id: adNamed(ask).id, user_id: ask.user.id }
    const { ad_views } = ask.state
    // A user counts once for each advertisement, however often the view is reported.
    const known = ad_views.some(one => one.content_id === view.content_id && one.user_id === view.user_id)
    if (!known) ad_views.push(view)
    return nothing()
  },
  'GET /advertising/viewed': ask => {
    const views = ask.state.ad_views.filter(({ content_id }) => content_id === ownAd(ask).id)
    return bare(
      views.map(({ user_id }): Wire.AdvertisingViewedData => {
        const { first_name, last_name, avatar, profile_space } = personOf(ask.state, user_id)
        return {
          id: user_id,
          firstName: first_name,
          lastName: last_name,
          avatar,
          profileSpaceId: profile_space?.id,
          profileSpaceProfession: profile_space?.profession,
        }
      }),
    )
  },

  'POST /content/upload': ({ backend, state, form }) => {
    const file = form.file('file')
    if (!file) throw invalid({ file: "can't be blank" })
    const storageUri = mediaPath(backend.keep(file))
    const stored = { id: backend.newId(), filename: file.name, storageUri, ...measure(file), rotate: 0 }
    state.media_files.push(stored)
    return bare(stored satisfies Wire.AdvertisingMediaFile)
  },
  /** Nothing here can cut a frame out of a video; every video gets the same picture. */
  'GET /content/video/preview': ({ backend, state, query }) => {
    const video = find(state, 'media_files', query.get('mediaFileId'))
    if (!video) throw notFound()
    const storageUri = mediaPath(coverFor())
    // The frame is stored as a media file of its own, because create accepts a previewFileId only
    // if it is found there. Each request adds another one.
    const frame = {
      id: backend.newId(),
      filename: 'frame.jpg',
      storageUri,
      width: 1080,
      height: 1920,
      rotate: 0,
    }
    state.media_files.push(frame)
    return bare(frame satisfies Wire.AdvertisingMediaFile)
  },

  'GET /cash/accounts': ({ state, user }) => bare([cashAccountOf(state, user)]),
})
