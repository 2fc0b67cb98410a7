/*
 * Supplies sample posts in the shape the server sends, and fills a store with comments on two of
 * them. Small builders supply the defaults, and each sample states only what makes it different.
 * The ids tie the parts together: `discuss` looks up posts by the ids used in `posts`, and its
 * comments name their author by the id of `vera`.
 */
import { runInAction } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'

const photos: string[] = [
  require('../../../backend/media/posts/01.jpg').uri,
  require('../../../backend/media/posts/02.jpg').uri,
  require('../../../backend/media/posts/03.jpg').uri,
]
const avatar: string = require('../../../backend/media/places/bakery_avatar.jpg').uri
/**
 * Spread into the `video` attachment below, so the keys must match the fields of an attachment.
 */
const ride = {
  original: require('../../../backend/media/videos/ride.mp4'),
  cover: require('../../../backend/media/videos/ride.jpg').uri,
}

/**
 * Pictures repeat after the third, so `photo(3)` shows the first one again under the id `photo3`.
 * The size is what the caller states and isn't read from the picture: `photo(1, 900, 600)` counts
 * as landscape.
 */
const photo = (at: number, width = 900, height = 900): Wire.PostAttachment => ({
  id: `photo${at}`,
  original: photos[at % photos.length],
  mime_type: 'image/jpeg',
  width,
  height,
  timestamp: at,
})

const video: Wire.PostAttachment = {
  id: 'video',
  ...ride,
  mime_type: 'video/mp4',
  duration: 6,
  width: 720,
  height: 720,
}

const bakery: Wire.Space = {
  id: 'bakery',
  type: 'community',
  name: 'The small bakery on the corner of Lantern Street',
  avatar,
  is_public: true,
}
const vera: Wire.Space = { id: 'vera', type: 'self_employed', name: 'Vera Lind', is_public: true }

const date = '2026-12-24T10:00:00Z'
/**
 * `values` comes last and replaces whole fields, without merging: passing `data` would drop the
 * default date.
 */
const post = (id: string, values: Partial<Wire.Post>): Wire.Post => ({
  id,
  type: 'regular',
  space: bakery,
  inserted_at: date,
  data: { date },
  ...values,
})

/** A page that is there wherever the samples are drawn. */
const page = `${globalThis.location?.origin}/`

const long = `Fresh rolls from six, cinnamon knots from eight, and on Sundays a table in the yard for everybody who \
brings a cup. @vera plays the accordion. The way to us: ${page} and questions to \
bread@lindhaven.example. Whoever comes before seven may choose the music, and whoever comes after ten gets what is left.`

/** A post of each kind. */
export const posts = {
  'long text': post('9', {
    description: long,
    mentions: [{ term: '@vera', space: vera }],
    attachments: [photo(0), photo(1, 900, 600), photo(2)],
    likes_count: 12,
    liked: true,
    reposts_count: 3,
  }),
  video: post('8', { space: vera, description: 'На велосипеде вдоль озера', attachments: [video] }),
  repost: post('7', {
    type: 'repost',
    space: vera,
    original_post: post('3', { description: 'نخبز الخبز كل صباح', attachments: [photo(1, 900, 600)] }),
  }),
  'gone repost': post('6', { type: 'repost', space: { ...bakery, membership: { id: '1', role: 'owner' } } }),
  text: post('5', { space: vera, description: 'Does anybody have a ladder?' }),
} satisfies Record<string, Wire.Post>

/** What others have said about the posts that are there. */
export const discuss = ({ spaces, entityComments, posts }: Root): void =>
  runInAction(() => {
    // Comes first because the comments below carry only the id of this space.
    spaces.addFromApi(vera)
    // These are the long text and the short one. The comment on '9' quotes 120 characters of
    // `long`; on '5' the slice is empty and only the first sentence remains.
    for (const id of ['9', '5']) {
      posts.get(id)?.setCommentsCount(4)
      entityComments.open(id).setFromApi([
        {
          comment_id: 1,
          space_id: 'vera',
          comment: `I come every Sunday. ${long.slice(0, id === '9' ? 120 : 0)}`,
        },
      ])
    }
  })
