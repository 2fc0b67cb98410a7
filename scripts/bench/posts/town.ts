import type { Wire } from '../../../src/api/ServerTypes'

/** So many posts of the feed differ; then they begin again under other ids. */
export const KINDS = 10

const words = 'Fresh rolls from six and a table in the yard for everybody who brings a cup of their own '
const shapes = [
  [900, 900],
  [900, 600],
  [600, 900],
  [900, 500],
] as const

const attachments = (at: number): Wire.PostAttachment[] => {
  if (at % KINDS === 9)
    return [
      {
        id: `${at}`,
        original: '/ride.mp4',
        cover: '/post.jpg?ride',
        mime_type: 'video/mp4',
        duration: 6,
        width: 720,
        height: 720,
      },
    ]
  return Array.from({ length: [1, 3, 0, 1, 10][at % 5] ?? 0 }, (_, place) => {
    const [width, height] = shapes[(at + place) % shapes.length] ?? shapes[0]
    const original = `/post.jpg?${(at + place) % 40}`
    return { id: `${at}-${place}`, original, mime_type: 'image/jpeg', width, height, timestamp: place }
  })
}

const date = '2026-12-24T10:00:00Z'

/** Texts of one to many lines, up to ten photos of every shape, and a video in every tenth post. */
export const postOf = (at: number): Wire.Post => ({
  id: `${100_000 - at}`,
  type: 'regular',
  description: words.repeat((at % KINDS) / 2 + 1),
  space: {
    id: `${at % 50}`,
    type: at % 2 ? 'community' : 'self_employed',
    name: `The Slow Readers ${at % 50}`,
    avatar: `/avatar.jpg?${at % 50}`,
    is_public: true,
  },
  attachments: attachments(at),
  inserted_at: date,
  data: { date },
  likes_count: at % 30,
  liked: at % 3 === 0,
})
