/*
 * Builds the news feeds from posts whose space is present, each feed adding its own test or order.
 * The feed of the user's own spaces is cut by page number, while the other three hand their limit
 * and "after" value to a shared pager that also returns a cursor. Posts are turned into answers
 * only after the cut, so that work is limited to one page.
 */
import { type Answer, data, page } from '../http/answers.ts'
import { pageOf } from '../http/paging.ts'
import { forUsers, type UserAsk } from '../http/router.ts'
import { find, type Post, type Space } from '../state.ts'
import { distance, pointOf } from '../town/geo.ts'
import { likesOf, postOf } from '../views/posts.ts'
import { isFavorite, isPresent, membershipIn } from '../views/spaces.ts'

const day = 24 * 60 * 60_000

/** Posts whose space can still be visited, newest first. */
const visiblePosts = ({ state }: UserAsk, accept: (space: Space) => boolean): Post[] =>
  state.posts
    .filter(post => {
      const space = find(state, 'spaces', post.space_id)
      return space && isPresent(space) && accept(space)
    })
    .sort((a, b) => Number(b.id) - Number(a.id))

const discovered = ({ state, query, user }: UserAsk, posts: Post[]): Answer => {
  const { items, cursor } = pageOf(posts, Number(query.get('limit')) || 50, query.get('after'))
  return page({ items: items.map(post => postOf(state, post, user)), cursor })
}

/**
 * A post without a date parses to NaN, which compares as false, so it is not recent.
 */
const isRecent = ({ inserted_at = '' }: Post) => Date.parse(inserted_at) > Date.now() - day

/** How far from the reader a post still counts as nearby, in metres. */
const neighbourhood = 5000

export const feedRoutes = forUsers('/core/api/v1', {
  /** What the user's spaces publish and follow, and where the user is a member; by page number. */
  'GET /users/me/news': ask => {
    const { state, query, user } = ask
    const type = query.get('space_types')
    const limit = Number(query.get('$limit')) || 10
    // Page 3 with a limit of 10 starts at 20; a missing page becomes 0, is raised to 1 and starts
    // at 0.
    const start = (Math.max(1, Number(query.get('page'))) - 1) * limit
    const posts = visiblePosts(
      ask,
      space =>
        (!type || type === space.type) &&
        (membershipIn(state, space.id, user)?.status === 'accepted' || isFavorite(state, space, user)),
    )
    return data(posts.slice(start, start + limit).map(post => postOf(state, post, user)))
  },

  'GET /users/me/news/interesting': ask => {
    const from = pointOf(ask.query.get('lat'), ask.query.get('lng'))
    // When the query gives no usable position, every space passes.
    const isNear = ({ lat = 0, lng = 0 }: Space) => !from || distance(from, { lat, lng }) < neighbourhood
    return discovered(ask, visiblePosts(ask, isNear))
  },

  'GET /users/me/news/world': ask => {
    // Likes are counted once per post here rather than in each comparison. The sort is stable, so
    // posts with equal likes stay newest first.
    const posts = visiblePosts(ask, () => true).map(post => ({ post, ...likesOf(ask.state, post.id) }))
    return discovered(
      ask,
      posts.sort((a, b) => b.likes - a.likes).map(({ post }) => post),
    )
  },

  'GET /users/me/news/daily': ask => discovered(ask, visiblePosts(ask, () => true).filter(isRecent)),
})
