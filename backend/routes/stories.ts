/*
 * Serves the short stories of spaces: the reels in a user's news, adding and removing a story, and
 * noting that it was seen. Views are stored apart from the stories and joined to them by
 * `storiesOf` whenever stories are read. The requests that name a single story go through
 * `storyNamed`, so the story and the space in the address have to belong together.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { data, forbidden, invalid, notFound, nothing } from '../http/answers.ts'
import { forUsers, type UserAsk } from '../http/router.ts'
import { find, type State, type Story, type User } from '../state.ts'
import { isAdmin, isFavorite, isPresent, membershipIn, spaceOf } from '../views/spaces.ts'

const storiesOf = (state: State, spaceId: string, viewer: User): Wire.Story[] =>
  state.stories
    .filter(({ space_id }) => space_id === spaceId)
    .map(story => {
      // The count covers all viewers, while `viewed` asks only about the one given. The route
      // below adds one entry per user, so a second look does not raise the count.
      const views = state.story_views.filter(({ content_id }) => content_id === story.id)
      return {
        ...story,
        views_count: views.length,
        viewed: views.some(({ user_id }) => user_id === viewer.id),
      }
    })

const storyNamed = ({ state, params }: UserAsk): Story => {
  const story = find(state, 'stories', params.storyId)
  // A story addressed under another space is treated as missing.
  if (!story || story.space_id !== params.id) throw notFound()
  return story
}

export const storyRoutes = forUsers('/core/api/v1', {
  /** Reels of the spaces in which the user takes part; those with something new come first. */
  'GET /users/me/news/reels': ({ state, user }) => {
    // Spaces without stories are dropped before `viewed` is worked out, because `every` is true
    // for an empty list and would report them as seen.
    const reels = state.spaces
      .filter(isPresent)
      .filter(
        space => membershipIn(state, space.id, user)?.status === 'accepted' || isFavorite(state, space, user),
      )
      .map(space => ({ space, stories: storiesOf(state, space.id, user) }))
      .filter(({ stories }) => stories.length)
      .map(({ space, stories }) => ({
        id: space.id,
        space: spaceOf(state, space, user),
        viewed: stories.every(({ viewed }) => viewed),
      }))
    // False becomes 0 and true 1, so reels with an unseen story come first. The sort is stable and
    // otherwise keeps the order of the spaces.
    return data(reels.sort((a, b) => Number(a.viewed) - Number(b.viewed)) satisfies Wire.Highlight[])
  },

  'GET /users/me/news/reels/:id': ({ state, params, user }) => {
    // Here a space without stories is not left out but answered with an empty list.
    const space = find(state, 'spaces', params.id)
    if (!space || !isPresent(space)) throw notFound()
    return data({
      id: space.id,
      space: spaceOf(state, space, user),
      stories: storiesOf(state, space.id, user),
    })
  },

  'POST /spaces/:id/stories': ({ backend, state, params, form, user }) => {
    const [media, space_id] = [form.file('story[media]'), params.id ?? '']
    // Rights are checked before the file, and both before `keep`, so a refused request stores no
    // media.
    if (!isAdmin(state, space_id, user)) throw forbidden()
    if (!media) throw invalid({ media: "can't be blank" })
    const story: Story = {
      id: backend.newId(),
      space_id,
      media: backend.keep(media),
      inserted_at: new Date().toISOString(),
    }
    state.stories.push(story)
    return data(story)
  },

  'DELETE /spaces/:id/stories/:storyId': ask => {
    const story = storyNamed(ask)
    if (!isAdmin(ask.state, story.space_id, ask.user)) throw forbidden()
    // Compares the objects themselves, so it relies on `storyNamed` handing out the stored entry.
    ask.state.stories = ask.state.stories.filter(other => other !== story)
    return nothing()
  },

  'PUT /spaces/:id/stories/:storyId/viewed': ask => {
    const view = { content_id: storyNamed(ask).id, user_id: ask.user.id }
    const { story_views } = ask.state
    // A view is noted once per user and story; later requests succeed without adding another.
    const known = story_views.some(one => one.content_id === view.content_id && one.user_id === view.user_id)
    if (!known) story_views.push(view)
    return nothing()
  },
})
