import type { Route } from '@playwright/test'

export interface Pair {
  /** How often both are measured: the shorter the work, the more it varies. */
  rounds: number
  /** What the library shows by itself. */
  alone: string
  /** What the page finds at other addresses, after so many milliseconds. */
  answers: Record<string, Parameters<Route['fulfill']>[0] & { delay?: number }>
  /** Takes many minutes, so only whoever names it gets it. */
  isLong?: boolean
  /** It draws in three dimensions. Without a graphics card that slows everything else down. */
  isDrawn?: boolean
}

const kept = { 'Cache-Control': 'max-age=3600' }
const avatar: Pair['answers'] = { '**/avatar.jpg*': { path: 'backend/media/people/01.jpg', headers: kept } }
const feed: Pair['answers'] = {
  ...avatar,
  '**/post.jpg*': { path: 'backend/media/posts/01.jpg', headers: kept },
  '**/ride.mp4': { path: 'backend/media/videos/ride.mp4' },
}

/**
 * What is measured beside its library, by the name of a folder here. The page in that folder shows the
 * application's part or, with `?alone`, the library, and offers the same steps for both.
 */
export const pairs: Record<string, Pair> = {
  lists: { rounds: 3, alone: 'plain texts', answers: avatar },
  posts: { rounds: 3, alone: 'plain texts', answers: feed },
  allPosts: { rounds: 1, alone: 'plain texts', answers: feed, isLong: true },
  page: { rounds: 5, alone: 'an empty screen, or the same posts without a header', answers: avatar },
  chats: { rounds: 5, alone: 'plain texts', answers: avatar },
  stories: {
    rounds: 5,
    alone: 'an image element',
    // Both wait for the picture, as on a phone with a good connection.
    answers: { '**/story.jpg*': { path: 'backend/media/stories/01.jpg', headers: kept, delay: 100 } },
  },
  map: {
    rounds: 7,
    alone: 'the same points',
    isDrawn: true,
    answers: {
      // Nothing but the markers is measured, so there is no ground to draw.
      '**/map/style.json': {
        json: { version: 8, sources: {}, layers: [{ id: 'land', type: 'background' }] },
      },
      '**/mapWorker.mjs*': { path: 'public/mapWorker.mjs' },
    },
  },
}
