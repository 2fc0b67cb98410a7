/*
 * Lists highlights, opens the stories behind one, and adds, deletes or marks single stories.
 */
import type { FilePart } from '../../platform/http'
import { Highlight, SpaceStories } from '../records/stories'
import { form, many, nothing, one, path, request, unasked, v1 } from '../request'

type OfStory = { space_id: string; story_id: string }

/**
 * Reading goes by reel_id under the user's news, whereas changes go by space. Deleting and marking
 * therefore need both space_id and story_id, and none of the changes reads a record back.
 */
export const storiesRequests = {
  getHighlightsList: request(() => v1.get('/users/me/news/reels'), many(Highlight)),
  getStories: request(
    ({ reel_id }: { reel_id: string }) => v1.get(path`/users/me/news/reels/${reel_id}`),
    one(SpaceStories),
  ),
  createSpaceHighlight: request(
    ({ space_id, media }: { space_id: string; media: FilePart }) =>
      v1.post(path`/spaces/${space_id}/stories`, form({ 'story[media]': media })),
    nothing,
  ),
  deleteStory: request(
    ({ space_id, story_id }: OfStory) => v1.delete(path`/spaces/${space_id}/stories/${story_id}`),
    nothing,
  ),
  markStoryAsViewed: request(
    ({ space_id, story_id }: OfStory) =>
      unasked(v1.put(path`/spaces/${space_id}/stories/${story_id}/viewed`)),
    nothing,
  ),
}
